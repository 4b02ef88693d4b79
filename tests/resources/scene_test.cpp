/*
 * Tests the components that save drawing in a scene. StaticBatchHelper joins the meshes of models
 * that share a material, while SimpleCameraCull and VertexLightLod switch models off when the
 * viewer is far. Models come from AddModel, and IsRunning tells whether one is switched on. The
 * components act some time after they are added or the viewer moves, so the engine has to run
 * before each look at the result.
 */
#include "engine/draw/Camera.h"
#include "engine/draw/Model.h"
#include "engine/physics/BoxBody.h"
#include "resources/SimpleCameraCull.h"
#include "resources/StaticBatchHelper.h"
#include "resources/VertexLightLod.h"
#include "resources/Viewpoint.h"
#include "tests/resources/ResourcesTest.h"

using namespace engine;
using namespace resources;

namespace {

struct SceneTest : ResourcesTest {
    Ref<Model> AddModel(const char* look, const Vec3& position) {
        auto node = engine.Root().AddChild("Model");
        node->SetPosition(position);
        auto model = node->Add<Model>();
        auto mesh = std::make_shared<Mesh>();
        // The three corners share the place (1, 1, 1), so a corner's place in the world is the
        // node's position plus one on each axis.
        mesh->corners.resize(3, {Vec3(1), 0});
        model->SetMesh(mesh);
        model->SetLook(look);
        return model;
    }
};

}  // namespace

TEST_F(SceneTest, ModelsOfAMaterialAreJoinedAndThenTheSceneIsReady) {
    auto a = AddModel("Grey", {1, 0, 0}), b = AddModel("Grey", {2, 0, 0});
    auto plain = AddModel("Plain", {3, 0, 0}), hard = AddModel("Grey", {4, 0, 0});
    hard->Host().Add<BoxBody>();
    AddModel("Grey", {5, 0, 0})->SetEnabled(false);  // hidden, and stays so
    auto scenery = AddModel("Grey", {6, 0, 0});
    scenery->Host().Add<SimpleCameraCull>();
    auto batches = engine.Root().AddChild("Batches");
    // Away from the origin, so that a join which forgets to turn places into this node's space is
    // noticed.
    batches->SetPosition({10, 10, 10});
    // "Grey" twice must not join the models twice, and "Solid", which no model has, must not leave
    // an empty child.
    batches->Add<StaticBatchHelper>()->SetMaterials("Grey Grey Solid");
    int calls = 0;
    StaticBatchHelper::OnComplated.Add(&engine.Root(), [&] { ++calls; });
    engine.RunFor(0.05);
    EXPECT_EQ(calls, 0);
    engine.RunFor(0.2);
    EXPECT_EQ(calls, 1);
    EXPECT_FALSE(a->IsRunning() || b->IsRunning());
    EXPECT_TRUE(plain->IsRunning() && hard->IsRunning() && scenery->IsRunning());
    ASSERT_EQ(batches->ChildCount(), 1u);
    auto joined = batches->Child(0)->Get<Model>();
    ASSERT_EQ(joined->GetMesh()->corners.size(), 6u);
    // Corners 0 to 2 are from a, so corner 3 is the first of b: (2, 0, 0) + (1, 1, 1) = (3, 1, 1).
    EXPECT_EQ(joined->Host().PointToWorld(joined->GetMesh()->corners[3].place), Vec3(3, 1, 1));
}

TEST_F(SceneTest, SceneryAndLightsGoOutWhileTheViewerIsFar) {
    auto camera = engine.Root().AddChild("Camera");
    camera->Add<Camera>();
    auto group = engine.Root().AddChild("Group");
    auto left = AddModel("Plain", {-10, 0, 0}), right = AddModel("Plain", {30, 0, 0});
    // Keep::World holds the models at x -10 and 30 whatever the group's own place is.
    left->Host().SetParent(group, Keep::World);
    right->Host().SetParent(group, Keep::World);
    group->Add<SimpleCameraCull>();  // its middle is at x 10
    auto lamp = AddModel("Plain", {0, 0, 0});
    lamp->Host().Add<VertexLightLod>();

    struct Case {
        float x, y;
        bool isGroupShown, isLampShown;
    };
    // Height doesn't count, so y 900 hides nothing. The group, at x 10, goes out at a distance of
    // 25 (x -15) and is back at 24 (x 34). The lamp, at x 0, is lit at 34 and out at 50.
    for (auto [x, y, isGroupShown, isLampShown] : {Case{0, 900, true, true},
                                                   {-15, 0, false, true},
                                                   {50, 0, false, false},
                                                   {34, 0, true, true}}) {
        camera->SetPosition({x, y, 0});
        engine.RunFor(2.5);
        EXPECT_EQ(right->IsRunning(), isGroupShown) << x;
        EXPECT_EQ(lamp->IsRunning(), isLampShown) << x;
    }
}

TEST_F(SceneTest, SceneryFollowsTheUnitAndThenTheCameraAgain) {
    auto camera = engine.Root().AddChild("Camera");
    camera->Add<Camera>();
    auto unit = engine.Root().AddChild("Unit");
    unit->SetPosition({100, 0, 0});
    // AnyUnit is shared by the whole program, so the former one is kept and put back at the end.
    auto before = std::exchange(Viewpoint::AnyUnit, [unit] { return unit; });
    auto tree = AddModel("Plain", {0, 0, 0});
    tree->Host().Add<SimpleCameraCull>();
    engine.RunFor(2);
    EXPECT_FALSE(tree->IsRunning());
    // The unit was 100 away from the tree. Once it is gone the viewer is the camera, which stands
    // beside the tree.
    unit->Destroy();
    engine.RunFor(1);
    EXPECT_TRUE(tree->IsRunning());
    Viewpoint::AnyUnit = before;
}
