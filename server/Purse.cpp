/*
 * Counts, takes and gives whatever a player can own, by the kind of the thing. Kinds that are
 * plain numbers go through CountOf and SetCount; Give passes the others on to lists of their own,
 * such as equipment, fragments and titles. Taking throws a Refusal when too little is held. Giving
 * can set off more: experience raises levels, which bring diamonds, a quest's progress and a push.
 */
#include "server/Purse.h"

#include <algorithm>
#include <limits>

#include "config/ThingKinds.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/equip.pb.h"
#include "config/tables/upgrade_exp.pb.h"
#include "engine/core/Clock.h"
#include "proto/Activities.pb.h"
#include "proto/Maps.h"
#include "server/Quests.h"
#include "server/Recruits.h"
#include "server/Refusal.h"
#include "server/answers/Arena.h"
#include "server/answers/Trail.h"

using config::CfgMgr;
using config::ThingKind;

namespace server {
namespace {

constexpr int32_t KDiamondsForALevel = 10;

// Most kinds are a plain number of the player's record; the others stand here and in SetCount.
int64_t CountOf(Player& player, Msg::TObjectType kind) {
    const auto& info = player.info;
    // Accessors named by ThingKind come first; the switch is for numbers kept elsewhere or without
    // such accessors. A kind that is added to this switch needs its case in SetCount as well, or
    // it could be counted but not changed.
    if (const auto get = ThingKind::Of(kind).get) return (info.*get)();
    switch (kind) {
        case Msg::EObject_Money:
            return info.money();
        case Msg::EObject_UpgradePoint:
            return info.heroupgradeexp();
        case Msg::EObject_VRmb:
            return info.vrmb();
        case Msg::EObject_PVPTicket:
            return arena(player).pvpticket();
        case Msg::EObject_TrailItem:
            return trail(player).ti().trailitem();
        case Msg::EObject_LoopQuestMoney:
            return player.data.loopquestinfolist().loopquestmoney();
        case Msg::EObject_LoopQuest2Money:
            return player.data.loopquest2infolist().loopquest2money();
        default:
            // Also the answer for kinds that aren't numbers, so taking any of them is refused as
            // lacking.
            return 0;
    }
}

// False for a kind that isn't a number.
bool SetCount(Player& player, Msg::TObjectType kind, int64_t count) {
    auto& info = player.info;
    // A count too large for 32 bits stops at the maximum instead of wrapping round to a negative
    // one. Money and upgrade points are passed on uncut.
    const auto few =
        static_cast<int32_t>(std::min<int64_t>(count, std::numeric_limits<int32_t>::max()));
    if (const auto set = ThingKind::Of(kind).set) {
        (info.*set)(few);
        return true;
    }
    switch (kind) {
        case Msg::EObject_Money:
            info.set_money(count);
            return true;
        case Msg::EObject_UpgradePoint:
            info.set_heroupgradeexp(count);
            return true;
        case Msg::EObject_VRmb:
            info.set_vrmb(few);
            return true;
        case Msg::EObject_PVPTicket:
            arena(player).set_pvpticket(few);
            return true;
        case Msg::EObject_TrailItem:
            trail(player).mutable_ti()->set_trailitem(few);
            return true;
        case Msg::EObject_LoopQuestMoney:
            player.data.mutable_loopquestinfolist()->set_loopquestmoney(few);
            return true;
        case Msg::EObject_LoopQuest2Money:
            player.data.mutable_loopquest2infolist()->set_loopquest2money(few);
            return true;
        default:
            return false;
    }
}

template <class Entries>
void Add(Entries* entries, int32_t id, int32_t num) {
    // A new entry counts from 0. num may be negative, as when equipment is taken, and an entry
    // that is used up stays with 0.
    auto& entry = *proto::EntryFor(entries, id);
    entry.set_value(entry.value() + num);
}

void AddFragment(Player& player, const Msg::LootObject& object) {
    // Type and parameter are written each time, since the entry may have just been made and be
    // empty.
    const int32_t id = FragmentId(object.param1(), object.param2(), object.param3());
    auto& fragment = *proto::EntryFor(player.data.mutable_fragmentlist(), id)->mutable_value();
    fragment.set_fragmenttype(static_cast<Msg::TFragmentType>(object.param1()));
    fragment.set_param(object.param2());
    if (object.param3()) fragment.set_star(object.param3());  // shops name none for a hero's
    fragment.set_num(fragment.num() + object.num());
}

// Marked as not seen yet.
template <class Entries>
void AddNew(Entries* entries, int32_t id) {
    // One that is there already keeps its value, so getting it again doesn't mark it as new.
    if (!proto::EntryOf(*entries, id)) proto::EntryFor(entries, id)->set_value(true);
}

// One that is held begins anew.
void AddTitle(Player& player, int32_t id) {
    auto title = proto::EntryFor(player.data.mutable_titlelist(), id)->mutable_value();
    title->set_id(id);
    title->set_isnew(true);
    title->set_timestamp(static_cast<int32_t>(engine::Clock::UtcSeconds()));
}

// The last level keeps what is left: there is no next one to rise to.
void AddExperience(Player& player, int32_t num) {
    auto& info = player.info;
    const int32_t before = info.level();
    info.set_exp(info.exp() + num);
    // One gain can raise several levels. With 100 needed on level 1 and 200 on level 2, a gain of
    // 350 from nothing ends on level 3 with 50 left, if the table has that level.
    while (true) {
        const auto level = CfgMgr::GetRecordById<Config::upgrade_exp>(info.level());
        if (!level || info.exp() < level->player_exp() ||
            !CfgMgr::GetRecordById<Config::upgrade_exp>(info.level() + 1))
            break;
        info.set_exp(info.exp() - level->player_exp());
        info.set_level(info.level() + 1);
    }
    const int32_t levels = info.level() - before;
    if (levels == 0) return;
    // Paid for all levels at once: two levels bring 20 diamonds, and the push names the same sum.
    info.set_vrmb(info.vrmb() + levels * KDiamondsForALevel);
    Quests(player).Did(Deed::LevelsGained, {.count = levels});
    Msg::NotifyLevelUpAward award;
    award.set_oldlevel(before);
    award.set_newlevel(info.level());
    award.set_vrmb(levels * KDiamondsForALevel);
    player.Push(award);
}

}  // namespace

int32_t FragmentId(int32_t type, int32_t param, int32_t star) {
    // Heroes have a range of their own and their star is ignored: hero 57 is 400000057. For others
    // type, parameter and star are put side by side: type 3, parameter 12 and star 4 make 301204.
    // Stars have to stay below 100 and parameters below 1000 to keep the ids apart.
    const int64_t id = type == Msg::EFragmentType_Hero
                           ? int64_t{400000000} + param
                           : int64_t{type} * 100000 + int64_t{param} * 100 + star;
    return static_cast<int32_t>(id);
}

int64_t Purse::Count(Msg::TObjectType kind) const {
    return CountOf(_player, kind);
}

void Purse::Take(Msg::TObjectType kind, int64_t num) {
    const int64_t held = Count(kind);
    // A negative number is refused, too, since taking it would add to what he holds.
    if (num < 0 || held < num) throw Refusal(ThingKind::Of(kind).lack);
    SetCount(_player, kind, held - num);
}

// False means that the kind isn't a number and nothing has changed; Give goes by this.
bool Purse::Earn(Msg::TObjectType kind, int64_t num) {
    return SetCount(_player, kind, Count(kind) + num);
}

void Purse::NeedPart(const Msg::LootObject& part) const {
    // Equipment isn't a number but an entry in the bag by its id, so it is checked there and has
    // its own refusal.
    if (part.objtype() != Msg::EObject_Equip) {
        if (Count(part.objtype()) < part.num()) throw Refusal(ThingKind::Of(part.objtype()).lack);
        return;
    }
    const auto held = proto::EntryOf(_player.data.equipbaglist(), part.param1());
    if (!held || held->value() < part.num()) throw Refusal(Msg::ERR_EquipNotEnough);
}

void Purse::Take(const std::vector<Msg::LootObject>& price, Told* told) {
    // Every part is checked before the first is taken, so a part that he lacks refuses the price
    // while all is still in place.
    for (auto& part : price) NeedPart(part);
    for (auto& part : price) {
        if (part.objtype() == Msg::EObject_Equip)
            Add(_player.data.mutable_equipbaglist(), part.param1(), -part.num());
        else
            Take(part.objtype(), part.num());
        if (told) *told->Add() = part;
    }
}

void Purse::Give(const Msg::LootObject& object) {
    if (Earn(object.objtype(), object.num())) return;
    auto& data = _player.data;
    switch (object.objtype()) {
        case Msg::EObject_Exp:
            return AddExperience(_player, object.num());
        case Msg::EObject_Fragment:
            return AddFragment(_player, object);
        case Msg::EObject_Equip:
            // The quest needs the quality from the table. A piece without a row still goes into
            // the bag, but no quest hears of it.
            if (const auto equip = CfgMgr::GetRecordById<Config::equip>(object.param1()))
                Quests(_player).Did(Deed::EquipGained,
                                    {.grade = equip->quality(), .count = object.num()});
            return Add(data.mutable_equipbaglist(), object.param1(), object.num());
        case Msg::EObject_SkillBook:
            return Add(data.mutable_roleskillbooklist(), object.param1(), object.num());
        case Msg::EObject_UsableItem:
            return Add(data.mutable_usableitemlist(), object.param1(), object.num());
        case Msg::EObject_PortraitSpecial:
            return AddNew(data.mutable_portraitlist(), object.param1());
        case Msg::EObject_PortraitFrame:
            return AddNew(data.mutable_framelist(), object.param1());
        case Msg::EObject_Title:
            return AddTitle(_player, object.param1());
        // Heroes end here, too, and bring nothing: they need the overload for lists, which
        // recruits them.
        default:
            return;
    }
}

void Purse::Give(const std::vector<Msg::LootObject>& objects, Told* told) {
    for (auto& object : objects) {
        if (object.objtype() != Msg::EObject_Hero) {
            Give(object);
            *told->Add() = object;
            continue;
        }
        // Three of one hero are told as three objects with num 1, because each recruit has an
        // extent of its own.
        for (int i = 0; i < object.num(); ++i) {
            auto& hero = *told->Add() = object;
            hero.set_num(1);
            *hero.mutable_extent() = Recruit(_player, object.param1(), object.param2());
        }
    }
}

}  // namespace server
