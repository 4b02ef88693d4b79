#pragma once

#include <map>
#include <string>

namespace spare {

// Key and value pairs from a JSON resource: {"ConfigInfo": [{"Key": "...", "Value": "..."}, ...]}.
// All instances share one map; a new one with a path starts it afresh.
class ConfigManagerByJson {
 public:
    // Throws Error when the resource is missing or broken or a key stands in it twice.
    explicit ConfigManagerByJson(const std::string& jsonPath);

    const std::map<std::string, std::string>& AppSetting() const;
    int GetAppSettingMaxNumber() const;
};

}  // namespace spare
