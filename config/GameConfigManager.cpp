/*
 * Reads settings from a text file into the fields of one shared manager. Load splits the content
 * into lines and runs Set on each under its own guard, labelled with path and setting name. Set
 * finds the name in the table that Settings builds and calls that entry's reader, where the
 * field's type picks the Parse overload. When a name occurs twice, the later line wins.
 */
#include "config/GameConfigManager.h"

#include <algorithm>
#include <functional>

#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/core/Values.h"

namespace config {
namespace {

// Runs of separators count as one and no part is ever empty, which is why Load may look at line[0]
// untested. The parts are views, valid only as long as the text they point into.
std::vector<std::string_view> Split(std::string_view text, std::string_view separators) {
    std::vector<std::string_view> parts;
    while (true) {
        size_t start = text.find_first_not_of(separators);
        if (start == text.npos) return parts;
        size_t end = std::min(text.find_first_of(separators, start), text.size());
        parts.push_back(text.substr(start, end - start));
        text.remove_prefix(end);
    }
}

template <class Value>
void Parse(std::string_view text, Value& value) {
    value = engine::ParseValue<Value>(text);
}

template <class Value>
void Parse(std::string_view text, std::vector<Value>& values) {
    // Filled apart from the field, so if a part throws, the field keeps its former list. Empty
    // text gives an empty list.
    std::vector<Value> read;
    for (auto part : Split(text, " ")) read.push_back(engine::ParseValue<Value>(part));
    values = read;
}

// Preferred over the template for this type, so the file names the channel by word and not by
// number.
void Parse(std::string_view text, GameConfigManager::TChannelType& channel) {
    channel = engine::ParseChoice<GameConfigManager::TChannelType>(
        text, {{"KesTova", GameConfigManager::KesTova}, {"Tarn", GameConfigManager::Tarn}});
}

bool Has(const std::vector<std::string>& ids, std::string_view id) {
    return std::ranges::find(ids, id) != ids.end();
}

}  // namespace

// One row of the table: the name as the file spells it, and the function that parses a value into
// the matching field.
struct GameConfigManager::Setting {
    std::string_view name;
    std::function<void(GameConfigManager&, std::string_view text)> read;
};

const std::vector<GameConfigManager::Setting>& GameConfigManager::Settings() {
// Writes each name once, as text and as member, so the two can't drift apart. The lambdas stand
// inside a member function and therefore reach the private _isCanRecharge too. A new field can be
// set from the file only once it is listed here.
#define SETTING(name)                                                                        \
    {                                                                                        \
#name, [](GameConfigManager & all, std::string_view text) { Parse(text, all.name); } \
    }
    // Built at the first call and shared by later ones. Set relies on that: it compares iterators
    // from separate calls, which must belong to the same vector.
    static const std::vector<Setting> settings = {
        SETTING(Channel),
        SETTING(IP),
        SETTING(Port),
        SETTING(IsLoginBySDK),
        SETTING(Identifier),
        SETTING(MainVersion),
        SETTING(MinorVersion),
        SETTING(BuildVersion),
        SETTING(StarterPackProductID),
        SETTING(SuperStarterPackProductID),
        SETTING(MonthProductID),
        SETTING(BigMonthProductID),
        SETTING(SuperMonthProductID),
        SETTING(CopyPackProductID),
        SETTING(ChallengePackProductID),
        SETTING(CopyPackProductID2),
        SETTING(ChallengePackProductID2),
        SETTING(PackLevelProductID),
        SETTING(QuestBattlePassProductID),
        SETTING(QuestTrailPassProductID),
        SETTING(PetProductID),
        SETTING(StarterSaleProductID),
        SETTING(EventCopyMapID),
        SETTING(ChallengeCopyMapID),
        SETTING(ArenaMapID),
        SETTING(TrailMapID),
        SETTING(GuildBossMapID),
        SETTING(HuntingBossMapID),
        SETTING(IsHeroStory),
        SETTING(IsHeroBgQuality),
        SETTING(heroSkillFreezeEnabled),
        SETTING(BattleSpeedMulti),
        SETTING(BattleSpeedMultiX3),
        SETTING(levelCrushThreshold),
        SETTING(IsUltimateSkill),
        SETTING(_isCanRecharge),
        SETTING(HelpAddress),
        SETTING(DownloadKey),
        SETTING(QQGroupKey),
        SETTING(AdAppId),
        SETTING(AdAppKey),
        SETTING(AdPlacementId),
        SETTING(AdChannel),
        SETTING(AdSubChannel),
        SETTING(AdPlacementRandom),
        SETTING(AdPlacementDiamond),
        SETTING(AdPlacementProgressive),
        SETTING(AdPlacementTreasureHuntCooldown),
        SETTING(AdPlacementCoin),
        SETTING(PracticePlatform),
        SETTING(KestovaLoginAnswer),
        SETTING(KestovaPayAnswer),
    };
#undef SETTING
    return settings;
}

GameConfigManager& GameConfigManager::instance() {
    static GameConfigManager manager;
    return manager;
}

void GameConfigManager::Load(const std::string& path) {
    auto content = engine::Files::Read(path);
    // An unreadable file leaves every field at its present value.
    if (!content) return engine::Log::Error("{}: can't be read", path);
    // Both characters separate, so either kind of line ending works and blank lines vanish. A
    // comment needs its # in the very first column; behind a space the line would reach Set with
    // an empty name and throw.
    for (auto line : Split(*content, "\r\n"))
        if (line[0] != '#')
            engine::Guard(path + ", " + std::string(line.substr(0, line.find(' '))),
                          [&] { Set(line); });
}

void GameConfigManager::Set(std::string_view line) {
    // For "Port 8080" space is 4 and the value 8080. A name alone has space at the line's end and
    // an empty value. Spaces within or behind the value stay part of it.
    size_t space = std::min(line.find(' '), line.size());
    auto value = line.substr(std::min(line.find_first_not_of(' ', space), line.size()));
    auto setting = std::ranges::find(Settings(), line.substr(0, space), &Setting::name);
    if (setting == Settings().end()) throw engine::Error("no such setting");
    setting->read(*this, value);
}

std::string GameConfigManager::Version() const {
    return std::to_string(MainVersion) + "." + std::to_string(MinorVersion) + "." +
           std::to_string(BuildVersion);
}

// Looks in the list as last set: a line for this setting replaces the header's ids and doesn't add
// to them.
bool GameConfigManager::IsSuperStarterPack(std::string_view productID) const {
    return Has(SuperStarterPackProductID, productID);
}

bool GameConfigManager::IsPetPack(std::string_view productID) const {
    return Has(PetProductID, productID);
}

bool GameConfigManager::IsStarterSalePack(std::string_view productID) const {
    return Has(StarterSaleProductID, productID);
}

}  // namespace config
