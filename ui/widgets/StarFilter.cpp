/*
 * Reads a number of stars from the toggles below its node, whose order gives the number: the third
 * one on means 3.
 */
#include "ui/widgets/StarFilter.h"

namespace ui {

using namespace engine;

COMPONENT(StarFilter) {}

void StarFilter::OnCreate() {
    _stars = Host().AllBelow<Toggle>();
    for (auto& star : _stars) star->changed.Add(this, [this] { changed.Post(); });
}

int StarFilter::Star() const {
    for (size_t i = 0; i < _stars.size(); ++i)
        if (_stars[i]->IsOn()) return static_cast<int>(i) + 1;
    return 0;
}

void StarFilter::ShowAll() {
    for (auto& star : _stars) star->SetOnSilently(false);
}

void StarFilter::OfferUpTo(int star) {
    // With 5, the toggles 0 to 4 stay active.
    for (size_t i = 0; i < _stars.size(); ++i)
        _stars[i]->Host().SetActive(static_cast<int>(i) < star);
}

}  // namespace ui
