#pragma once

#include "boot/Follower.h"
#include "tests/boot/support/LoginTest.h"

// The whole client, in which the guide has all his lessons to teach.
struct GuideJourneyTest : LoginTest {
    explicit GuideJourneyTest(const std::string& player = "newcomer");

    static int32_t Stage();
    // A page that lies open over everything. Whether there was one.
    static bool CloseTopPage();
    static void GoHome();  // from wherever a lesson has ended; one step at a time

    boot::Follower newcomer;
};
