#include "ui/pets/PetStarUpRetUI.h"

#include <algorithm>

#include "config/tables/pet.pb.h"
#include "config/tables/pet_skill.pb.h"
#include "engine/audio/Audio.h"
#include "engine/ui/Fade.h"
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
constexpr Vec2 KBeside{-1000, 0};  // where the panel with its skill comes from

std::string StarNode(int32_t index) {
    return "StarClass/Star" + std::to_string(index);
}

}  // namespace

void PetStarUpRetUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnConfirm", &PetStarUpRetUI::OnCloseAsked);
}

void PetStarUpRetUI::SetData(const player::Kept<Msg::PetInfo>& petInfo) {
    _petInfo = petInfo;
    OnDisable();
    ShowPet();
    ShowSkill();
    const auto record = MessageExtend::GetPetRecord(*_petInfo);
    const int32_t stars = record ? record->star() : 0;
    for (int i = 0; i < KStars; ++i) Fill(this).Shown(StarNode(i), i < stars);
    const bool isNew = stars < 1 && _petInfo->level() == 1;
    Fill(this)
        .Text("Ribbon/Text", GetString(isNew ? "UI_DragonSummon" : "UI_PetAdvanced"))
        .Color("PetLight", isNew ? Hex(0xFFFFFF) : Hex(0xFFEB04));
    Audio::Play(XConsts::KSoundEffect_BattleWin);
    isNew ? PlayNewPet() : PlayNewStar(std::min(stars, KStars));
}

void PetStarUpRetUI::OnCloseAsked() {
    if (IsClosing()) return;
    CloseUIForm();
    framework::UIManager::instance().Show<PetCultureUI>()->SetData(_petInfo, PetCultureUI::Culture);
}

// What still moves goes to its place.
void PetStarUpRetUI::OnDisable() {
    for (auto& part : _show) part.Complete();
    _show.clear();
}

void PetStarUpRetUI::ShowPet() {
    const auto record = MessageExtend::GetPetRecord(*_petInfo);
    if (!record) return;
    UIModelManager::ShowModel("PetModel/" + record->prefab(), Need<Node>("PetMode"));
    Fill(this).Text("Name/Text", GetString(record->name()));
}

void PetStarUpRetUI::ShowSkill() {
    const auto skill = MessageExtend::GetPetSkillRecord(*_petInfo);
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
    _show = {PopIn(Need<Node>("PetMode"), KPetAt),
             SlideIn(Need<Node>("SkillBG"), KBeside, KSkillAt)};
}

void PetStarUpRetUI::PlayNewStar(int32_t star) {
    constexpr double KStarAt = 0.5, KStarFalls = 0.5, KSkillAt = 1.6;
    constexpr double KHuge = 20;
    _show = {SlideIn(Need<Node>("SkillBG"), KBeside, KSkillAt)};
    if (star < 1) return;
    auto node = Need<Node>(StarNode(star - 1));
    _show.push_back(Tween::Scale(node, 1, KStarFalls).From(KHuge).Delay(KStarAt).RealTime());
    _show.push_back(
        Tween::Alpha(node->GetOrAdd<Fade>(), 1, KStarFalls).From(0).Delay(KStarAt).RealTime());
}

}  // namespace ui
