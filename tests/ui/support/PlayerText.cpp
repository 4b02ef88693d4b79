/*
 * Turns the state of a player into a set of text lines and compares two such sets. PlayerText runs
 * the Add functions one after another on the same Lines; they hand their values to Lines::Add,
 * which unfolds containers and lets a Text overload write the single value. Differences then looks
 * for each line of one set in the other, in both directions, and lets a time be a second off.
 * Because the result is a set, neither the order of entries nor the repetition of an equal line
 * shows in it.
 */
#include "tests/ui/support/PlayerText.h"

#include <algorithm>
#include <array>
#include <regex>
#include <sstream>

#include "player/PlayerData.h"
#include "player/parts/All.h"
#include "player/parts/Guild.h"
#include "player/units/HeroData.h"
#include "proto/Activities.pb.h"
#include "proto/Arena.pb.h"
#include "proto/Chat.pb.h"
#include "proto/Copies.pb.h"
#include "proto/Friends.pb.h"
#include "proto/Guild.pb.h"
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
    // The comparison with Value() serves numbers, flags and strings alike: 7 becomes "7", while 0
    // stays an empty text, which Lines::Add then drops.
    if (value != Value()) text << value;
    return text.str();
}
// A message in which no field is set prints as an empty text, too, so it counts the same as a null
// pointer.
template <class Message>
std::string Text(const std::shared_ptr<Message>& message) {
    return message ? message->ShortDebugString() : "";
}
template <class Message>
std::string Text(const player::Kept<Message>& message) {
    return message ? message->ShortDebugString() : "";
}
// The words in the middle are fixed, so a hero always leaves a line, even if the texts on both
// sides of them are empty.
std::string Text(const player::HeroRef& hero) {
    return Text(hero->HeroInfo()) + " fights with " + Text(hero->GetFighting());
}
// Health of 0 is written as nothing: the line then reads ", health , energy " after the hero. It
// still differs from the line of the same hero with 10 health, so a fallen hero is told from a
// wounded one.
std::string Text(const player::TrailHero& hero) {
    return Text(hero.hd) + ", health " + Text(hero.CurHP) + ", energy " + Text(hero.CurPower);
}

struct Lines {
    // Sorted and without duplicates: two equal entries of one list become a single line, so how
    // often a value occurs is not kept.
    std::set<std::string> lines;

    template <class Value>
    void Add(const std::string& name, const Value& value) {
        // Only a value that is no map, vector or set gets here, as those have overloads of their
        // own. A type that can't be printed with << needs its own Text overload above.
        const auto text = Text(value);
        if (!text.empty()) lines.insert(name + ": " + text);
    }
    template <class Key, class Value>
    void Add(const std::string& name, const engine::OrderedMap<Key, Value>& map) {
        // Calls Add again and not Text, so a value that is itself a container unfolds further: {3:
        // [5, 6]} under the name M becomes "M 3: 5" and "M 3: 6". A key of 0 has an empty text and
        // leaves just the name and a space.
        for (auto& [key, value] : map) Add(name + " " + Text(key), value);
    }
    template <class Key, class Value>
    void Add(const std::string& name, const std::map<Key, Value>& map) {
        for (auto& [key, value] : map) Add(name + " " + Text(key), value);
    }
    template <class Value>
    void Add(const std::string& name, const std::vector<Value>& values) {
        // The position is not written, so two lists with the same entries in a different order
        // give the same lines.
        for (const Value& value : values) Add(name, value);
    }
    template <class Value>
    void Add(const std::string& name, const std::set<Value>& values) {
        for (const Value& value : values) Add(name, value);
    }
};

// A line for each field.
void AddInfo(Msg::PlayerInfo info, Lines& to) {
    // The message came in by value, so these three are taken out of a copy only. A difference in
    // them never shows in the lines.
    info.clear_logintimestamp();
    info.clear_isfirstlogin();
    info.clear_lastlogouttime();
    std::vector<const google::protobuf::FieldDescriptor*> fields;
    // ListFields returns only the fields that are set. The list is complete before the loop
    // starts, so the loop may empty info on its way.
    info.GetReflection()->ListFields(info, &fields);
    for (auto field : fields) {
        auto one = std::make_shared<Msg::PlayerInfo>();
        // The swap moves one field out of the copy into an otherwise empty message, whose text
        // then holds that field alone. A difference therefore points at a single field and not at
        // the whole info.
        info.GetReflection()->SwapFields(&info, one.get(), {field});
        to.Add("PlayerInfo", one);
    }
}

