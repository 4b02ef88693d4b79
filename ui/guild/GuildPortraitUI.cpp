/*
 * Lets the player pick a guild badge from a list, with a banner as preview. Choose sets the badge
 * to start with and whom to tell; a tap changes only _badge and redraws, and BtnConfirm hands the
 * result over.
 */
#include "ui/guild/GuildPortraitUI.h"

#include <numeric>

#include "engine/ui/RecyclingList.h"
#include "ui/widgets/GuildBanner.h"
#include "ui/widgets/ItemPortrait.h"

namespace ui {

using namespace engine;

COMPONENT(GuildPortraitUI) {}

namespace {

constexpr int KBadges = 50;

}  // namespace

void GuildPortraitUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<RecyclingList>("Badges")->filled.Add(this, [this](const Ref<Node>& cell, int index) {
        // Badges count from 1 and cells from 0: cell 0 shows badge 1, cell 49 shows badge 50.
        cell->Need<ItemPortrait>("")->SetPortrait(index + 1);
        cell->Need<ItemPortrait>("")->SetPortraitBG(index + 1 == _badge);
    });
    OnRowClick("Badges", "", [this](int index) {
        _badge = index + 1;
        Redraw();
    });
    OnClick("BtnConfirm", [this] {
        // The form closes first, so what chosen does comes after that.
        CloseUIForm();
        _chosen(_badge);
    });
    Draw(&GuildPortraitUI::ShowBadges);
}

void GuildPortraitUI::Choose(int32_t badge, Callback<int32_t> chosen) {
    _badge = badge;
    _chosen = std::move(chosen);
    Need<RecyclingList>("Badges")->Rewind();
    Redraw();
}

void GuildPortraitUI::ShowBadges() {
    Need<GuildBanner>("Banner")->SetBadge(_badge);
    Need<RecyclingList>("Badges")->SetCount(KBadges);
}

}  // namespace ui
