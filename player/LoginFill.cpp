/*
 * Fills PlayerData from the login's answers and works out what follows from them. InitPlayerData
 * comes first, since the later steps read PlayerInfo and RoleHero; InitHeroList adds the heroes,
 * and InitPlayerBag takes the snapshot part by part and ends with RefreshDerived. The Refill
 * helpers empty a list before they fill it, so that nothing of an earlier answer stays in it.
 * After a lost connection ReconnectRefreshData renews only the player's record, the settings and
 * the heroes already held, then derives everything again.
 */
#include "config/LanguageManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/rookie_quest.pb.h"
#include "engine/core/Log.h"
#include "framework/XConsts.h"
#include "player/GuildManager.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/units/HeroData.h"
#include "proto/Heroes.pb.h"
#include "proto/Login.pb.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"
#include "proto/PlayerData.pb.h"

using config::CfgMgr;
using framework::XConsts;
using proto::ToMap;

namespace player {
namespace {

// The bound for having passed a wave: copy 101 with progress 0 hasn't, while 101 with progress 1,
// or copy 102, has.
constexpr int32_t KFirstCopy = 101;

// The messages of a list in place of all that were there, each under its key.
template <class Map, class Messages, class Message, class Key>
void Refill(Map& map, const Messages& messages, Key (Message::*key)() const) {
    // The key is a getter of the message, such as &Msg::ShopGoods::location. If two messages give
    // the same key, the later one stays. The records are new objects, so whoever still holds an
    // old one doesn't see the change.
    map = {};
    for (auto& message : messages) map[(message.*key)()] = std::make_shared<Message>(message);
}

// The same for a map of messages.
template <class Key, class Message, class Entries>
void Refill(Records<Key, Message>& map, const Entries& entries) {
    map.Clear();
    for (auto& entry : entries) map.Set(entry.key(), std::make_shared<Message>(entry.value()));
}

// Only what the player really has goes into the bag: of {5: 3, 8: 0} just 5 is kept, so an entry
// there means at least one.
void Refill(Counts& bag, const Counts& counts) {
    bag.Clear();
    for (auto [id, count] : counts)
        if (count > 0) bag.Set(id, count);
}

// A hero whose static id isn't in the config table can't be built from it, so the callers pass him
// over.
bool IsKnown(const Msg::HeroInfo& hero) {
    return CfgMgr::GetRecordById<Config::heroes>(hero.staticid()) != nullptr;
}

// Copies the message, so that the record outlives the answer it came in.
template <class Message>
std::shared_ptr<Message> Share(const Message& message) {
    return std::make_shared<Message>(message);
}

}  // namespace

// ---------------------------------------------------------------- the first two answers

void PlayerData::InitPlayerData(const Msg::PlayerLoginA& msg) {
    *PlayerInfo = msg.playerinfo();
    *GameConf = msg.conf();
    // Built from PlayerInfo, which must therefore be filled before.
    RoleHero = std::make_shared<HeroData>(*PlayerInfo);
    // Overrides whatever the server sent, so a login starts with it on.
    PlayerInfo->set_isautoskill(true);
    StartClock();
    engine::Log::Info("GetDayFromCreate: " + std::to_string(GetDayFromCreate()));
    GuildManager::instance();  // hears the guild's pushes from now on
}

void PlayerData::InitHeroList(const Msg::GetHeroListA& msg) {
    // The player's own hero is left out, because RoleHero stands for him outside this list.
    for (auto& info : msg.herolist())
        if (info.id() != XConsts::KRoleHeroID && IsKnown(info))
            HeroesList.Set(info.id(), std::make_shared<HeroData>(Share(info)));
    for (auto& unit : msg.herobookinfo()) HeroBookMap.Set(unit.key(), Share(unit.value()));
    // Has to follow the filling of HeroBookMap.
    RefreshHeroBookProperty();
}

// ---------------------------------------------------------------- the snapshot

void PlayerData::InitPlayerBag(const Msg::GetPlayerDataA& msg) {
    // The parts fill the raw data, and RefreshDerived must stay last because it reads across them:
    // formations, technology, titles and quests among others.
    FillBag(msg);
    FillFormations(msg);
    FillModes(msg);
    FillQuests(msg);
    FillPurchases(msg);
    FillRedDots(msg);
    RefreshDerived();
}

void PlayerData::FillBag(const Msg::GetPlayerDataA& msg) {
    // The same rule as for counts, written out here because the number sits inside a message.
    FragmentList.Clear();
    for (auto& fragment : msg.fragmentlist())
        if (fragment.value().num() > 0) FragmentList.Set(fragment.key(), Share(fragment.value()));
    Refill(EquipBagList, ToMap(msg.equipbaglist()));
    Refill(SkillBookList, ToMap(msg.roleskillbooklist()));
    Refill(UsableItemMap, ToMap(msg.usableitemlist()));
    Refill(SkillList, msg.roleskilllist());
    // Holds the very records of SkillList, under their location, so a change to one shows in both.
    // Location 0 means that the skill isn't placed. SkillList must be filled before.
    SkillOnList.Clear();
    for (auto& [id, skill] : SkillList)
        if (skill->location()) SkillOnList.Set(skill->location(), skill);
    RoleTalent = ToMap(msg.roletalentlist());
    PortrailList = ToMap(msg.portraitlist());
    FrameList = ToMap(msg.framelist());
    Refill(TitleList, msg.titlelist());
    TechnologyMap = ToMap(msg.technologyinfo());
}

// Screens hold pets: those that are known keep their record.
void PlayerData::FillFormations(const Msg::GetPlayerDataA& msg) {
    for (auto& pet : msg.pets()) {
        // A reference into the map: for a new id the entry is made here, empty, and filled below.
        // Pets that the answer doesn't name stay.
        auto& known = Pets[pet.id()];
        if (known)
            *known = pet;
        else
            known = Share(pet);
    }
    PetFormation.Clear();
    // A pet formation's key is its place in the answer, counted from 0.
    for (int i = 0; i < msg.petformations_size(); ++i) PetFormation.Set(i, msg.petformations(i));
    FormationList.Clear();
    for (auto& formation : msg.formationmap()) SetFormation(formation.key(), formation.value());
    // Set after the server's formations, so this one starts empty whatever came under its index.
    // RefreshDerived scans it with the others.
    FormationList.Set(XConsts::KTrailFormationIndex, {});
    HeroIDInCollege = ToMap(msg.heroidincollege());
    CollegeBlockLastAt = ToMap(msg.collegeblocktimestamps());
}

void PlayerData::FillModes(const Msg::GetPlayerDataA& msg) {
    // One record for each copy type.
    Refill(EventCopyMap, msg.eventcopyinfolist(), &Msg::EventCopyInfo::copytype);
    SetHeroMissions({msg.heromissionlist().begin(), msg.heromissionlist().end()});
    CopyAwardRecieved = {msg.copyextraawardidreceived().begin(),
                         msg.copyextraawardidreceived().end()};
    ChallengeAwardRecieved = {msg.challengeextraawardidreceived().begin(),
                              msg.challengeextraawardidreceived().end()};
    // Cleared by hand, since the entries are added one at a time and old ones would stay.
    MythicalCopyPassed.Clear();
    for (auto& copy : msg.mythicalcopypassed()) AddMythicalCopyPass(copy.key(), copy.value());
    MythicalAwardReceived.Clear();
    for (int32_t awardId : msg.mythicalawardreceived()) SetMythicalAwardReceived(awardId);
    IsCopyRankingAward = msg.iscopyrankingaward();
    IsChallengeRankingAward = msg.ischallengerankingaward();
    IsFightingRankingAward = msg.isfightingrankingaward();
    // The six shops are kept alike, each under the location of its goods.
    Refill(ShopGoods, msg.shopgoodslist(), &Msg::ShopGoods::location);
    Refill(SoulShopGoods, msg.soulshopgoodslist(), &Msg::ShopGoods::location);
    Refill(LuckShopGoods, msg.luckyshopgoodslist(), &Msg::ShopGoods::location);
    Refill(TrailShopGoods, msg.trailshopgoodslist(), &Msg::ShopGoods::location);
    Refill(GuildShopGoods, msg.guildshopgoodslist(), &Msg::ShopGoods::location);
    Refill(LadderShopGoods, msg.laddershopgoodslist(), &Msg::ShopGoods::location);
    // Protobuf hands out a default message for a field that wasn't sent; the test turns that into
    // null, which readers must expect.
    GuildMonsterPInfo = msg.has_guildmonsterpinfo() ? Share(msg.guildmonsterpinfo()) : nullptr;
}

void PlayerData::FillQuests(const Msg::GetPlayerDataA& msg) {
    *LootQuests = msg.loopquestinfolist();
    *LootQuests2 = msg.loopquest2infolist();
    Refill(Achievements, msg.achievementlist(), &Msg::AchievementInfo::id);
    RookieQuests.Clear();
    // The chain names its current quest, and that quest's config record gives the day: two chains
    // whose quests are of day 2 end up together under 2, in the order of the answer. A chain whose
    // quest has no record is left out.
    for (auto& chain : msg.rookiequestlist())
        if (auto quest = CfgMgr::GetRecordById<Config::rookie_quest>(chain.currecord()))
            RookieQuests[quest->day()].push_back(Share(chain));
    RookieQuestScoreStatus = ToMap(msg.rookiequestscorestatus());
    RookieCheckInReceived = {msg.rookiecheckinreceived().begin(),
                             msg.rookiecheckinreceived().end()};
    AccumulatedCheckInStatus = ToMap(msg.accumulatedcheckinstatus());
    AlchemyInfo = ToMap(msg.alchemyinfolist());
    Refill(NormalWheelList, msg.normalwheellist(), &Msg::WheelObjectInfo::location);
    Refill(AdvancedWheelList, msg.advancedwheellist(), &Msg::WheelObjectInfo::location);
    // The loop only appends, so without this a second fill would double the list.
    DailyAdAward.clear();
    for (auto& award : msg.dailyadaward()) DailyAdAward.push_back(Share(award));
    DailyAdProgress = msg.dailyadprogress();
    StarterSummonInfo = msg.has_startersummoninfo() ? Share(msg.startersummoninfo()) : nullptr;
}

void PlayerData::FillPurchases(const Msg::GetPlayerDataA& msg) {
    Refill(IapInfoMap, msg.iapinfolist(), &Msg::IapInfo::productid);
    IapPackActivationList = ToMap(msg.iapactivationlist());
    IapPkgGetState = {msg.iappkggetstate().begin(), msg.iappkggetstate().end()};
    StarterPackBoughtAt = msg.starterpackboughtat();
    StarterPackBoughtAt1 = msg.starterpackboughtat1();
    StarterPackBoughtAt2 = msg.starterpackboughtat2();
    StarterPackAwardGet = ToMap(msg.starterpackawardget());
    StarterPackAwardGet1 = ToMap(msg.starterpackawardget1());
    StarterPackAwardGet2 = ToMap(msg.starterpackawardget2());
    StarterPurchaseEndAt = static_cast<int32_t>(msg.newplayerpayendtime());
    StarterPurchaseDay = ToMap(msg.newplayerpaydays());
    StarterPurchaseAwardGet = ToMap(msg.newplayerpaygets());
    VipAwardGet = ToMap(msg.vipawardget());
    VipPackBought = ToMap(msg.vippackbought());
    DailyRechargeRookie =
        msg.has_dailyrechargerookie() ? Share(msg.dailyrechargerookie()) : nullptr;
}

void PlayerData::FillRedDots(const Msg::GetPlayerDataA& msg) {
    DailyRPStatus = ToMap(msg.dailyrpstatus());
    NewGameFunctions.clear();
    // Protobuf keeps repeated enums as plain ints, hence the cast.
    for (int function : msg.unlockedfunctionlist())
        NewGameFunctions.insert(static_cast<Msg::TGameFunction>(function));
    // Replaces the whole map, so the step set below must come after it.
    GuideStatus = ToMap(msg.guidestatus());
    // Whoever has passed a wave has used his skill.
    if (PlayerInfo->copy().copyid() > KFirstCopy || PlayerInfo->copy().progress() > 0)
        GuideStatus.Set(Msg::EGuideStep_UserSkill, true);
}

// Each of these builds on those before it.
void PlayerData::RefreshDerived() {
    RefreshTitleProperty();
    RefreshTechnologyPropertyAll();
    RefreshHeroesCollege();
    // Goes by index over all formations, the empty trail one included.
    for (auto& [index, formation] : FormationList) ScanActiveAura(index);
    // The idle formation is chosen before what follows, which may build on the current one.
    SetCurrentFormationIndex(PlayerInfo->idleformation());
    SortHeroList();
    RefreshAvgLevelFormation();
    if (RoleHero) RoleHero->RefreshRoleData();
    RefreshPerAuraPro();
    RefreshGodSkillAndTalents();
    RefreshRookieQuestScore();
}

// ---------------------------------------------------------------- entering the game, reconnecting

void PlayerData::InitDataWhenEnterGame() {
    auto& language = config::LanguageManager::instance();
    for (auto& notice : GameConf->noticemap()) {
        engine::Log::Info("NoticeMap: " + notice.key() + " " + notice.value());
        // Key and value are both handed on as text ids.
        language.DyncLanguageAdd(notice.key(), false);
        language.DyncLanguageAdd(notice.value(), false);
    }
    // The fills above don't set the player's guild, so it is asked for here.
    GuildManager::instance().GetGuildInfo();
}

// Heroes neither come nor go here: the pushes of the connection have told of them.
void PlayerData::ReconnectRefreshData(const Msg::PlayerLoginA& login,
                                      const Msg::GetHeroListA& heroes) {
    *PlayerInfo = login.playerinfo();
    *GameConf = login.conf();
    StartClock();
    // The same object goes on with the new record, where InitPlayerData builds another; whoever
    // holds the hero keeps the right one.
    if (RoleHero) RoleHero->FollowPlayer(*PlayerInfo);
    for (auto& info : heroes.herolist()) {
        // A hero who isn't held is passed over, and one who is held keeps his object and gets the
        // new info.
        auto hero = HeroesList.Get(info.id());
        if (hero && IsKnown(info)) hero->SetHeroInfo(Share(info));
    }
    // The snapshot isn't read again here, so this works on the lists already held together with
    // the new record and heroes.
    RefreshDerived();
    // Posted last, so that listeners find everything renewed.
    Post(NotificationMsg::PlayerInfoChange);
}

}  // namespace player
