// The part of Bag by which things come and go, with all that follows from it.
#include <algorithm>

#include "config/HeroReturns.h"
#include "config/Thing.h"
#include "config/ThingKinds.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/equip.pb.h"
#include "config/tables/heroes.pb.h"
#include "player/Change.h"
#include "player/Deeds.h"
#include "player/Numbers.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/Reports.h"
#include "player/parts/Bag.h"
#include "player/parts/Heroes.h"
#include "player/parts/MoneyKinds.h"
#include "player/parts/Pvp.h"
#include "player/parts/Quests.h"
#include "player/parts/ServerTime.h"
#include "player/parts/Titles.h"
#include "player/parts/Trail.h"
#include "proto/Player.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "proto/Records.pb.h"

using config::CfgMgr;
using config::ThingKind;

namespace player {
namespace {

// The flag travels inside the event for whoever listens; Consume posts the same notice without it.
void PostMoney(bool refreshCurrencies) {
    Post(NotificationMsg::PlayerInfoChange, framework::EventOneBool(refreshCurrencies));
}

// Kinds that are a plain number of the player's record. Whether this one is.
bool AddPlainly(Msg::TObjectType kind, int64_t num) {
    // For a plain kind the table holds a getter and a setter of PlayerInfo as member pointers,
    // hence the calls through .* below. Without a getter the function leaves before Change is
    // called, so the record stays untouched and the caller tries the next way.
    const auto& known = ThingKind::Of(kind);
    if (!known.get) return false;
    auto& info = Change(PlayerData::instance().PlayerInfo);
    (info.*known.set)(Counted((info.*known.get)(), num));
    return true;
}

// Kinds that are counted elsewhere. Whether this one is.
bool ChangeElsewhere(Msg::TObjectType kind, int64_t num) {
    auto& player = PlayerData::instance();
    // Consume passes a negative num, so each case serves gains and costs alike. A kind added here
    // needs a case in CountOf as well, or Has would judge a price by 0.
    switch (kind) {
        case Msg::EObject_PVPTicket:
            player.pvp->PVPTicket = Counted(player.pvp->PVPTicket, num);
            return true;
        case Msg::EObject_TrailItem:
            player.trail->SetTrailItem(Counted(player.trail->TrailItem(), num));
            return true;
        case Msg::EObject_LoopQuestMoney: {
            auto& quests = Change(player.quests->LootQuests);
            quests.set_loopquestmoney(Counted(quests.loopquestmoney(), num));
            return true;
        }
        case Msg::EObject_LoopQuest2Money: {
            auto& quests = Change(player.quests->LootQuests2);
            quests.set_loopquest2money(Counted(quests.loopquest2money(), num));
            return true;
        }
        default:
            return false;
    }
}

void ReportObject(const char* event, const Msg::LootObject& object, const std::string& reason,
                  int32_t price) {
    // The kind is told twice, as a number and by name. The price is 0 for things that are spent.
    Reports::Current().SendEvent(event,
                                 {object.num(), Reports::NameOf(reason), object.objtype(),
                                  Reports::NameOf(Msg::TObjectType_Name(object.objtype())), price});
}

// ---------------------------------------------------------------- gains with consequences

void GainHero(const Msg::LootObject& object, Msg::TObjectSourceType sourceType) {
    // A hero is added from the record in his extent. Without one there is nobody to add, and the
    // object is passed over.
    if (!object.has_extent()) return;
    PlayerData::instance().heroes->AddHeroToUnBattle(object.extent());
    // He has been added by now, so an id that the table doesn't know costs only the telling.
    if (auto hero = CfgMgr::GetRecordById<Config::heroes>(object.extent().staticid()))
        PlayerData::instance().heroes->TellOfNewHero(
            *hero, "TObjectSourceType:" + Reports::NameOf(Msg::TObjectSourceType_Name(sourceType)));
}

// Puts the pieces into the bag first, then reports and counts them by quality. Three pieces of
// quality 4 make a single deed with grade 4 and count 3. An id without a table record still goes
// into the bag, but as its quality is unknown, report and deed are left out.
void GainEquip(int32_t id, int32_t num, Msg::TObjectSourceType sourceType) {
    auto& player = PlayerData::instance();
    player.bag->AddEquipBag(id, num);
    auto equip = CfgMgr::GetRecordById<Config::equip>(id);
    if (!equip) return;
    Reports::Current().SendEvent("get_equip", {id, equip->quality(), sourceType});
    Did(Deed::EquipGained, {.grade = equip->quality(), .count = num});
}

// One that is held begins anew.
void GainTitle(int32_t id) {
    auto& player = PlayerData::instance();
    auto title = std::make_shared<Msg::TitleUnit>();
    title->set_id(id);
    title->set_isnew(true);
    title->set_timestamp(player.serverTime->GetCurrentTimestamp());
    player.titles->Add(title);
}

}  // namespace

// ---------------------------------------------------------------- things of any kind

void Bag::GainObject(const Msg::LootObject& lootObj, Msg::TObjectSourceType sourceType,
                     bool refreshCurrencies, int32_t price) {
    // Gain passes over kinds it doesn't know, so get_item is sent whether or not a counter has
    // changed.
    Gain(lootObj, lootObj.num(), sourceType, refreshCurrencies);
    ReportObject("get_item", lootObj, Msg::TObjectSourceType_Name(sourceType), price);
}

// The amount goes beside the thing, which is made with 0: Gain works with its num argument in all
// 64 bits and doesn't read the object's own number. No id is given, so this is for kinds that need
// none. Unlike the overload above, it sends no get_item.
void Bag::GainObject(Msg::TObjectType objectType, int64_t num, Msg::TObjectSourceType sourceType) {
    Gain(config::Thing(objectType, 0), num, sourceType, false);
}

// Gives back what was spent on heroes. Money is handled apart because its addType comes from the
// caller, whereas Gain would derive one from the source; it also asks for a refresh of the
// currencies, which this GainObject doesn't. Other kinds with a count of 0 are skipped.
void Bag::TakeBack(const config::HeroReturns& returns, Msg::TObjectSourceType sourceType,
                   Msg::TMoneyAddType addType) {
    for (auto [kind, count] : returns.counts) {
        if (kind == Msg::EObject_Money)
            AddMoney(count, addType, true);
        else if (count != 0)
            GainObject(kind, count, sourceType);
    }
    // Straight into the bag, past GainEquip: gear that comes back is neither reported as get_equip
    // nor counted as the deed EquipGained.
    for (auto [id, count] : returns.equips) AddEquipBag(id, count);
}

// Takes the object away and reports it as cost_item. Whether the player holds enough isn't asked
// here; Has tells that beforehand.
void Bag::ConsumeObject(const Msg::LootObject& lootObject, Msg::TObjectConsumeType consumeType) {
    Consume(lootObject, consumeType);
    ReportObject("cost_item", lootObject, Msg::TObjectConsumeType_Name(consumeType), 0);
}

// The same without a report, for kinds that need no id.
void Bag::ConsumeObject(Msg::TObjectType objectType, int32_t num,
                        Msg::TObjectConsumeType consumeType) {
    Consume(config::Thing(objectType, num), consumeType);
}

// The counterpart of Gain and Consume for reading: plain numbers through the table first, then the
// counters with a place of their own. The id matters only for equipment, skill books and usable
// items. A kind without a case counts as 0, so Has turns down a price that asks for one or more of
// it.
int64_t Bag::CountOf(Msg::TObjectType kind, int32_t id) const {
    auto& player = PlayerData::instance();
    auto& info = *player.PlayerInfo;
    if (const auto get = ThingKind::Of(kind).get) return (info.*get)();
    switch (kind) {
        case Msg::EObject_Money:
            return info.money();
        case Msg::EObject_VRmb:
            return info.vrmb();
        case Msg::EObject_Exp:
            return info.exp();
        case Msg::EObject_UpgradePoint:
            return info.heroupgradeexp();
        case Msg::EObject_PVPTicket:
            return player.pvp->PVPTicket;
        case Msg::EObject_TrailItem:
            return player.trail->TrailItem();
        case Msg::EObject_LoopQuestMoney:
            return player.quests->LootQuests->loopquestmoney();
        case Msg::EObject_LoopQuest2Money:
            return player.quests->LootQuests2->loopquest2money();
        case Msg::EObject_Equip:
            return GetEquipBagNum(id);
        case Msg::EObject_SkillBook:
            return GetSkillBookNum(id);
        case Msg::EObject_UsableItem:
            return GetUsableItemNum(id);
        default:
            return 0;
    }
}

bool Bag::Has(const std::vector<Msg::LootObject>& price) const {
    // An empty price passes, since all_of is true for no parts. Each part is compared on its own
    // with what is held.
    return std::ranges::all_of(
        price, [this](auto& part) { return CountOf(part.objtype(), part.param1()) >= part.num(); });
}

// Tries three ways in turn: a plain number of the record, a counter kept elsewhere, then the kinds
// with consequences. The first that knows the kind ends the search, so a case below for a kind
// that the table treats as plain would not be reached.
void Bag::Gain(const Msg::LootObject& object, int64_t num, Msg::TObjectSourceType sourceType,
               bool refreshCurrencies) {
    auto& player = PlayerData::instance();
    // Several of the functions below take the narrowed amount, while money and upgrade points get
    // all of num. What param1 means depends on the kind: an id for gear, books or titles, but the
    // type for fragments.
    const int32_t id = object.param1(), few = Narrowed(num);
    if (AddPlainly(object.objtype(), num)) {
        // Of the plain kinds only these two post PlayerInfoChange from here.
        const bool isShownAbove = object.objtype() == Msg::EObject_MagicDust ||
                                  object.objtype() == Msg::EObject_AdvanceExp;
        if (isShownAbove) PostMoney(refreshCurrencies);
        return;
    }
    if (ChangeElsewhere(object.objtype(), num)) return;
    switch (object.objtype()) {
        case Msg::EObject_Money:
            AddMoney(num, MoneyAddType(sourceType), refreshCurrencies);
            return PostMoney(refreshCurrencies);
        case Msg::EObject_VRmb:
            return AddVrmb(few, VRmbAddType(sourceType), refreshCurrencies);
        case Msg::EObject_Exp:
            RoleHeroGainExp(few);
            return PostMoney(refreshCurrencies);
        case Msg::EObject_UpgradePoint:
            Change(player.PlayerInfo)
                .set_heroupgradeexp(Counted(player.PlayerInfo->heroupgradeexp(), num));
            return PostMoney(refreshCurrencies);
        case Msg::EObject_Hero:
            return GainHero(object, sourceType);
        case Msg::EObject_Fragment:
            return AddFragment(static_cast<Msg::TFragmentType>(id), object.param2(),
                               object.param3(), few);
        case Msg::EObject_Equip:
            return GainEquip(id, few, sourceType);
        case Msg::EObject_SkillBook:
            return AddSkillBook(id, few);
        case Msg::EObject_UsableItem:
            return AddUsableItem(id, few);
        case Msg::EObject_PortraitSpecial:
            // A portrait that is held already keeps its flag as it is; another Set would turn it
            // back to true. Frames follow the same rule, titles don't.
            if (!player.titles->PortrailList.Has(id)) player.titles->PortrailList.Set(id, true);
            return;
        case Msg::EObject_PortraitFrame:
            if (!player.titles->FrameList.Has(id)) player.titles->FrameList.Set(id, true);
            return;
        case Msg::EObject_Title:
            return GainTitle(id);
        default:
            return;
    }
}

// Mirrors Gain with the amount negated, but here plain kinds post nothing. Heroes and experience
// have no case, so asking to consume them changes nothing.
void Bag::Consume(const Msg::LootObject& object, Msg::TObjectConsumeType consumeType) {
    auto& player = PlayerData::instance();
    int32_t num = object.num(), id = object.param1();
    // Widened before the sign is turned: the lowest int32_t, -2147483648, has no positive
    // counterpart in 32 bits.
    if (AddPlainly(object.objtype(), -int64_t{num})) return;
    if (ChangeElsewhere(object.objtype(), -int64_t{num})) return;
    switch (object.objtype()) {
        case Msg::EObject_Money:
            return SubMoney(num, MoneySubType(consumeType));
        case Msg::EObject_VRmb:
            return SubVrmb(num, VRmbSubType(consumeType));
        case Msg::EObject_UpgradePoint:
            Change(player.PlayerInfo)
                .set_heroupgradeexp(Counted(player.PlayerInfo->heroupgradeexp(), -int64_t{num}));
            return Post(NotificationMsg::PlayerInfoChange);
        case Msg::EObject_Fragment:
            return SubFragment(static_cast<Msg::TFragmentType>(id), object.param2(),
                               object.param3(), num);
        case Msg::EObject_Equip:
            return SubEquipBag(id, num);
        case Msg::EObject_SkillBook:
            return SubSkillBook(id, num);
        case Msg::EObject_UsableItem:
            return SubUsableItem(id, num);
        case Msg::EObject_PortraitSpecial:
            player.titles->PortrailList.Remove(id);
            return;
        case Msg::EObject_PortraitFrame:
            player.titles->FrameList.Remove(id);
            return;
        case Msg::EObject_Title:
            return player.titles->Remove(id);
        default:
            return;
    }
}

}  // namespace player
