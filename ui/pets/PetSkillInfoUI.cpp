#include "ui/pets/PetSkillInfoUI.h"

#include <algorithm>

#include "config/Format.h"
#include "config/tables/pet_skill.pb.h"
#include "framework/Fill.h"
#include "framework/XConsts.h"
#include "player/MessageExtend.h"
#include "proto/Enums.pb.h"
#include "proto/Records.pb.h"
#include "ui/widgets/PlaceAbove.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::GetString;
using framework::Hex;
using framework::XConsts;
using player::MessageExtend;

COMPONENT(PetSkillInfoUI) {}

namespace {

constexpr Color KSkillColor = Hex(0x529800);

// Health and attack are numbers, all else is a percentage.
std::string TextOf(int32_t property, float amount) {
    const bool isNumber =
        property == Msg::EHeroPropertyType_HP || property == Msg::EHeroPropertyType_ATK;
    return config::Format("{0} <color=#529800>+{1}{2}</color>\n",
                          GetString(XConsts::KPropertyName[property]), amount, isNumber ? "" : "%");
}

std::string TalentsOf(const Msg::PetInfo& pet) {
    player::Properties properties;
    MessageExtend::GetPetAuraProperty(pet, properties);
    std::string text;
    for (auto& [property, amount] : properties) text += TextOf(property, amount);
    if (!text.empty()) text.pop_back();
    return text;
}

}  // namespace

void PetSkillInfoUI::SetPetDes(const Msg::PetInfo& pet, const Ref<Node>& anchor) {
    PlaceAbove(*anchor, Need<Node>("ObjectBg"), Need<Node>("SkillAngle"));
    const auto skill = MessageExtend::GetPetSkillRecord(pet);
    if (!skill) return;
    const auto talents = TalentsOf(pet);
    Fill(this)
        .Picture("PetIcon", XConsts::KAtlasSkill, skill->image())
        .Text("SkillName", GetString(skill->name()))
        .Text("SkillDestxt",
              MessageExtend::GetPetSkillDesc(*skill, std::max(pet.level(), 1), KSkillColor))
        .Shown("SkillAura", !talents.empty())
        .Shown("SkillAuraDesText", !talents.empty())
        .Text("SkillAuraDesText", talents);
}

}  // namespace ui
