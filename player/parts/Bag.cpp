/*
 * Keeps the player's fragments, equipment, skill books and usable items under their ids, and
 * answers what the forge and the red dots ask about them. Fill loads all four stores at login;
 * after that the Add and Sub methods pass signed differences to Change or ChangeFragment, which
 * drop an entry once nothing is left. The handlers at the end apply the server's answers to the
 * one bag held by PlayerData. The checks change nothing and also read the level, money and
 * unlocked functions kept there.
 */
#include "player/parts/Bag.h"

#include <algorithm>

#include "config/ForgePlan.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/equip.pb.h"
#include "config/tables/heroes.pb.h"
#include "engine/core/Lists.h"
#include "player/Change.h"
#include "player/MessageExtend.h"
#include "player/Numbers.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/Pushes.h"
#include "player/Refill.h"
#include "player/Reports.h"
#include "player/StaticData.h"
#include "player/parts/Heroes.h"
#include "player/parts/Summons.h"
#include "player/parts/Unlocks.h"
#include "player/units/HeroData.h"
#include "proto/Daily.pb.h"
#include "proto/Heroes.pb.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"
#include "proto/PlayerData.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "proto/Records.pb.h"
#include "proto/Role.pb.h"
#include "proto/Summons.pb.h"

using config::CfgMgr;
using config::LuaFunc;
using engine::ShownAt;

