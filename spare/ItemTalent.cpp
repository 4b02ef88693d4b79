/*
 * Lets the player lock or unlock a talent from a small panel. A tap on the item only posts
 * clicked; the panel opens when somebody calls ShowTalentInfo(true).
 */
#include "spare/ItemTalent.h"

#include "framework/Fill.h"

namespace spare {

COMPONENT(ItemTalent) {}

void ItemTalent::OnCreate() {
    OnClick("", [this] { clicked.Post(); });
    OnClick("NodeTalentInfo/BtnLock", [this] { SetLocked(true); });
    OnClick("NodeTalentInfo/BtnUnlock", [this] { SetLocked(false); });
    ShowTalentInfo(false);
}

void ItemTalent::ShowTalentInfo(bool isShown) {
    framework::Fill(this).Shown("NodeTalentInfo", isShown);
}

bool ItemTalent::IsCanRefresh() const {
    // An empty slot, with talent id 0, cannot be refreshed either.
    return talent && talent->talentid() != 0 && !talent->islocked();
}

void ItemTalent::SetLocked(bool isLocked) {
    if (talent) {
        // The record is shared, so its other holders see the lock at once.
        talent->set_islocked(isLocked);
        framework::Fill(this)
            .Shown("ImageLock", isLocked)
            .Shown("NodeTalentInfo/BtnLock", !isLocked)
            .Shown("NodeTalentInfo/BtnUnlock", isLocked);
    }
    // Either button closes the panel, even without a talent.
    ShowTalentInfo(false);
}

}  // namespace spare
