/*
 * Celebrates a pet that is new or has a new star, then leads on to the panel for its growth.
 * SetData first ends what an earlier show left moving, then starts the figure, the motions and the
 * redraw. The tweens gather in _show, while the timed sound and sparks are kept in _cheers;
 * OnDisable ends both.
 */
#include "ui/pets/PetStarUpRetUI.h"

#include <algorithm>

#include "config/tables/pet.pb.h"
#include "config/tables/pet_skill.pb.h"
#include "engine/audio/Audio.h"
#include "engine/ui/Fade.h"
#include "engine/ui/Widget.h"
#include "framework/Fill.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "player/MessageExtend.h"
#include "ui/pets/PetCultureUI.h"
#include "ui/widgets/Inks.h"
#include "ui/widgets/ItemSkill.h"
#include "ui/widgets/Motions.h"
#include "ui/widgets/UIModelManager.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::GetString;
using framework::Hex;
using framework::XConsts;
using player::MessageExtend;

COMPONENT(PetStarUpRetUI) {}

namespace {

constexpr int KStars = 3;

std::string StarNode(int32_t index) {
    return "StarClass/Star" + std::to_string(index);
}

// Just unlocked means level 1 without a star; at level 2 without a star it no longer counts as
// new.
bool IsNew(const Msg::PetInfo& pet) {
    return pet.star() < 1 && pet.level() == 1;
}

}  // namespace

void PetStarUpRetUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnConfirm", &PetStarUpRetUI::OnCloseAsked);
    Draw(&PetStarUpRetUI::ShowPet);
    Draw(&PetStarUpRetUI::ShowSkill);
}

void PetStarUpRetUI::SetData(const player::Kept<Msg::PetInfo>& petInfo) {
    _petInfo = petInfo;
    OnDisable();
    ShowFigure();
    // The cap keeps to the three nodes there are: a star of 4 would move the third node.
    IsNew(*_petInfo) ? PlayNewPet() : PlayNewStar(std::min(_petInfo->star(), KStars));
    Redraw();
}

void PetStarUpRetUI::OnCloseAsked() {
    // A second ask while the form closes would show the next panel again.
    if (IsClosing()) return;
    CloseUIForm();
    framework::UIManager::instance().Show<PetCultureUI>()->SetData(_petInfo, PetCultureUI::Culture);
}

// What still moves goes to its place.
void PetStarUpRetUI::OnDisable() {
    // A cheer still waiting is dropped, so no sound comes after the form has gone. The tweens jump
    // to their end instead, so the nodes are at rest for the next show.
    _cheers.Stop();
    for (auto& part : _show) part.Complete();
    _show.clear();
}

// ---------------------------------------------------------------- what it shows

void PetStarUpRetUI::ShowFigure() {
    const auto record = MessageExtend::GetPetRecord(*_petInfo);
    if (!record) return;
    if (auto figure = UIModelManager::ShowPet(record->prefab(), Need<Node>("PetMode")))
        figure->Play("Victory");
}

void PetStarUpRetUI::ShowPet() {
    const auto record = _petInfo ? MessageExtend::GetPetRecord(*_petInfo) : nullptr;
    if (!record) return;
    const bool isNew = IsNew(*_petInfo);
    Fill(this)
        .Text("Ribbon/Text", GetString(isNew ? "UI_DragonSummon" : "UI_PetAdvanced"))
        .Color("PetLight", isNew ? Hex(0xFFFFFF) : Hex(0xFFEB04))
        .Text("Name/Text", GetString(record->name()));
    for (int i = 0; i < KStars; ++i) Fill(this).Shown(StarNode(i), i < record->star());
}

void PetStarUpRetUI::ShowSkill() {
    const auto skill = _petInfo ? MessageExtend::GetPetSkillRecord(*_petInfo) : nullptr;
    if (!skill) return;
    Need<ItemSkill>("SkillNode")->SetDataPetSkill(skill->id(), 0);
    Fill(this)
        .Text("SkillName", GetString(skill->name()))
        .Text("SkillDesc",
              MessageExtend::GetPetSkillDesc(*skill, std::max(_petInfo->level(), 1), inks::KGood));
}

// ---------------------------------------------------------------- how it comes

void PetStarUpRetUI::PlayNewPet() {
    constexpr double KPetAt = 0.2, KSkillAt = 0.4;
    Cheer(0);
    _show.push_back(PopIn(Need<Node>("PetLight"), KPetAt));
    _show.push_back(PopIn(Need<Node>("PetMode"), KPetAt));
    SlideInSkill(KSkillAt);
}

void PetStarUpRetUI::PlayNewStar(int32_t star) {
    // In seconds: the star starts at 0.5 and lands at 1.0, so it is in place before the skill
    // comes in at 1.6.
    constexpr double KCheerAt = 0.2, KLightAt = 0.3, KStarAt = 0.5, KStarFalls = 0.5,
                     KSkillAt = 1.6;
    constexpr double KHuge = 20;
    Cheer(KCheerAt);
    _show.push_back(PopIn(Need<Node>("PetLight"), KLightAt));
    SlideInSkill(KSkillAt);
    // Without a star there is no node to move.
    if (star < 1) return;
    // Nodes count from 0, so star 2 moves Star1.
    auto node = Need<Node>(StarNode(star - 1));
    _show.push_back(Tween::Scale(node, 1, KStarFalls).From(KHuge).Delay(KStarAt).RealTime());
    _show.push_back(
        Tween::Alpha(node->GetOrAdd<Fade>(), 1, KStarFalls).From(0).Delay(KStarAt).RealTime());
}

void PetStarUpRetUI::Cheer(double at) {
    _cheers = Sequence(this);
    _cheers.RealTime().Call(at, [this] {
        Sparkle(Need<Node>("ParticleSummon"));
        Audio::Play(XConsts::KSoundEffect_BattleWin);
    });
}

// From beyond the edge of any screen.
void PetStarUpRetUI::SlideInSkill(double at) {
    // The form's own width is the distance: at a width of 1080 the skill starts 1080 to the left
    // of its place.
    const float screen = Need<Widget>("")->Width();
    _show.push_back(SlideIn(Need<Node>("SkillBG"), {-screen, 0}, at));
}

}  // namespace ui