void AddPerson(const PlayerData& player, Lines& to) {
    auto info = *player.PlayerInfo;
    // While a LevelUpMsg is held, its vrmb is added to the sum: 100 with an award of 20 is written
    // as 120. The player's own info is not changed, since this is a copy.
    if (const auto award = player.levelUps->LevelUpMsg) info.set_vrmb(info.vrmb() + award->vrmb());
    AddInfo(info, to);
    // Here and below, the name is what tells the lines of one member from those of another. Two
    // members under the same name would merge wherever their values are equal.
    to.Add("PortrailList", player.titles->PortrailList);
    to.Add("FrameList", player.titles->FrameList);
    to.Add("TitleList", player.titles->TitleList());
    to.Add("GuideStatus", player.guide->GuideStatus);
    to.Add("DailyRPStatus", player.redDots->DailyRPStatus);
    to.Add("NewGameFunctions", player.unlocks->NewGameFunctions);
    to.Add("TechnologyMap", player.technology->TechnologyMap());
}

void AddBag(const PlayerData& player, Lines& to) {
    to.Add("FragmentList", player.bag->FragmentList);
    to.Add("EquipBagList", player.bag->EquipBagList);
    to.Add("SkillBookList", player.bag->SkillBookList);
    to.Add("UsableItemMap", player.bag->UsableItemMap);
}

void AddHeroes(const PlayerData& player, Lines& to) {
    to.Add("RoleHero", player.RoleHero);
    to.Add("HeroesList", player.HeroesList());
    to.Add("HeroBookMap", player.heroBook->HeroBookMap());
    to.Add("SkillList", player.roleUnit->SkillList);
    to.Add("SkillOnList", player.SkillOnList);
    to.Add("RoleTalent", player.RoleTalent);
    to.Add("FormationList", player.formations->FormationList());
    to.Add("CurrentFormationIndex", player.CurrentFormationIndex());
    to.Add("Pets", player.pets->Owned());
    to.Add("PetFormation", player.pets->PetFormation());
    to.Add("HeroIDInCollege", player.college->HeroIDInCollege());
    to.Add("CollegeBlockLastAt", player.college->CollegeBlockLastAt);
}

// Both the plain counters and the maps of the modes go through the same call; the overloads of Add
// pick how each is unfolded.
void AddModes(const PlayerData& player, Lines& to) {
    to.Add("EventCopyMap", player.copies->EventCopyMap);
    to.Add("HeroMissions", player.missions->HeroMissions);
    to.Add("CopyAwardRecieved", player.copies->CopyAwardRecieved);
    to.Add("ChallengeAwardRecieved", player.copies->ChallengeAwardRecieved);
    to.Add("MythicalCopyPassed", player.copies->MythicalCopyPassed);
    to.Add("MythicalAwardReceived", player.copies->MythicalAwardReceived);
    to.Add("GuildMonsterPInfo", player.guildMonster->GuildMonsterPInfo);
    to.Add("TrailCurStage", player.trail->TrailCurStage());
    to.Add("TrailItem", player.trail->TrailItem());
    to.Add("TrailPetInfo", player.trail->TrailPetInfo());
    to.Add("TrailBuffs", player.trail->TrailBuffs);
    to.Add("TrailSelfFormation", player.trail->TrailSelfFormation);
    to.Add("TrailSelfHeroes", player.trail->TrailSelfHeroes);
    to.Add("TrailEnemyFormation", player.trail->TrailEnemyFormation);
    to.Add("TrailEnemies", player.trail->TrailEnemies);
    to.Add("TrailAwardReceived", player.trail->TrailAwardReceived);
    to.Add("HuntingInfo", player.huntingBoss->HuntingInfo);
}

