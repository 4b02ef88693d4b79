#pragma once

#include <memory>

#include "battle/Director.h"
#include "battle/director/Campaign.h"
#include "battle/director/Fight.h"
#include "battle/director/FightStatistics.h"
#include "battle/director/Squad.h"
#include "battle/director/SquadChanges.h"

namespace battle {

// The game's director: the campaign that goes on by itself, and one fight at a time beside it.
// Screens ask it and tell it what the player wants; the next step of the battle takes that up.
class CopyManager final : public Director, public engine::Tracked {
 public:
    explicit CopyManager(FightManager& battle);
    ~CopyManager() override;

    // That of the battle which the player sees.
    static CopyManager& instance();
    static void SetInstance(CopyManager* director);

    FightManager& battle;
    Squad squad{battle};
    Campaign campaign{*this};
    FightStatistics statistics;  // of the last fight, also of one that the server decided
    // The one that is on, or whose result still shows; none while the campaign's waves go on.
    Fight* fight() const { return _fight.get(); }

    // ---- what the player wants
    // The server has let it begin. Also for "again" and "next" on a result.
    void StartFight(FightStart start);
    bool SkipCurrentBattle();  // if its mode allows it
    void QuitFight();          // from the pause: no result
    void LeaveFight();         // a special one, after its result: back to the campaign

    // ---- for campaign and fights
    Fight& Take(std::unique_ptr<Fight> fight);
    void DropFight();
    void ShowResult(const FightResult& result);

    // ---- for the battle: see Director
    void SetUpCampaign() override { campaign.SetUp(); }
    void SetUpFight(Msg::TBattleType type) override;
    void AdvanceIdleProgress() override { campaign.AdvanceIdleProgress(); }
    void ResetHeroPositions() override { campaign.ResetHeroPositions(); }
    void ContinueIdleFightAfterTeleport() override { campaign.ContinueAfterTeleport(); }
    void OnPlaceGone() override;
    void CheckIapToShowWhenEnterGame() override;
    void FightBegins(Msg::TBattleType type) override;
    void OnUnitDie(Hero& unit) override;
    void OnAllHeroesDead() override;
    void OnElderDragonLayerKilled(Hero& dragon) override;
    void ReturnGuildBossSquad() override;
    int32_t PlaceOfFight() const override { return _next ? _next->Place() : 0; }
    config::RecordRef<Config::copy_Record> RecordCurCopy() const override {
        return campaign.RecordCurCopy();
    }

 private:
    engine::Routine GoBackToCampaign();
    SquadChanges _squadChanges{*this};
    std::unique_ptr<Fight> _fight, _next;  // the next one waits for its place
};

}  // namespace battle
