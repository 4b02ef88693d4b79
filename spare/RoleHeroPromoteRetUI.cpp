/*
 * Shows what a promotion changed: the hero's properties before and after it, his picture and a
 * newly learnt skill or talent. SetData takes both states, fills the form through Show and then
 * plays the entrance with its sound. Show is also registered for drawing, so it has to cope with a
 * form that has no heroes yet.
 */
#include "spare/RoleHeroPromoteRetUI.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/talent.pb.h"
#include "engine/audio/Audio.h"
#include "framework/Fill.h"
#include "framework/XConsts.h"
#include "player/units/HeroData.h"
#include "ui/heroes/stars/SkillChange.h"
#include "ui/widgets/Motions.h"
#include "ui/widgets/PropertyUps.h"

namespace spare {

using namespace ui;
using namespace engine;
using framework::XConsts;

COMPONENT(RoleHeroPromoteRetUI) {}

namespace {

// What he has learnt, if anything.
std::string NewSkill(const player::HeroData& before, const player::HeroData& after) {
    const auto change = SkillChange::Between(*before.Record(), *after.Record());
    if (!change) return "";
    if (change->type == ItemSkill::TItemSkillType::Skill) return after.GetSkillName();
    // Any other kind of change is looked up as a talent by its id after the promotion; one without
    // a record gives an empty line.
    const auto talent = config::CfgMgr::GetRecordById<Config::talent>(change->after);
    return talent ? framework::GetString(talent->name()) : "";
}

}  // namespace

void RoleHeroPromoteRetUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnConfirm", &RoleHeroPromoteRetUI::CloseUIForm);
    Draw(&RoleHeroPromoteRetUI::Show);
}

void RoleHeroPromoteRetUI::SetData(const player::HeroRef& before, const player::HeroRef& after) {
    constexpr double KFirst = 0.2, KNextRow = 0.1;
    _before = before;
    _after = after;
    // Fills the rows first, because their count times the animation below.
    Show();
    // The earlier run ends before a new one moves the same nodes.
    _timeline.Stop();
    _timeline = Sequence(this);
    _timeline.RealTime();
    auto rows = Need<PropertyUps>("GridPropertys");
    rows->SlideIn(_timeline, KFirst, KNextRow);
    // The talent's line follows as if it were one more row: with four rows it starts at 0.2 + 0.1
    // * 4 = 0.6.
    SlideInAt(_timeline, KFirst + KNextRow * rows->Count(), Need<Node>("TextNewTalent"));
    Sparkle(Need<Node>("EffectBgPos"));
    Audio::Play(XConsts::KSoundEffect_TierUp);
}

void RoleHeroPromoteRetUI::Show() {
    // Guards _before as well, which is read without a test of its own: the two must be set
    // together.
    if (!_after) return;
    Need<PropertyUps>("GridPropertys")->SetData(*_before, *_after);
    framework::Fill(this)
        .Picture("ImgRoleIcon", XConsts::KAtlasHeroIcon, _after->ImageIcon())
        .Text("TextNewTalent", NewSkill(*_before, *_after));
}

}  // namespace spare
