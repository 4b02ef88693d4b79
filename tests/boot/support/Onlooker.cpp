#include "tests/boot/support/Onlooker.h"

#include "battle/director/CopyManager.h"
#include "engine/core/Clock.h"
#include "engine/ui/Finger.h"
#include "framework/UIManager.h"
#include "framework/UINotificationCenter.h"
#include "player/Ask.h"
#include "proto/Campaign.pb.h"

using engine::Clock;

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
    for (auto [name, button] : {std::pair{"BattleSettlementNewUI", "BtnOne"},
                                std::pair{"LevelUpAwardUI", "ObjBtnClose"}}) {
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
