#pragma once

#include "engine/tween/Sequence.h"
#include "framework/FormPart.h"
#include "ui/basics/Landing.h"
#include "ui/battle/RisingCount.h"

namespace ui {

// Where the campaign is, how far its stage has come, and what hangs below the sign: the boss, the
// waves until then, or the way to other stages.
class HubStageSign : public framework::FormPart {
 public:
    static constexpr int KPiecesOfFoe = 3;

    void CallBoss();
    // A killed foe's pieces, which fill the bar as they land.
    Landing ExpectOnWay();

    void OnCreate() override;
    void OnUpdate() override;

 private:
    enum class Below { Nothing, Waves, Boss, Stages };
    // What follows from the campaign; a change of it is drawn.
    struct Stage {
        int32_t copy = 0, waves = 0, wavesLeft = 0;
        Below below = Below::Nothing;
        bool isOnTheWay = false;  // there: nobody can be called
        bool operator==(const Stage&) const = default;
    };
    static Stage Now();

    void ShowStage();
    void ShowBoss();
    void ShowGuideArrow();
    void LetBossCome();
    bool HasBoss() const { return _stage.below == Below::Boss && !_coming.IsRunning(); }
    void FillBar();
    float Target() const;
    void LandPiece();
    void OpenBoss();
    void OpenStages();
    void OpenMap();

    Stage _stage;
    RisingCount _pieces;
    bool _isFull = false;
    engine::Sequence _pulse, _coming;
};

}  // namespace ui
