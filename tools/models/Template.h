#pragma once

#include <string>

#include "tools/models/Models.h"

// The model's template: "Model/Unit" with this one's sounds, effects, size and fixed points, as its
// figure has them in its stance. Needs an engine and the baked puppets; throws Error without them.
std::string TemplateOf(const Model& model);
