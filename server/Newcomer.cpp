/*
 * Fills in what a player's records lack compared with the tables and settings. CompleteFromTables
 * runs the steps in order, and they share the player's data. The filling steps look for an entry
 * before they set it up, so progress survives and the whole can run again for old players when
 * tables have grown. Only a first login also counts the stages and levels that lie behind the
 * player and begins his errands.
 */
#include "server/Newcomer.h"

#include <algorithm>
#include <set>

#include "config/tables/CfgMgr.h"
#include "config/tables/achievement.pb.h"
#include "config/tables/copy.pb.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/iap_package.pb.h"
#include "config/tables/rookie_quest.pb.h"
#include "proto/Maps.h"
#include "server/ErrandBoard.h"
#include "server/LineUp.h"
#include "server/OwnGuild.h"
#include "server/PracticeServer.h"
#include "server/Purchases.h"
#include "server/Quests.h"
#include "server/Recruits.h"
#include "server/TopUps.h"
#include "server/Weeks.h"

using config::CfgMgr;

namespace server {
namespace {

// The first record of each chain: no other one leads to it.
template <class Table, class Act>
void ForEachFirst(Act act) {
    // Two passes, since a record may stand before the one that leads to it. With 1 leading to 2, 2
    // to 3 and 7 to 8, the followers are 2, 3 and 8, and act gets 1 and 7.
    auto table = CfgMgr::GetTable<Table>();
    std::set<int> followers;
    for (auto& record : table->records()) followers.insert(record.next_id());
    for (auto& record : table->records())
        if (!followers.contains(record.id())) act(record);
}

template <class List>
bool HasId(const List& list, int id) {
    return std::ranges::any_of(list, [&](auto& entry) { return entry.id() == id; });
}

void AddQuests(Msg::GetPlayerDataA& data) {
    ForEachFirst<Config::achievement>([&](const Config::achievement::Record& record) {
        // The entry stands for the whole chain, not for a record: type 3 with parameter 5 becomes
        // 305. Only currecord names the step that the player is at. A chain that he already has is
        // left alone, so his progress isn't set back to the first step.
        int id = record.type() * 100 + record.param();
        if (record.is_deleted() || HasId(data.achievementlist(), id)) return;
        auto& quest = *data.add_achievementlist();
        quest.set_id(id);
        quest.set_currecord(record.id());
    });
    ForEachFirst<Config::rookie_quest>([&](const Config::rookie_quest::Record& record) {
        int id = record.quest_type() * 100 + record.param();
        if (HasId(data.rookiequestlist(), id)) return;
        auto& quest = *data.add_rookiequestlist();
        quest.set_id(id);
        quest.set_currecord(record.id());
    });
}

void FillHeroBook(Player& player) {
    // Heroes whose record is no longer in the table are passed over.
    for (auto& hero : player.heroes.herolist())
        if (const auto record = CfgMgr::GetRecordById<Config::heroes>(hero.staticid()))
            EnterBook(player, *record);
}

void AddPackages(Msg::GetPlayerDataA& data) {
    // The list is indexed by package id, so it needs one entry more than the highest id: if that
    // is 12, 13 entries, with gaps in the ids filled too. Existing entries keep their state.
    int last = 0;
    auto table = CfgMgr::GetTable<Config::iap_package>();
    for (auto& record : table->records()) last = std::max(last, record.id());
    while (data.iappkggetstate_size() <= last) data.add_iappkggetstate(false);
}

// Slots that nobody has arranged hold the player's own unit.
void AddFormations(Msg::GetPlayerDataA& data) {
    constexpr int32_t KSlots = 8, KMiddle = 5;
    for (int32_t slot = 0; slot < KSlots; ++slot) {
        // Finds the slot or creates it; the index is set either way, and units that are already
        // arranged stay.
        auto& formation = *proto::EntryFor(data.mutable_formationmap(), slot)->mutable_value();
        formation.set_index(slot);
        if (!formation.formation_size())
            proto::EntryFor(formation.mutable_formation(), KRoleUnit)->set_value(KMiddle);
    }
}

// Asking for the entry is enough: it is created if it is missing, and what an existing one says
// about its award stays.
void AddStarterPacks(Msg::GetPlayerDataA& data) {
    constexpr int32_t KDays = 3;
    for (int32_t day = 1; day <= KDays; ++day) {
        proto::EntryFor(data.mutable_starterpackawardget(), day);
        proto::EntryFor(data.mutable_starterpackawardget1(), day);
        proto::EntryFor(data.mutable_starterpackawardget2(), day);
    }
}

// What a player's first days offer.
void AddFirstDays(Player& player) {
    auto& data = player.data;
    auto& info = player.info;
    for (auto& gift : player.connection->server.settings.accumulatedcheckinaward())
        proto::EntryFor(data.mutable_accumulatedcheckinstatus(), gift.key());
    for (auto& box : player.connection->server.settings.newplayerpayaward())
        proto::EntryFor(data.mutable_newplayerpaygets(), box.key());
    // Zero means that no date has been set. The check-ins then count from the last daily update.
    if (!info.lastaccumulatedcheckinat()) info.set_lastaccumulatedcheckinat(info.lastdailyupdate());
    // Counted from the creation of the player, not from now, so somebody who was created long ago
    // gets a sale that is already over.
    if (!data.newplayerpayendtime()) data.set_newplayerpayendtime(info.createtime() + KWeek);
    // The client tells what has been looked at only of what it finds here.
    for (int type = Msg::TDailyRedPointType_MIN + 1; type <= Msg::TDailyRedPointType_MAX; ++type)
        proto::EntryFor(data.mutable_dailyrpstatus(), type);
    // Only if the run is absent; otherwise each call would throw away the top-ups recorded so far.
    if (!data.has_dailyrechargerookie()) *data.mutable_dailyrechargerookie() = TopUps::FirstDay();
}

// Three tens to look at, of which the player takes one.
void AddStarterCards(Msg::GetPlayerDataA& data) {
    constexpr int KCards = 3;
    // The presence of the message decides, not its content, so cards that were drawn before are
    // never reset.
    if (data.has_startersummoninfo()) return;
    for (int card = 1; card <= KCards; ++card)
        proto::EntryFor(data.mutable_startersummoninfo()->mutable_result(), card);
}

// Who begins further on has done what leads there.
void CountWhatLiesBehind(Player& player) {
    Quests quests(player);
    for (auto type : {Msg::EAchievementType_PlayerLevel, Msg::EAchievementType_PlayerTitle,
                      Msg::EAchievementType_PassMap, Msg::EAchievementType_VipLevel})
        quests.Achieve(type, 0, 0);
    for (auto type : {Msg::ERookieQuestType_PlayerLevel, Msg::ERookieQuestType_PassMap,
                      Msg::ERookieQuestType_PassChallenge})
        quests.DoAsRookie(type, 0, 0);
    OpenStarterPacks(player);
    for (auto& hero : player.heroes.herolist())
        quests.Achieve(Msg::EAchievementType_HeroLevel, 0, hero.level());
    // The player's stage is the one he still has to pass, so the last one behind him is the one
    // that leads to it: if 12 leads to 13 and he stands at 13, 12 is counted.
    const auto stages = CfgMgr::GetTable<Config::copy>();
    for (auto& stage : stages->records())
        if (stage.next_id() == player.info.copy().copyid())
            quests.Achieve(Msg::EAchievementType_PassCopy, 0, stage.id());
}

}  // namespace

void CompleteFromTables(Player& player) {
    // The object is dropped at once; it is made only for what its constructor does.
    if (OwnGuild::Exists(player)) OwnGuild{player};  // its members
    AddFormations(player.data);
    AddQuests(player.data);
    // Comes after AddQuests, so that the chains have their entries when the counting begins.
    if (player.info.isfirstlogin()) CountWhatLiesBehind(player);
    FillHeroBook(player);
    AddPackages(player.data);
    AddStarterPacks(player.data);
    AddStarterCards(player.data);
    AddFirstDays(player);
    // In protobuf the mutable accessor alone makes the field present, even if nothing is set in
    // it.
    player.data.mutable_guildmonsterpinfo();  // no dot of the altar shines without it
    // Missions that are already there aren't replaced, even at a first login.
    if (player.info.isfirstlogin() && player.data.heromissionlist().empty())
        ErrandBoard(player).BeginDay();
}

}  // namespace server
