/*
 * Fills the head of an offer's page with its figure, title and worth. The countdown is set only if
 * the offer has an end, as 0 stands for none.
 */
#include "ui/offers/Banner.h"

#include "framework/Fill.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/UIModelManager.h"

namespace ui {

void ShowBanner(const framework::FormPart& page, const Offer& offer, const std::string& worth) {
    UIModelManager::ShowHero(offer.hero, page.Host().Need<engine::Node>("Banner/Hero"));
    framework::Fill(&page)
        .Text("Banner/Title", offer.title)
        .Text("Banner/Worth", worth)
        .Shown("Banner/Left", offer.end > 0);
    if (offer.end) page.Host().Need<Countdown>("Banner/Left/Time")->SetEnd(offer.end);
}

}  // namespace ui
