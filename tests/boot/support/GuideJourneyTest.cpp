/*
 * Starts a login test with the lessons left on, and finds the way home by closing the topmost page
 * or, when there is none, by a step of the main form.
 */
#include "tests/boot/support/GuideJourneyTest.h"

#include "framework/UIManager.h"
#include "player/PlayerData.h"
#include "proto/Player.pb.h"
#include "ui/hub/MainUIForm_New.h"

using framework::UIManager;

GuideJourneyTest::GuideJourneyTest(const std::string& player) : LoginTest(FreshFolder(), player) {
    hasLessons = true;
}

int32_t GuideJourneyTest::Stage() {
    return player::PlayerData::instance().PlayerInfo->copy().copyid();
}

bool GuideJourneyTest::CloseTopPage() {
    const auto& forms = UIManager::instance();
    auto page = UIManager::TopOf(*forms.trans_PopUp);
    if (!page && !forms.Get<ui::MainUIForm_New>()) page = UIManager::TopOf(*forms.trans_Normal);
    // A page that is still opening is left alone but reported, so GoHome waits for it.
    if (page && !page->IsOpening()) page->OnCloseAsked();
    return bool(page);
}

void GuideJourneyTest::GoHome() {
    if (CloseTopPage()) return;
    const auto hub = UIManager::instance().Get<ui::MainUIForm_New>();
    if (hub && !hub->IsInBattle()) hub->GoToTownOrBack();
}
