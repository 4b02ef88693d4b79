#pragma once

#include <functional>

#include "battle/FightResult.h"
#include "framework/BaseUIForm.h"
#include "ui/battle/result/ResultBlock.h"
#include "ui/hub/MainUIForm_New.h"

namespace ui {

// How a fight has ended, in any mode: what it brought, who did how much, and where to go on. Its
// parts are blocks in result/, each a class and a template of its own; BattleSettlementWays.cpp
// says which mode shows which, and where its buttons lead.
class BattleSettlementNewUI : public framework::BaseUIForm {
 public:
    BattleSettlementNewUI() : BaseUIForm(framework::UIType::PopUp()) {}

    // Also for screens whose fights the server has decided by itself.
    void SetDataNormal(const battle::FightResult& result);

    void OnCreate() override;
    void OnCloseAsked() override;  // the back key: as the left or only button

 private:
    struct Way {
        void (BattleSettlementNewUI::*go)() = nullptr;
        std::string_view label = "UI_Confirm";
        // Whether there is this way after such a result; always, if nothing is asked.
        bool (*isOpen)(const battle::FightResult&) = nullptr;
    };
    struct Mode {
        Msg::TBattleType type;
        std::vector<std::string_view> won, lost;  // the blocks
        Way way, other = {};           // of the left or only button, and of the right one
        std::string_view screen = "";  // where OpenModesScreen leads
        bool hidesButtons = false;     // while a block holds them: else they are off
        bool hasStatistics = true;
    };
    static const Mode& ModeOf(Msg::TBattleType type);

    void ShowHeader();
    void ShowBlock(std::string_view name);
    void OnBlockOver();
    bool IsWon() const { return _result.outcome == battle::Outcome::Won; }

    // ---- buttons
    void ShowButtons();
    bool IsHeld() const;  // by a block
    bool IsOpen(const Way& way) const;
    void GoOn();
    void GoTheOtherWay();
    void ShowStatistics();
    engine::Routine NextTime();
    void StopCountdown();

    // ---- ways
    void GoOnWithCampaign();
    void GoHome() { GoHomeAnd(BattleFailedOperation::Null); }
    void GoHomeAnd(BattleFailedOperation next);
    void OpenModesScreen();
    void ChallengeNext() { Run(AskForNextFloor()); }
    void HuntingBossAgain() { Run(AskForTheDragon()); }
    void GuildBossAgain();
    engine::Routine AskForNextFloor();
    engine::Routine AskForTheDragon();
    void Help(BattleFailedOperation choice);

    // Closes once, however often it is asked; then follows what comes next.
    void CloseAnd(std::function<void()> then);
    void FlyAwardsToBag();

    battle::FightResult _result;
    bool _isClose = false;
    engine::RoutineRef _countdown;
};

}  // namespace ui
