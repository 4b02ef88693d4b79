/*
 * Draws scenes and forms into a window of 100 by 200 pixels and compares the colours of single
 * points. A test builds nodes below the engine's root, calls Draw, which runs one frame and copies
 * the screen into pixels, and then asks At for points of that copy. After a change Draw has to run
 * again, or At still tells the old frame.
 */
#include "engine/draw/Picture.h"

#include <gtest/gtest.h>

#include "engine/core/Files.h"
#include "engine/core/Template.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Model.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RawImage.h"
#include "engine/window/Window.h"
#include "tests/engine/draw/DrawTest.h"
#include "tests/engine/support/DriverLeaks.h"

using namespace engine;

namespace {

// Really drawn, off screen.
struct PictureTest : DrawTest {
    PictureTest() { window = std::make_unique<Window>(Window::Options{"test", 100, 200, true}); }

    void Draw() {
        engine.Frame(1 / 60.0);
        pixels = window->GetRenderer().ReadScreen();
    }
    // "#RRGGBB" of a point, counted from the lower left.
    std::string At(int x, int y) const {
        char text[8];
        // The copy begins with the top row and has four bytes a pixel: At(10, 140) reads row 59,
        // so byte (5900 + 10) * 4 = 23640.
        auto pixel = &pixels[static_cast<size_t>((199 - y) * 100 + x) * 4];
        std::snprintf(text, sizeof text, "#%02X%02X%02X", pixel[0], pixel[1], pixel[2]);
        return text;
    }
    Ref<Node> Make(const Ref<Node>& parent, const std::string& xml) {
        return Template::Parse("<template>" + xml + "</template>", "test")->Create(parent, "");
    }

    // Declared before the window and so destroyed after it, when the window has let go of its
    // things.
    DriverLeaks leaks;
    std::unique_ptr<Window> window;
    std::vector<uint8_t> pixels;
};

// Red, green / blue, white.
TextureRef Quarters() {
    return Textures::FromPixels("quarters", {2,
                                             2,
                                             4,
                                             {255, 0, 0, 255, 0, 255, 0, 255,  //
                                              0, 0, 255, 255, 255, 255, 255, 255}});
}

constexpr char KFlatCamera[] =
    R"(<node position="0 0 -5"><Camera flatHeight="2" background="#202020"/></node>)";

}  // namespace

TEST_F(PictureTest, ShowsScenesTheRightWayUpAlsoThroughTextures) {
    auto sprite = std::make_shared<Sprite>();
    sprite->texture = Quarters();
    sprite->uv = {0, 0, 1, 1};
    sprite->size = Vec2(100);
    auto picture = engine.Root().AddChild("Picture")->Add<Picture>();
    picture->SetPivot(Vec2(0.5f));
    picture->SetSprite(sprite);
    auto camera = Make(&engine.Root(), KFlatCamera)->Get<Camera>();
    Draw();  // 100 pixels for a unit, so the picture fills the width
    // The picture is 100 pixels high around the middle at 100, so it reaches from 50 to 150: 140
    // lies in its upper row of colours, 60 in the lower one and 190 above it.
    EXPECT_EQ(At(10, 140), "#FF0000");
    EXPECT_EQ(At(90, 140), "#00FF00");
    EXPECT_EQ(At(10, 60), "#0000FF");
    EXPECT_EQ(At(50, 190), "#202020");

    // The same seen by a widget that covers the lower half of the screen.
    auto target = Textures::Target("target", 100, 200);
    camera->SetTarget(target);
    auto canvas = engine.Root().AddChild("Canvas");
    canvas->Add<Canvas>();
    auto image = Make(canvas, R"(<box anchor="0 0 1 0.5"><RawImage/></box>)")->Get<RawImage>();
    image->SetTexture(target);
    Draw();
    // The target's 200 rows are squeezed into 100, so 70 shows what stood at 140 and 30 what stood
    // at 60. Above the widget the screen is black, as the camera no longer paints there.
    EXPECT_EQ(At(10, 70), "#FF0000");
    EXPECT_EQ(At(90, 70), "#00FF00");
    EXPECT_EQ(At(10, 30), "#0000FF");
    EXPECT_EQ(At(10, 150), "#000000");
    // The first byte of row 60 is the red of its first pixel. Counted from the top that row is in
    // the red quarter; counted from the bottom it would be in the blue one and give 0.
    EXPECT_EQ(window->GetRenderer().Read(target)[100 * 4 * 60], 255);
}

