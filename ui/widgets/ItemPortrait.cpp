#include "ui/widgets/ItemPortrait.h"

#include "framework/Fill.h"
#include "framework/XConsts.h"

namespace ui {

using framework::Fill;

COMPONENT(ItemPortrait) {}

void ItemPortrait::SetPortrait(int32_t badge) {
    Fill(this).Picture("portrait", framework::XConsts::KAtlasGuildIcon,
                       "徽章_" + std::to_string(badge));
}

void ItemPortrait::SetPortraitBG(bool isChosen) {
    Fill(this).Shown("Chosen", isChosen);
}

}  // namespace ui
