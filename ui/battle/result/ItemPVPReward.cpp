/*
 * Shows a reward card in two states. SetInit locks it and lets its background breathe; SetData
 * fills in the item and then puts it in place of the lock.
 */
#include "ui/battle/result/ItemPVPReward.h"

#include "engine/draw/Particles.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Image.h"
#include "framework/Fill.h"
#include "ui/widgets/ItemCommonObject.h"

namespace ui {

using namespace engine;
using framework::Fill;

COMPONENT(ItemPVPReward) {}

constexpr std::string_view KBreath = "PVPRewardBgFade";  // of all three: one turned stops them

void ItemPVPReward::SetInit() {
    Fill(this).Shown("NodeItemPos", false).Shown("NodeLock", true).Shown("ImgBg", true);
    Tween::Alpha(Need<Image>("ImgBg"), 0.5, 0.5).From(1).BackAndForth().RealTime().Id(KBreath);
}

void ItemPVPReward::SetData(const Msg::LootObject& object, bool isSelect) {
    Need<ItemCommonObject>("NodeItemPos")->SetData(object, true);
    Tween::StopAll(KBreath);
    // Breathing may stop anywhere between 0.5 and 1, so full brightness is restored, and only
    // after the tween has ended and can't change it again.
    Need<Image>("ImgBg")->SetAlpha(1);
    Fill(this).Shown("NodeItemPos", true).Shown("NodeLock", false).Shown("ImgBg", isSelect);
    Need<Particles>("PSUnlock")->Play();
}

}  // namespace ui
