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
    void HearInt(const Event& event) {
        auto one = event.As<EventOneInt>();
        heard += one ? std::to_string(one->one) : "?";
    }
    void RemoveAndAdd() {
        heard += "r";
        auto& bus = UINotificationCenter::Instance();
        bus.RemoveEventHandler(NotificationMsg::RPMail, this, &Listener::RemoveAndAdd);
        bus.RemoveEventHandler(NotificationMsg::RPMail, &*other, &Listener::Hear);
        bus.AddEventHandler(NotificationMsg::RPMail, &*other, &Listener::HearInt);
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
    bus.AddEventHandler(NotificationMsg::RPMail, &*a, &Listener::Hear);
    bus.AddEventHandler(NotificationMsg::RPMail, &*a, &Listener::Hear);
    bus.PostNotification(NotificationMsg::RPMail);
    EXPECT_EQ(a->heard, "hh");
    bus.RemoveEventHandler(NotificationMsg::RPMail, &*a, &Listener::Hear);
    bus.RemoveEventHandler(NotificationMsg::RPMail, &*a, &Listener::HearInt);
    bus.PostNotification(NotificationMsg::RPMail);
    EXPECT_EQ(a->heard, "hhh");
}

TEST_F(BusTest, WhoHearsAPostIsSettledWhenItBegins) {
    a->other = b;
    bus.AddEventHandler(NotificationMsg::RPMail, &*a, &Listener::RemoveAndAdd);
    bus.AddEventHandler(NotificationMsg::RPMail, &*b, &Listener::Hear);
    bus.PostNotification(NotificationMsg::RPMail);
    EXPECT_EQ(a->heard + b->heard, "rh");
    bus.PostNotification(NotificationMsg::RPMail, &*a, EventOneInt(7));
    bus.PostNotification(NotificationMsg::RPMail);
    EXPECT_EQ(a->heard + b->heard, "rh7?");
}

TEST_F(BusTest, AnErrorOrAnEndOfOneHandlerKeepsNobodyFromHearing) {
    bus.AddEventHandler(NotificationMsg::RPMail, &*a, &Listener::Fail);
    bus.AddEventHandler(NotificationMsg::RPMail, &*b, &Listener::Hear);
    bus.PostNotification(NotificationMsg::RPMail);
    a->Host().Destroy();
    bus.PostNotification(NotificationMsg::RPMail);
    EXPECT_EQ(b->heard, "hh");
}

TEST_F(BusTest, WhatADestroyedOwnerKeptIsFreedBeforeItsEventComes) {
    auto kept = std::make_shared<int>();
    bus.AddEventHandler(NotificationMsg::RPMail, &*a, [kept] {});
    a->Host().Destroy();
    bus.AddEventHandler(NotificationMsg::RPMail, &*b, &Listener::Hear);
    EXPECT_EQ(kept.use_count(), 1);
}
