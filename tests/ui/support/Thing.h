#pragma once

#include "config/Thing.h"

using config::Thing;
