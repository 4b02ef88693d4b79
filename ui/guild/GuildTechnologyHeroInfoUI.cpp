/*
 * Shows the heroes of one class as cards in a small form placed by the button that opened it.
 * SetData stores the class and the button and redraws. ShowHeroes lists the heroes from the config
 * table and masks those that the player doesn't own.
 */
#include "ui/guild/GuildTechnologyHeroInfoUI.h"

#include <set>

#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "framework/FillRows.h"
#include "player/PlayerData.h"
#include "player/units/HeroData.h"
#include "ui/widgets/ItemHero.h"
#include "ui/widgets/PlaceAbove.h"

namespace ui {

using namespace engine;
using player::HeroData;

COMPONENT(GuildTechnologyHeroInfoUI) {}

namespace {

constexpr int32_t KFirstOrange = 5'000'000, KFirstRed = 6'000'000, KStars = 5;

// Book ids of the player's heroes of this class, from KFirstOrange upwards. There is no upper
// limit here, so a hero of his with id 6,000,000 counts as owned.
std::set<int32_t> OwnHeroes(int32_t classes) {
    std::set<int32_t> own;
    for (auto& [id, hero] : player::PlayerData::instance().HeroesList())
        if (hero->Classes() == classes && hero->StaticID() >= KFirstOrange)
            own.insert(HeroData::GetHeroBookID(hero->StaticID()));
    return own;
}

// The heroes to show: five stars and an id from 5,000,000 to 5,999,999.
std::vector<int32_t> HeroesOf(int32_t classes) {
    std::vector<int32_t> heroes;
    const auto table = config::CfgMgr::GetTable<Config::heroes>();
    for (auto& hero : table->records())
        if (hero.classes() == classes && hero.star() == KStars && hero.id() >= KFirstOrange &&
            hero.id() < KFirstRed)
            heroes.push_back(hero.id());
    return heroes;
}

}  // namespace

void GuildTechnologyHeroInfoUI::OnCreate() {
    BaseUIForm::OnCreate();
    Draw(&GuildTechnologyHeroInfoUI::ShowHeroes);
}

void GuildTechnologyHeroInfoUI::SetData(int32_t classes, const Ref<Node>& button) {
    _classes = classes;
    _button = button;
    Redraw();
}

void GuildTechnologyHeroInfoUI::ShowHeroes() {
    const auto own = OwnHeroes(_classes);
    framework::FillRows(Need<Node>("Heroes"), "UIForm/ItemHero", HeroesOf(_classes),
                        [&](const Ref<Node>& card, int32_t id) {
                            const auto hero = card->Need<ItemHero>("");
                            hero->SetData(0, id);
                            // Both sides are compared by book id, since the player's hero may have
                            // another static id than the one on the card.
                            hero->SetIsMask(!own.contains(HeroData::GetHeroBookID(id)));
                        });
    // There is no button until SetData has been called, and then nothing to place the form by.
    if (_button) PlaceAbove(*_button, Need<Node>("ObjectBg"), Need<Node>("Pointer"));
}

}  // namespace ui
