#pragma once

#include "framework/FormPart.h"
#include "player/Records.h"
#include "ui/widgets/UIModelManager.h"

namespace ui {

// The upper part of both hero pages: who he is, and the hero himself, who plays his skill when he
// is tapped. His story opens here, too.
class HeroHeader : public framework::FormPart {
 public:
    void SetData(const player::HeroRef& hero);
    void Cheer();
    void OnCreate() override;

 private:
    void Show();
    void ShowNames();
    void ShowFigure();
    bool HasStoryAward() const;
    engine::Routine PlaySkill();
    void ShowStory();
    void TellOfCamp(bool classes);

    player::HeroRef _hero;
    engine::Ref<ShownFigure> _figure;
    int32_t _shownID = 0;  // whose figure it is
};

}  // namespace ui