namespace player {
namespace {

constexpr int32_t KMainUiForgeLevel = 20, KCitySummonLevel = 29;  // red dots for beginners only

// What is used up leaves the bag.
void Change(Counts& bag, int32_t id, int64_t num) {
    // num is a signed difference: with 5 held, -2 leaves 3, while -5 takes the entry out of the
    // map.
    int32_t count = Counted(bag.Get(id), num);
    if (count > 0)
        bag.Set(id, count);
    else
        bag.Remove(id);
}

}  // namespace

// Quality decides first and star only breaks a tie, so quality 5 with star 1 beats quality 4 with
// star 3. Two equal records give false both ways, which the sort in EquipsFor needs from its
// comparison.
bool Bag::IsBetter(const Config::equip_Record& equip, const Config::equip_Record& than) {
    return equip.quality() > than.quality() ||
           (equip.quality() == than.quality() && equip.star() > than.star());
}

void Bag::Fill(const Msg::GetPlayerDataA& msg) {
    // Emptied first so that no fragment from an earlier login survives. The server's keys have to
    // follow getFragmentID, because ChangeFragment looks the entries up by that id.
    FragmentList.Clear();
    for (auto& fragment : msg.fragmentlist())
        if (fragment.value().num() > 0) FragmentList.Set(fragment.key(), Share(fragment.value()));
    Refill(EquipBagList, proto::ToMap(msg.equipbaglist()));
    Refill(SkillBookList, proto::ToMap(msg.roleskillbooklist()));
    Refill(UsableItemMap, proto::ToMap(msg.usableitemlist()));
}

// ---------------------------------------------------------------- fragments

int32_t Bag::getFragmentID(Msg::TFragmentType fragmentType, int32_t param, int32_t star) {
    // A hero's fragment ignores the star: param 1203 gives 400001203. Other types put type, param
    // and star side by side: type 2, param 3, star 4 gives 200304. These ids stay distinct only
    // while star is below 100 and param below 1000. The sum is made in 64 bits and narrowed at the
    // end.
    int64_t id = fragmentType == Msg::EFragmentType_Hero
                     ? int64_t{400000000} + param
                     : int64_t{fragmentType} * 100000 + int64_t{param} * 100 + star;
    return Narrowed(id);
}

int32_t Bag::getFragmentID(const Msg::FragmentInfo& fi) {
    return getFragmentID(fi.fragmenttype(), fi.param(), fi.star());
}

void Bag::ChangeFragment(Msg::TFragmentType fragmentType, int32_t param, int32_t star,
                         int64_t num) {
    int32_t id = getFragmentID(fragmentType, param, star);
    // A kind he doesn't have yet counts as 0, so a gain of 3 starts at 3.
    auto fragment = FragmentList.Get(id);
    int32_t count = Counted(fragment ? fragment->num() : 0, num);
    if (count < 1) {
        FragmentList.Remove(id);
    } else {
        // The first piece of a kind needs a record that carries type, param and star, since
        // CheckFragment and others read them from the record and not from the key.
        if (!fragment) {
            auto first = std::make_shared<Msg::FragmentInfo>();
            first->set_fragmenttype(fragmentType);
            first->set_param(param);
            first->set_star(star);
            FragmentList.Set(id, fragment = first);
        }
        Change(fragment).set_num(count);
    }
}

void Bag::AddFragment(Msg::TFragmentType fragmentType, int32_t param, int32_t star, int32_t num) {
    ChangeFragment(fragmentType, param, star, num);
}

void Bag::SubFragment(Msg::TFragmentType fragmentType, int32_t param, int32_t star, int32_t num) {
    // Widened before the sign is turned, as the lowest int32_t has no positive counterpart in 32
    // bits. The other Sub methods do the same.
    ChangeFragment(fragmentType, param, star, -int64_t{num});
}

bool Bag::CheckFragment() const {
    auto& required = LuaFunc::instance().KFragmentNumRequired;
    for (auto& [id, fragment] : FragmentList) {
        // The number needed depends on the fragment's star. A star without an entry in the table
        // never lights the dot, however many pieces there are.
        auto num = required.find(MessageExtend::GetFragmentStar(*fragment));
        if (num != required.end() && fragment->num() >= num->second) return true;
    }
    return false;
}

// ---------------------------------------------------------------- equipment

void Bag::SetEquipBagNum(int32_t equipID, int32_t equipNum) {
    // Turned into a difference so that setting follows the same path as adding: from 7 to 4 is -3,
    // and setting 0 removes the entry.
    Change(EquipBagList, equipID, int64_t{equipNum} - GetEquipBagNum(equipID));
}

void Bag::AddEquipBag(int32_t equipID, int32_t num) {
    Change(EquipBagList, equipID, num);
}

void Bag::SubEquipBag(int32_t equipID, int32_t num) {
    Change(EquipBagList, equipID, -int64_t{num});
}

RecordList<Config::equip_Record> Bag::EquipsFor(Msg::TEquipLocationType locType) const {
    RecordList<Config::equip_Record> equips;
    for (auto [id, count] : EquipBagList) {
        // An id without a config record is passed over, so the list holds no null and the sort may
        // dereference each element.
        auto equip = CfgMgr::GetRecordById<Config::equip>(id);
        if (equip && equip->location_type() == locType) equips.push_back(equip);
    }
    // Stable, so pieces of equal quality and star keep the order they have in the bag.
    std::ranges::stable_sort(equips, [](auto& one, auto& other) { return IsBetter(*one, *other); });
    return equips;
}

void Bag::GetEquipQuickComposeInfo(Msg::TEquipLocationType equipType, int32_t& money,
                                   Counts& composedEquipMap) const {
    // The plan is worked out from the present bag and money, and nothing is spent here. It holds
    // the bag as it would be afterwards.
    const auto plan =
        config::ForgePlan::For(equipType, EquipBagList, PlayerData::instance().PlayerInfo->money());
    composedEquipMap.Clear();
    // Only what grows is listed, and only by its growth: 2 now and 3 in the plan gives 1. Pieces
    // used up on the way don't appear.
    for (auto [id, count] : plan.bag)
        if (count > GetEquipBagNum(id)) composedEquipMap.Set(id, count - GetEquipBagNum(id));
    money = plan.money;
}

bool Bag::CheckEquipCompose(bool isMainUI) const {
    auto& player = PlayerData::instance();
    int32_t needed = LuaFunc::instance().KEquipComposeMaterialNum;
    // A need below 1 would let every stack pass the count test below, so it turns the check off.
    if (needed < 1 || !player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_EquipCompose))
        return false;
    if (isMainUI && player.PlayerInfo->level() > KMainUiForgeLevel) return false;
    for (auto [id, count] : EquipBagList) {
        // A full stack alone isn't enough: there must be a next piece, and the money must cover
        // composing it once. With 3 needed, a stack of 2 is skipped.
        if (count < needed) continue;
        auto next = CfgMgr::GetRecordById<Config::equip>(StaticData::NextEquipID(id));
        if (next && player.PlayerInfo->money() >= next->compose_money()) return true;
    }
    return false;
}

