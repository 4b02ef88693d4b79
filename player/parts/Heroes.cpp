#include "player/parts/Heroes.h"

#include <algorithm>
#include <array>
#include <map>
#include <optional>

#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/crystal.pb.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/upgrade_exp.pb.h"
#include "engine/core/Lists.h"
#include "framework/XConsts.h"
#include "player/Numbers.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/Pushes.h"
#include "player/Reports.h"
#include "player/parts/Activities.h"
#include "player/parts/College.h"
#include "player/parts/Formations.h"
#include "player/parts/HeroBook.h"
#include "player/parts/HuntingBoss.h"
#include "player/parts/Quests.h"
#include "player/parts/Trail.h"
#include "player/parts/Unlocks.h"
#include "player/units/HeroData.h"
#include "proto/Heroes.pb.h"
#include "proto/Notices.pb.h"
#include "proto/Player.pb.h"
#include "proto/Records.pb.h"

using config::CfgMgr;
using config::LuaFunc;
using engine::ShownAt;
using framework::XConsts;

namespace player {
namespace {

constexpr int32_t KWorthlessStar = 2;

template <class Table, class Amount>
int64_t SumRecordsBelow(int32_t end, Amount amount) {
    int64_t sum = 0;
    auto rows = CfgMgr::GetTable<Table>();
    for (auto& row : rows->records())
        if (row.id() >= 1 && row.id() < end) sum += amount(row);
    return sum;
}

int64_t SumFirst(const std::vector<int32_t>& prices, int32_t count) {
    int64_t sum = 0;
    for (int32_t i = 0; i < count && i < static_cast<int32_t>(prices.size()); ++i)
        sum += ShownAt(prices, i);
    return sum;
}

// What star-ups take: heroes of one kind, or those of a camp who have so many stars.
struct Material {
    int32_t type, camp, param;
    auto operator<=>(const Material&) const = default;
};

std::array<Material, 2> MaterialsIn(const HeroData& hero) {
    return {{{Msg::EHeroStarUpMaterialType_Hero, 0, hero.StaticID()},
             {Msg::EHeroStarUpMaterialType_Camp, hero.Camp(), hero.Star()}}};
}

bool IsMaterial(const HeroData& hero, const Material& wanted) {
    return std::ranges::count(MaterialsIn(hero), wanted) > 0;
}

// None for a hero who rises no further.
std::optional<Material> MaterialFor(const HeroData& hero) {
    auto record = hero.Record();
    auto& lua = LuaFunc::instance();
    if (!record || record->star() < lua.KStarUpMinStar || record->star() >= lua.KMaxHeroStar ||
        !CfgMgr::GetRecordById<Config::heroes>(record->next_id()))
        return std::nullopt;
    int32_t type = record->starup_type(), param = record->starup_param();
    if (type == Msg::EHeroStarUpMaterialType_Hero) return Material{type, 0, param};
    if (type == Msg::EHeroStarUpMaterialType_Camp) return Material{type, hero.Camp(), param};
    return std::nullopt;
}

}  // namespace

// ---------------------------------------------------------------- order

void Heroes::SortHeroList() {
    auto& player = PlayerData::instance();
    auto formation = player.formations->CurrentFormation();
    auto placeOf = [&](const HeroRef& hero) {  // who doesn't fight comes last
        auto place = formation ? formation->Find(hero->DyncID()) : nullptr;
        return place ? *place : std::numeric_limits<int32_t>::max();
    };
    struct Row {
        int32_t place, level, star, id, camp;
        HeroRef hero;
    };
    std::vector<Row> rows;
    for (auto& [id, hero] : player.HeroesList)
        rows.push_back(
            {placeOf(hero), hero->Level(), hero->Star(), hero->StaticID(), hero->Camp(), hero});
    std::ranges::stable_sort(rows, [](const Row& one, const Row& other) {
        if (one.place != other.place) return one.place < other.place;
        if (one.level != other.level) return one.level > other.level;
        if (one.star != other.star) return one.star > other.star;
        if (one.id != other.id) return one.id > other.id;
        return one.camp < other.camp;
    });
    _sortedHeroList.clear();
    for (auto& row : rows) _sortedHeroList.push_back(row.hero);
}

HeroRef Heroes::GetPrevHero(const HeroRef& curHero) const {
    if (curHero->IsRoleHero()) return curHero;
    if (_sortedHeroList.empty()) return nullptr;
    auto place = std::ranges::find(_sortedHeroList, curHero);
    return place == _sortedHeroList.begin() || place == _sortedHeroList.end()
               ? _sortedHeroList.back()
               : *std::prev(place);
}

HeroRef Heroes::GetNextHero(const HeroRef& curHero) const {
    if (curHero->IsRoleHero()) return curHero;
    if (_sortedHeroList.empty()) return nullptr;
    auto place = std::ranges::find(_sortedHeroList, curHero);
    bool isLast = place == _sortedHeroList.end() || std::next(place) == _sortedHeroList.end();
    return isLast ? _sortedHeroList.front() : *std::next(place);
}

// ---------------------------------------------------------------- coming and going

HeroRef Heroes::AddNewHero(const Msg::HeroInfo& info) {
    auto& player = PlayerData::instance();
    if (info.id() == XConsts::KRoleHeroID || player.HeroesList.Has(info.id()) ||
        !CfgMgr::GetRecordById<Config::heroes>(info.staticid()))
        return nullptr;
    auto hero = std::make_shared<HeroData>(std::make_shared<Msg::HeroInfo>(info));
    player.HeroesList.Set(info.id(), hero);
    return hero;
}

HeroRef Heroes::AddHeroToUnBattle(const Msg::HeroInfo& info) {
    if (PlayerData::instance().HeroesList.Has(info.id())) return nullptr;
    auto added = AddHeroesToUnBattle({info});
    return added.empty() ? nullptr : added[0];
}

HeroList Heroes::AddHeroesToUnBattle(const std::vector<Msg::HeroInfo>& heroes) {
    HeroList added;
    for (auto& info : heroes) {
        auto hero = AddNewHero(info);
        if (!hero) continue;
        PlayerData::instance().heroBook->AddHeroBook(hero->StaticID());
        added.push_back(hero);
    }
    if (!added.empty()) SortHeroList();
    Post(NotificationMsg::RPHeroes);
    Post(NotificationMsg::RPHeroAdvance);
    return added;
}

void Heroes::DeleteHeroes(const std::vector<int64_t>& heroIDs) {
    auto& player = PlayerData::instance();
    for (int64_t id : heroIDs) {
        player.HeroesList.Remove(id);
        player.formations->LeaveFormations(id);
        player.trail->LeaveTrail(id);
        player.huntingBoss->LeaveHunt(id);
        player.college->HeroIDInCollege.Remove(id);
    }
    player.RefreshCurrentAuraProperty();
    SortHeroList();
    Post(NotificationMsg::RPHeroAdvance);
}

void Heroes::TellOfNewHero(const Config::heroes_Record& hero, const std::string& source,
                           bool isAchievement) const {
    auto& player = PlayerData::instance();
    for (int32_t star : {0, hero.star()})
        if (isAchievement)
            player.quests->AddAchievementProgress(Msg::EAchievementType_GainHero, star, 1);
    player.activities->AddActivityQuestProgress(Msg::EActivityQuestType_HeroCollection, hero.star(),
                                                hero.camp(), 1);
    player.quests->AddRookieQuestProgress(Msg::ERookieQuestType_GainHero, hero.star(), 1);
    Reports::Current().SendEvent("get_hero", {hero.id(), hero.star(), source});
}

// ---------------------------------------------------------------- questions

bool Heroes::IsSameHero(const HeroData& hd1, const HeroData& hd2) const {
    return HeroData::GetHeroBookID(hd1.HeroInfo()->staticid()) ==
           HeroData::GetHeroBookID(hd2.HeroInfo()->staticid());
}

bool Heroes::CheckHasHeroByStarAndLevel(int32_t star, int32_t level) const {
    return std::ranges::any_of(_sortedHeroList, [&](auto& hero) {
        return hero->Star() >= star && hero->Level() >= level;
    });
}

bool Heroes::CheckHeroDecompose() const {
    auto& heroes = PlayerData::instance().HeroesList;
    return std::ranges::any_of(heroes,
                               [](auto& entry) { return entry.second->Star() <= KWorthlessStar; });
}

bool Heroes::Is5StarHeroDecompose() const {
    auto& lua = LuaFunc::instance();
    auto& info = *PlayerData::instance().PlayerInfo;
    return info.copy().copyid() > lua.K5StarHeroDecomposeReqCopy ||
           info.viplevel() >= lua.K5StarHeroDecomposeReqVipLevel;
}

bool Heroes::IsHeroCanStarUp(const HeroData& heroData) const {
    auto wanted = MaterialFor(heroData);
    return wanted && std::ranges::count_if(_sortedHeroList, [&](auto& hero) {
                         return hero->DyncID() != heroData.DyncID() && IsMaterial(*hero, *wanted);
                     }) >= heroData.Record()->starup_num();
}

bool Heroes::CheckHeroStarUp(bool ignoreSameCamp) const {
    if (!PlayerData::instance().unlocks->IsGameFunctionEnable(Msg::EGameFunction_HeroAdvance))
        return false;
    // Each hero is counted once, not once for every other.
    std::map<Material, int> owned;
    for (auto& hero : _sortedHeroList)
        for (auto& material : MaterialsIn(*hero)) ++owned[material];
    return std::ranges::any_of(_sortedHeroList, [&](auto& hero) {
        auto wanted = MaterialFor(*hero);
        if (!wanted || (ignoreSameCamp && wanted->type == Msg::EHeroStarUpMaterialType_Camp))
            return false;
        return owned[*wanted] - IsMaterial(*hero, *wanted) >= hero->Record()->starup_num();
    });
}

// ---------------------------------------------------------------- refunds

int32_t Heroes::GetHeroResetMoney(const HeroData& hd) const {
    auto& info = *hd.HeroInfo();
    return Narrowed(SumRecordsBelow<Config::upgrade_exp>(
                        info.level(), [](auto& row) { return row.hero_money(); }) +
                    SumFirst(LuaFunc::instance().KHeroTierUpMoney, info.tier()) +
                    SumRecordsBelow<Config::crystal>(
                        hd.CrystalLevel(), [](auto& row) { return row.upgrade_money(); }));
}

int32_t Heroes::GetHeroResetUpgrageExp(const HeroData& hd) const {
    auto row = CfgMgr::GetRecordById<Config::upgrade_exp>(hd.HeroInfo()->level());
    return row ? row->hero_decompose_exp() : 0;
}

int32_t Heroes::GetHeroResetAdvanceExp(const HeroData& hd) const {
    return Narrowed(SumFirst(LuaFunc::instance().KHeroTierUpAdvanceExp, hd.HeroInfo()->tier()));
}

int32_t Heroes::GetHeroResetMagicDust(const HeroData& hd) const {
    return Narrowed(SumRecordsBelow<Config::crystal>(hd.CrystalLevel(),
                                                     [](auto& row) { return row.upgrade_dust(); }));
}

// ---------------------------------------------------------------- what the server tells

PUSH(NotifyAddHero) {
    PlayerData::instance().heroes->AddHeroesToUnBattle({msg.hi()});
    Post(NotificationMsg::FormationChange);
}

}  // namespace player
