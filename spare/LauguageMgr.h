#pragma once

#include <map>
#include <string>

#include "config/Text.h"

namespace spare {

// The older text look-up of the form framework, by the ids of the file LauguageJSONConfig. New
// texts go through LanguageManager.
class LauguageMgr {
 public:
    static LauguageMgr& GetInstance();
    // Missing when the id is empty or has no text.
    config::Text ShowText(const std::string& lauguageID) const;

 private:
    LauguageMgr();

    std::map<std::string, std::string> _texts;
};

}  // namespace spare
