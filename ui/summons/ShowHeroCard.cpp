/*
 * Opens a hero's card by describing him as a loot object and passing it on as if that item had
 * been clicked. Only his kind and static id are set.
 */
#include "ui/summons/ShowHeroCard.h"

#include "framework/UIManager.h"
#include "player/units/HeroData.h"
#include "proto/Records.pb.h"

namespace ui {

void ShowHeroCard(const player::HeroRef& hero) {
    Msg::LootObject object;
    object.set_objtype(Msg::EObject_Hero);
    object.set_param1(hero->StaticID());
    framework::UIManager::instance().OnItemClicked(object);
}

}  // namespace ui
