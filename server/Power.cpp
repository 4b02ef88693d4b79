/*
 * Works out fighting power and health from the config tables and the player's record. For each
 * unit the bonuses are gathered into two maps by property type, amounts to add and shares to grow
 * by, and WorthOf joins them with the unit's row of the table heroes. A team's power is the
 * leader's plus that of the heroes in the formation, and the auras of their camps multiply the
 * sum. HealthOf for a player's hero puts the properties of the auras into his shares instead.
 * Nothing is kept between calls, so a result is as fresh as the player passed in.
 */
#include "server/Power.h"

#include <algorithm>
#include <map>
#include <vector>

#include "config/HeroBook.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/aura.pb.h"
#include "config/tables/book_hero_property.pb.h"
#include "config/tables/book_total_property.pb.h"
#include "config/tables/crystal.pb.h"
#include "config/tables/equip.pb.h"
#include "config/tables/equip_role.pb.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/suit.pb.h"
#include "config/tables/talent.pb.h"
#include "config/tables/technology.pb.h"
#include "config/tables/title.pb.h"
#include "engine/core/Clock.h"
#include "engine/core/Lists.h"
#include "proto/Maps.h"
#include "server/Studies.h"

using config::CfgMgr;
using config::LuaFunc;
using engine::ShownAt;

