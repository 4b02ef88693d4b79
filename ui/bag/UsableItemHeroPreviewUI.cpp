#include "ui/bag/UsableItemHeroPreviewUI.h"

#include "config/tables/item_usable.pb.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/UIManager.h"
#include "player/ShownHero.h"
#include "player/units/HeroData.h"
#include "proto/Records.pb.h"
#include "ui/widgets/ItemHero.h"

namespace ui {

using namespace engine;
using framework::Fill;

COMPONENT(UsableItemHeroPreviewUI) {}

void UsableItemHeroPreviewUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnRowClick("Gird", "Item", [this](int index) {
        Msg::LootObject hero;
        hero.set_objtype(Msg::EObject_Hero);
        hero.set_param1(_heroes[index]);
        framework::UIManager::instance().OnItemClicked(hero);
    });
}

void UsableItemHeroPreviewUI::SetData(const config::RecordRef<Config::item_usable_Record>& record) {
    _heroes.clear();
    for (int i = 0; i < record->obj_type_size(); ++i)
        if (record->obj_type(i) == Msg::EObject_Hero) _heroes.push_back(record->param1(i));
    Fill(this).Text("Title/Text", framework::GetString(record->name()));
    framework::FillRows(Need<Node>("Gird"), "UIForm/ItemUsableHeroPreview", _heroes,
                        [](const Ref<Node>& row, int32_t id) {
                            const int32_t tier = player::HeroData::GetMaxTierByStar(
                                player::HeroData::GetHeroStar(id));
                            auto hero = player::ShownHero(id, tier);
                            row->SetActive(hero != nullptr);
                            if (!hero) return;
                            row->Need<ItemHero>("Item")->SetData(hero, true);
                            Fill(row).Text("TextHeroName", hero->GetName());
                        });
}

}  // namespace ui
