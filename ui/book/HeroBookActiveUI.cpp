#include "ui/book/HeroBookActiveUI.h"

#include "config/HeroBook.h"
#include "config/tables/heroes.pb.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/parts/HeroBook.h"
#include "proto/PlayerRecords.pb.h"
#include "ui/book/BookBonuses.h"
#include "ui/book/ItemHeroForBook_New.h"
#include "ui/widgets/Motions.h"

namespace ui {

using namespace engine;

COMPONENT(HeroBookActiveUI) {}

void HeroBookActiveUI::OnCreate() {
    BaseUIForm::OnCreate();
    _gainPlace = Need<Node>("PropertyCanvasGroup")->LocalPosition();
}

void HeroBookActiveUI::SetData(config::RecordRef<Config::heroes_Record> hero) {
    Need<ItemHeroForBook_New>("HeroBookPos")->SetData(*hero, true);
    const auto page =
        player::PlayerData::instance().heroBook->HeroBookMap().Get(config::BookIdOf(hero->id()));
    std::vector<BookBonus> gains;
    if (page)
        for (auto [property, amount] : BonusesOf(*page))
            gains.push_back({property, "", "+" + std::to_string(amount)});
    ShowGains(Need<Node>("PropertyCanvasGroup"), gains);
    Appear();
}

void HeroBookActiveUI::Appear() {
    constexpr double KCard = 0.3, KLabel = 0.8, KGains = 1, KRest = 2;
    Tween::StopAll("ActiveSequence");
    PopIn(Need<Node>("HeroBookPos"), KCard).Id("ActiveSequence");
    PopIn(Need<Node>("ActiveText"), KLabel).Id("ActiveSequence");
    auto panel = Need<Node>("PropertyCanvasGroup");
    panel->SetLocalPosition(_gainPlace);
    panel->SetActive(true);
    PopIn(panel, KGains).Id("ActiveSequence");
    FloatUp(panel, KGains + KRest).Id("ActiveSequence");
}

void HeroBookActiveUI::OnCloseAsked() {
    CloseUIForm();
    player::Post(framework::NotificationMsg::RefreshHeroBookTotalLevelUp);
}

}  // namespace ui
