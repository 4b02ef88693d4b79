/*
 * Checks who hears a post on the notification bus when handlers are added twice, swapped during a
 * post, throw an error or lose their owner. The bus is one shared instance, so the fixture empties
 * its table before each test. Two listener components write down what reaches them, and the tests
 * compare those strings.
 */
#include <gtest/gtest.h>

#include "engine/core/Engine.h"
#include "framework/UINotificationCenter.h"

using namespace engine;
using namespace framework;

namespace {

struct Listener : Component {
    std::string heard;
    Ref<Listener> other;
    void Hear() { heard += "h"; }
    // As gives null when the event carries something else, so a bare post is written as "?" and
    // EventOneInt(7) as "7".
    void HearInt(const Event& event) {
        auto one = event.As<EventOneInt>();
        heard += one ? std::to_string(one->one) : "?";
    }
    // Changes the table while a post is under way: it takes out itself and the other's Hear, and
    // puts in the other's HearInt.
    void RemoveAndAdd() {
        heard += "r";
        auto& bus = UINotificationCenter::Instance();
        bus.RemoveEventHandler(NotificationMsg::TitleChange, this, &Listener::RemoveAndAdd);
        bus.RemoveEventHandler(NotificationMsg::TitleChange, &*other, &Listener::Hear);
        bus.AddEventHandler(NotificationMsg::TitleChange, &*other, &Listener::HearInt);
    }
    void Fail() { throw Error("broken"); }
};

struct BusTest : testing::Test {
    BusTest() { bus.ClearTable(); }
    Engine engine;
    UINotificationCenter& bus = UINotificationCenter::Instance();
    Ref<Listener> a = engine.Root().AddChild("a")->Add<Listener>();
    Ref<Listener> b = engine.Root().AddChild("b")->Add<Listener>();
};

}  // namespace

TEST_F(BusTest, AHandlerAddedTwiceRunsTwiceAndIsRemovedOnceAtATime) {
    bus.AddEventHandler(NotificationMsg::TitleChange, &*a, &Listener::Hear);
    bus.AddEventHandler(NotificationMsg::TitleChange, &*a, &Listener::Hear);
    bus.PostNotification(NotificationMsg::TitleChange);
    EXPECT_EQ(a->heard, "hh");
    bus.RemoveEventHandler(NotificationMsg::TitleChange, &*a, &Listener::Hear);
    // HearInt was never added, so this removes nothing: of two Hear entries one is left, and the
    // next post adds a single "h".
    bus.RemoveEventHandler(NotificationMsg::TitleChange, &*a, &Listener::HearInt);
    bus.PostNotification(NotificationMsg::TitleChange);
    EXPECT_EQ(a->heard, "hhh");
}

TEST_F(BusTest, WhoHearsAPostIsSettledWhenItBegins) {
    a->other = b;
    bus.AddEventHandler(NotificationMsg::TitleChange, &*a, &Listener::RemoveAndAdd);
    bus.AddEventHandler(NotificationMsg::TitleChange, &*b, &Listener::Hear);
    bus.PostNotification(NotificationMsg::TitleChange);
    // Hear still runs in this post although it may have been removed by then, and HearInt waits
    // for the next one.
    EXPECT_EQ(a->heard + b->heard, "rh");
    bus.PostNotification(NotificationMsg::TitleChange, &*a, EventOneInt(7));
    bus.PostNotification(NotificationMsg::TitleChange);
    EXPECT_EQ(a->heard + b->heard, "rh7?");
}

TEST_F(BusTest, AnErrorOrAnEndOfOneHandlerKeepsNobodyFromHearing) {
    bus.AddEventHandler(NotificationMsg::TitleChange, &*a, &Listener::Fail);
    bus.AddEventHandler(NotificationMsg::TitleChange, &*b, &Listener::Hear);
    // The error thrown by Fail must not leave the post, or b would miss it.
    bus.PostNotification(NotificationMsg::TitleChange);
    a->Host().Destroy();
    bus.PostNotification(NotificationMsg::TitleChange);
    EXPECT_EQ(b->heard, "hh");
}

TEST_F(BusTest, WhatADestroyedOwnerKeptIsFreedBeforeItsEventComes) {
    auto kept = std::make_shared<int>();
    bus.AddEventHandler(NotificationMsg::TitleChange, &*a, [kept] {});
    a->Host().Destroy();
    bus.AddEventHandler(NotificationMsg::TitleChange, &*b, &Listener::Hear);
    // The handler's copy had raised the count above 1. It must be gone without any post of this
    // message.
    EXPECT_EQ(kept.use_count(), 1);
}