void AddFightsWithOthers(const PlayerData& player, Lines& to) {
    auto& pvp = *player.pvp;
    to.Add("PVPScore", pvp.PVPScore);
    to.Add("PVPRank", pvp.PVPRank);
    to.Add("PVPHighestRank", pvp.PVPHighestRank);
    to.Add("PVPTimes", pvp.PVPTimes);
    to.Add("PVPRefreshTimes", pvp.PVPRefreshTimes);
    to.Add("PVPTicket", pvp.PVPTicket);
    to.Add("PvpSeasonEndTimestamp", pvp.PvpSeasonEndTimestamp);
    to.Add("PVPBattleRecordList", pvp.PVPBattleRecordList);
    to.Add("PvpOpponentPlayerList", pvp.PvpOpponentPlayerList);
    to.Add("LadderRank", pvp.LadderRank);
    to.Add("LadderRankMax", pvp.LadderRankMax);
    to.Add("LadderTimes", pvp.LadderTimes);
    to.Add("LadderRankTop3", pvp.LadderRankTop3);
    to.Add("LadderCurOppoList", pvp.LadderCurOppoList);
    to.Add("LadderBattleRecords", pvp.LadderBattleRecords);
    to.Add("LadderAchievementReceived", pvp.LadderAchievementReceived);
}

void AddGuild(const PlayerData& /*player*/, Lines& to) {
    // The guild is read from the global instance and not from the argument, so the player to be
    // described has to be the current one when PlayerText is called.
    auto& guild = *PlayerData::instance().guild;
    to.Add("guildSelf", guild.guildSelf);
    // Its members are as they were when somebody asked.
    if (guild.guildAllA) {
        // A copy, because num and rank are cleared for the text only and the player's guild must
        // keep them. Of guildAllA nothing but this guild is written.
        auto own = std::make_shared<Msg::GuildInfo>(guild.guildAllA->guild());
        own->mutable_baseinfo()->clear_num();
        own->mutable_baseinfo()->clear_rank();
        to.Add("guildAllA", own);
    }
    to.Add("guildNotifies", guild.guildNotifies);
    to.Add("guildMillA", guild.guildMillA);
    to.Add("guildApplyNum", guild.guildApplyNum);
}

// The rookie quests are walked by hand to leave out one type: id / 100 is the type, so the ids 300
// to 399 belong to type 3. The day is not written either, so a quest that moved to another day
// gives the same line.
void AddQuests(const PlayerData& player, Lines& to) {
    to.Add("LootQuests", player.quests->LootQuests);
    to.Add("LootQuests2", player.quests->LootQuests2);
    to.Add("Achievements", player.quests->Achievements);
    // The best power so far is the client's own sum, which the server judges only at the claim.
    for (auto& [day, quests] : player.quests->RookieQuests)
        for (auto& quest : quests)
            if (quest->id() / 100 != Msg::ERookieQuestType_PR) to.Add("RookieQuests", quest);
    to.Add("RookieQuestScoreStatus", player.quests->RookieQuestScoreStatus);
    to.Add("RookieCheckInReceived", player.welfare->RookieCheckInReceived);
    to.Add("AccumulatedCheckInStatus", player.welfare->AccumulatedCheckInStatus);
    to.Add("AlchemyInfo", player.welfare->AlchemyInfo);
    to.Add("NormalWheelList", player.welfare->NormalWheelList);
    to.Add("AdvancedWheelList", player.welfare->AdvancedWheelList);
    to.Add("DailyAdAward", player.welfare->DailyAdAward);
    to.Add("DailyAdProgress", player.welfare->DailyAdProgress);
    to.Add("StarterSummonInfo", player.welfare->StarterSummonInfo);
    to.Add("ActivityList", player.activities->ActivityList);
    to.Add("ActivityFinishedTimes", player.activities->ActivityFinishedTimes);
    to.Add("ActivityScore", player.activities->ActivityScore);
    to.Add("ActivityType", player.activities->ActivityType);
    to.Add("ActivityAccumulatedRmb", player.activities->ActivityAccumulatedRmb);
}

