/*
 * Plays the celebration of a new tier as one timeline in real time. SetData fills the rows of
 * figures and the talent first, and Play then hides or shrinks the parts and plans their
 * entrances: ground, studs, new stud, figures, and at last talent and button. _hasButton ties the
 * timeline to closing, for until its last step sets it, OnCloseAsked ignores every request.
 */
#include "ui/heroes/HeroTierUpUI.h"

#include "config/MessageExtend.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/talent.pb.h"
#include "engine/audio/Audio.h"
#include "engine/core/Lists.h"
#include "engine/draw/Particles.h"
#include "engine/ui/Fade.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/XConsts.h"
#include "player/units/HeroData.h"
#include "proto/Enums.pb.h"
#include "ui/widgets/Inks.h"
#include "ui/widgets/ItemPropertyUp.h"
#include "ui/widgets/ItemSkill.h"
#include "ui/widgets/ItemTier.h"
#include "ui/widgets/PropertyUps.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::XConsts;

COMPONENT(HeroTierUpUI) {}

void HeroTierUpUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnComfirm", &HeroTierUpUI::OnCloseAsked);
}

void HeroTierUpUI::OnCloseAsked() {
    if (_hasButton) CloseUIForm();
}

void HeroTierUpUI::SetData(const player::HeroRef& hdOld, const player::HeroRef& hdNew) {
    // The old timeline must not go on moving rows that are about to be filled anew.
    _timeline.Stop();
    Need<PropertyUps>("GridPropertys")->SetData(*hdOld, *hdNew);
    ShowTalent(*hdNew);
    // The highest tier is taken from the old hero, as are the studs that are lit at the start.
    Play(hdOld->GetMaxTier(), hdOld->Tier(), hdNew->Tier());
}

void HeroTierUpUI::StartAnimation() {
    constexpr int KSamples[] = {Msg::EHeroPropertyType_HP, Msg::EHeroPropertyType_ATK,
                                Msg::EHeroPropertyType_DEF};
    _timeline.Stop();
    framework::FillRows(Need<Node>("GridPropertys"), "UIForm/ItemPropertyUp", KSamples,
                        [](const Ref<Node>& row, int type) {
                            row->Need<ItemPropertyUp>("")->SetData(type, 1234, 5678);
                        });
    // Of five studs three are lit, and the fourth lands.
    Play(5, 3, 4);
}

void HeroTierUpUI::ShowTalent(const player::HeroData& hero) {
    const auto& row = *hero.Record();
    // Hidden first, since the loop may find no talent for this tier, and the form may still show
    // that of an earlier one.
    Fill(this).Shown("NodeNewTalent", false);
    for (int i = 0; i < row.talent_id_size(); ++i) {
        const auto talent = config::CfgMgr::GetRecordById<Config::talent>(row.talent_id(i));
        // Talents and their unlock tiers are matched by index. The first one that comes with
        // exactly the new tier is shown, and the search ends there.
        if (!talent || ShownAt(row.talent_unlock_tier(), i) != hero.Tier()) continue;
        Need<ItemSkill>("SkillPos")
            ->SetDataHeroSkill(ItemSkill::TItemSkillType::Talent, talent->id(), row.id());
        Fill(this)
            .Shown("NodeNewTalent", true)
            .Text("TextTalentDesc", config::MessageExtend::GetTalentDesc(*talent, inks::KGood));
        return;
    }
}

// Who sees it again before it is over sees all of it anew.
void HeroTierUpUI::Play(int32_t maxTier, int32_t oldTier, int32_t newTier) {
    auto ground = Need<Node>("TFTierBg");
    auto studs = Need<ItemTier>("TierPos");
    // Starts with the old tier, so that the new stud isn't among the lit ones until it lands.
    studs->SetTier(maxTier, oldTier);
    auto studsFade = studs->Need<Fade>("");
    auto rows = Need<PropertyUps>("GridPropertys");
    Need<Particles>("EffectTier")->Stop();
    _hasButton = false;

    _timeline = Sequence(this);
    _timeline.RealTime();
    // The starting states are set at once, not by the timeline; otherwise the ground and the studs
    // would be seen whole during its first second.
    ground->SetLocalScale({0, 1, 1});
    studsFade->SetAlpha(0);
    _timeline.Insert(1, Tween::ScaleX(ground, 1, 1))
        .Call(1, [] { Audio::Play(XConsts::KSoundEffect_TierUp); })
        .Insert(1.5, Tween::Alpha(studsFade, 1, 1));
    // If there is no stud for the new tier, its landing is left out and the rest plays on at the
    // same times.
    if (auto light = studs->Light(newTier)) {
        auto fade = light->GetOrAdd<Fade>();
        light->SetActive(true);
        light->SetLocalScale(5);
        fade->SetAlpha(0);
        // The stud shrinks from five times its size between seconds 2 and 3. The burst comes
        // halfway, at 2.5, and takes the stud's position at that moment.
        _timeline.Insert(2, Tween::Scale(light, 1, 1))
            .Insert(2, Tween::Alpha(fade, 1, 1))
            .Call(2.5, [this, light] {
                auto burst = Need<Particles>("EffectTier");
                burst->Host().SetPosition(light->Position());
                burst->Play();
            });
    }
    SlideInAt(_timeline, 3, Need<Node>("NodePropertysBg"));
    rows->SlideIn(_timeline, 3, 0.1);
    // Rows follow one another by 0.1 seconds from second 3 on, so four of them put talent and
    // button at 3.4. The same moment allows closing.
    const double end = 3 + 0.1 * rows->Count();
    SlideInAt(_timeline, end, Need<Node>("TalentSlides"));
    SlideInAt(_timeline, end, Need<Node>("ButtonSlides"));
    _timeline.Call(end, [this] { _hasButton = true; });
}

}  // namespace ui
