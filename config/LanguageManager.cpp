/*
 * Finds texts by key in the column of the player's language. The part of a key before its first
 * underscore picks one of four tables, and Find reads the record there. One manager serves the
 * program; it is made at first use and again after ClearInstance, which is when the language is
 * read anew. Texts from the server enter their table through AddDyncLanguageData, and GetString
 * then finds them like the others.
 */
#include "config/LanguageManager.h"

#include <optional>

#include "config/GameConfigManager.h"
#include "config/PlayerSource.h"
#include "config/XPlayerPrefs.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/language_data.pb.h"
#include "config/tables/language_dync.pb.h"
#include "config/tables/language_error.pb.h"
#include "config/tables/language_ui.pb.h"

namespace config {
namespace {

std::optional<LanguageManager> theManager;

template <class Record>
const std::string& Column(const Record& record, LanguageManager::TLanguageType language) {
    switch (language) {
        case LanguageManager::ELanguage_cn:
            return record.cn();
        case LanguageManager::Elanguage_tw:
            return record.tw();
        case LanguageManager::Elanguage_ja:
            return record.ja();
        case LanguageManager::Elanguage_kr:
            return record.kr();
        // English, and also a stored number that is none of the languages, since the constructor
        // casts it as it is.
        default:
            return record.en();
    }
}

template <class Table>
Text Find(std::string_view key, LanguageManager::TLanguageType language, const Text& fallback) {
    auto record = CfgMgr::GetRecordById<Table>(std::string(key));
    if (!record) return fallback.IsMissing() ? Text() : fallback;
    return Column(*record, language);
}

}  // namespace

LanguageManager::LanguageManager() {
    bool isTarn = GameConfigManager::instance().IsChannelTarn();
    LanguageType = isTarn ? ELanguage_cn : TLanguageType(XPlayerPrefs::instance().RecordLanguage());
}

LanguageManager& LanguageManager::instance() {
    // Built here and moved in, as the constructor is private and optional could not call it
    // itself.
    if (!theManager) theManager = LanguageManager();
    return *theManager;
}

void LanguageManager::ClearInstance() {
    // A reference taken from instance() earlier must not be used after this.
    theManager.reset();
}

Text LanguageManager::GetString(std::string_view keyStr, const Text& defaultStr) const {
    // Only the first underscore counts: UI_Property_HP belongs to UI. The record's id is the whole
    // key, prefix included.
    size_t underscore = keyStr.find('_');
    if (underscore == keyStr.npos) return keyStr;
    auto prefix = keyStr.substr(0, underscore);
    if (prefix == "UI") return Find<Config::language_ui>(keyStr, LanguageType, defaultStr);
    if (prefix == "ERR") return Find<Config::language_error>(keyStr, LanguageType, defaultStr);
    if (prefix == "DATA") return Find<Config::language_data>(keyStr, LanguageType, defaultStr);
    if (prefix == "DYNC") return Find<Config::language_dync>(keyStr, LanguageType, defaultStr);
    return defaultStr;
}

std::string LanguageManager::GetStringConcatenateByKey(std::span<const std::string> keyStrs) const {
    std::vector<std::string> texts;
    for (auto& key : keyStrs) texts.push_back(GetString(key));
    return GetStringConcatenate(texts);
}

std::string LanguageManager::GetStringConcatenate(std::span<const std::string> strs) const {
    const bool partsWords = LanguageType == ELanguage_en || LanguageType == Elanguage_kr;
    std::string joined;
    for (auto& text : strs) joined += text + (partsWords ? " " : "");
    return joined;
}

void LanguageManager::DyncLanguageAdd(const std::string& id, bool update) const {
    PlayerSource::Current().DyncLanguageAdd(id, update);
}

void LanguageManager::AddDyncLanguageData(const std::string& id, const DyncTexts& texts) {
    auto table = CfgMgr::ChangeTable<Config::language_dync>();
    Config::language_dync::Record* record = nullptr;
    // A known id is overwritten rather than added a second time, so a renewed text replaces the
    // old one.
    for (auto& known : *table->mutable_records())
        if (known.id() == id) record = &known;
    if (!record) record = table->add_records();
    record->set_id(id);
    record->set_en(texts.en);
    record->set_cn(texts.cn);
    record->set_tw(texts.tw);
    record->set_ja(texts.ja);
    record->set_kr(texts.kr);
    // Comes last, when all five languages are in the record.
    _keeper->OnTextsChanged();
}

}  // namespace config
