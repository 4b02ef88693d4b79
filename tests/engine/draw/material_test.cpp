/*
 * Tests where a material finds its values and when pictures share one. A value of its own goes
 * first, then the global one, then the default of its look.
 */
#include "engine/draw/Material.h"

#include "engine/draw/Picture.h"
#include "tests/engine/draw/DrawTest.h"

using namespace engine;

struct MaterialTest : DrawTest {};

TEST_F(MaterialTest, ItsOwnValueGoesBeforeTheGlobalAndTheUsualOne) {
    auto material = Material::New("Plain");
    EXPECT_EQ(material->Number("_Bright"), 1);
    Material::SetGlobal("_Bright", 3);
    EXPECT_EQ(material->Number("_Bright"), 3);
    material->Set("_Bright", 2);
    EXPECT_EQ(material->Number("_Bright"), 2);
    EXPECT_FALSE(material->IsOn("NeverSet"));
    // Globals outlive the test, so the usual value is put back.
    Material::SetGlobal("_Bright", 1);
    EXPECT_EQ(Material::New("Grey")->Number("_Grey"), 1);
    Material::New("Velvet");
    EXPECT_THAT(log, testing::ElementsAre("material look Velvet is unknown"));
}

TEST_F(MaterialTest, ACopyOfItsOwnLeavesTheSharedOneAlone) {
    auto one = engine.Root().AddChild("One")->Add<Picture>();
    auto two = engine.Root().AddChild("Two")->Add<Picture>();
    one->SetLook("Grey");
    two->SetLook("Grey");
    one->OwnMaterial().Set("_Bright", 2);
    // The second call must return the same copy, or the _Bright set before would be lost.
    one->OwnMaterial().Set("_Alpha", 0.5f);
    EXPECT_EQ(one->GetMaterial()->Number("_Bright"), 2);
    EXPECT_EQ(one->GetMaterial()->Number("_Grey"), 1);
    EXPECT_EQ(two->GetMaterial()->Number("_Bright"), 1);
}
