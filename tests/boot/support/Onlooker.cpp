#include "tests/boot/support/Onlooker.h"

#include <algorithm>

#include "battle/director/CopyManager.h"
#include "config/tables/equip.pb.h"
#include "engine/core/Clock.h"
#include "framework/UIManager.h"
#include "framework/UINotificationCenter.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/Bag.h"
#include "player/parts/Formations.h"
#include "player/parts/Heroes.h"
#include "player/parts/Mail.h"
#include "player/parts/Milestones.h"
#include "player/parts/Unlocks.h"
#include "player/units/HeroData.h"
#include "proto/Campaign.pb.h"
#include "proto/Heroes.pb.h"
#include "proto/Mail.pb.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"
#include "proto/Records.pb.h"
#include "proto/Summons.pb.h"

using engine::Clock;
using player::PlayerData;

Onlooker::Onlooker() : _lastDeath(Clock::RealTime()) {
    framework::UINotificationCenter::Instance().AddEventHandler(
        framework::NotificationMsg::BattleUnitDie, this, &Onlooker::OnUnitDie);
}

void Onlooker::OnUnitDie() {
    _lastDeath = Clock::RealTime();
}

double Onlooker::SecondsSinceDeath() const {
    return Clock::RealTime() - _lastDeath;
}

void Onlooker::CloseResult() {
    for (auto name : {"BattleSettlementNewUI", "LevelUpAwardUI"}) {
        const auto form = framework::UIManager::instance().GetUIForm(name);
        if (form && !form->IsOpening() && !form->IsClosing()) form->OnCloseAsked();
    }
}

void Onlooker::Look() {
    constexpr double KBetweenCalls = 300, KBetweenChests = 600;
    CloseResult();
    const double now = Clock::RealTime();
    auto& campaign = battle::CopyManager::instance().campaign;
    if (now > _nextCall && campaign.IsBossReady()) {
        campaign.CallBoss();
        _nextCall = now + KBetweenCalls;
    }
    if (now > _nextChest) {
        player::Ask<Msg::GainOfflineAwardA>(Msg::GainOfflineAwardR(), this, [] {});
        _nextChest = now + KBetweenChests;
    }
}

void Onlooker::Train() {
    constexpr double KBetweenLessons = 5;
    const double now = Clock::RealTime();
    if (now < _nextLesson) return;
    _nextLesson = now + KBetweenLessons;
    _nextCall = std::min(_nextCall, now + 20);  // he is eager
    _nextChest = std::min(_nextChest, now + 60);
    auto& player = PlayerData::instance();
    if (TakeWhatWaits()) return;
    auto team = player.formations->CurrentFormationInfo();
    player::HeroList fighting, waiting;
    for (auto& [id, hero] : player.HeroesList)
        (proto::EntryOf(team.formation(), id) ? fighting : waiting).push_back(hero);
    for (auto& hero : waiting)
        if (player.formations->CheckFormation(true) &&
            std::ranges::none_of(fighting, [&](auto& other) {  // of his kind there may be one
                return player.heroes->IsSameHero(*hero, *other);
            }))
            return Join(std::move(team), hero->DyncID());
    auto weakest = [&] {
        return *std::ranges::min_element(fighting, {}, &player::HeroData::Level);
    };
    while (!fighting.empty() && weakest()->IsCanLevelUp()) player.heroes->LevelUp(*weakest());
    for (auto& hero : fighting) {
        if (hero->IsCanTierUp()) {
            Msg::HeroTierUpR wish;
            wish.set_heroid(hero->DyncID());
            player::Ask<Msg::HeroTierUpA>(wish);
            return;
        }
        Msg::PutOnEquipR gear;
        gear.set_heroid(hero->DyncID());
        for (int place = Msg::EEquipLocationType_Weapon; place <= Msg::EEquipLocationType_Trinket;
             ++place) {
            const auto location = static_cast<Msg::TEquipLocationType>(place);
            const auto worn = hero->EquipOnList().Get(place);
            if (player.bag->CheckBetterEquip(location, worn ? worn->id() : 0))
                gear.add_putonequipidlist(player.bag->GetBestEquipInBag(location)->id());
        }
        if (gear.putonequipidlist_size() > 0) return player::Ask<Msg::PutOnEquipA>(gear);
    }
}

// Whether there was something.
bool Onlooker::TakeWhatWaits() {
    using player::Milestone;
    const auto& player = PlayerData::instance();
    const auto left = Milestone::Left(player::ExtraAwardType::copy_extra_award);
    if (!left.empty() &&
        Milestone::Of(player::ExtraAwardType::copy_extra_award, left.front()).state ==
            player::AwardState::Ready) {
        Msg::ReceiveCopyExtraAwardR wish;
        wish.set_awardid(left.front());
        player::Ask<Msg::ReceiveCopyExtraAwardA>(wish);
        return true;
    }
    if (player.mail->CheckMail()) {
        Msg::RecieveMailAttachR wish;
        for (auto& [id, mail] : player.mail->MailList)
            if (!mail->isrecieved()) wish.add_mailidlist(id);
        player::Ask<Msg::RecieveMailAttachA>(wish);
        return true;
    }
    if (player.PlayerInfo->heroicsummonscroll() < 1 ||
        !player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_HeroSummon))
        return false;
    Msg::SummonHeroR wish;
    wish.set_summontype(Msg::ESummonType_Heroic);
    wish.set_consumetype(Msg::ESummonConsumeType_Scroll);
    wish.set_isoneorten(true);
    player::Ask<Msg::SummonHeroA>(wish);
    return true;
}

void Onlooker::Join(Msg::FormationInfo team, int64_t heroID) {
    int32_t place = 1;
    while (std::ranges::any_of(team.formation(), [&](auto& one) { return one.value() == place; }))
        ++place;
    proto::EntryFor(team.mutable_formation(), heroID)->set_value(place);
    Msg::ChangeFormationR wish;
    *wish.mutable_newformation() = team;
    const auto& info = *PlayerData::instance().PlayerInfo;
    wish.set_defaultformation(info.defaultformation());
    wish.set_idleformation(info.idleformation());
    player::Ask<Msg::ChangeFormationA>(wish);
}
