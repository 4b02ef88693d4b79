#include "resources/MaterialFile.h"

#include <sstream>

#include "engine/core/Values.h"
#include "engine/draw/Looks.h"

namespace resources {

using namespace engine;

MaterialRef ParseMaterial(std::string_view text, const std::string& source) {
    std::istringstream lines{std::string(text)};
    std::string look, name, value;
    lines >> look;
    if (Look::Find(look) < 0) throw Error("{}: there is no look '{}'", source, look);
    auto material = Material::New(look);
    try {
        while (lines >> name >> value) {
            if (value.starts_with('#'))
                material->Set(name, ParseValue<Color>(value));
            else
                material->Set(name, ParseValue<float>(value));
        }
    } catch (const Error& error) {
        throw Error("{}: {}: {}", source, name, error.what());
    }
    return material;
}

}  // namespace resources
