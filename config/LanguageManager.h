#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <string_view>

#include "config/Text.h"
#include "config/TextKeeper.h"

namespace Msg {
enum TGameFunction : int;
}

namespace Config {
class aura_hunting_Record;
}

namespace config {

// Every text that the player sees, by its key and in the player's language. Keys begin with the
// name of their table: UI_, ERR_, DATA_ or DYNC_ for texts that the server writes.
//     LanguageManager::instance().GetString("UI_Mail")
// Numbers, times and stages in texts: see the formatters below, and Format for templates.
class LanguageManager {
 public:
    enum TLanguageType : int32_t {
        ELanguage_en = 1,
        ELanguage_cn = 2,
        Elanguage_tw = 3,
        Elanguage_ja = 4,
        Elanguage_kr = 5,
    };

    // The first call takes the language of the settings, or simplified Chinese on the maker's
    // channel.
    static LanguageManager& instance();
    static void ClearInstance();

    TLanguageType LanguageType = ELanguage_en;

    // A key without an underscore is a text itself. Without a record the default, else an empty
    // text; a key of no table gives the default even when that is missing.
    Text GetString(std::string_view keyStr, const Text& defaultStr = Text::Missing()) const;

    // Joined; English and Korean have a space after each.
    std::string GetStringConcatenateByKey(std::span<const std::string> keyStrs) const;
    std::string GetStringConcatenate(std::span<const std::string> strs) const;

    // ---- texts that the server writes
    struct DyncTexts {
        std::string en, cn, tw, ja, kr;
    };
    // Asks for it, when it is not known or is to be renewed.
    void DyncLanguageAdd(const std::string& id, bool update) const;
    // Takes an answer; the text is kept for later starts.
    void AddDyncLanguageData(const std::string& id, const DyncTexts& texts);

    // ---- numbers and times
    std::string FormatNumber(int64_t num) const;  // 12.3K
    std::string FormatTime(int32_t time) const;   // seconds as 01:01:01
    std::string FormatGuildTime(int32_t time) const;

    // ---- stages: a copy id is region, chapter and stage as R CC SS
    int32_t CopyChapter(int32_t copyID) const;  // 20305 is chapter 23 ...
    std::string StringCopyChapter(int32_t copyID) const;
    std::string StringCopyShort(int32_t copyID) const;   // ... stage 23 - 5 ...
    std::string StringCopyRegion(int32_t copyID) const;  // ... 23.Name of the map (Hard)
    std::string StringRegion(int32_t region) const;      // Name of the map
    std::string StringChallengeCopy(int32_t challengeID) const;
    std::string StringLadderGuardName(int32_t copyID) const;

    // ---- functions that open with the campaign
    Text GameFunctionName(Msg::TGameFunction gameFunction) const;
    std::string GameFunctionUnlockCopy(Msg::TGameFunction gameFunction) const;

    // ---- the hunting boss's auras: what one asks for, and what it gives
    std::string StringHeroAssist(const Config::aura_hunting_Record* record) const;
    std::string StringHeroAssistProperty(const Config::aura_hunting_Record* record) const;

 private:
    LanguageManager();

    std::unique_ptr<TextKeeper> _keeper = std::make_unique<TextKeeper>();
};

}  // namespace config
