/*
 * Reads a JSON resource into one static map that outlives the objects which fill it. The
 * constructor empties the map and then fills it, so building a second object also changes what the
 * first one returns. The getters read the map and keep no copy.
 */
#include "spare/ConfigManagerByJson.h"

#include <google/protobuf/struct.pb.h>
#include <google/protobuf/util/json_util.h>

#include "engine/core/Error.h"
#include "engine/core/Files.h"

namespace spare {
namespace {

using Pairs = std::map<std::string, std::string>;

Pairs& Shared() {
    static Pairs pairs;
    return pairs;
}

// Pairs go into the map while reading, so a failure at the third entry leaves the first two there.
// A Value that is a number is stored as empty text, for string_value() yields text for JSON
// strings alone.
bool Read(const std::string& jsonPath, Pairs& pairs) {
    const auto text = engine::Files::Read(engine::Folders::builtIn + "/" + jsonPath + ".json");
    google::protobuf::Struct json;
    if (!text || !google::protobuf::util::JsonStringToMessage(*text, &json).ok()) return false;
    const auto list = json.fields().find("ConfigInfo");
    if (list == json.fields().end()) return false;
    for (const auto& node : list->second.list_value().values()) {
        const auto& fields = node.struct_value().fields();
        const auto key = fields.find("Key"), value = fields.find("Value");
        if (key == fields.end() || value == fields.end()) return false;
        const auto& name = key->second.string_value();
        // emplace doesn't overwrite: for a known key its second is false, which ends the reading.
        if (!pairs.emplace(name, value->second.string_value()).second) return false;
    }
    return true;
}

}  // namespace

ConfigManagerByJson::ConfigManagerByJson(const std::string& jsonPath) {
    Shared().clear();
    // An empty path reads nothing and leaves the map empty, with a count of 0.
    if (!jsonPath.empty() && !Read(jsonPath, Shared()))
        throw engine::Error(
            "Mirelow.ConfigManagerByJson/InitAndAnalysisJson()/Json Analysis Exception ! Parameter "
            "jsonPath={}",
            jsonPath);
}

const Pairs& ConfigManagerByJson::AppSetting() const {
    return Shared();
}

int ConfigManagerByJson::GetAppSettingMaxNumber() const {
    return int(Shared().size());
}

}  // namespace spare
