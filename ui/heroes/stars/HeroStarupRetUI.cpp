/*
 * Celebrates a new star on a single timeline, _seq. SetData shows the hero as he was and hides the
 * results; OnAnimationDone then lays out the falling star, the change of the figure and the rows
 * sliding in. It does nothing without _hdNew, so SetData has to come first. The last step sets
 * _hasButton, and until then OnCloseAsked refuses to close.
 */
#include "ui/heroes/stars/HeroStarupRetUI.h"

#include <utility>

#include "config/MessageExtend.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/talent.pb.h"
#include "engine/audio/Audio.h"
#include "engine/draw/Particles.h"
#include "engine/ui/Fade.h"
#include "framework/Fill.h"
#include "framework/XConsts.h"
#include "player/Screens.h"
#include "player/units/HeroData.h"
#include "ui/heroes/stars/SkillChange.h"
#include "ui/widgets/Inks.h"
#include "ui/widgets/ItemStarH.h"
#include "ui/widgets/PropertyUps.h"
#include "ui/widgets/UIModelManager.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::XConsts;

COMPONENT(HeroStarupRetUI) {}

void HeroStarupRetUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnConfirm", &HeroStarupRetUI::OnCloseAsked);
    Draw(&HeroStarupRetUI::ShowChange);
}

void HeroStarupRetUI::SetData(const player::HeroRef& hdOld, const player::HeroRef& hdNew,
                              std::vector<Msg::LootObject> objList) {
    // Stopped before the data change, or steps left from an earlier showing would act on the new
    // heroes and let the button work too early.
    _seq.Stop();
    _hasButton = false;
    _hdOld = hdOld;
    _hdNew = hdNew;
    _objList = std::move(objList);
    SetHeroModelInfo(hdOld);
    Fill(this).Shown("ImgLight", false).Shown("Results", false);
    ShowChange();
}

void HeroStarupRetUI::OnCloseAsked() {
    if (!_hasButton) return;
    _seq.Stop();
    CloseUIForm();
    // The exchange empties _objList, so what came back is shown once, after this form has closed.
    player::Screens::Current().ShowGained(std::exchange(_objList, {}));
}

// ---------------------------------------------------------------- what it shows

void HeroStarupRetUI::SetHeroModelInfo(const player::HeroRef& hero) {
    auto stars = Need<ItemStarH>("StarPos");
    stars->SetStar(hero->Star());
    // NewStarAnimation shrinks this node to 0 on the way, so a timeline stopped halfway would
    // leave the stars small or unseen.
    stars->Host().SetLocalScale(1);
    for (auto& star : stars->Host().Children()) {  // one may have been falling
        star->SetLocalScale(1);
        star->GetOrAdd<Fade>()->SetAlpha(1);
    }
    _figure =
        UIModelManager::ShowHero(hero->Record()->prefab(), Need<Node>("HeroModel"), hero->Star());
    Fill(this)
        .Shown("ObjHeroInfo", !hero->IsRoleHero())
        .Picture("ImgCamp", XConsts::KAtlasCommon, XConsts::KCampSpriteName[hero->Camp()])
        .Picture("ImgClasses", XConsts::KAtlasCommon, XConsts::KClassesSpriteName[hero->Classes()]);
}

void HeroStarupRetUI::ShowChange() {
    // A draw may come before SetData has given any heroes.
    if (!_hdNew) return;
    Fill(this).Text("TextName", _hdNew->GetName());
    Need<PropertyUps>("GridPropertys")->SetData(*_hdOld, *_hdNew);
    ShowSkill();
}

void HeroStarupRetUI::ShowSkill() {
    using enum ItemSkill::TItemSkillType;
    auto sign = Need<ItemSkill>("NodeSkill");
    const auto change = SkillChange::Between(*_hdOld->Record(), *_hdNew->Record());
    Fill(this).Shown("Skill", bool(change));
    if (!change) return;
    // Stays null for a change of skill, which sends the code to the skill's texts at the end.
    const auto talent = change->type == Talent
                            ? config::CfgMgr::GetRecordById<Config::talent>(change->after)
                            : nullptr;
    if (talent) {
        sign->SetDataHeroSkill(Talent, talent->id(), _hdNew->StaticID());
        Fill(this)
            .Text("TextSkillName", framework::GetString(talent->name()))
            .Text("TextSkillDesc", config::MessageExtend::GetTalentDesc(*talent, inks::KGood));
        return;
    }
    sign->SetDataHeroSkill(Skill, _hdNew->GetSkillID(), _hdNew->StaticID());
    Fill(this)
        .Text("TextSkillName", _hdNew->GetSkillName())
        .Text("TextSkillDesc", _hdNew->GetSkillDesc(inks::KGood));
}