TEST_F(PictureTest, SolidsHideEachOtherAndGroundHidesNothing) {
    auto plate = [&](uint32_t color, float z, float left, bool isGround) {
        auto mesh = std::make_shared<Mesh>();
        // One triangle that covers the whole view, which is 1 wide and 2 high: from its corner at
        // -0.5, -1 the view's far corner is 1 + 2 = 3 away along the axes, less than the 4 where
        // the slanted side runs. The lowest byte of a colour is red.
        mesh->corners = {{{left, -1, 0}, color}, {{left, 3, 0}, color}, {{left + 4, -1, 0}, color}};
        auto model = engine.Root().AddChild("Plate")->Add<Model>();
        model->SetMesh(mesh);
        model->SetGround(isGround);
        model->Host().SetPosition({0, 0, z});
    };
    plate(0xFF0000FF, 1, -0.5f, false);  // red, in front of
    plate(0xFF00FF00, 2, -0.5f, false);  // green,
    // The ground is nearest to the camera at z -5, so by depth alone it would hide both other
    // plates.
    plate(0xFFFF0000, 0, -0.5f, true);   // and blue ground
    auto picture = engine.Root().AddChild("Between")->Add<Picture>();
    auto sprite = std::make_shared<Sprite>();
    sprite->size = {50, 400};
    picture->SetSprite(sprite);
    picture->SetPivot(Vec2(0.5f));
    picture->Host().SetPosition({0, 0, 1.5f});
    Make(&engine.Root(), KFlatCamera);
    Draw();
    EXPECT_EQ(At(50, 50), "#FF0000");  // the white picture stands behind the red plate
    picture->Host().SetPosition({0, 0, 0.5f});
    Draw();
    EXPECT_EQ(At(50, 50), "#FFFFFF");
    // The picture is 50 pixels wide, from 25 to 75, so the plate still shows beside it.
    EXPECT_EQ(At(10, 50), "#FF0000");
}

TEST_F(PictureTest, MaterialsColourAndClipsCut) {
    auto canvas = engine.Root().AddChild("Canvas");
    canvas->Add<Canvas>();
    auto area = Make(canvas, R"(<box size="540 1080"><ClipArea/><box name="Image" size="2000 2000">
        <Image color="#804020"/></box></box>)");
    auto image = area->Find("Image")->Get<Graphic>();
    Draw();
    // 1080 units are the 100 pixels of the width, so the clip area reaches from 25 to 75 across
    // and from 50 to 150 upwards. The image is larger than that on both axes, and what is black at
    // 20 and at 180 has been cut.
    EXPECT_EQ(At(50, 100), "#804020");
    EXPECT_EQ(At(20, 100), "#000000");
    EXPECT_EQ(At(50, 180), "#000000");

    auto material = Material::New("Plain");
    image->SetMaterial(material);
    material->Set("_Bright", 1.5f);
    Draw();
    // 0x80, 0x40 and 0x20 times 1.5. The value was set after the material was given to the image,
    // which has to follow such later changes.
    EXPECT_EQ(At(50, 100), "#C06030");
    material->Set("_Flash", Color{0, 0, 1, 1});
    Draw();
    EXPECT_EQ(At(50, 100), "#0000FF");
    image->SetMaterial(Material::Shared("Grey"));
    Draw();
    EXPECT_NE(At(50, 100), "#804020");
}

TEST_F(PictureTest, FormsShowThingsOfScenesAmongTheirWidgets) {
    Make(&engine.Root(), KFlatCamera);
    auto canvas = engine.Root().AddChild("Canvas");
    canvas->Add<Canvas>();
    // One unit of the screen's 1080 is a tenth of a pixel: the thing is 40 pixels high.
    Make(canvas, R"(<box size="1080 1080"><ClipArea/><Image color="#102030"/>
        <box name="Show"><Showcase/><node name="Thing" position="0 -200 0" scale="432"/></box>
        <box size="1080 100" at="0 -100"><Image color="#405060"/></box></box>)");
    auto thing = canvas->Find("Thing")->Add<Picture>();
    auto sprite = std::make_shared<Sprite>();
    sprite->size = Vec2(100);
    thing->SetSprite(sprite);
    thing->OwnMaterial().Set("_Flash", Color{1, 0, 0, 1});
    Draw();
    // 200 units below the middle are 18.5 pixels, so the thing stands from about 81 to 121. The
    // strip after it covers about 86 to 95, which leaves red below and above it.
    EXPECT_EQ(At(50, 85), "#FF0000");
    EXPECT_EQ(At(50, 90), "#405060");  // the next widget covers it
    EXPECT_EQ(At(50, 115), "#FF0000");
    EXPECT_EQ(At(50, 125), "#102030");
    canvas->Find("Thing")->SetLocalPosition({0, 400, 0});
    Draw();
    // Moved up, the thing would reach from 137 to 177, but the clip area ends at 150.
    EXPECT_EQ(At(50, 148), "#FF0000");
    EXPECT_EQ(At(50, 155), "#202020");  // cut off; the camera doesn't show it either
}

TEST_F(PictureTest, AWindowCanBeOpenedAgainAndSaved) {
    auto canvas = engine.Root().AddChild("Canvas");
    canvas->Add<Canvas>();
    Make(canvas, R"(<box size="2000 2000"><RawImage/></box>)")
        ->Get<RawImage>()
        ->SetTexture(Quarters());
    Draw();
    auto before = pixels;
    // Closed first, because a plain assignment would make the new window while the old one still
    // lives. The textures outlast the window and have to show again in the next.
    window.reset();
    window = std::make_unique<Window>(Window::Options{"test", 100, 200, true});
    Draw();
    EXPECT_EQ(pixels, before);
    auto file = testing::TempDir() + "frame.png";
    window->SavePicture(file);
    EXPECT_TRUE(Files::Read(file)->starts_with("\x89PNG"));
    EXPECT_THROW(window->SavePicture("/proc/none/frame.png"), Error);
}