namespace server {
namespace {

using Sums = std::map<int32_t, double>;  // by Msg::THeroPropertyType

// What is added to a figure, and by which share it grows. Figures that are shares themselves take
// both alike.
struct Bonuses {
    Sums added, shares;
};

// Adds the first count pairs of type and number, each number divided by whole. A count beyond the
// types is cut to their size, and one of zero or less adds nothing, so callers may pass a plain
// difference such as pieces - 1.
template <class Types, class Numbers>
void Add(Sums& sums, const Types& types, const Numbers& numbers, int count, double whole) {
    for (int i = 0; i < std::min<int>(count, types.size()); ++i)
        sums[types[i]] += ShownAt(numbers, i) / whole;
}

template <class Types, class Numbers>
void Add(Sums& sums, const Types& types, const Numbers& numbers, double whole = 100) {
    Add(sums, types, numbers, types.size(), whole);
}

// ---- what the player brings to all his units

void AddTitles(const Player& player, Sums& shares) {
    for (auto& entry : player.data.titlelist()) {
        const auto title = CfgMgr::GetRecordById<Config::title>(entry.value().id());
        // A duration of 0 never ends. Otherwise the title is over in the very second of timestamp
        // + duration: gained at 1000 for 60 seconds, it last counts at 1059. The sum is made in 64
        // bits so that it can't overflow.
        const bool isOver =
            title && title->duration() &&
            int64_t{entry.value().timestamp()} + title->duration() <= engine::Clock::UtcSeconds();
        if (title && !isOver) Add(shares, title->pro_type(), title->pro_num());
    }
}

// Each page brings amounts of its own, and the levels of all pages together are the points that
// choose one row of shares.
void AddHeroBook(const Player& player, Bonuses& bonuses) {
    int32_t points = 0;
    for (auto& entry : player.heroes.herobookinfo()) {
        auto& page = entry.value();
        points += page.level();
        // Group and level make the id of the row: group 3 at level 7 is 307. Levels have to stay
        // below 100, or they would run into the next group.
        const int32_t id = config::BookGroupOf(page.herobookid()) * 100 + page.level();
        if (const auto row = CfgMgr::GetRecordById<Config::book_hero_property>(id))
            Add(bonuses.added, row->pro_type(), row->pro_num(), 1);
    }
    const Config::book_total_property_Record* reached = nullptr;
    const auto levels = CfgMgr::GetTable<Config::book_total_property>();
    // Only one row counts, the one with the highest id among those whose points are reached. The
    // rows may thus stand in any order, and their shares aren't summed up.
    for (auto& level : levels->records())
        if (level.req_point() <= points && (!reached || level.id() > reached->id()))
            reached = &level;
    if (reached) Add(bonuses.shares, reached->hero_pro_type(), reached->hero_pro_num());
}

// The leader's level follows from those of all classes.
void AddTechnology(const Player& player, int32_t classes, Sums& shares) {
    constexpr int32_t KLevelsForOneOfTheLeader = 5;
    int32_t level = 0;
    // A class takes just its own level. For the leader the levels of all the others are summed and
    // divided by five, rounded down: 7 + 6 + 4 = 17 gives him level 3.
    for (auto& entry : player.data.technologyinfo())
        if (classes == Msg::EClassesType_Role ? entry.key() != classes : entry.key() == classes)
            level += entry.value();
    if (classes == Msg::EClassesType_Role) level /= KLevelsForOneOfTheLeader;
    const auto rows = CfgMgr::GetTable<Config::technology>();
    // Every row up to the level counts, so level 3 adds up the rows 1 to 3. Classes count from 1
    // while the columns count from 0; a row too short for the class is passed over.
    for (auto& row : rows->records())
        if (row.id() <= level && classes <= row.pro_type_size())
            shares[row.pro_type(classes - 1)] += ShownAt(row.pro_num(), classes - 1) / 100;
}

// ---- what a unit wears

void AddEquipment(const Msg::HeroInfo& hero, Bonuses& bonuses) {
    std::map<int32_t, int> piecesOfSuit;
    for (int32_t id : hero.equiponlist()) {
        const auto piece = CfgMgr::GetRecordById<Config::equip>(id);
        if (!piece) continue;
        Add(bonuses.added, piece->property_type(), piece->property_num(), 1);
        // Quality and stars make the id of the suit: quality 5 with 2 stars is 502. Pieces of
        // different kinds therefore belong together as soon as both agree.
        ++piecesOfSuit[piece->quality() * 100 + piece->star()];
    }
    // The first piece unlocks nothing, and each further one unlocks the next property: two pieces
    // give the first, four give the first three.
    for (auto [id, pieces] : piecesOfSuit)
        if (const auto suit = CfgMgr::GetRecordById<Config::suit>(id))
            Add(bonuses.shares, suit->property_type(), suit->property_num(), pieces - 1, 100);
}

// What a property is worth depends on the cost in the crystal's row and on how many properties
// share the crystal. A level without a row brings nothing.
void AddCrystal(const Msg::HeroInfo& hero, Sums& shares) {
    const auto crystal = CfgMgr::GetRecordById<Config::crystal>(hero.crystal().level());
    auto& types = hero.crystal().propertylist();
    for (int32_t type : types)
        if (crystal)
            shares[type] +=
                LuaFunc::instance().GetCrystalProperty(type, crystal->cost(), types.size());
}

// The leader's is forged piece by piece; six make a suit, whose rows hold shares.
void AddForgedArmour(const Player& player, Bonuses& bonuses) {
    constexpr int32_t KPieces = 6;
    const auto grades = CfgMgr::GetTable<Config::equip_role>();
    // Each grade takes six levels of armour. At level 14 the grades 1 and 2 are whole (14 and 8
    // pieces left), grade 3 has 2 pieces, and grade 4 has -4, for which Add does nothing.
    for (auto& grade : grades->records()) {
        const int32_t pieces = player.info.armorlevel() - (grade.id() - 1) * KPieces;
        const bool isWhole = pieces >= KPieces;
        // A whole grade gives all its properties, however many they are; an unfinished one gives
        // one for each piece.
        Add(bonuses.added, grade.property_type(), grade.property_num(),
            isWhole ? grade.property_type_size() : pieces, 1);
        if (isWhole) Add(bonuses.shares, grade.suit_property_type(), grade.suit_property_num(), 1);
    }
}

// ---- units

// What his talents add to his power by themselves; lasting ones raise his figures, too.
double AddTalents(const Config::heroes_Record& row, int32_t step, Sums& shares) {
    // The sum is a share: talents with fighting 15 and 10 return 0.25, and WorthOf multiplies by
    // 1.25.
    double power = 0;
    for (int i = 0; i < row.talent_id_size(); ++i) {
        // step is the tier of a hero but the level of the leader. A talent with no unlock tier
        // beside it stays asleep.
        const bool isAwake = i < row.talent_unlock_tier_size() && step >= row.talent_unlock_tier(i);
        const auto talent = CfgMgr::GetRecordById<Config::talent>(row.talent_id(i));
        if (!isAwake || !talent) continue;
        power += talent->fighting() / 100.0;
        if (talent->talent_type() != Msg::ETalentType_Passive) continue;
        // Only effects with condition type 0 count. The first parameter names the property and the
        // second holds percents.
        for (int effect = 0; effect < talent->effect_type_size(); ++effect)
            if (talent->effect_type(effect) == Msg::EEffectType_PassiveProperty &&
                ShownAt(talent->effect_cond_type(), effect) == 0)
                shares[ShownAt(talent->effect_param1(), effect)] +=
                    ShownAt(talent->effect_param2(), effect) / 100.0;
    }
    return power;
}

struct Worth {
    double power, health;
};

// Takes the bonuses by value, since the talents add to them and the lambdas below make an entry of
// 0 for each type they don't find.
Worth WorthOf(const Msg::HeroInfo& unit, Bonuses bonuses, bool isLeader = false) {
    auto& script = LuaFunc::instance();
    const auto row = CfgMgr::NeedRecordById<Config::heroes>(unit.staticid());
    const double talents = AddTalents(*row, isLeader ? unit.level() : unit.tier(), bonuses.shares);
    const double byTier = 1 + ShownAt(script.KHeroPropertyUpByTier, unit.tier()) / 100.0;
    // The tier raises only the unit's own figure, the shares raise the added amounts as well. Base
    // 100, growth 10, level 5, tier factor 1.2, 30 added and a share of 0.5 give (150 * 1.2 + 30)
    // * 1.5 = 315.
    auto figure = [&](int32_t type, double base, double growth) {
        return ((base + growth * unit.level()) * byTier + bonuses.added[type]) *
               (1 + bonuses.shares[type]);
    };
    // For figures that are shares themselves only the table's value is in percents: 5 with bonuses
    // of 0.1 and 0.02 makes 0.17.
    auto share = [&](int32_t type, double percent = 0) {
        return percent / 100 + bonuses.added[type] + bonuses.shares[type];
    };
    const double health = figure(Msg::EHeroPropertyType_HP, row->hp_base(), row->hp_up());
    const double attack = figure(Msg::EHeroPropertyType_ATK, row->atk_base(), row->atk_up());
    const double defence = figure(Msg::EHeroPropertyType_DEF, row->def_base(), row->def_up());
    // Brings defence to the scale of attack by the row's base figures. Without base defence the
    // weight is 1, which avoids a division by zero.
    const double weight = row->def_base() ? row->atk_base() / row->def_base() : 1;
    // Health is divided by this part of the damage that gets through: dodge 0.2 and reduction 0.25
    // leave 0.8 * 0.75 = 0.6.
    const double resists = (1 - share(Msg::EHeroPropertyType_Dodge, row->dodge())) *
                           (1 - share(Msg::EHeroPropertyType_DamageReduce));
    // Power is divided by it, so a bonus to speed shortens the time and raises the power.
    const double seconds = row->speed() * (1 - share(Msg::EHeroPropertyType_Speed));
    // The average gain from critical hits, chance times extra damage: a chance of 0.2 at 1.5 times
    // the damage gives 1 + 0.2 * 0.5 = 1.1.
    const double luck =
        1 + (share(Msg::EHeroPropertyType_Crit, row->crit()) + script.KBaseCrit / 100.0) *
                (share(Msg::EHeroPropertyType_CritDamage, row->crit_damage()) +
                 script.KBaseCritDmage / 100.0 - 1);
    const double hits = share(Msg::EHeroPropertyType_Hit, row->hit()) + script.KBaseHit / 100.0;
    const double skill =
        1 + share(Msg::EHeroPropertyType_DEFBreak, row->def_break()) +
        (share(Msg::EHeroPropertyType_SkillEffect) + share(Msg::EHeroPropertyType_HealEffect)) / 2;
    const double power = health / script.KRoleFightingParam / resists *
                         (attack + defence * weight) / 2 / seconds * luck * hits * skill *
                         (1 + talents);
    return {power, health};
}

// Goes through the heroes he owns, so an id in the formation that he doesn't own brings nothing.
// InFights is applied here, and its result is what power and auras are reckoned from.
std::vector<Msg::HeroInfo> HeroesOf(const Player& player, const Msg::FormationInfo& team) {
    std::vector<Msg::HeroInfo> heroes;
    for (auto& own : player.heroes.herolist())
        if (proto::EntryOf(team.formation(), own.id())) heroes.push_back(InFights(player, own));
    return heroes;
}

Msg::FormationInfo FormationAt(const Player& player, int32_t index) {
    const auto team = proto::EntryOf(player.data.formationmap(), index);
    return team ? team->value() : Msg::FormationInfo();
}

// Enough heroes of one camp light an aura; of each camp the greatest counts.
auto AurasOf(const std::vector<Msg::HeroInfo>& heroes) {
    std::map<int32_t, int> heroesOfCamp;
    for (auto& hero : heroes)
        ++heroesOfCamp[CfgMgr::NeedRecordById<Config::heroes>(hero.staticid())->camp()];
    std::map<int32_t, Config::aura_Record> best;
    const auto auras = CfgMgr::GetTable<Config::aura>();
    // A camp starts from an empty record with num 0, so its first lit aura wins. Five heroes and
    // auras for 2, 4 and 6 leave the one for 4; of equal ones the earlier row stays.
    for (auto& aura : auras->records())
        if (heroesOfCamp[aura.param()] >= aura.num() && aura.num() > best[aura.param()].num())
            best[aura.param()] = aura;
    return best;
}

Bonuses BonusesOf(const Player& player, const Msg::HeroInfo& hero) {
    Bonuses bonuses;
    AddTitles(player, bonuses.shares);
    AddHeroBook(player, bonuses);
    AddEquipment(hero, bonuses);
    AddCrystal(hero, bonuses.shares);
    const auto row = CfgMgr::NeedRecordById<Config::heroes>(hero.staticid());
    AddTechnology(player, row->classes(), bonuses.shares);
    return bonuses;
}

double PowerOfLeader(const Player& player) {
    const auto leader = LeaderOf(player);
    // A leader whose id has no row counts as 0; the calls below use the row without asking again.
    if (!CfgMgr::GetRecordById<Config::heroes>(leader.staticid())) return 0;
    auto bonuses = BonusesOf(player, leader);
    AddForgedArmour(player, bonuses);
    return WorthOf(leader, std::move(bonuses), true).power;
}

}  // namespace

double PowerOf(const Player& player, const Msg::FormationInfo& team) {
    const auto heroes = HeroesOf(player, team);
    double power = PowerOfLeader(player), share = 1;
    for (auto& hero : heroes) power += WorthOf(hero, BonusesOf(player, hero)).power;
    // The shares of several camps are added up before they multiply, and the leader's power grows
    // by them, too.
    for (auto& [camp, aura] : AurasOf(heroes)) share += aura.fighting() / 100;
    return power * share;
}

double PowerOf(const Player& player, int32_t formation) {
    return PowerOf(player, FormationAt(player, formation));
}

double PowerOf(const Player& player) {
    return PowerOf(player, player.info.idleformation());
}

double HealthOf(const Player& player, const Msg::HeroInfo& own) {
    const auto hero = InFights(player, own);
    auto bonuses = BonusesOf(player, hero);
    // The auras come from the heroes of the idle formation, whether or not this hero stands in it.
    for (auto& [camp, aura] :
         AurasOf(HeroesOf(player, FormationAt(player, player.info.idleformation()))))
        Add(bonuses.shares, aura.property_type(), aura.property_num());
    return WorthOf(hero, std::move(bonuses)).health;
}

// Has no player behind him, so titles, hero book, technology and auras are left out and his
// crystal isn't counted; equipment and talents are.
double HealthOf(const Msg::HeroInfo& stranger) {
    Bonuses bonuses;
    AddEquipment(stranger, bonuses);
    return WorthOf(stranger, std::move(bonuses)).health;
}

}  // namespace server