void AddPurchases(const PlayerData& player, Lines& to) {
    to.Add("ShopGoods", player.shops->ShopGoods);
    to.Add("SoulShopGoods", player.shops->SoulShopGoods);
    to.Add("LuckShopGoods", player.shops->LuckShopGoods);
    to.Add("TrailShopGoods", player.shops->TrailShopGoods);
    to.Add("GuildShopGoods", player.shops->GuildShopGoods);
    to.Add("LadderShopGoods", player.shops->LadderShopGoods);
    to.Add("IapInfoMap", player.purchases->IapInfoMap);
    to.Add("IapPackActivationList", player.purchases->IapPackActivationList);
    to.Add("IapPkgGetState", player.purchases->IapPkgGetState);
    to.Add("StarterPackBoughtAt", player.purchases->StarterPackBoughtAt);
    to.Add("StarterPackBoughtAt1", player.purchases->StarterPackBoughtAt1);
    to.Add("StarterPackBoughtAt2", player.purchases->StarterPackBoughtAt2);
    to.Add("StarterPackAwardGet", player.purchases->StarterPackAwardGet);
    to.Add("StarterPackAwardGet1", player.purchases->StarterPackAwardGet1);
    to.Add("StarterPackAwardGet2", player.purchases->StarterPackAwardGet2);
    to.Add("StarterPurchaseEndAt", player.purchases->StarterPurchaseEndAt);
    to.Add("StarterPurchaseDay", player.purchases->StarterPurchaseDay);
    to.Add("StarterPurchaseAwardGet", player.purchases->StarterPurchaseAwardGet);
    to.Add("VipAwardGet", player.purchases->VipAwardGet);
    to.Add("VipPackBought", player.purchases->VipPackBought);
    to.Add("DailyRechargeRookie", player.dailyRecharge->DailyRechargeRookie);
    to.Add("DailyRechargeActivity", player.dailyRecharge->DailyRechargeActivity);
}

void AddOthers(const PlayerData& player, Lines& to) {
    to.Add("MailList", player.mail->MailList);
    // The others grow with the player, and come and go: what counts is what is between them.
    for (auto& [id, who] : player.friends->FriendList)
        to.Add("FriendList", std::make_shared<Msg::FriendInfo>(who->fi()));
    // Just the id is written for requests and recommendations: one that comes or goes is noticed,
    // a change in the person behind it is not.
    for (auto& [id, who] : player.friends->FriendRequest) to.Add("FriendRequest", id);
    for (auto& [id, who] : player.friends->FriendRecommand) to.Add("FriendRecommand", id);
    to.Add("ChatMap", player.chat->ChatMap);
    to.Add("ChatBlockList", player.chat->ChatBlockList);
}

}  // namespace

std::set<std::string> PlayerText(const PlayerData& player) {
    Lines lines;
    // The list needs one signature for all of its functions, so AddGuild takes a player, too,
    // although it doesn't use it. Their order has no effect on the result, as the set sorts the
    // lines.
    for (auto add : {AddPerson, AddBag, AddHeroes, AddModes, AddFightsWithOthers, AddGuild,
                     AddQuests, AddPurchases, AddOthers})
        add(player, lines);
    return lines.lines;
}

// Client and server read the clock by themselves, so a time may be a second off.
static bool Knows(const std::set<std::string>& lines, const std::string& line) {
    if (lines.contains(line)) return true;
    // Matches ten digits that begin with 1 and stand alone, so 1000000000 to 1999999999. An id
    // with eleven digits doesn't match, nor does a number with a letter right before or behind it.
    // The expression is static because building it for each line would be slow.
    static const std::regex time("\\b1[0-9]{9}\\b");
    std::smatch found;
    // The search stops at the first time in the line, and only that one may be off; a second time
    // in the same line has to be equal.
    if (!std::regex_search(line, found, time)) return false;
    const auto seconds = std::stoll(found.str());
    // For 1700000000 the lines with 1699999999 and 1700000001 are tried. The text before and
    // behind the number has to be the same in both.
    return std::ranges::any_of(std::array{-1, 1}, [&](int off) {
        return lines.contains(found.prefix().str() + std::to_string(seconds + off) +
                              found.suffix().str());
    });
}

std::vector<std::string> Differences(const std::set<std::string>& beforeLogin,
                                     const std::set<std::string>& afterLogin) {
    // Both directions are needed to find what was lost and what was added. A value that went from
    // 2 to 3 is told twice, once from each side; an entry that only one text has is told once. An
    // empty result means that the two texts agree.
    std::vector<std::string> differences;
    for (auto& line : beforeLogin)
        if (!Knows(afterLogin, line)) differences.push_back("only before the login: " + line);
    for (auto& line : afterLogin)
        if (!Knows(beforeLogin, line)) differences.push_back("only after the login: " + line);
    return differences;
}
