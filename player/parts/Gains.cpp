// The part of Bag by which things come and go, with all that follows from it.
#include <algorithm>

#include "config/HeroReturns.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/equip.pb.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/upgrade_exp.pb.h"
#include "engine/core/Log.h"
#include "player/Change.h"
#include "player/Numbers.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/Pushes.h"
#include "player/Reports.h"
#include "player/parts/Activities.h"
#include "player/parts/Bag.h"
#include "player/parts/Heroes.h"
#include "player/parts/Pvp.h"
#include "player/parts/Quests.h"
#include "player/parts/ServerTime.h"
#include "player/parts/Summons.h"
#include "player/parts/Titles.h"
#include "player/parts/Trail.h"
#include "player/units/HeroData.h"
#include "proto/Daily.pb.h"
#include "proto/Heroes.pb.h"
#include "proto/Notices.pb.h"
#include "proto/Player.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "proto/Records.pb.h"
#include "proto/Role.pb.h"
#include "proto/Summons.pb.h"

using config::CfgMgr;

namespace player {
namespace {

void PostMoney(bool refreshCurrencies) {
    Post(NotificationMsg::PlayerInfoChange, framework::EventOneBool(refreshCurrencies));
}

// ---------------------------------------------------------------- plain counters

// Most kinds of things are a number in the player's record.
struct Counter {
    Msg::TObjectType kind;
    int32_t (Msg::PlayerInfo::*get)() const;
    void (Msg::PlayerInfo::*set)(int32_t);
    enum Tells { Nobody, Money, CityOnGain, City } tells = Nobody;
};

const Counter* CounterOf(Msg::TObjectType kind) {
    using Info = Msg::PlayerInfo;
    static const Counter counters[] = {
        {Msg::EObject_MagicDust, &Info::magicdust, &Info::set_magicdust, Counter::Money},
        {Msg::EObject_TrailPoint, &Info::trailpoint, &Info::set_trailpoint},
        {Msg::EObject_AdvanceExp, &Info::heroadvanceexp, &Info::set_heroadvanceexp, Counter::Money},
        {Msg::EObject_BaseSummonScroll, &Info::basicsummonscroll, &Info::set_basicsummonscroll,
         Counter::CityOnGain},
        {Msg::EObject_HeroicSummonScroll, &Info::heroicsummonscroll, &Info::set_heroicsummonscroll,
         Counter::City},
        {Msg::EObject_BaseMissionScroll, &Info::basicheromissionscroll,
         &Info::set_basicheromissionscroll},
        {Msg::EObject_HeroicMissionScroll, &Info::heroicheromissionscroll,
         &Info::set_heroicheromissionscroll},
        {Msg::EObject_SoulStone, &Info::soulstone, &Info::set_soulstone},
        {Msg::EObject_MiracleGem, &Info::miraclegem, &Info::set_miraclegem, Counter::CityOnGain},
        {Msg::EObject_MiracleShard, &Info::miracleshard, &Info::set_miracleshard},
        {Msg::EObject_FriendGift, &Info::friendgift, &Info::set_friendgift},
        {Msg::EObject_SkillMaterial, &Info::roleskillmaterial, &Info::set_roleskillmaterial},
        {Msg::EObject_NormalChip, &Info::normalchip, &Info::set_normalchip},
        {Msg::EObject_AdvancedChip, &Info::advancedchip, &Info::set_advancedchip},
        {Msg::EObject_Reputation, &Info::reputation, &Info::set_reputation},
        {Msg::EObject_LuckyCoin, &Info::luckycoin, &Info::set_luckycoin},
        {Msg::EObject_GuildCoin, &Info::guildgold, &Info::set_guildgold},
        {Msg::EObject_PetExp, &Info::petexp, &Info::set_petexp},
        {Msg::EObject_PetStone, &Info::petstone, &Info::set_petstone},
        {Msg::EObject_WonderGem, &Info::wondergem, &Info::set_wondergem},
        {Msg::EObject_ForgeStone, &Info::forgestone, &Info::set_forgestone},
        {Msg::EObject_CollegeMoney, &Info::collegemoney, &Info::set_collegemoney},
    };
    for (auto& counter : counters)
        if (counter.kind == kind) return &counter;
    return nullptr;
}

void Count(const Counter& counter, int64_t num) {
    auto& info = Change(PlayerData::instance().PlayerInfo);
    (info.*counter.set)(Counted((info.*counter.get)(), num));
}

// Kinds that are counted elsewhere. Whether this one is.
bool ChangeElsewhere(Msg::TObjectType kind, int64_t num) {
    auto& player = PlayerData::instance();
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

// ---------------------------------------------------------------- reports

// Money is reported by a kind of its own, which has the source's name, if there is one.
template <class Kind>
Kind MoneyKind(const std::string& source, const std::string& kindPrefix,
               bool (*parse)(google::protobuf::ConstStringParam, Kind*)) {
    Kind kind{};
    parse(kindPrefix + source.substr(source.find('_') + 1), &kind);
    return kind;
}

Msg::TMoneyAddType MoneyAddType(Msg::TObjectSourceType source) {
    if (source == Msg::EObjectSourceType_PVPBattle) return Msg::EMoneyAddType_PVPBattleLoot;
    if (source == Msg::EObjectSourceType_HeroReset) return Msg::EMoneyAddType_NULL;
    return MoneyKind(Msg::TObjectSourceType_Name(source), "EMoneyAddType_",
                     Msg::TMoneyAddType_Parse);
}

Msg::TVRmbAddType VRmbAddType(Msg::TObjectSourceType source) {
    if (source == Msg::EObjectSourceType_PVPBattle) return Msg::EVRmbAddType_PVPBattleLoot;
    return MoneyKind(Msg::TObjectSourceType_Name(source), "EVRmbAddType_", Msg::TVRmbAddType_Parse);
}

Msg::TMoneySubType MoneySubType(Msg::TObjectConsumeType consumed) {
    if (consumed == Msg::EObjectConsumeType_BuyShopGoods) return Msg::EMoneySubType_NULL;
    return MoneyKind(Msg::TObjectConsumeType_Name(consumed), "EMoneySubType_",
                     Msg::TMoneySubType_Parse);
}

Msg::TVRmbSubType VRmbSubType(Msg::TObjectConsumeType consumed) {
    switch (consumed) {
        case Msg::EObjectConsumeType_CrystalUpgrade:
            return Msg::EVRmbSubType_CrystalUpgrade;
        case Msg::EObjectConsumeType_HeroSummon:
            return Msg::EVRmbSubType_Summon;
        case Msg::EObjectConsumeType_HeroMisstionRefresh:
            return Msg::EVRmbSubType_RefreshHeroMission;
        case Msg::EObjectConsumeType_BuyShopGoods:
            return Msg::EVRmbSubType_BuyShopGoods;
        case Msg::EObjectConsumeType_IapChargeback:
            return Msg::EVRmbSubType_IapChargeback;
        default:
            return Msg::EVRmbSubType_NULL;
    }
}

void Report(const char* event, int64_t amount, const std::string& reason, int32_t price = 0) {
    Reports::Current().SendEvent(event, {amount, Reports::NameOf(reason), price});
}

void ReportObject(const char* event, const Msg::LootObject& object, const std::string& reason,
                  int32_t price) {
    Reports::Current().SendEvent(event,
                                 {object.num(), Reports::NameOf(reason), object.objtype(),
                                  Reports::NameOf(Msg::TObjectType_Name(object.objtype())), price});
}

// ---------------------------------------------------------------- gains with consequences

void GainHero(const Msg::LootObject& object, Msg::TObjectSourceType sourceType) {
    if (!object.has_extent()) return;
    PlayerData::instance().heroes->AddHeroToUnBattle(object.extent());
    if (auto hero = CfgMgr::GetRecordById<Config::heroes>(object.extent().staticid()))
        PlayerData::instance().heroes->TellOfNewHero(
            *hero, "TObjectSourceType:" + Reports::NameOf(Msg::TObjectSourceType_Name(sourceType)));
}

void GainEquip(int32_t id, int32_t num, Msg::TObjectSourceType sourceType) {
    auto& player = PlayerData::instance();
    player.bag->AddEquipBag(id, num);
    auto equip = CfgMgr::GetRecordById<Config::equip>(id);
    if (!equip) return;
    Reports::Current().SendEvent("get_equip", {id, equip->quality(), sourceType});
    player.quests->AddAchievementProgress(Msg::EAchievementType_GainEquip, equip->quality(), num);
}

void GainTitle(int32_t id) {
    auto& player = PlayerData::instance();
    if (player.titles->TitleList.Has(id)) return;
    auto title = std::make_shared<Msg::TitleUnit>();
    title->set_id(id);
    title->set_isnew(true);
    title->set_timestamp(player.serverTime->GetCurrentTimestamp());
    player.titles->TitleList.Set(id, title);
    player.titles->RefreshTitleProperty();
}

}  // namespace

// ---------------------------------------------------------------- things of any kind

void Bag::GainObject(const Msg::LootObject& lootObj, Msg::TObjectSourceType sourceType,
                     bool refreshCurrencies, int32_t price) {
    Gain(lootObj, lootObj.num(), sourceType, refreshCurrencies);
    ReportObject("get_item", lootObj, Msg::TObjectSourceType_Name(sourceType), price);
}

void Bag::GainObject(Msg::TObjectType objectType, int64_t num, Msg::TObjectSourceType sourceType) {
    Msg::LootObject object;
    object.set_objtype(objectType);
    Gain(object, num, sourceType, false);
}

void Bag::TakeBack(const config::HeroReturns& returns, Msg::TObjectSourceType sourceType,
                   Msg::TMoneyAddType addType) {
    for (auto [kind, count] : returns.counts) {
        if (kind == Msg::EObject_Money)
            AddMoney(count, addType, true);
        else if (count != 0)
            GainObject(kind, count, sourceType);
    }
    for (auto [id, count] : returns.equips) AddEquipBag(id, count);
}

void Bag::ConsumeObject(const Msg::LootObject& lootObject, Msg::TObjectConsumeType consumeType) {
    Consume(lootObject, consumeType);
    ReportObject("cost_item", lootObject, Msg::TObjectConsumeType_Name(consumeType), 0);
}

void Bag::ConsumeObject(Msg::TObjectType objectType, int32_t num,
                        Msg::TObjectConsumeType consumeType) {
    Msg::LootObject object;
    object.set_objtype(objectType);
    object.set_num(num);
    Consume(object, consumeType);
}

int64_t Bag::CountOf(Msg::TObjectType kind, int32_t id) const {
    auto& player = PlayerData::instance();
    auto& info = *player.PlayerInfo;
    if (auto counter = CounterOf(kind)) return (info.*counter->get)();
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
    return std::ranges::all_of(
        price, [this](auto& part) { return CountOf(part.objtype(), part.param1()) >= part.num(); });
}

void Bag::Gain(const Msg::LootObject& object, int64_t num, Msg::TObjectSourceType sourceType,
               bool refreshCurrencies) {
    auto& player = PlayerData::instance();
    const int32_t id = object.param1(), few = Narrowed(num);
    if (auto counter = CounterOf(object.objtype())) {
        Count(*counter, num);
        if (counter->tells == Counter::Money) PostMoney(refreshCurrencies);
        if (counter->tells == Counter::City || counter->tells == Counter::CityOnGain)
            Post(NotificationMsg::RPCity);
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
            AddFragment(static_cast<Msg::TFragmentType>(id), object.param2(), object.param3(), few);
            return Post(NotificationMsg::BagFragmentChange);
        case Msg::EObject_Equip:
            return GainEquip(id, few, sourceType);
        case Msg::EObject_SkillBook:
            AddSkillBook(id, few);
            return Post(NotificationMsg::RoleSkillAdvance);
        case Msg::EObject_UsableItem:
            return AddUsableItem(id, few);
        case Msg::EObject_PortraitSpecial:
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

void Bag::Consume(const Msg::LootObject& object, Msg::TObjectConsumeType consumeType) {
    auto& player = PlayerData::instance();
    int32_t num = object.num(), id = object.param1();
    if (auto counter = CounterOf(object.objtype())) {
        Count(*counter, -int64_t{num});
        if (counter->tells == Counter::City) Post(NotificationMsg::RPCity);
        return;
    }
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
            SubFragment(static_cast<Msg::TFragmentType>(id), object.param2(), object.param3(), num);
            return Post(NotificationMsg::BagFragmentChange);
        case Msg::EObject_Equip:
            return SubEquipBag(id, num);
        case Msg::EObject_SkillBook:
            SubSkillBook(id, num);
            return Post(NotificationMsg::RoleSkillAdvance);
        case Msg::EObject_UsableItem:
            return SubUsableItem(id, num);
        case Msg::EObject_PortraitSpecial:
            player.titles->PortrailList.Remove(id);
            return;
        case Msg::EObject_PortraitFrame:
            player.titles->FrameList.Remove(id);
            return;
        case Msg::EObject_Title:
            if (player.titles->TitleList.Remove(id)) player.titles->RefreshTitleProperty();
            return;
        default:
            return;
    }
}

// ---------------------------------------------------------------- money

void Bag::AddMoney(int64_t money, Msg::TMoneyAddType addType, bool refreshCurrencies,
                   int32_t price) {
    auto& info = Change(PlayerData::instance().PlayerInfo);
    info.set_money(Counted(info.money(), money));
    if (refreshCurrencies) Post(NotificationMsg::PlayerInfoChange);
    Report("get_coins", money, Msg::TMoneyAddType_Name(addType), price);
}

void Bag::SubMoney(int64_t money, Msg::TMoneySubType subType) {
    auto& info = Change(PlayerData::instance().PlayerInfo);
    info.set_money(Counted(info.money(), -money));
    Post(NotificationMsg::PlayerInfoChange);
    Report("cost_coins", money, Msg::TMoneySubType_Name(subType));
}

void Bag::AddVrmb(int32_t vrmb, Msg::TVRmbAddType addType, bool refreshCurrencies, int32_t price) {
    auto& info = Change(PlayerData::instance().PlayerInfo);
    info.set_vrmb(Counted(info.vrmb(), vrmb));
    if (refreshCurrencies) Post(NotificationMsg::PlayerInfoChange);
    Report("get_diamond", vrmb, Msg::TVRmbAddType_Name(addType), price);
}

void Bag::SubVrmb(int32_t vrmb, Msg::TVRmbSubType subType) {
    auto& info = Change(PlayerData::instance().PlayerInfo);
    info.set_vrmb(Counted(info.vrmb(), -int64_t{vrmb}));
    Post(NotificationMsg::PlayerInfoChange);
    Report("cost_diamond", vrmb, Msg::TVRmbSubType_Name(subType));
}

// ---------------------------------------------------------------- levels

// The last level keeps what is left: there is no next one to rise to.
void Bag::RoleHeroGainExp(int32_t exp) {
    auto& player = PlayerData::instance();
    auto& info = Change(player.PlayerInfo);
    int32_t before = info.level();
    info.set_exp(Counted(info.exp(), exp));
    while (true) {
        auto row = CfgMgr::GetRecordById<Config::upgrade_exp>(info.level());
        if (!row || info.exp() < row->player_exp() ||
            !CfgMgr::GetRecordById<Config::upgrade_exp>(info.level() + 1))
            break;
        info.set_exp(info.exp() - row->player_exp());
        info.set_level(info.level() + 1);
        engine::Log::Info("RoleHeroGainExp levelup: {}", info.level());
        Reports::Current().SendEvent("level_up", {info.level() - 1, info.level()});
        Reports::Current().SendUserSet("level", info.level());
    }
    if (info.level() == before) return;
    if (player.RoleHero) {
        player.RoleHero->SetLevel(info.level());
        player.RoleHero->CalcTalentSkillProperty();
    }
    int32_t gained = info.level() - before;
    player.quests->AddAchievementProgress(Msg::EAchievementType_PlayerLevel, 0, gained);
    player.quests->AddRookieQuestProgress(Msg::ERookieQuestType_PlayerLevel, 0, gained);
    Post(NotificationMsg::RPRole);
    Post(NotificationMsg::PlayerLevelUp);
    player.TarnQuickSdkUpdateRole();
}

// ---------------------------------------------------------------- what the server tells

ACCEPTED(UseUsableItemA) {
    auto& bag = *PlayerData::instance().bag;
    bag.GainObjects(msg.gainobjlist(), Msg::EObjectSourceType_UsableItem);
    bag.SubUsableItem(msg.itemid(), msg.itemnum());
    Post(NotificationMsg::BagItemChange);
}

ACCEPTED(UseFragmentA) {
    auto& player = PlayerData::instance();
    auto& heroes = player.summons->Newcomers =
        player.heroes->AddHeroesToUnBattle({msg.herolist().begin(), msg.herolist().end()});
    player.bag->SubFragment(msg.fragmenttype(), msg.param(), msg.star(), msg.consumenum());
    Post(NotificationMsg::BagFragmentChange);
    Post(NotificationMsg::FormationChange);
    for (auto& hero : heroes)
        player.heroes->TellOfNewHero(
            *hero->Record(),
            "TFragmentType:" + Reports::NameOf(Msg::TFragmentType_Name(msg.fragmenttype())));
}

ACCEPTED(BuyNormalChipA) {
    auto& bag = *PlayerData::instance().bag;
    bag.GainObject(Msg::EObject_NormalChip, msg.num(), Msg::EObjectSourceType_BuyWithVrmb);
    bag.SubVrmb(msg.consumevrmb(), Msg::EVRmbSubType_BuyChip);
    Post(NotificationMsg::PVPTicketChange);
    Post(NotificationMsg::RefreshWheelInfo);
}

ACCEPTED(BuyHeroBagNumA) {
    auto& player = PlayerData::instance();
    Change(player.PlayerInfo).set_boughtbagtimes(msg.boughttimes());
    player.bag->SubVrmb(msg.vrmbconsume(), Msg::EVRmbSubType_BuyHeroBagNum);
}

PUSH(NotifyAddObject) {
    PlayerData::instance().bag->GainObject(msg.obj(), Msg::EObjectSourceType_NULL, true);
}

}  // namespace player
