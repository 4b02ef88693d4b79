#pragma once

#include "framework/BaseUIForm.h"
#include "player/Records.h"
#include "proto/Friends.pb.h"
#include "ui/copies/ChooseTeam.h"
#include "ui/formation/ItemFormationGrid.h"

namespace ui {

// Another player with a team of his: somebody to befriend, or the opponent of the next fight.
class OtherPlayerInfoUI : public framework::BaseUIForm {
 public:
    OtherPlayerInfoUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void SetOtherPlayer(const Msg::OtherPlayerInfo& opi);
    // Score 0 isn't shown. The editor hands over the team and its pet.
    void SetPVPOpponent(const Msg::OtherPlayerInfo& opi, int32_t score,
                        TeamChosen onFormationSelected);
    void OnCreate() override;

 private:
    void SetData(const Msg::OtherPlayerInfo& opi);
    void ShowPlayer();
    void ShowTeam();
    void ShowButtons();
    void FillPlace(engine::Ref<ItemFormationGrid> place, int64_t hero);
    void OnHeroClicked(int64_t hero);
    void OnAuraClicked();
    void Challenge();
    void Befriend();
    void Unfriend();

    Msg::OtherPlayerInfo _opi;
    int32_t _score = 0;
    engine::OrderedMap<int64_t, player::HeroRef> _heroes;  // of his team, by id
    player::AuraList _activeAura;
    TeamChosen _onFormationSelected;  // none but for an opponent
};

}  // namespace ui
