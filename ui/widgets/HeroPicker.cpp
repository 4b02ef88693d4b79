/*
 * Lists heroes as cards, narrowed to one camp by a row of toggles. SetHeroes keeps them all,
 * Refresh copies those of the chosen camp to _shown, and cards and taps then find their hero there
 * by index. Filling a card ends with the filled signal, where listeners can add marks.
 */
#include "ui/widgets/HeroPicker.h"

#include <algorithm>

#include "engine/ui/RecyclingList.h"
#include "player/units/HeroData.h"

namespace ui {

using namespace engine;

COMPONENT(HeroPicker) {
    it.Has("cell", &HeroPicker::SetCell);
    it.Has("row", &HeroPicker::SetRow);
}

void HeroPicker::OnCreate() {
    auto list = Need<RecyclingList>("Cards");
    // _row and _cell are read just here, so SetRow and SetCell have no effect later.
    list->SetRow(_row);
    list->SetCell(_cell);
    list->filled.Add(this, &HeroPicker::FillCard);
    OnRowClick("Cards", "", &HeroPicker::Tap);
    for (auto& toggle : Need<Node>("Filter")->AllBelow<Toggle>()) {
        _camps.push_back(toggle);  // the first is "All"
        toggle->changed.Add(this, &HeroPicker::FollowFilter);
    }
}

// A second tap on a camp leads back to all.
void HeroPicker::FollowFilter() {
    int camp = 0;
    // A toggle's index is compared with Camp(), so the toggles must stand in the order of the
    // camps.
    for (int i = 1; i < static_cast<int>(_camps.size()); ++i)
        if (_camps[i]->IsOn()) camp = i;
    _camps[0]->SetOnSilently(camp == 0);
    // Calls that leave the camp as it was end here, without a rewind or refill.
    if (std::exchange(_camp, camp) == camp) return;
    Need<RecyclingList>("Cards")->Rewind();
    filtered.Post();
    Refresh();
}

void HeroPicker::SetHeroes(player::HeroList heroes) {
    _heroes = std::move(heroes);
    Refresh();
}

void HeroPicker::Refresh() {
    _shown.clear();
    for (auto& hero : _heroes)
        if (!_camp || hero->Camp() == _camp) _shown.push_back(hero);
    Need<RecyclingList>("Cards")->SetCount(_shown.size());
    if (auto none = Host().Find("None")) none->SetActive(_shown.empty());
}

void HeroPicker::BeginAnew() {
    Need<RecyclingList>("Cards")->Rewind();
}

void HeroPicker::Rewind() {
    for (auto& toggle : _camps) toggle->SetOnSilently(toggle == _camps[0]);
    _camp = 0;
    // _shown still holds the old choice, so SetHeroes or Refresh must follow.
    BeginAnew();
}

Ref<ItemHero> HeroPicker::CardOf(const player::HeroRef& hero) const {
    // A hero of another camp is not in _shown and gives null, too.
    const auto place = std::ranges::find(_shown, hero);
    auto card = place == _shown.end()
                    ? nullptr
                    : Need<RecyclingList>("Cards")->RowOf(static_cast<int>(place - _shown.begin()));
    return card ? card->Below<ItemHero>() : nullptr;
}

void HeroPicker::FillCard(Ref<Node> card, int index) {
    auto item = card->Below<ItemHero>();
    item->SetData(_shown[index], true);
    filled.Post(item, _shown[index]);
}

void HeroPicker::Tap(int index) {
    tapped.Post(_shown[index]);
}

}  // namespace ui
