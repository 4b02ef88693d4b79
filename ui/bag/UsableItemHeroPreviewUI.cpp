/*
 * Lists the heroes that a usable item offers, each at the highest tier for its stars. SetData
 * copies the title's key and the hero ids out of the record and asks for a redraw. ShowHeroes
 * fills the rows from that copy, and a tap finds its hero in the same list by row index.
 */
#include "ui/bag/UsableItemHeroPreviewUI.h"

#include "config/HeroLimits.h"
#include "config/tables/item_usable.pb.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/UIManager.h"
#include "player/ShownHero.h"
#include "player/units/HeroData.h"
#include "proto/Records.pb.h"
#include "ui/heroes/HeroBriefUI_New.h"
#include "ui/widgets/ItemHero.h"

namespace ui {

using namespace engine;
using framework::Fill;

COMPONENT(UsableItemHeroPreviewUI) {}

// By tier, but at level 1.
static player::HeroRef AtHisBest(int32_t id) {
    return player::ShownHero(id, config::MostTier(player::HeroData::GetHeroStar(id)));
}

void UsableItemHeroPreviewUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnRowClick("Gird", "Item", [this](int index) {
        if (auto hero = AtHisBest(_heroes[index]))
            framework::UIManager::instance().Show<HeroBriefUI_New>()->SetData(hero, false);
    });
    Draw(&UsableItemHeroPreviewUI::ShowHeroes);
}

void UsableItemHeroPreviewUI::SetData(const config::RecordRef<Config::item_usable_Record>& record) {
    _title = record->name();
    _heroes.clear();
    // Offers of other kinds are passed over, so a row's index need not be the offer's: with heroes
    // at 0 and 2, the rows are 0 and 1.
    for (int i = 0; i < record->obj_type_size(); ++i)
        if (record->obj_type(i) == Msg::EObject_Hero) _heroes.push_back(record->param1(i));
    Redraw();
}

void UsableItemHeroPreviewUI::ShowHeroes() {
    Fill(this).Text("Title/Text", framework::GetString(_title));
    framework::FillRows(Need<Node>("Gird"), "UIForm/ItemUsableHeroPreview", _heroes,
                        [](const Ref<Node>& row, int32_t id) {
                            auto hero = AtHisBest(id);
                            // A row without a hero is hidden and not removed, so the rows after it
                            // still match _heroes for the tap.
                            row->SetActive(hero != nullptr);
                            if (!hero) return;
                            row->Need<ItemHero>("Item")->SetData(hero, true);
                            Fill(row).Text("TextHeroName", hero->GetName());
                        });
}

}  // namespace ui
