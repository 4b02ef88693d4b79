#include "ui/book/HeroBookTotalLevelUpUI.h"

#include "framework/Fill.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/parts/HeroBook.h"
#include "ui/book/BookBonuses.h"
#include "ui/widgets/Motions.h"

namespace ui {

using namespace engine;

COMPONENT(HeroBookTotalLevelUpUI) {}

void HeroBookTotalLevelUpUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("HeroBookLevelUpBtn", &HeroBookTotalLevelUpUI::OnCloseAsked);
}

void HeroBookTotalLevelUpUI::SetData(const player::Properties& before) {
    constexpr double KFirst = 0.3;
    constexpr Vec2 KFrom{-1000, 0};
    auto& book = *player::PlayerData::instance().heroBook;
    std::vector<BookBonus> gains;
    for (auto [property, fraction] : book.HeroBookPropertyByBook())
        if (fraction > before.Get(property))
            gains.push_back({property, "", PercentText(fraction - before.Get(property))});
    ShowBonuses(Need<Node>("Rows"), gains);
    framework::Fill(this).Text("HeroBookLvText",
                               framework::GetString("UI_LevelShort", book.HeroBookPoint()));
    PopIn(Need<Node>("HeroBookLvText"), KFirst);
    SlideIn(Need<Node>("Rows"), KFrom, KFirst);
    SlideIn(Need<Node>("HeroBookLevelUpBtn"), KFrom, KFirst + KNextOne);
    Sparkle(Need<Node>("particle"));
}

void HeroBookTotalLevelUpUI::OnCloseAsked() {
    CloseUIForm();
    player::Post(framework::NotificationMsg::RefreshHeroBookLvAndProperty);
}

}  // namespace ui
