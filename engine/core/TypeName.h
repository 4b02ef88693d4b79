#pragma once

#include <string>
#include <typeinfo>

namespace engine {

// The class's name as a person writes it, without its namespaces.
std::string TypeName(const std::type_info& type);

}  // namespace engine
