/*
 * Manages the player's heroes as a collection: sorting them, adding and removing them, and finding
 * who can gain a star. New heroes all pass through AddNewHero, which turns away unfit ones, and
 * those that are accepted through AddHeroesToUnBattle are also entered in the hero book. Removal
 * goes the other way, taking a hero out of the list and then out of each part that may still use
 * his id. Questions about star-ups rest on MaterialsOwned, a count made from the whole list at the
 * moment of asking, so it mustn't be kept across changes to the heroes.
 */
#include "player/parts/Heroes.h"

#include <algorithm>
#include <array>
#include <map>
#include <optional>

#include "config/LuaFunc.h"
#include "config/StarUp.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "framework/XConsts.h"
#include "player/Deeds.h"
#include "player/PlayerData.h"
#include "player/Pushes.h"
#include "player/Reports.h"
#include "player/parts/College.h"
#include "player/parts/Formations.h"
#include "player/parts/HeroBook.h"
#include "player/parts/HuntingBoss.h"
#include "player/parts/RoleUnit.h"
#include "player/parts/Trail.h"
#include "player/parts/Unlocks.h"
#include "player/units/HeroData.h"
#include "proto/Heroes.pb.h"
#include "proto/Notices.pb.h"
#include "proto/Player.pb.h"
#include "proto/Records.pb.h"

using config::CfgMgr;
using config::LuaFunc;
using config::StarUpMaterial;
using framework::XConsts;

namespace player {
namespace {

constexpr int32_t KWorthlessStar = 2;

// Counts each hero once as what he may serve others, not once for every other.
class MaterialsOwned {
 public:
    // Each hero is counted under two keys, his static id and his camp with his star. Three heroes
    // of static id 7, camp 2 and 4 stars give 3 under the first key and 3 under the second.
    MaterialsOwned() {
        for (auto& [id, hero] : PlayerData::instance().HeroesList())
            for (auto& material : In(*hero)) ++_counts[material];
    }
    // False for a hero without a record or without a material to ask for, so whoever can't rise
    // any further isn't reported.
    bool SufficeFor(const HeroData& hero) const {
        auto wanted = hero.Record() ? config::MaterialFor(*hero.Record()) : std::nullopt;
        if (!wanted) return false;
        auto found = _counts.find(*wanted);
        int others = found == _counts.end() ? 0 : found->second;
        // A hero can't serve as his own material. If 3 are counted and he is one of them, 2 are
        // left, which is enough for a starup_num of 2 but not of 3.
        if (config::IsMaterial(*hero.Record(), *wanted)) --others;
        return others >= hero.Record()->starup_num();
    }

 private:
    // The last value is a static id for one type and a star for the other, and the camp is 0 for
    // the first. The keys must be built just as config::MaterialFor builds them, or the lookup
    // finds nothing.
    static std::array<StarUpMaterial, 2> In(const HeroData& hero) {
        return {{{Msg::EHeroStarUpMaterialType_Hero, 0, hero.StaticID()},
                 {Msg::EHeroStarUpMaterialType_Camp, hero.Camp(), hero.Star()}}};
    }

