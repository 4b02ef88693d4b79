#pragma once

#include <string>
#include <string_view>

namespace spare {

// The older translator of labels, which knows no texts: every key is its own text. Texts of the
// game come from GetString.
class Translator {
 public:
    static Translator& Instance() {
        static Translator translator;
        return translator;
    }
    std::string GetText(std::string_view keyword) const { return std::string(keyword); }

    const std::string& GetCurrentLanguage() const { return m_currentLanguage; }
    void SetCurrentLanguage(std::string_view language) {
        if (!language.empty()) m_currentLanguage = language;
    }

 private:
    std::string m_currentLanguage = "en";
};

}  // namespace spare
