#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace config {

// The settings of one build of the client. Read once at program start, before the first text is
// shown; nothing writes them afterwards.
class GameConfigManager {
 public:
    enum TChannelType : int32_t {
        KesTova = 0,  // the publisher's build: its accounts and payment, ads offered
        Tarn = 1,     // the maker's own build: simplified Chinese only, no ads
    };

    static GameConfigManager& instance();

    // Takes the values of a settings file, one "Name value" a line; what it leaves out keeps its
    // value. Each wrong line is one line in the log.
    void Load(const std::string& path);
    void Set(std::string_view line);  // throws Error for a wrong one

    bool IsChannelTarn() const { return Channel == Tarn; }
    bool IsChannelKestova() const { return Channel == KesTova; }
    bool IsCanRecharge() const { return !IsChannelTarn() || _isCanRecharge; }
    bool IsAdOn() const { return !IsChannelTarn(); }
    bool IsSuperStarterPack(std::string_view productID) const;
    bool IsPetPack(std::string_view productID) const;
    bool IsStarterSalePack(std::string_view productID) const;
    std::string Version() const;  // "0.4.0"

    TChannelType Channel = KesTova;
    std::string IP;
    int Port = 0;
    bool IsLoginBySDK = false;
    std::string Identifier = "tavern";  // by which app stores know the game
    int MainVersion = 0, MinorVersion = 4, BuildVersion = 0;

    // ---- product ids of the app store
    std::string StarterPackProductID = "com.vexgames.android.wyr.starter";
    std::vector<std::string> SuperStarterPackProductID = {
        "com.vexgames.android.wyr.starter2", "com.vexgames.android.wyr.starter3",
        "com.vexgames.android.wyr.starter5", "com.vexgames.android.wyr.starter4"};
    std::string MonthProductID = "com.vexgames.android.wyr.month";
    std::string BigMonthProductID = "com.vexgames.android.wyr.bigmonth";
    std::string SuperMonthProductID = "com.vexgames.android.wyr.supermonth";
    std::string CopyPackProductID = "com.vexgames.android.wyr.pkgcopy";
    std::string ChallengePackProductID = "com.vexgames.android.wyr.pkgchallenge";
    std::string CopyPackProductID2 = "com.vexgames.android.wyr.pkgcopy2";
    std::string ChallengePackProductID2 = "com.vexgames.android.wyr.pkgchallenge2";
    std::string PackLevelProductID = "com.vexgames.android.wyr.pkglevel";
    std::string QuestBattlePassProductID = "com.vexgames.android.wyr.questbp";
    std::string QuestTrailPassProductID = "com.vexgames.android.wyr.questtp";
    std::vector<std::string> PetProductID = {"com.vexgames.android.wyr.pet1",
                                             "com.vexgames.android.wyr.pet2"};
    std::vector<std::string> StarterSaleProductID = {
        "com.vexgames.android.wyr.startersale1", "com.vexgames.android.wyr.startersale2",
        "com.vexgames.android.wyr.startersale3", "com.vexgames.android.wyr.startersale4"};

    // ---- maps of the special battles
    int EventCopyMapID = 1001;
    int ChallengeCopyMapID = 2001;
    int ArenaMapID = 3001;
    int TrailMapID = 4001;
    int GuildBossMapID = 5001;
    std::vector<int> HuntingBossMapID = {6001, 6003, 6005};  // by the boss's camp, from 1

    // ---- switches and figures of the game
    bool IsHeroStory = false;
    bool IsHeroBgQuality = true;
    bool heroSkillFreezeEnabled = true;
    float BattleSpeedMulti = 1.5f;    // time scale of battle speed 1
    float BattleSpeedMultiX3 = 2.5f;  // and of battle speed 2
    int levelCrushThreshold = 20;     // up to this player level a gap of levels changes no damage
    bool IsUltimateSkill = true;

    // ---- addresses and keys
    std::string HelpAddress;  // of the help page; none: the buttons that call it quit
    std::string DownloadKey;  // Ed25519 public key, base64: who may sign scripts and patches
    std::string QQGroupKey;   // of the players' group

    // ---- films for a gift: the account at their service, and the scenario of each kind
    std::string AdAppId, AdAppKey, AdPlacementId, AdChannel, AdSubChannel;
    std::string AdPlacementRandom, AdPlacementDiamond, AdPlacementProgressive,
        AdPlacementTreasureHuntCooldown, AdPlacementCoin;

    // ---- services that are played
    std::string PracticePlatform;    // the practice server's web address; none: a real phone's
    std::string KestovaLoginAnswer;  // what the publisher's SDK answers where it has none, as JSON
    std::string KestovaPayAnswer;

 private:
    struct Setting;
    static const std::vector<Setting>& Settings();

    bool _isCanRecharge = true;  // on the maker's channel, whether purchases are offered
};

}  // namespace config
