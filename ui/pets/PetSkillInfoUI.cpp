/*
 * Places a label at the button that asked and fills it with the pet's skill and one line for each
 * gain from HaloOf.
 */
#include "ui/pets/PetSkillInfoUI.h"

#include <algorithm>

#include "config/Format.h"
#include "config/tables/pet_skill.pb.h"
#include "framework/ConstantTable.h"
#include "framework/Fill.h"
#include "player/MessageExtend.h"
#include "proto/Records.pb.h"
#include "ui/pets/PetHalo.h"
#include "ui/widgets/ItemSkill.h"
#include "ui/widgets/PlaceAbove.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::GetString;
using framework::Hex;
using player::MessageExtend;

COMPONENT(PetSkillInfoUI) {}

namespace {

constexpr Color KSkillColor = Hex(0x529800);

std::string TalentsOf(const Msg::PetInfo& pet) {
    std::string text;
    // The line break goes before each line but the first, so the text has none at its end. Without
    // gains it stays empty, by which SetPetDes hides that part. The colour in the tag is
    // KSkillColor written out, so the two must change together.
    for (auto& [property, amount] : HaloOf(pet))
        text += config::Format("{0}{1} <color=#529800>{2}</color>", text.empty() ? "" : "\n",
                               property, amount);
    return text;
}

}  // namespace

void PetSkillInfoUI::SetPetDes(const Msg::PetInfo& pet, const Ref<Node>& anchor) {
    PlaceAbove(*anchor, Need<Node>("ObjectBg"), Need<Node>("SkillAngle"));
    const auto skill = MessageExtend::GetPetSkillRecord(pet);
    if (!skill) return;
    const auto talents = TalentsOf(pet);
    Need<ItemSkill>("PetIcon")->SetDataPetSkill(skill->id(), 0);
    // At level 0 the skill is described as at level 1.
    Fill(this)
        .Text("SkillName", GetString(skill->name()))
        .Text("SkillDestxt",
              MessageExtend::GetPetSkillDesc(*skill, std::max(pet.level(), 1), KSkillColor))
        .Shown("SkillAura", !talents.empty())
        .Shown("SkillAuraDesText", !talents.empty())
        .Text("SkillAuraDesText", talents);
}

}  // namespace ui
