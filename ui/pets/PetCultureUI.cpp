/*
 * Draws one pet with its growth and talents, and sends the player's wishes to raise, teach or
 * reset it to the server. SetData fixes the mode, the pet and the chosen talent, then redraws; the
 * drawing methods read these shared fields and do nothing until a pet is there. In Info mode the
 * pet is a grown copy, so the red dots stay off and the reset button is hidden. Raise, Teach and
 * Reset go on after a wait, so the panel may have been closed by then.
 */
#include "ui/pets/PetCultureUI.h"

#include <algorithm>

#include "config/LuaFunc.h"
#include "config/tables/pet.pb.h"
#include "config/tables/pet_skill.pb.h"
#include "engine/audio/Audio.h"
#include "engine/core/Lists.h"
#include "engine/ui/Image.h"
#include "framework/Confirmed.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "player/Ask.h"
#include "player/MessageExtend.h"
#include "proto/Role.pb.h"
#include "ui/pets/GrowthButton.h"
#include "ui/pets/PetHalo.h"
#include "ui/pets/PetStarUpRetUI.h"
#include "ui/widgets/Inks.h"
#include "ui/widgets/ItemSkill.h"
#include "ui/widgets/Motions.h"
#include "ui/widgets/PriceLabel.h"
#include "ui/widgets/TabBar.h"

namespace ui {

using namespace engine;
using namespace framework;
using config::LuaFunc;
using config::PetStep;
using player::MessageExtend;

COMPONENT(PetCultureUI) {}

namespace {

enum Tab { Growth, Halo };

// As it will be in the end: all stars, all levels, all talents full.
player::Kept<Msg::PetInfo> AtItsHeight(const Msg::PetInfo& pet) {
    auto& script = LuaFunc::instance();
    auto grown = std::make_shared<Msg::PetInfo>(pet);
    // The list has one level cap for each star from 0 on, so its last index is the highest star:
    // with four caps the copy gets star 3, and the fourth cap as its level.
    grown->set_star(static_cast<int32_t>(script.KPetMaxLevel.size()) - 1);
    grown->set_level(script.KPetMaxLevel.back());
    // The pet holds one sum for all its talents, so full is the cap of one times their number:
    // with a cap of 10 and 4 talents it is 40. Without a record the sum stays as copied.
    if (const auto record = MessageExtend::GetPetRecord(pet))
        grown->set_skilllevel(script.KPetSkillMaxLevel * record->talent_id_size());
    return grown;
}

std::string_view SceneOf(int32_t camp) {
    // The camp is the index and 0 is no camp, so a new camp needs an entry here and, at the same
    // place, in GroundOf.
    static constexpr NameTable KScenes{{"无", "boss挑战_WaterScene", "boss挑战_FireScene",
                                        "boss挑战_WoodScene", "boss挑战_LightScene",
                                        "boss挑战_DarkScene"}};
    return KScenes[camp];
}

// Of the same pictures: it goes on around the panel.
Color GroundOf(int32_t camp) {
    static constexpr ColorTable KGrounds{
        {Color(), Hex(0x8FB59B), Hex(0x7A4A52), Hex(0x4E8F6A), Hex(0xC9A54E), Hex(0x5B4F96)}};
    return KGrounds[camp];
}

std::string LevelText(int32_t level, int32_t most) {
    return GetString("UI_LevelShort", config::Format("{0}/{1}", level, most));
}

}  // namespace

void PetCultureUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("ResetPetBtn", &PetCultureUI::Reset);
    OnRowClick("PassiveSkill", "", &PetCultureUI::ChooseTalent);
    Need<GrowthButton>("PanelGrowth/Step")->pressed.Add(this, &PetCultureUI::Raise);
    Need<GrowthButton>("PanelHalo/Step")->pressed.Add(this, &PetCultureUI::Teach);
    Draw(&PetCultureUI::ShowFigure);
    Draw(&PetCultureUI::ShowPet);
    Draw(&PetCultureUI::ShowSkill);
    Draw(&PetCultureUI::ShowTalents);
    Dot("Tab1/RedDot", [this] {
        return _openCultureType == Culture &&
               MessageExtend::PetUpgradeAndAdvancedRP(_petInfo.get());
    });
    Dot("Tab2/RedDot", [this] {
        return _openCultureType == Culture &&
               MessageExtend::PetSkillUpgradeRPSKillRPID(_petInfo.get());
    });
    Need<PriceLabel>("Gold")->SetOwned(Msg::EObject_Money);
    Need<PriceLabel>("PetExp")->SetOwned(Msg::EObject_PetExp);
    Need<PriceLabel>("PetStone")->SetOwned(Msg::EObject_PetStone);
}

