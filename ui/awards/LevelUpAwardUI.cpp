/*
 * Shows what a new level brought, as steps on one timeline. SetData fills the texts and the
 * property rows and shows the figure as it was. Without a new star the rows slide in at once; with
 * one, the effect and the changed figure come first and the rest starts a second later.
 */
#include "ui/awards/LevelUpAwardUI.h"

#include "config/tables/heroes.pb.h"
#include "engine/audio/Audio.h"
#include "engine/draw/Particles.h"
#include "framework/Fill.h"
#include "framework/XConsts.h"
#include "player/units/HeroData.h"
#include "ui/widgets/PropertyUps.h"

namespace ui {

using namespace engine;
using framework::AnimType;
using framework::GetString;
using framework::XConsts;

COMPONENT(LevelUpAwardUI) {}

LevelUpAwardUI::LevelUpAwardUI() {
    auto type = framework::UIType::Label();
    type.UIForm_AnimType = AnimType::ScaleAndFade;
    SetCurrentUIType(type);
}

void LevelUpAwardUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("ObjBtnClose", &LevelUpAwardUI::OnCloseAsked);
}

void LevelUpAwardUI::SetData(const player::HeroRef& before, const player::HeroRef& after,
                             int32_t vrmb) {
    constexpr double KStarUp = 0.8, KChanged = 1;
    // Steps left over from an earlier SetData would otherwise act on the new content.
    _timeline.Stop();
    framework::Fill(this)
        .Text("Title/Text", GetString("UI_LevelUpTo", after->Level()))
        .Text("TextVrmb/Text", "x" + std::to_string(vrmb));
    Need<PropertyUps>("GridPropertys")->SetData(*before, *after, true);
    ShowModel(*before);
    _timeline = Sequence(this);
    _timeline.RealTime();
    if (after->Star() <= before->Star()) {
        Audio::Play(XConsts::KSoundEffect_RoleLevelUp);
        return Appear(0);
    }
    _timeline
        .Call(KStarUp,
              [this] {
                  Need<Particles>("PSStarUp")->Play();
                  Audio::Play(XConsts::KSoundEffect_RoleLevelUp);
              })
        .Call(KChanged, [this, after] {
            ShowModel(*after);
            if (_figure) _figure->Play("Victory");
        });
    Appear(KChanged);
}

void LevelUpAwardUI::ShowModel(const player::HeroData& unit) {
    _figure =
        UIModelManager::ShowHero(unit.Record()->prefab(), Need<Node>("HeroModel"), unit.Star());
}

void LevelUpAwardUI::Appear(double start) {
    constexpr double KGap = 0.05;
    auto rows = Need<PropertyUps>("GridPropertys");
    // The rows must have their data by now, as their count sets when the button follows. With a
    // start of 1 and 4 rows, the rows begin at 1.1, the button at 1.25 + 0.2 = 1.45, and Victory
    // plays at 2.
    rows->SlideIn(_timeline, start + 0.1, KGap);
    SlideInAt(_timeline, start + 0.25 + KGap * rows->Count(), Need<Node>("ButtonSlides"));
    _timeline.Call(start + 1, [this] {
        if (_figure) _figure->Play("Victory");
    });
}

}  // namespace ui
