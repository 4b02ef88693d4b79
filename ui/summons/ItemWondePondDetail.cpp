/*
 * Shows one possible award of the wonder summon with its chance, written in the colour of its
 * quality. The award is worked out together with the hero chosen for the wonder summon.
 */
#include "ui/summons/ItemWondePondDetail.h"

#include "config/Format.h"
#include "config/Wonders.h"
#include "engine/ui/Text.h"
#include "player/PlayerData.h"
#include "player/parts/Summons.h"
#include "ui/widgets/ItemCommonObject.h"

namespace ui {

using namespace engine;

COMPONENT(ItemWondePondDetail) {}

void ItemWondePondDetail::SetData(const Config::wonder_summon_Record& entry) {
    const auto hero = player::PlayerData::instance().summons->WonderHero();
    constexpr std::string_view KColors[] = {"#51BEFF", "#C667FF", "#FFAE36"};  // by quality, from 1
    Need<ItemCommonObject>("ItemPos")->SetData(config::WonderAward(entry, *hero), true);
    auto chance = Need<Text>("Num");
    // The probability is kept in hundredths of a percent: 125 is shown as 1.25.
    chance->SetText(config::Format("{0}%", static_cast<float>(entry.probability()) / 100));
    // Quality counts from 1 and the array from 0, so 2 takes the second colour. Any other quality
    // leaves the colour as it was.
    if (entry.quality() >= 1 && entry.quality() <= 3)
        chance->SetColor(ParseValue<Color>(KColors[entry.quality() - 1]));
}

}  // namespace ui