    std::map<StarUpMaterial, int> _counts;
};

}  // namespace

// ---------------------------------------------------------------- order

HeroList Heroes::SortedHeroList() const {
    auto& player = PlayerData::instance();
    auto formation = player.formations->CurrentFormation();
    auto placeOf = [&](const HeroRef& hero) {  // who doesn't fight comes last
        auto place = formation ? formation->Find(hero->DyncID()) : nullptr;
        // The largest number puts all who don't fight behind every place in the formation, and
        // makes them equal there, so that their level decides next.
        return place ? *place : std::numeric_limits<int32_t>::max();
    };
    struct Row {
        int32_t place, level, star, id, camp;
        HeroRef hero;
    };
    std::vector<Row> rows;
    for (auto& [id, hero] : player.HeroesList())
        rows.push_back(
            {placeOf(hero), hero->Level(), hero->Star(), hero->StaticID(), hero->Camp(), hero});
    // Place and camp go upwards, but level, star and id go downwards: of two heroes outside the
    // formation, level 80 comes before level 60. Whoever is equal in everything keeps the order of
    // HeroesList.
    std::ranges::stable_sort(rows, [](const Row& one, const Row& other) {
        if (one.place != other.place) return one.place < other.place;
        if (one.level != other.level) return one.level > other.level;
        if (one.star != other.star) return one.star > other.star;
        if (one.id != other.id) return one.id > other.id;
        return one.camp < other.camp;
    });
    HeroList sorted;
    for (auto& row : rows) sorted.push_back(row.hero);
    return sorted;
}

// ---------------------------------------------------------------- coming and going

HeroRef Heroes::AddNewHero(const Msg::HeroInfo& info) {
    auto& player = PlayerData::instance();
    // Nobody is added under the role's own id, under an id that is already owned, or with a static
    // id that the table doesn't know. The callers take null as a refusal.
    if (info.id() == XConsts::KRoleHeroID || player.HeroesList().Has(info.id()) ||
        !CfgMgr::GetRecordById<Config::heroes>(info.staticid()))
        return nullptr;
    auto hero = std::make_shared<HeroData>(std::make_shared<Msg::HeroInfo>(info));
    player.AddHero(hero);
    return hero;
}

HeroRef Heroes::AddHeroToUnBattle(const Msg::HeroInfo& info) {
    if (PlayerData::instance().HeroesList().Has(info.id())) return nullptr;
    auto added = AddHeroesToUnBattle({info});
    return added.empty() ? nullptr : added[0];
}

// Refused heroes are left out, so the result may be shorter than the input and its positions
// needn't match.
HeroList Heroes::AddHeroesToUnBattle(const std::vector<Msg::HeroInfo>& heroes) {
    HeroList added;
    for (auto& info : heroes) {
        auto hero = AddNewHero(info);
        if (!hero) continue;
        PlayerData::instance().heroBook->AddHeroBook(hero->StaticID());
        added.push_back(hero);
    }
    return added;
}

void Heroes::DeleteHeroes(const std::vector<int64_t>& heroIDs) {
    auto& player = PlayerData::instance();
    for (int64_t id : heroIDs) {
        player.RemoveHero(id);
        // The formations, the trail, the hunt and the college keep hero ids of their own, so each
        // has to let go of him separately. A new part that stores hero ids needs its call here
        // too.
        player.formations->LeaveFormations(id);
        player.trail->LeaveTrail(id);
        player.huntingBoss->LeaveHunt(id);
        player.college->LeaveCollege(id);
    }
    // Asked once after the loop, so a whole batch leads to one call at most.
    if (player.formations->FormationChanged) player.roleUnit->TellOfGodSkill();
}

void Heroes::TellOfNewHero(const Config::heroes_Record& hero, const std::string& source,
                           bool isAchievement) const {
    // The flag only chooses which deed is counted. The report below is sent in both cases.
    Did(isAchievement ? Deed::HeroJoined : Deed::HeroJoinedFromColossus,
        {.grade = hero.star(), .camp = hero.camp()});
    Reports::Current().SendEvent("get_hero", {hero.id(), hero.star(), source});
}

// ---------------------------------------------------------------- questions

bool Heroes::IsSameHero(const HeroData& hd1, const HeroData& hd2) const {
    return HeroData::GetHeroBookID(hd1.HeroInfo()->staticid()) ==
           HeroData::GetHeroBookID(hd2.HeroInfo()->staticid());
}

bool Heroes::CheckHasHeroByStarAndLevel(int32_t star, int32_t level) const {
    // One hero must meet both demands. For 5 stars and level 100, a 5-star hero of level 1
    // together with a 3-star hero of level 100 isn't enough.
    return std::ranges::any_of(PlayerData::instance().HeroesList(), [&](auto& entry) {
        return entry.second->Star() >= star && entry.second->Level() >= level;
    });
}

bool Heroes::CheckHeroDecompose() const {
    auto& heroes = PlayerData::instance().HeroesList();
    return std::ranges::any_of(heroes,
                               [](auto& entry) { return entry.second->Star() <= KWorthlessStar; });
}

bool Heroes::Is5StarHeroDecompose() const {
    auto& lua = LuaFunc::instance();
    auto& info = *PlayerData::instance().PlayerInfo;
    // The copy must be passed, while the VIP level need only be reached: if copy 100 is required,
    // 100 is too little and 101 will do.
    return info.copy().copyid() > lua.K5StarHeroDecomposeReqCopy ||
           info.viplevel() >= lua.K5StarHeroDecomposeReqVipLevel;
}

// This counts all heroes for a single answer. To ask about many of them, HeroesForStarUp counts
// only once.
bool Heroes::IsHeroCanStarUp(const HeroData& heroData) const {
    return MaterialsOwned().SufficeFor(heroData);
}

bool Heroes::CheckHeroStarUp(bool ignoreSameCamp) const {
    if (!PlayerData::instance().unlocks->IsGameFunctionEnable(Msg::EGameFunction_HeroAdvance))
        return false;
    // Counted before the loop, so that the list isn't gone through again for each hero.
    const MaterialsOwned owned;
    return std::ranges::any_of(PlayerData::instance().HeroesList(), [&](auto& entry) {
        auto& hero = entry.second;
        const bool isOfCamp =
            hero->Record() && hero->Record()->starup_type() == Msg::EHeroStarUpMaterialType_Camp;
        // With ignoreSameCamp, heroes whose star-up takes material by camp are passed over, even
        // if there is enough of it.
        return !(ignoreSameCamp && isOfCamp) && owned.SufficeFor(*hero);
    });
}

// Unlike CheckHeroStarUp, this doesn't look at whether the function is unlocked.
std::unordered_set<int64_t> Heroes::HeroesForStarUp() const {
    const MaterialsOwned owned;
    std::unordered_set<int64_t> ids;
    for (auto& [id, hero] : PlayerData::instance().HeroesList())
        if (owned.SufficeFor(*hero)) ids.insert(id);
    return ids;
}

// ---------------------------------------------------------------- what the server tells

PUSH(NotifyAddHero) {
    // A hero who is already owned is turned away here too, so a repeated notice adds nothing.
    PlayerData::instance().heroes->AddHeroesToUnBattle({msg.hi()});
}

}  // namespace player
