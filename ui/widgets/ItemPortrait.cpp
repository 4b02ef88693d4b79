/*
 * Fills two named children of its node: the badge picture, whose name GuildBanner::NameOf gives
 * for the number, and the mark Chosen.
 */
#include "ui/widgets/ItemPortrait.h"

#include "framework/Fill.h"
#include "framework/XConsts.h"
#include "ui/widgets/GuildBanner.h"

namespace ui {

using framework::Fill;

COMPONENT(ItemPortrait) {}

void ItemPortrait::SetPortrait(int32_t badge) {
    Fill(this).Picture("portrait", framework::XConsts::KAtlasGuildIcon, GuildBanner::NameOf(badge));
}

void ItemPortrait::SetPortraitBG(bool isChosen) {
    Fill(this).Shown("Chosen", isChosen);
}

}  // namespace ui
