/*
 * Loads named text styles from an XML asset and keeps them in a map. Get looks a name up and reads
 * the file first whenever the map is empty. Forget empties the map, which makes the next Get read
 * again and ends the references handed out before.
 */
#include "engine/ui/TextStyle.h"

#include <map>
#include <pugixml.hpp>

#include "engine/core/Assets.h"
#include "engine/core/Log.h"
#include "engine/core/Values.h"

namespace engine {
namespace {

constexpr char KFile[] = "text-styles.xml";

std::map<std::string, TextStyle, std::less<>>& Styles() {
    static std::map<std::string, TextStyle, std::less<>> styles;
    return styles;
}

// Attributes left out keep the defaults of TextStyle; an unknown one throws and so costs the whole
// style.
TextStyle ReadStyle(const pugi::xml_node& xml) {
    TextStyle style;
    for (auto attribute : xml.attributes()) {
        std::string_view name = attribute.name(), value = attribute.value();
        if (name == "face")
            style.face = value;
        else if (name == "size")
            style.size = ParseValue<float>(value);
        else if (name == "color")
            style.color = ParseValue<Color>(value);
        else if (name == "outline")
            style.outline = ParseValue<float>(value);
        else if (name == "outlineColor")
            style.outlineColor = ParseValue<Color>(value);
        else if (name == "grey")
            style.greyColor = ParseValue<Color>(value);
        else
            throw Error("no value {}", name);
    }
    return style;
}

void ReadStyles() {
    auto file = Assets::Read(KFile);
    if (!file) return;
    pugi::xml_document document;
    if (auto result = document.load_string(file->c_str()); !result)
        return Log::Error("{}: {}", KFile, result.description());
    for (auto style : document.document_element().children()) {
        try {
            // ReadStyle runs before the entry is made, so a style that throws leaves none behind,
            // and the loop goes on with the next.
            Styles()[style.name()] = ReadStyle(style);
        } catch (const Error& error) {
            Log::Error("{}: {}: {}", KFile, style.name(), error.what());
        }
    }
}

}  // namespace

const TextStyle& TextStyle::Get(std::string_view name) {
    if (Styles().empty()) ReadStyles();
    auto found = Styles().find(name);
    if (found != Styles().end()) return found->second;
    Log::Error("{} has no style {}", KFile, name);
    // Stores the defaults under the unknown name, so that it is logged just once until Forget.
    return Styles()[std::string(name)];
}

void TextStyle::Forget() {
    Styles().clear();
}

}  // namespace engine
