#pragma once

#include <string>
#include <vector>

#include "engine/core/Node.h"
#include "player/Records.h"

namespace ui {

// What the hero book gives, line by line, on rows of Form/CardRow.
struct BookBonus {
    int32_t property;  // a Msg::THeroPropertyType
    std::string value, gain;
    bool isSum = false;  // of all pages
};

void ShowBonuses(const engine::Ref<engine::Node>& parent, const std::vector<BookBonus>& bonuses);
// The same as one text for each, "Health +20", on rows of UIForm/BookGain.
void ShowGains(const engine::Ref<engine::Node>& parent, const std::vector<BookBonus>& bonuses);

// What one page gives at its level, in whole numbers.
player::Counts BonusesOf(const Msg::HeroBookUnit& page);
// 0.05 is "+5.0%".
std::string PercentText(float fraction);

}  // namespace ui
