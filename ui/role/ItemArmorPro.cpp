/*
 * Shows one armour piece with its picture and figure, and moves it when a stage is complete. FlyTo
 * just adds tweens to a sequence that the caller keeps and runs, and Land undoes their effect.
 * Whoever starts a flight has to call Land afterwards, or the piece stays shrunk to nothing.
 */
#include "ui/role/ItemArmorPro.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/draw/Particles.h"
#include "engine/ui/Widget.h"
#include "framework/ConstantTable.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/XConsts.h"
#include "ui/widgets/Inks.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::XConsts;

COMPONENT(ItemArmorPro) {}

std::string ItemArmorPro::PictureOf(int32_t stage, int32_t index) {
    static constexpr framework::NameTable KPieces{
        {"主角武器", "主角盾牌", "主角头盔", "主角铠甲", "主角护手", "主角战靴"}};
    constexpr int32_t KStagesOfLook = 4, KLooks = 4;
    // The look changes every four stages: stage 3 gives 1, stage 4 gives 2, and from stage 12 on
    // it stays at 4. The index has to be from 0 to 5, one for each name.
    return std::string(KPieces[index]) +
           std::to_string(std::min(stage / KStagesOfLook + 1, KLooks));
}

// A num of 0.05 is written as +5.0%, 1 as +100.0% and 12.9 as +12, since the cast cuts off the
// fraction.
void ItemArmorPro::SetData(int32_t type, float num, int32_t index, int32_t stage) {
    Fill(this)
        .Picture("Whole/PropertyImg", XConsts::KAtlasEquip, PictureOf(stage, index))
        .Text("Whole/PropertyTypeText", framework::GetString(XConsts::KPropertyName[type]))
        .Text("Whole/PropertyNumText", num > 1 ? fmt::format("+{}", static_cast<int32_t>(num))
                                               : fmt::format("+{:.1f}%", num * 100));
}

void ItemArmorPro::SetGrey(bool isGrey) {
    Fill(this)
        .Shown("Whole/ArmorProBG", !isGrey)
        .Shown("Whole/ArmorProNotActiveBG", isGrey)
        .Color("Whole/PropertyTypeText", isGrey ? inks::KOff : inks::KPlain)
        .Color("Whole/PropertyNumText", isGrey ? inks::KOff : inks::KGood);
}

void ItemArmorPro::PlayRefreshEffect() {
    Need<Particles>("PSRefresh/Flow")->Play();
}

void ItemArmorPro::FlyTo(Sequence& timeline, const Vec3& point) {
    auto whole = Need<Node>("Whole");
    // It swells for half a second, then moves and shrinks together for another half.
    timeline.Insert(0, Tween::Scale(whole, 1.1, 0.5))
        .Insert(0.5, Tween::MoveWorld(whole, point, 0.5))
        .Insert(0.5, Tween::Scale(whole, 0, 0.5));
}

void ItemArmorPro::Land() {
    auto whole = Need<Widget>("Whole");
    whole->SetOffset({0, 0});
    whole->Host().SetLocalScale(1);
}

}  // namespace ui