void PetCultureUI::SetData(const player::Kept<Msg::PetInfo>& petInfo,
                           OpenCultureType openCultureType) {
    _openCultureType = openCultureType;
    // Culture keeps the shared record, so that a redraw shows what an answer has changed in it;
    // Info gets a copy, and the real pet keeps its level.
    _petInfo = openCultureType == Culture ? petInfo : AtItsHeight(*petInfo);
    // Chosen anew on each call, as an open panel is used again. It is 0 when no talent can be
    // raised, and then ShowTalents takes the first one.
    _passiveSkillId = MessageExtend::PetSkillUpgradeRPSKillRPID(_petInfo.get());
    // Growth goes first: the talents' tab opens only if a talent can be raised while level and
    // star cannot. If both can, or neither, the growth tab opens.
    const bool canOnlyLearn =
        _passiveSkillId && !MessageExtend::PetUpgradeAndAdvancedRP(_petInfo.get());
    Need<TabBar>("Counter")->Choose(openCultureType == Culture && canOnlyLearn ? Halo : Growth);
    Redraw();
}

// ---------------------------------------------------------------- what it is

// Not with each step that it takes: it would begin to move anew.
void PetCultureUI::ShowFigure() {
    if (const auto record = _petInfo ? MessageExtend::GetPetRecord(*_petInfo) : nullptr)
        _figure = UIModelManager::ShowPet(record->prefab(), Need<Node>("PetModel"));
}

void PetCultureUI::ShowPet() {
    const auto record = _petInfo ? MessageExtend::GetPetRecord(*_petInfo) : nullptr;
    if (!record) return;
    Host().Get<Image>()->SetColor(GroundOf(record->camp()));
    // The level is shown against the cap for the star that the pet has now, so the second number
    // belongs to the star and not to the pet as a whole.
    Fill(this)
        .Text("PetName", GetString(record->name()))
        .Picture("PetBG", XConsts::KAtlasBackGround, SceneOf(record->camp()))
        .Text("TextLV/Text", LevelText(_petInfo->level(),
                                       ShownAt(LuaFunc::instance().KPetMaxLevel, _petInfo->star())))
        .Shown("ResetPetBtn", _openCultureType == Culture);
    // The nodes count from 0: at star 2, StarG_0 and StarG_1 are on and StarG_2 is off.
    for (int star = 0; star < 3; ++star)
        Fill(this).Shown("StarG_" + std::to_string(star) + "/On", star < record->star());
    FillRows(Need<Node>("Property"), "UIForm/PropertyLine", HaloOf(*_petInfo),
             [](const Ref<Node>& row, const HaloGain& gain) {
                 Fill(row).Text("Label", gain.property).Text("Amount", gain.amount);
             });
}

void PetCultureUI::ShowSkill() {
    const auto skill = _petInfo ? MessageExtend::GetPetSkillRecord(*_petInfo) : nullptr;
    if (!skill) return;
    Need<ItemSkill>("SkillPos")->SetDataPetSkill(skill->id(), 0);
    Fill(this)
        .Text("TextSkillName", GetString(skill->name()))
        .Text("TextSkillContent",
              MessageExtend::GetPetSkillDesc(*skill, std::max(_petInfo->level(), 1), inks::KGood));
    const auto step = config::NextPetStep(*_petInfo);
    auto button = Need<GrowthButton>("PanelGrowth/Step");
    if (step.kind != PetStep::None) return button->SetStep(step);
    button->SetDone(GetString(_openCultureType == Info ? "UI_PetMaxState" : "UI_LvMax"));
}

// ---------------------------------------------------------------- what it has learnt