// ---------------------------------------------------------------- how it comes

// In real time, as a fight may go on behind it. Rows that show nothing now keep their turn.
void HeroStarupRetUI::OnAnimationDone() {
    BaseUIForm::OnAnimationDone();
    if (!_hdNew) return;
    constexpr double KResults = 2.6, KNextRow = 0.1;
    _seq = Sequence(this);
    _seq.RealTime();
    NewStarAnimation();
    HeroModeChangeAnimation();
    Fill(this).Shown("Results", true);
    auto rows = Need<PropertyUps>("GridPropertys");
    SlideInAt(_seq, KResults, Need<Node>("PropertysBg"));
    rows->SlideIn(_seq, KResults, KNextRow);
    // The rows start 0.1 apart from 2.6. With four of them end is 3.0, when the skill and the
    // button slide in and the button begins to work.
    const double end = KResults + KNextRow * rows->Count();
    SlideInAt(_seq, end, Need<Node>("ObjSkillInfo"));
    SlideInAt(_seq, end, Need<Node>("ButtonSlides"));
    _seq.Call(end, [this] { _hasButton = true; });
}

// It drops from above next to the stars that he had. Larger rows close up and open anew.
void HeroStarupRetUI::NewStarAnimation() {
    constexpr int KStarsOfKind = 5, KHighest = 2, KGrowsFrom = 3;
    auto stars = Need<ItemStarH>("StarPos");
    const int old = _hdOld->Star();
    // Finds the place of the new star in its row, as each kind covers five stars. With 3 old stars
    // kind is 0 and the child is number 3, counted from 0; with 6 kind is 1 and it is number 1.
    // KHighest stops the kinds at 2, so 12 gives child 2. When there is no such child, nothing
    // falls.
    const int kind = std::min(std::max(old - 1, 0) / KStarsOfKind, KHighest);
    if (auto star = stars->Host().Child(static_cast<size_t>(old - kind * KStarsOfKind))) {
        auto fade = star->GetOrAdd<Fade>();
        star->SetActive(true);
        // Set at once, so that the star waits huge and unseen until its fall at 0.5. It lands at
        // 1, together with the sound and the shaking.
        star->SetLocalScale(20);
        fade->SetAlpha(0);
        _seq.Insert(0.5, Tween::Scale(star, 1, 0.5)).Insert(0.5, Tween::Alpha(fade, 1, 0.5));
    }
    _seq.Call(1, [] { Audio::Play(XConsts::KSoundEffect_Boss); })
        .Insert(1, Tween::Shake(Need<Node>("Whole"), 0.5, 10, 40));
    // From 3 old stars on, the row shrinks to nothing between 1.1 and 1.4, gets its new stars
    // while it can't be seen, grows to 1.1 until 1.7 and settles at 1.
    if (old < KGrowsFrom) return;
    _seq.Insert(1.1, Tween::Scale(stars, 0, 0.3))
        .Call(1.4, [this, stars] { stars->SetStar(_hdNew->Star()); })
        .Insert(1.4, Tween::Scale(stars, 1.1, 0.3))
        .Insert(1.7, Tween::Scale(stars, 1, 0.1));
}

void HeroStarupRetUI::HeroModeChangeAnimation() {
    _seq.Call(1.6,
              [this] {
                  // At 1.6 the row may still be growing, and SetHeroModelInfo puts its scale to 1.
                  // The scale is kept and put back, or the stars would jump.
                  const Vec3 scale = Need<Node>("StarPos")->LocalScale();
                  SetHeroModelInfo(_hdNew);
                  Need<Node>("StarPos")->SetLocalScale(scale);
                  Need<Particles>("PSSummon/Flow")->Play();
                  Audio::Play(XConsts::KSoundEffect_BattleWin);
              })
        .Call(2, [this] {
            constexpr Color KWhite, KYellow{1, 0.922f, 0.016f};
            constexpr int KLightFrom = 4;
            const int star = _hdNew->Star();
            // By now _figure is the risen hero's, set by the step at 1.6.
            if (_figure) _figure->Play(_hdNew->IsRoleHero() ? "Victory" : "Skill");
            // No light below 4 stars, a white one at 4 and a yellow one above.
            Fill(this)
                .Shown("ImgLight", star >= KLightFrom)
                .Color("ImgLight", star == KLightFrom ? KWhite : KYellow);
        });
}

}  // namespace ui
