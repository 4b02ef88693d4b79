/*
 * Turns the helpers offered by the server into heroes and lets TrailChoiceUI present them. SetData
 * fills _heroes and calls Offer; the base then calls FillOffer for the rows and Take for the
 * confirmed one, both with an index into _heroes.
 */
#include "ui/copies/trial/SelectAssistHeroUI.h"

#include "engine/core/Assets.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/UIManager.h"
#include "player/Ask.h"
#include "player/units/HeroData.h"
#include "proto/Trail.pb.h"
#include "ui/heroes/HeroBriefUI_New.h"
#include "ui/widgets/ItemHero.h"

namespace ui {

using namespace engine;

COMPONENT(SelectAssistHeroUI) {}

void SelectAssistHeroUI::OnCreate() {
    TrailChoiceUI::OnCreate();
    OnRowClick("Cards", "BtnInfo", [this](int index) {
        framework::UIManager::instance().Show<HeroBriefUI_New>()->SetData(_heroes[index], false);
    });
}

void SelectAssistHeroUI::SetData(
    const google::protobuf::RepeatedPtrField<Msg::TrailHeroRobot>& offered) {
    _heroes.clear();
    for (auto& helper : offered) {
        const auto hero =
            std::make_shared<player::HeroData>(std::make_shared<Msg::HeroInfo>(helper.hi()));
        hero->SetOwner(nullptr);
        // Dropping a helper shifts the indexes, so rows and count go by _heroes and not by the
        // offered list.
        if (hero->Record()) _heroes.push_back(hero);  // else a newer server's
    }
    Offer(_heroes.size());
}

void SelectAssistHeroUI::FillOffer(const Ref<Node>& row, int index) {
    auto& hero = _heroes[index];
    row->Need<ItemHero>("Hero")->SetData(hero, true);
    row->Need<ItemHero>("Hero")->SetIsShowClasses(true);
    framework::Fill(row)
        .Text("Name", hero->GetName())
        .Text("Power/Text", framework::Number(static_cast<int64_t>(hero->GetFighting())));
}

Routine SelectAssistHeroUI::Take(int index) {
    Msg::SelectTrailAssistR wish;
    wish.set_assistheroid(_heroes[index]->DyncID());
    // Without a good answer the form stays open, and the player can try again.
    if (!co_await player::Answer<Msg::SelectTrailAssistA>(wish)) co_return;
    // The copy hangs on trans_Cavans and not in this form, which CloseAndFly closes before the
    // flight.
    auto copy = Assets::Create("UIForm/ItemHero", framework::UIManager::instance().trans_Cavans);
    copy->Need<ItemHero>("")->SetData(_heroes[index], true);
    CloseAndFly(copy, "Hero");
}

}  // namespace ui
