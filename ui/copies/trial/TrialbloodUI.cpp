/*
 * Lists the trial's heroes and plays an effect on those just healed. ShowHeroes takes the ids from
 * the trail and sets the row count from them; the fill callback and ShowHealed then use the row
 * index as an index into _heroes.
 */
#include "ui/copies/trial/TrialbloodUI.h"

#include <algorithm>

#include "engine/ui/RecyclingList.h"
#include "player/PlayerData.h"
#include "proto/Enums.pb.h"
#include "ui/copies/trial/ItemTrailHero.h"
#include "ui/widgets/PriceLabel.h"

namespace ui {

using namespace engine;
using framework::NotificationMsg;
using player::PlayerData;

COMPONENT(TrialbloodUI) {}

void TrialbloodUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<PriceLabel>("Flasks")->SetOwned(Msg::EObject_TrailItem);
    Need<RecyclingList>("Heroes")->filled.Add(this, [this](Ref<Node> card, int index) {
        card->Need<ItemTrailHero>("")->SetData(
            PlayerData::instance().trail->HeroOf(_heroes[index]));
    });
    Listen(NotificationMsg::TrialStatechange, &TrialbloodUI::ShowHealed);
    Draw(&TrialbloodUI::ShowHeroes);
}

void TrialbloodUI::ShowHeroes() {
    _heroes = PlayerData::instance().trail->Contenders();
    Need<RecyclingList>("Heroes")->SetCount(_heroes.size());
}

void TrialbloodUI::ShowHealed(const framework::Event& event) {
    const auto healed = event.As<framework::EventListLong>();
    // A change of stage arrives under the same notification without a list of ids and is passed
    // over.
    if (!healed || !IsRunning()) return;
    for (int i = 0; i < static_cast<int>(_heroes.size()); ++i)
        if (std::ranges::count(healed->l, _heroes[i]))
            if (auto card = Need<RecyclingList>("Heroes")->RowOf(i))
                card->Need<ItemTrailHero>("")->PlayEffect();
}

}  // namespace ui
