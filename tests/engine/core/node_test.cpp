/*
 * Builds the chain a, b, c below the engine's root and checks what nodes, components and the Refs
 * to them answer after destroying, hiding, searching and moving. A Ref turns false at the moment
 * its target is destroyed, along with Refs to what lay below it, and the signal test relies on the
 * same rule. Positions and angles are compared with a small tolerance.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/core/Engine.h"
#include "engine/core/Scenes.h"
#include "engine/core/Signal.h"

using namespace engine;

namespace {

struct Mark : Component {};
// Destroys its node a second time and adds a child from inside the teardown. The result is static
// because the component itself is gone when the test looks at it.
struct MakesMore : Component {
    void OnDestroy() override {
        Host().Destroy();  // again
        made = Host().AddChild("ghost");
    }
    static inline Ref<Node> made;
};
struct NodeTest : testing::Test {
    Engine engine;
    Ref<Node> a = engine.Root().AddChild("a"), b = a->AddChild("b"), c = b->AddChild("c");
};

testing::Matcher<Vec3> Near(float x, float y, float z) {
    return testing::Truly([=](const Vec3& v) {
        return std::abs(v.x - x) + std::abs(v.y - y) + std::abs(v.z - z) < 1e-4f;
    });
}

}  // namespace

TEST_F(NodeTest, ADestroyedNodeIsGoneAtOnceForEverybody) {
    auto mark = c->Add<Mark>();
    b->Destroy();
    EXPECT_FALSE(b || c || mark);
    EXPECT_EQ(a->ChildCount(), 0u);
    EXPECT_FALSE(engine.Root().Find("c"));
    // A dead Ref answers with an Error when it is used.
    EXPECT_THROW(mark->Host(), Error);
    engine.Frame(0.01);
    auto next = a->AddChild("next");  // may take the old one's place in memory
    // The Ref must not come back to life, even if a new node now lives at the old address.
    EXPECT_FALSE(b);
    EXPECT_TRUE(next);
}

TEST_F(NodeTest, NothingIsMadeInWhatIsBeingTornDown) {
    b->Add<MakesMore>();
    a->Destroy();
    EXPECT_FALSE(MakesMore::made);
}

TEST_F(NodeTest, AllChildrenCanBeDestroyedAndNewOnesAddedInOneCall) {
    a->DestroyChildren();
    a->AddChild("new");
    EXPECT_EQ(a->ChildCount(), 1u);
}

TEST_F(NodeTest, SwitchedOnAndShownAreTwoAnswers) {
    c->Add<Mark>();
    a->SetActive(false);
    // IsActive is the node's own switch, while IsShown also needs its parents to be on.
    EXPECT_TRUE(c->IsActive());
    EXPECT_FALSE(c->IsShown());
    EXPECT_TRUE(a->Below<Mark>());
    EXPECT_FALSE(engine.Root().Below<Mark>(Search::ShownOnly));
}

TEST_F(NodeTest, ASearchByNameFindsHiddenNodesAndOneOfAllScenesOnlyShownOnes) {
    a->SetActive(false);
    EXPECT_EQ(a->Find("c"), c);
    EXPECT_EQ(a->Find("b/c"), c);
    EXPECT_FALSE(Scenes::Find("c"));
    // The path b/c is found although its b is not directly below the root. Until this node exists,
    // the hidden c does not count for Scenes::Find.
    auto shown = engine.Root().AddChild("z")->AddChild("b")->AddChild("c");
    EXPECT_EQ(Scenes::Find("c"), shown);
    EXPECT_EQ(Scenes::Find("b/c"), shown);
}

TEST_F(NodeTest, ANewParentKeepsTheLocalOrTheWorldValues) {
    a->SetLocalPosition({1, 2, 3});
    a->SetLocalAngles({0, 90, 0});
    a->SetLocalScale(2);
    c->SetLocalPosition({0, 0, 1});
    // The local (0, 0, 1) is scaled to (0, 0, 2), turned to (2, 0, 0) and moved by (1, 2, 3).
    EXPECT_THAT(c->Position(), Near(3, 2, 3)) << "positive yaw turns +Z towards +X";

    auto other = engine.Root().AddChild("other");
    other->SetLocalPosition({10, 0, 0});
    c->SetParent(other, Keep::World);
    EXPECT_THAT(c->Position(), Near(3, 2, 3));
    EXPECT_THAT(c->Forward(), Near(1, 0, 0));
    EXPECT_THAT(c->WorldScale(), Near(2, 2, 2));
    c->SetParent(a);
    c->SetParent(other);
    // Keep::World had set the local position to (3, 2, 3) - (10, 0, 0). Without that argument a
    // new parent leaves local values alone, so they survive both moves.
    EXPECT_THAT(c->LocalPosition(), Near(-7, 2, 3));
    // c is below other by now, so this would close a circle.
    EXPECT_THROW(other->SetParent(c), Error);
}

TEST_F(NodeTest, AnglesComeBackAsTheyWereSet) {
    // Angles come back between 0 and 360, so 340 must not turn into -20.
    for (Vec3 angles : {Vec3(0, 90, 0), Vec3(30, 200, 0), Vec3(0, 0, 45), Vec3(340, 10, 300)}) {
        a->SetLocalAngles(angles);
        EXPECT_THAT(a->LocalAngles(), Near(angles.x, angles.y, angles.z));
    }
    EXPECT_THAT(ToAngles(LookRotation({1, 0, 0})), Near(0, 90, 0));
}

TEST_F(NodeTest, HandlersMayComeAndGoWhileASignalIsPosted) {
    auto first = a->Add<Mark>(), second = b->Add<Mark>(), third = c->Add<Mark>();
    Signal<int> signal;
    std::string heard;
    signal.Add(first.Get(), [&](int) {
        heard += "1";
        b->Destroy();
        // Added during a Post, this handler is not called by that same Post.
        signal.Add(first.Get(), [&] { heard += "new"; });
    });
    signal.Add(second.Get(), [&] { heard += "2"; });
    signal.Add(third.Get(), [&] { heard += "3"; });
    signal.Post(5);
    EXPECT_EQ(heard, "1") << "the second and third are below what was destroyed";
    heard.clear();
    // Takes away both handlers of this owner, the one added during the Post included.
    signal.Remove(first.Get());
    signal.Post(5);
    EXPECT_EQ(heard, "");
}
