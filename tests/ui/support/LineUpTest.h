#pragma once

#include "player/parts/Formations.h"
#include "tests/ui/support/GameTest.h"
#include "ui/formation/ChangeFormationUI_New.h"

// His first team: the leader on 5, heroes 1 to 5 on 2, 1, 7, 8 and 9. Hero 6 and more wait.
struct LineUpTest : GameTest {
    using Editor = ui::ChangeFormationUI_New;

    LineUpTest() : GameTest("collector") {
        fight->Assume(player::FightState::CampaignFightingMobs);
    }

    engine::Ref<Editor> Open(Editor::TFormationUIType type = Editor::EFormationUIType_Normal) {
        auto editor = Forms().Show<Editor>();
        editor->SetType(type);
        Settle();
        return editor;
    }
    player::Formation Saved(int32_t index = 1) { return *player().formations->GetFormation(index); }
    // The card of a hero, wherever he stands in the list.
    void TapCard(int64_t id) {
        auto cards = Forms().Get<Editor>()->Need<ui::HeroPicker>("ObjectBg");
        cards->tapped.Post(player().GetHeroByID(id));
        engine.RunFor(0.05);
    }
};