// ---------------------------------------------------------------- skill books and usable items

void Bag::AddSkillBook(int32_t skillID, int32_t num) {
    Change(SkillBookList, skillID, num);
}

void Bag::SubSkillBook(int32_t skillID, int32_t num) {
    Change(SkillBookList, skillID, -int64_t{num});
}

void Bag::AddUsableItem(int32_t itemID, int32_t itemNum) {
    Change(UsableItemMap, itemID, itemNum);
    Post(NotificationMsg::BagItemChange);
}

void Bag::SubUsableItem(int32_t itemID, int32_t itemNum) {
    Change(UsableItemMap, itemID, -int64_t{itemNum});
    Post(NotificationMsg::BagItemChange);
}

// ---------------------------------------------------------------- summons, and the hero bag

bool Bag::CheckSummon(bool isCityButton) const {
    auto& player = PlayerData::instance();
    // The level limit holds for the city button only, and level 29 itself still shows the dot.
    // Elsewhere one scroll and the unlocked function are enough.
    return player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_HeroSummon) &&
           player.PlayerInfo->heroicsummonscroll() >= 1 &&
           (!isCityButton || player.PlayerInfo->level() <= KCitySummonLevel);
}

bool Bag::CheckCampSummon() const {
    auto& player = PlayerData::instance();
    return player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_CampSummon) &&
           player.PlayerInfo->miraclegem() > 0;
}

int32_t Bag::GetBagMaxNum() const {
    auto& lua = LuaFunc::instance();
    auto& info = *PlayerData::instance().PlayerInfo;
    // Bought places, the VIP addition and the base size are summed. With 5 places a purchase, 3
    // purchases, 10 for VIP and a base of 100 that makes 125. The product is taken in 64 bits so
    // it can't overflow before narrowing.
    return Narrowed(int64_t{lua.KBuyHeroBagNumEach} * info.boughtbagtimes() +
                    ShownAt(lua.KVipHeroBagAddition, info.viplevel()) + lua.KHeroBagMaxNum);
}

// ---------------------------------------------------------------- what the server tells

ACCEPTED(UseUsableItemA) {
    auto& bag = *PlayerData::instance().bag;
    bag.GainObjects(msg.gainobjlist(), Msg::EObjectSourceType_UsableItem);
    bag.SubUsableItem(msg.itemid(), msg.itemnum());
    // SubUsableItem has already posted this message without an argument; this one carries the id
    // of the item that was used.
    Post(NotificationMsg::BagItemChange, framework::EventOneInt(msg.itemid()));
}

ACCEPTED(UseFragmentA) {
    auto& player = PlayerData::instance();
    // heroes refers to the list kept in summons, so the reports below go through the very heroes
    // stored there as newcomers.
    auto& heroes = player.summons->Newcomers =
        player.heroes->AddHeroesToUnBattle({msg.herolist().begin(), msg.herolist().end()});
    player.bag->SubFragment(msg.fragmenttype(), msg.param(), msg.star(), msg.consumenum());
    for (auto& hero : heroes)
        player.heroes->TellOfNewHero(
            *hero->Record(),
            "TFragmentType:" + Reports::NameOf(Msg::TFragmentType_Name(msg.fragmenttype())));
}

ACCEPTED(BuyNormalChipA) {
    auto& bag = *PlayerData::instance().bag;
    bag.GainObject(Msg::EObject_NormalChip, msg.num(), Msg::EObjectSourceType_BuyWithVrmb);
    bag.SubVrmb(msg.consumevrmb(), Msg::EVRmbSubType_BuyChip);
}

ACCEPTED(BuyHeroBagNumA) {
    auto& player = PlayerData::instance();
    // The answer holds the total number of purchases, so it replaces the old one instead of being
    // added. GetBagMaxNum reads it from here.
    Change(player.PlayerInfo).set_boughtbagtimes(msg.boughttimes());
    player.bag->SubVrmb(msg.vrmbconsume(), Msg::EVRmbSubType_BuyHeroBagNum);
}

PUSH(NotifyAddObject) {
    // Here the server grants something on its own, so no price is deducted, and the displays of
    // money are refreshed at once.
    PlayerData::instance().bag->GainObject(msg.obj(), Msg::EObjectSourceType_NULL, true);
}

}  // namespace player
