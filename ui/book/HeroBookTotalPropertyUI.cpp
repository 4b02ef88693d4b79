#include "ui/book/HeroBookTotalPropertyUI.h"

#include "framework/Fill.h"
#include "player/PlayerData.h"
#include "player/parts/HeroBook.h"
#include "ui/book/BookBonuses.h"

namespace ui {

using namespace engine;

COMPONENT(HeroBookTotalPropertyUI) {}

void HeroBookTotalPropertyUI::OnCreate() {
    BaseUIForm::OnCreate();
    Draw(&HeroBookTotalPropertyUI::ShowAll);
}

void HeroBookTotalPropertyUI::ShowAll() {
    auto& book = *player::PlayerData::instance().heroBook;
    std::vector<BookBonus> amounts, shares;
    for (auto [property, amount] : book.HeroBookPropertyByHero())
        amounts.push_back({property, "", "+" + std::to_string(amount), true});
    for (auto [property, fraction] : book.HeroBookPropertyByBook())
        shares.push_back({property, "", PercentText(fraction)});
    ShowBonuses(Need<Node>("Property1List"), amounts);
    ShowBonuses(Need<Node>("Property2List"), shares);
    framework::Fill(this).Shown("None1", amounts.empty()).Shown("None2", shares.empty());
}

}  // namespace ui
