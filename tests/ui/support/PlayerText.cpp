#include "tests/ui/support/PlayerText.h"

#include <sstream>

#include "player/PlayerData.h"
#include "player/units/HeroData.h"
#include "proto/Activities.pb.h"
#include "proto/Arena.pb.h"
#include "proto/Chat.pb.h"
#include "proto/Friends.pb.h"
#include "proto/Heroes.pb.h"
#include "proto/Mail.pb.h"
#include "proto/Player.pb.h"
#include "proto/PlayerData.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "proto/Purchases.pb.h"
#include "proto/Trail.pb.h"

using player::PlayerData;

namespace {

// ---- a value as text; nothing, zero and false are the same as no entry
template <class Value>
std::string Text(const Value& value) {
    std::ostringstream text;
    if (value != Value()) text << value;
    return text.str();
}
template <class Message>
std::string Text(const std::shared_ptr<Message>& message) {
    return message ? message->ShortDebugString() : "";
}
std::string Text(const player::HeroRef& hero) {
    return Text(hero->HeroInfo()) + " fights with " + Text(hero->GetFighting());
}

struct Lines {
    std::set<std::string> lines;

    template <class Value>
    void Add(const std::string& name, const Value& value) {
        const auto text = Text(value);
        if (!text.empty()) lines.insert(name + ": " + text);
    }
    template <class Key, class Value>
    void Add(const std::string& name, const engine::OrderedMap<Key, Value>& map) {
        for (auto& [key, value] : map) Add(name + " " + Text(key), value);
    }
    template <class Key, class Value>
    void Add(const std::string& name, const std::map<Key, Value>& map) {
        for (auto& [key, value] : map) Add(name + " " + Text(key), value);
    }
    template <class Value>
    void Add(const std::string& name, const std::vector<Value>& values) {
        for (const Value& value : values) Add(name, value);
    }
    template <class Value>
    void Add(const std::string& name, const std::set<Value>& values) {
        for (const Value& value : values) Add(name, value);
    }
};

// A line for each field.
void AddInfo(Msg::PlayerInfo info, Lines& to) {
    info.clear_logintimestamp();
    info.clear_isfirstlogin();
    std::vector<const google::protobuf::FieldDescriptor*> fields;
    info.GetReflection()->ListFields(info, &fields);
    for (auto field : fields) {
        auto one = std::make_shared<Msg::PlayerInfo>();
        info.GetReflection()->SwapFields(&info, one.get(), {field});
        to.Add("PlayerInfo", one);
    }
}

void AddPerson(const PlayerData& player, Lines& to) {
    AddInfo(*player.PlayerInfo, to);
    to.Add("PortrailList", player.PortrailList);
    to.Add("FrameList", player.FrameList);
    to.Add("TitleList", player.TitleList);
    to.Add("GuideStatus", player.GuideStatus);
    to.Add("DailyRPStatus", player.DailyRPStatus);
    to.Add("NewGameFunctions", player.NewGameFunctions);
    to.Add("TechnologyMap", player.TechnologyMap);
}

void AddBag(const PlayerData& player, Lines& to) {
    to.Add("FragmentList", player.FragmentList);
    to.Add("EquipBagList", player.EquipBagList);
    to.Add("SkillBookList", player.SkillBookList);
    to.Add("UsableItemMap", player.UsableItemMap);
}

void AddHeroes(const PlayerData& player, Lines& to) {
    to.Add("RoleHero", player.RoleHero);
    to.Add("HeroesList", player.HeroesList);
    to.Add("HeroBookMap", player.HeroBookMap);
    to.Add("SkillList", player.SkillList);
    to.Add("SkillOnList", player.SkillOnList);
    to.Add("RoleTalent", player.RoleTalent);
    to.Add("FormationList", player.FormationList);
    to.Add("CurrentFormationIndex", player.CurrentFormationIndex());
    to.Add("Pets", player.Pets);
    to.Add("PetFormation", player.PetFormation);
    to.Add("HeroIDInCollege", player.HeroIDInCollege);
    to.Add("CollegeBlockLastAt", player.CollegeBlockLastAt);
}

void AddModes(const PlayerData& player, Lines& to) {
    to.Add("EventCopyMap", player.EventCopyMap);
    to.Add("HeroMissions", player.HeroMissions);
    to.Add("CopyAwardRecieved", player.CopyAwardRecieved);
    to.Add("ChallengeAwardRecieved", player.ChallengeAwardRecieved);
    to.Add("MythicalCopyPassed", player.MythicalCopyPassed);
    to.Add("MythicalAwardReceived", player.MythicalAwardReceived);
    to.Add("IsCopyRankingAward", player.IsCopyRankingAward);
    to.Add("IsChallengeRankingAward", player.IsChallengeRankingAward);
    to.Add("IsFightingRankingAward", player.IsFightingRankingAward);
    to.Add("GuildMonsterPInfo", player.GuildMonsterPInfo);
    to.Add("TrailInfo", player.TrailInfo);
    to.Add("PVPScore", player.PVPScore);
    to.Add("PVPTimes", player.PVPTimes);
    to.Add("PVPTicket", player.PVPTicket);
    to.Add("PVPBattleRecordList", player.PVPBattleRecordList);
}

void AddQuests(const PlayerData& player, Lines& to) {
    to.Add("LootQuests", player.LootQuests);
    to.Add("LootQuests2", player.LootQuests2);
    to.Add("Achievements", player.Achievements);
    to.Add("RookieQuests", player.RookieQuests);
    to.Add("RookieQuestScoreStatus", player.RookieQuestScoreStatus);
    to.Add("RookieCheckInReceived", player.RookieCheckInReceived);
    to.Add("AccumulatedCheckInStatus", player.AccumulatedCheckInStatus);
    to.Add("AlchemyInfo", player.AlchemyInfo);
    to.Add("NormalWheelList", player.NormalWheelList);
    to.Add("AdvancedWheelList", player.AdvancedWheelList);
    to.Add("DailyAdAward", player.DailyAdAward);
    to.Add("DailyAdProgress", player.DailyAdProgress);
    to.Add("StarterSummonInfo", player.StarterSummonInfo);
    to.Add("ActivityList", player.ActivityList);
    to.Add("ActivityFinishedTimes", player.ActivityFinishedTimes);
    to.Add("ActivityScore", player.ActivityScore);
}

void AddPurchases(const PlayerData& player, Lines& to) {
    to.Add("ShopGoods", player.ShopGoods);
    to.Add("SoulShopGoods", player.SoulShopGoods);
    to.Add("LuckShopGoods", player.LuckShopGoods);
    to.Add("TrailShopGoods", player.TrailShopGoods);
    to.Add("GuildShopGoods", player.GuildShopGoods);
    to.Add("LadderShopGoods", player.LadderShopGoods);
    to.Add("IapInfoMap", player.IapInfoMap);
    to.Add("IapPackActivationList", player.IapPackActivationList);
    to.Add("IapPkgGetState", player.IapPkgGetState);
    to.Add("StarterPackBoughtAt", player.StarterPackBoughtAt);
    to.Add("StarterPackBoughtAt1", player.StarterPackBoughtAt1);
    to.Add("StarterPackBoughtAt2", player.StarterPackBoughtAt2);
    to.Add("StarterPackAwardGet", player.StarterPackAwardGet);
    to.Add("StarterPackAwardGet1", player.StarterPackAwardGet1);
    to.Add("StarterPackAwardGet2", player.StarterPackAwardGet2);
    to.Add("StarterPurchaseEndAt", player.StarterPurchaseEndAt);
    to.Add("StarterPurchaseDay", player.StarterPurchaseDay);
    to.Add("StarterPurchaseAwardGet", player.StarterPurchaseAwardGet);
    to.Add("VipAwardGet", player.VipAwardGet);
    to.Add("VipPackBought", player.VipPackBought);
    to.Add("DailyRechargeRookie", player.DailyRechargeRookie);
}

void AddOthers(const PlayerData& player, Lines& to) {
    to.Add("MailList", player.MailList);
    to.Add("FriendList", player.FriendList);
    to.Add("FriendRequest", player.FriendRequest);
    to.Add("ChatMap", player.ChatMap);
    to.Add("ChatBlockList", player.ChatBlockList);
}

}  // namespace

std::set<std::string> PlayerText(const PlayerData& player) {
    Lines lines;
    for (auto add : {AddPerson, AddBag, AddHeroes, AddModes, AddQuests, AddPurchases, AddOthers})
        add(player, lines);
    return lines.lines;
}
