#include "ui/widgets/ItemPortrait.h"

#include "engine/ui/Button.h"
#include "framework/Fill.h"
#include "framework/UINotificationCenter.h"
#include "framework/XConsts.h"
#include "player/GuildManager.h"

namespace ui {

using namespace framework;

COMPONENT(ItemPortrait) {}

void ItemPortrait::OnCreate() {
    Need<engine::Button>("")->clicked.Add(this, &ItemPortrait::OnBtnPortrait);
}

void ItemPortrait::SetPortrait(int32_t iconId) {
    if (iconId == 0) return;
    guildFlag = iconId;
    Fill(this).Picture("portrait", XConsts::KAtlasGuildIcon, "徽章_" + std::to_string(iconId));
}

void ItemPortrait::SetPortraitBG(bool isShow) {
    Fill(this).Shown("Chosen", isShow);
}

// The chooser takes the mark off the badge that was chosen before, which may be this one.
void ItemPortrait::OnBtnPortrait() {
    player::GuildManager::instance().pendingGuildFlag = guildFlag;
    UINotificationCenter::Instance().PostNotification(NotificationMsg::RefreshGuildPortraitBadge);
    SetPortraitBG(true);
}

}  // namespace ui
