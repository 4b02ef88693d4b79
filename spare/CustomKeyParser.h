#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

namespace spare {

// Key words in keys: "Hero#{Name}" becomes "Hero" and what the translator has for "Name". A key
// that is a known word by itself gets its text from a function.
class CustomKeyParser {
 public:
    using Translate = std::function<std::string(const std::string& word)>;
    using ParseCallBack =
        std::function<std::string(const std::string& key, const std::vector<std::string>& values)>;

    explicit CustomKeyParser(Translate translate);

    std::string DoParse(const std::string& customKey, const std::vector<std::string>& values) const;
    std::string FindKeyWordInKey(std::string key) const;

 private:
    Translate _translate;
    std::map<std::string, ParseCallBack> m_parserCallBackDict;
};

}  // namespace spare
