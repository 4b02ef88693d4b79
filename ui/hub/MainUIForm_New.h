#pragma once

#include "battle/HubView.h"
#include "framework/BaseUIForm.h"
#include "ui/basics/Landing.h"
#include "ui/hub/HubParts.h"
#include "ui/hub/fight/WayHome.h"

namespace Msg {
enum TObjectType : int;
}
namespace battle {
class FightManager;
}

namespace ui {

class HubChest;

// The main screen: the player's seat by the fight. It is made of parts, each with a template and a
// component of its own (HubBeam, HubLoot ...); this class is what other screens and the battle know
// of all of them.
class MainUIForm_New : public framework::BaseUIForm, public battle::HubView {
 public:
    MainUIForm_New() : BaseUIForm({false, framework::UIFormType::Fixed}) {}

    // ---- the counter's buttons, also for others who want to go there
    void ToggleTeam() { ToggleHalfPage("TeamUI", "UI_Team"); }
    void ToggleLeader() { ToggleHalfPage("RoleHeroDetailUI", "UI_Role"); }
    void ToggleBag() { ToggleHalfPage("BagNewUI", "UI_Bag"); }
    void CloseHalfScreen();
    void GoToTownOrBack();  // to the town, or from there back to the campaign
    void GoToGuild();
    const std::string& HalfPage() const { return _halfPage; }  // the one that is open

    HubMode CurrentHubMode() const;
    bool IsInBattle() const { return CurrentHubMode() == HubMode::Battle; }
    bool IsInCity() const override { return CurrentHubMode() == HubMode::City; }
    bool IsInGuild() const override { return CurrentHubMode() == HubMode::Guild; }
    bool IsReading() const override;
    HubMode MiddleButtonLeadsTo() const;
    HubMoment Moment() const;

    // ---- fights
    void CallBoss();  // the campaign's boss is called
    void LeaveFromSpecialBattle(Msg::TBattleType type,
                                BattleFailedOperation next = BattleFailedOperation::Null);

    // ---- what the campaign brings
    // Icons that are about to fly to where the player sees how much he has.
    Landing Expect(Msg::TObjectType kind, int64_t amount, int icons);
    Landing ExpectInChest();  // what a wave has dropped
    Landing ExpectOnWay();    // pieces of the way to the stage's boss
    // The player has asked for the loot, or is looking at it.
    bool IsReceivingOfflineAward() const;
    bool HasCoinPile() const;
    void RefreshCoinPile();
    void HideCoinPile();

    void ShowSkillPanelForGuide();  // he is about to teach it

    // ---- told by the battle
    void ArrivesAtFight() override;
    void FightBegins(Msg::TBattleType type) override;
    void CampaignIsBack(Msg::TBattleType type) override;
    void HoldTouches(bool held) override;
    void LeaderArrives() override;
    void FoeFell(const engine::Vec3& place) override;
    void StageBegins(int32_t copy) override;
    void RegionBegins(int32_t copy, std::function<void()> then) override;

    void OnCreate() override;
    void OnOpen() override;
    void OnUpdate() override;
    void OnDestroy() override;

 private:
    void ToggleHalfPage(const char* form, const char* label);
    void GoTo(HubMode mode);
    void KeepHand(const framework::Event& event);
    engine::Routine LookAtTheClock();
    template <class Part>
    engine::Ref<Part> The() const {
        return Host().Below<Part>();
    }

    HubMode _mode = HubMode::Battle, _beforeGuild = HubMode::Battle;
    WayHome _wayHome;
    bool _isSkillTaught = false;  // by the lesson that goes on
    std::string _halfPage;
    engine::Ref<BaseUIForm> _lastHalfPage;
    std::unique_ptr<HubParts> _parts;
    engine::Ref<HubChest> _chest;  // often asked
    HubMoment _shown;
    engine::Ref<battle::FightManager> _fight;
};

}  // namespace ui
