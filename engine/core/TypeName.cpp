/*
 * Demangles a type's name and keeps what follows the last "::", so "engine::Image" becomes
 * "Image".
 */
#include "engine/core/TypeName.h"

#include <cxxabi.h>

#include <cstdlib>

namespace engine {

std::string TypeName(const std::type_info& type) {
    int status = 0;
    char* readable = abi::__cxa_demangle(type.name(), nullptr, nullptr, &status);
    std::string name = readable ? readable : type.name();
    // The buffer comes from malloc, or is null when demangling failed; free takes both.
    std::free(readable);
    size_t space = name.rfind("::");
    return space == std::string::npos ? name : name.substr(space + 2);
}

}  // namespace engine