void PetCultureUI::ShowTalents() {
    if (!_petInfo) return;
    constexpr size_t KShown = 4;
    auto talents = MessageExtend::GetPetAuraInfo(*_petInfo);
    // The panel shows four at most. The cut keeps the order, so a row's index is still right for
    // the full list that ChooseTalent reads.
    if (talents.size() > KShown) talents.resize(KShown);
    // Must come before the rows are filled, since both their focus and ShowTalent need a chosen
    // id.
    if (!_passiveSkillId && !talents.empty()) _passiveSkillId = talents.front().record->id();
    FillRows(Need<Node>("PassiveSkill"), "UIForm/PetTalent", talents,
             [this](const Ref<Node>& row, const MessageExtend::PetTalent& talent) {
                 auto cell = row->Need<ItemSkill>("Skill");
                 cell->SetDataPetSkill(talent.record->id(), talent.level);
                 cell->SetGrey(talent.level == 0);
                 cell->SetFocus(talent.record->id() == _passiveSkillId);
                 Fill(row).Shown("lock", talent.level == 0);
             });
    ShowTalent();
}

// Tells about the chosen talent. It reads the pet unchecked, so it may be called only once a pet
// is set, as ShowTalents makes sure.
void PetCultureUI::ShowTalent() {
    const auto talents = MessageExtend::GetPetAuraInfo(*_petInfo);
    const auto chosen = std::ranges::find(talents, _passiveSkillId,
                                          [](auto& talent) { return talent.record->id(); });
    if (chosen == talents.end()) return;
    const int32_t level = chosen->level, full = LuaFunc::instance().KPetSkillMaxLevel;
    Fill(this)
        .Text("CurSkillName", GetString(chosen->record->name()))
        .Text("CurSkillLv", level ? LevelText(level, full) : GetString("UI_Unlock"))
        .Color("CurSkillLv", level ? inks::KSoft : inks::KTooLittle)
        .Text("CurSkillContent",
              MessageExtend::GetPetSkillDesc(*chosen->record, level, inks::KGood));
    auto button = Need<GrowthButton>("PanelHalo/Step");
    // A level at or above the cap ends it, and level 0 is a talent still locked. Between them the
    // next step is offered: with a cap of 10, at levels 1 to 9.
    if (level >= full)
        button->SetDone(GetString(_openCultureType == Info ? "UI_PetMaxState" : "UI_LvMax"));
    else if (level == 0)
        button->SetLocked();
    else
        button->SetStep(config::NextTalentStep(*_petInfo));
}

void PetCultureUI::ChooseTalent(int index) {
    _passiveSkillId = MessageExtend::GetPetAuraInfo(*_petInfo)[index].record->id();
    ShowTalents();
}

// ---------------------------------------------------------------- its next step

// The server refuses in silence: the pet stays as it is.
Routine PetCultureUI::Raise() {
    constexpr auto KSilent = player::Refusal::ToldByCaller;
    // Asked anew at each press, since the last one may have brought the pet to the cap of its
    // star. Any kind but Level is sent as a wish for a star.
    if (config::NextPetStep(*_petInfo).kind == PetStep::Level) {
        Msg::PetUpgradeR wish;
        wish.set_id(_petInfo->id());
        if (co_await player::Answer<Msg::PetUpgradeA>(wish, KSilent)) Celebrate();
        co_return;
    }
    Msg::PetStarUpR wish;
    wish.set_id(_petInfo->id());
    const auto end = co_await player::Answer<Msg::PetStarUpA>(wish, KSilent);
    if (end && IsStillOpen()) UIManager::instance().Show<PetStarUpRetUI>()->SetData(_petInfo);
}

Routine PetCultureUI::Teach() {
    Msg::PetSkillUpR wish;
    wish.set_petid(_petInfo->id());
    if (co_await player::Answer<Msg::PetSkillUpA>(wish, player::Refusal::ToldByCaller)) Celebrate();
}

void PetCultureUI::Celebrate() {
    // The panel may have been closed while the answer was on its way, and then there is nothing
    // left to light up.
    if (!IsStillOpen()) return;
    Audio::Play(XConsts::KSoundEffect_HeroLevelUp);
    Flash(Need<Node>("Glow"));
    Sparkle(Need<Node>("PSEffectLevelUp"));
    if (_figure) _figure->Play("Attack");
}

// ---------------------------------------------------------------- back to the egg

Routine PetCultureUI::Reset() {
    if (!co_await Confirmed(GetString("UI_ResetPet"))) co_return;
    Msg::PetResetR wish;
    wish.set_petid(_petInfo->id());
    const auto end = co_await player::Answer<Msg::PetResetA>(wish);
    if (!end) co_return;
    // What the reset gave is shown even if the panel has been closed meanwhile; only the closing
    // needs it to be open.
    TipsMgr::ShowObjectTips(end->objlist());
    if (IsStillOpen()) OnCloseAsked();
}

}  // namespace ui
