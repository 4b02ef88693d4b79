/*
 * Shows the stage where the squad idles with its possible loot, and the squad itself with aura,
 * leader, heroes and strength. Two drawing steps registered in OnCreate share the work, one for
 * the stage and one for the squad, and both read the player's data afresh. Taps lead away from
 * here: the aura opens its list, and a piece of loot opens its description and closes this form.
 */
#include "ui/idle/IdleInfoUI.h"

#include "config/AwardsOf.h"
#include "config/LanguageManager.h"
#include "config/StagePlace.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/copy_loot.pb.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/UIManager.h"
#include "player/PlayerData.h"
#include "player/parts/Formations.h"
#include "player/units/HeroData.h"
#include "proto/Player.pb.h"
#include "proto/Records.pb.h"
#include "ui/formation/AuraListUI.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/ItemAuraIcon.h"
#include "ui/widgets/ItemHero.h"
#include "ui/widgets/ItemKnight.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::GetString;
using framework::Number;
using player::PlayerData;

COMPONENT(IdleInfoUI) {}

IdleInfoUI::IdleInfoUI() {
    auto type = framework::UIType::PopUp();
    // Otherwise a pop-up; only the form type differs, so it is changed before the whole type is
    // set.
    type.UIForms_Type = framework::UIFormType::Label;
    SetCurrentUIType(type);
}

void IdleInfoUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<ItemAuraIcon>("AuraPos")->OnItemClicked = {
        this, [] {
            // The active aura is looked up at the tap, not when the handler is made, so the list
            // matches the formation of that moment.
            framework::UIManager::instance().Show<AuraListUI>()->SetData(
                PlayerData::instance().GetCurrentActiveAura(), true);
        }};
    Need<AwardGrid>("GridLoot")->chosen = {this, &IdleInfoUI::TellMore};
    Draw(&IdleInfoUI::ShowStage);
    Draw(&IdleInfoUI::ShowSquad);
}

void IdleInfoUI::ShowStage() {
    // This is the stage of idling, a field of its own beside the copyid that tells the current
    // stage.
    const int32_t stage = PlayerData::instance().PlayerInfo->copy().idlecopyid();
    const auto place = config::PlaceOf(stage);
    const auto region = config::LanguageManager::instance().StringRegion(place.region);
    Fill(this).Text("TextStage",
                    region + "  " + config::Format(GetString("UI_StageNum"), place.number));
    const auto loot = config::CfgMgr::GetRecordById<Config::copy_loot>(stage);
    // A stage without a loot record leaves the grid as it was; the title above has changed by
    // then.
    if (loot) Need<AwardGrid>("GridLoot")->SetData(config::AwardsOf(*loot, "rand_loot"), false);
}

// Of equipment that isn't drawn yet there is nothing to tell.
void IdleInfoUI::TellMore(const Msg::LootObject& thing) {
    if (thing.objtype() == Msg::EObject_Equip && thing.param1() == 0) return;
    // The thing comes by reference from the grid, so it is used before the form that holds the
    // grid closes.
    framework::UIManager::instance().OnItemClicked(thing);
    CloseUIForm();
}

void IdleInfoUI::ShowSquad() {
    const auto& player = PlayerData::instance();
    Need<ItemAuraIcon>("AuraPos")->SetData(player.GetCurrentActiveAura(), true);
    // The leader has a portrait of his own, with the player's level, and is not taken from the
    // formation below.
    Need<ItemKnight>("PortraitPos")
        ->SetData(player.RoleHero->StaticID(), player.PlayerInfo->level());
    // Ids that the player's list doesn't know are skipped, and the places are not used: with three
    // entries and one unknown, two cards stand side by side. Without a formation the list stays
    // empty and is still passed on.
    std::vector<player::HeroRef> heroes;
    if (const auto formation = player.formations->CurrentFormation())
        for (auto& [id, place] : *formation)
            if (auto hero = player.HeroesList().Find(id)) heroes.push_back(*hero);
    framework::FillRows(Need<Node>("GridFormation"), "UIForm/ItemHero", heroes,
                        [](const Ref<Node>& card, const player::HeroRef& hero) {
                            card->Need<ItemHero>("")->SetData(hero, true);
                        });
    // The strength is asked for the whole formation by its index, not added up from the cards, so
    // a skipped hero does not change how it is reckoned here.
    Fill(this).Text("TextFighting",
                    Number(player.formations->GetTeamFighting(player.CurrentFormationIndex())));
}

}  // namespace ui
