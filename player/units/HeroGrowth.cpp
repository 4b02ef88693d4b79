/*
 * Tells what a hero can still gain and carries out what he gains. The questions compare his level,
 * tier, star and gear with the config tables and with the player's purse and bag, and change
 * nothing. The changes write to his _heroInfo through Change or exchange his config record. When
 * worn gear changes, SumWornEquip has to run before his power is read, which both FindGear and
 * Wear see to.
 */
#include <algorithm>
#include <limits>

#include "config/HeroLimits.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/crystal.pb.h"
#include "config/tables/equip.pb.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/skill.pb.h"
#include "config/tables/upgrade_exp.pb.h"
#include "engine/core/Lists.h"
#include "engine/core/Log.h"
#include "player/Change.h"
#include "player/Numbers.h"
#include "player/Post.h"
#include "player/parts/Bag.h"
#include "player/parts/College.h"
#include "player/parts/Formations.h"
#include "player/units/HeroData.h"
#include "proto/Enums.pb.h"
#include "proto/Player.pb.h"
#include "proto/Records.pb.h"

using config::CfgMgr;
using config::LuaFunc;
using engine::ShownAt;

namespace player {

// ---------------------------------------------------------------- limits

int32_t HeroData::GetMaxTierByStar(int32_t star) {
    return config::MostTier(star);
}

int32_t HeroData::GetMaxLevel(int32_t star) {
    return ShownAt(LuaFunc::instance().KHeroMaxLevelForTier, star);
}

int32_t HeroData::GetMaxLevel() const {
    return config::MostLevel(Tier(), Star());
}

bool HeroData::IsMaxTier() const {
    // A tier above the limit counts as the highest, too, so the test holds even if the limit has
    // come down.
    return _heroInfo->tier() >= GetMaxTier();
}

// ---------------------------------------------------------------- possible now?

bool HeroData::IsCanLevelUp() const {
    // A hero in the college can't grow, whatever the purse holds. IsMaxLevel also keeps this apart
    // from IsCanTierUp, which asks for the opposite: at one moment no more than one of the two is
    // true.
    if (IsInColloge() || IsMaxLevel()) return false;
    // The price of the next level stands in the record of the present one: going from 7 to 8 is
    // paid by record 7. A level without a record can't be left, hence the test of cost below.
    auto cost = CfgMgr::GetRecordById<Config::upgrade_exp>(_heroInfo->level());
    auto& purse = *PlayerData::instance().PlayerInfo;
    return cost && purse.money() >= cost->hero_money() &&
           purse.heroupgradeexp() >= cost->hero_exp();
}

bool HeroData::IsCanTierUp() const {
    if (IsInColloge() || !IsMaxLevel() || IsMaxTier()) return false;
    auto& purse = *PlayerData::instance().PlayerInfo;
    auto& lua = LuaFunc::instance();
    // Both prices are picked by the present tier, before the step up, and both must be covered.
    return Reaches(purse.money(), lua.KHeroTierUpMoney, _heroInfo->tier()) &&
           Reaches(purse.heroadvanceexp(), lua.KHeroTierUpAdvanceExp, _heroInfo->tier());
}

// The order matters to FindGear: the first place that has pieces changes fastest as it counts
// through the ways.
constexpr std::array<Msg::TEquipLocationType, 4> HeroData::KGearPlaces = {
    Msg::EEquipLocationType_Weapon, Msg::EEquipLocationType_Head, Msg::EEquipLocationType_Chest,
    Msg::EEquipLocationType_Trinket};

// The best piece of each place may break a suit that is worth more. So the next two are tried, too,
// and what he wears, in all ways to wear them together. A suit isn't worth more steps than that.
HeroData::EquipList HeroData::FindGear(bool isAnyEnough) const {
    // With the worn piece a place has up to 4 choices, so the four places give at most 4 * 4 * 4 *
    // 4 = 256 ways, each with a full sum of his power.
    constexpr size_t KTried = 3;
    const auto& bag = *PlayerData::instance().bag;
    std::vector<RecordList<Config::equip_Record>> places;
    size_t ways = 1;
    bool hasBetter = false;
    for (auto place : KGearPlaces) {
        const auto worn = _equipOnList->Get(place);
        auto pieces = bag.EquipsFor(place);
        // Only better pieces compete with a worn one. If nothing is worn, all pieces of the place
        // stay.
        if (worn) std::erase_if(pieces, [&](auto& one) { return !Bag::IsBetter(*one, *worn); });
        // This has to be asked before the worn piece joins the list, or each hero with gear would
        // seem to have something better.
        hasBetter |= !pieces.empty();
        if (pieces.size() > KTried) pieces.resize(KTried);
        if (worn) pieces.push_back(worn);
        if (pieces.empty()) continue;
        ways *= pieces.size();
        places.push_back(std::move(pieces));
    }
    if (!hasBetter) return {};  // the usual case, and asked for each hero with each message

    // The trial gets a list of its own, so that the Set calls below don't touch what this hero
    // wears.
    HeroData trial(*this, Owner());
    trial._equipOnList = std::make_shared<EquipList>();
    EquipList best;
    float most = std::numeric_limits<float>::lowest();
    for (size_t way = ways; way-- > 0;) {  // what he wears comes first, the best pieces last
        // Holds only what differs from his present gear, so a way that keeps everything leaves it
        // empty.
        EquipList changed;
        // The number of the way is read digit by digit, one digit for each place. With 4 and 3
        // pieces there are 12 ways: way 11 gives 11 % 4 = 3, then 11 / 4 = 2 and 2 % 3 = 2, the
        // last piece of both. Way 0 gives the first of both.
        size_t rest = way;
        for (auto& pieces : places) {
            const auto& piece = pieces[rest % pieces.size()];
            rest /= pieces.size();
            // Each way sets all places that have pieces, so nothing is left over from the way
            // before.
            trial._equipOnList->Set(piece->location_type(), piece);
            if (piece != _equipOnList->Get(piece->location_type()))
                changed.Set(piece->location_type(), piece);
        }
        trial.SumWornEquip();
        const float power = trial.GetFighting();
        // Equal power passes, so of equal ways the later one wins, which has pieces nearer to the
        // front of their lists.
        if (power < most) continue;
        most = power;
        best = std::move(changed);
        // Who only wants to know whether there is something to change gets the first way that is
        // no weaker than those before it, not the best one.
        if (isAnyEnough && !best.IsEmpty()) break;
    }
    return best;
}

bool HeroData::checkCrystal() const {
    if (IsRoleHero()) return false;
    // Without a crystal the question is whether his star unlocks one. Dust and money aren't looked
    // at here.
    if (_crystalLevel == 0) return Star() >= LuaFunc::instance().KCrystalUnlockStar;
    auto crystal = CfgMgr::GetRecordById<Config::crystal>(_crystalLevel);
    // The last level has no record after it, so there is nothing to pay for.
    if (!crystal || !CfgMgr::GetRecordById<Config::crystal>(_crystalLevel + 1)) return false;
    auto& purse = *PlayerData::instance().PlayerInfo;
    return purse.magicdust() >= crystal->upgrade_dust() &&
           purse.money() >= crystal->upgrade_money();
}

// Only who fights or studies is worth a red dot, and nobody below three stars.
bool HeroData::CheckRP() const {
    if (Star() < 3) return false;
    auto& player = PlayerData::instance();
    auto formation = player.formations->CurrentFormation();
    // A hero of the formation for whom nothing is possible still goes on to the college test
    // below. There only gear counts, as a hero in the college can gain neither level nor tier.
    if (formation && formation->Has(DyncID()) &&
        (IsCanLevelUp() || IsCanTierUp() || checkBetterEquip() || checkCrystal()))
        return true;
    return player.college->IsHeroInCollege(DyncID()) && checkBetterEquip();
}

// ---------------------------------------------------------------- growth

void HeroData::Become(int32_t staticID) {
    // The lookup comes before any change: for an unknown id he stays what he was, and only the log
    // tells.
    auto record = CfgMgr::GetRecordById<Config::heroes>(staticID);
    if (!record)
        return engine::Log::Error("hero {} can't become {}: heroes has no such record", StaticID(),
                                  staticID);
    // The id in his info and the record are exchanged together, as they must name the same hero.
    if (!IsRoleHero()) Change(_heroInfo).set_staticid(staticID);  // which has no record there
    SetRecord(record);
}

void HeroData::StarUp() {
    Become(Row().next_id());
}

void HeroData::ClassesExchange(int32_t newStaticID) {
    Become(newStaticID);
}

void HeroData::HeroReset() {
    // The info is put back first and TakeWhatHeHas comes last, so it finds the info without
    // crystal and gear.
    SetLevel(1);
    SetTier(0);
    Change(_heroInfo).clear_crystal();
    Change(_heroInfo).clear_equiponlist();
    TakeWhatHeHas();
}

// Puts on a piece, or takes off what is there when equip is null. The piece that was worn is
// returned, null if the place was empty, so the caller can decide what becomes of it.
config::RecordRef<Config::equip_Record> HeroData::Wear(
    int32_t location, const config::RecordRef<Config::equip_Record>& equip) {
    auto worn = _equipOnList->Get(location);
    _equipOnList->Remove(location);
    if (equip) _equipOnList->Set(location, equip);
    // The info keeps bare ids without their places, so the whole list is written anew instead of
    // changing one entry.
    auto& list = *Change(_heroInfo).mutable_equiponlist();
    list.Clear();
    for (auto& [place, piece] : *_equipOnList) list.Add(piece->id());
    SumWornEquip();
    return worn;
}

void HeroData::ChangeArmorID(int32_t armorID) {
    if (!IsRoleHero() || armorID == ArmorID()) return;
    // The second argument is the role's star, as in FollowPlayer. Here it comes from the last two
    // digits of the id: 1203 % 100 is 3.
    auto record = RoleRecord(armorID, StaticID() % 100);
    if (!record) return;
    SetRecord(record);
    // Posted after the record is set, so listeners find the new armour. Without a change or a
    // record nothing is posted.
    Post(NotificationMsg::RoleHeroArmorChange);
}

void HeroData::FollowPlayer(const Msg::PlayerInfo& player) {
    SetLevel(player.level());
    // If there is no record for this armour and star, he keeps the earlier one, though his level
    // has already followed.
    if (auto record = RoleRecord(player.armorid(), player.star())) SetRecord(record);
}

}  // namespace player
