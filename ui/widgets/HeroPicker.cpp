#include "ui/widgets/HeroPicker.h"

#include "engine/ui/RecyclingList.h"
#include "engine/ui/Toggle.h"
#include "framework/Fill.h"
#include "player/units/HeroData.h"
#include "proto/Records.pb.h"

namespace ui {

using namespace engine;

COMPONENT(HeroPicker) {}

void HeroPicker::OnCreate() {
    Need<RecyclingList>("Cards")->filled.Add(this, &HeroPicker::FillCard);
    OnRowClick("Cards", "", &HeroPicker::Tap);
    auto filter = Need<Node>("Filter");
    filter->Need<Toggle>("All")->changed.Add(this, [this](bool on) {
        if (on) ChooseCamp(0);
    });
    for (int camp = Msg::ECampType_Water; camp <= Msg::ECampType_Dark; ++camp)
        filter->Need<Toggle>("Camp" + std::to_string(camp))
            ->changed.Add(this, [this, camp](bool on) {
                if (on) ChooseCamp(camp);
            });
}

void HeroPicker::SetHeroes(player::HeroList heroes) {
    _heroes = std::move(heroes);
    Refresh();
}

void HeroPicker::ChooseCamp(int camp) {
    _camp = camp;
    Need<RecyclingList>("Cards")->Rewind();
    Refresh();
}

void HeroPicker::Refresh() {
    _shown.clear();
    for (auto& hero : _heroes)
        if (!_camp || hero->Camp() == _camp) _shown.push_back(hero);
    Need<RecyclingList>("Cards")->SetCount(_shown.size());
    if (auto none = Host().Find("None")) none->SetActive(_shown.empty());
}

void HeroPicker::FillCard(Ref<Node> card, int index) {
    auto item = card->Need<ItemHero>("");
    item->SetData(_shown[index], true);
    filled.Post(item, _shown[index]);
}

void HeroPicker::Tap(int index) {
    tapped.Post(_shown[index]);
}

}  // namespace ui
