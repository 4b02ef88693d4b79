#include "ui/pets/PetSkillInfoUI.h"

#include <algorithm>

#include "config/Format.h"
#include "config/tables/pet_skill.pb.h"
#include "engine/ui/Widget.h"
#include "framework/Fill.h"
#include "framework/XConsts.h"
#include "player/MessageExtend.h"
#include "proto/Records.pb.h"
#include "ui/pets/PetHalo.h"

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

std::string TalentsOf(const Msg::PetInfo& pet) {
    std::string text;
    for (auto& [property, amount] : HaloOf(pet))
        text += config::Format("{0}{1} <color=#529800>{2}</color>", text.empty() ? "" : "\n",
                               property, amount);
    return text;
}

}  // namespace

void PetSkillInfoUI::SetPetDes(const Msg::PetInfo& pet, const Ref<Node>& anchor) {
    PlaceAbove(*anchor);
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

// Its pointer stays over the button, also where the panel would leave the screen.
void PetSkillInfoUI::PlaceAbove(const Node& anchor) {
    constexpr float KEdge = 24, KGap = 24;
    const auto screen = Need<Widget>("");
    const auto button = Widget::Of(anchor)->ScreenArea();
    const Vec2 top =
        screen->ToLocal({button.x + button.width / 2, button.y + button.height}).value_or(Vec2(0));
    const float room = (screen->Width() - Need<Widget>("ObjectBg")->Width()) / 2 - KEdge;
    const float x = std::clamp(top.x, -room, room);
    Need<Node>("ObjectBg")->SetLocalPosition({x, top.y + KGap, 0});
    Need<Widget>("SkillAngle")->SetOffset({top.x - x, -14});
}

}  // namespace ui
