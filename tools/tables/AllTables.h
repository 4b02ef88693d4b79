#pragma once

#include "config/tables/config.pb.h"
