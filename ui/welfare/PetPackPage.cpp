/*
 * Shows a banner without text and below it one row for each product id in the configured
 * PetProductID list. The ids are read from the configuration at each draw, and the page keeps no
 * copy of them.
 */
#include "ui/welfare/PetPackPage.h"

#include "config/GameConfigManager.h"
#include "framework/FillRows.h"
#include "ui/offers/Banner.h"
#include "ui/pets/ItemPetGiftBag.h"

namespace ui {

using namespace engine;

COMPONENT(PetPackPage) {}

void PetPackPage::OnCreate() {
    Draw(&PetPackPage::ShowPacks);
}

void PetPackPage::ShowPacks() {
    ShowBanner(*this, _offer, "");
    framework::FillRows(Need<Node>("Packs"), "UIForm/ItemPetGiftBag",
                        config::GameConfigManager::instance().PetProductID,
                        [](const Ref<Node>& row, const std::string& product) {
                            row->Need<ItemPetGiftBag>("")->SetData(false, product);
                        });
}

}  // namespace ui
