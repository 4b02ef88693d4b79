/*
 * Builds widgets from short pieces of XML and checks how they answer to fingers, new texts and new
 * sprites. Make puts the parsed node on the canvas, and Touch hands pointer changes straight to
 * the input. Several widgets do their work in the engine's frame, so a test often needs a Frame
 * between a change and what it expects of it.
 */
#include <gmock/gmock.h>

#include "engine/core/Assets.h"
#include "engine/core/Files.h"
#include "engine/core/Template.h"
#include "engine/ui/Input.h"
#include "framework/widgets/ContentSizeFitterExtend.h"
#include "framework/widgets/EventTriggerListener.h"
#include "framework/widgets/SplitImageExt.h"
#include "framework/widgets/UILocalizeExt.h"
#include "tests/framework/support/FormTest.h"

using namespace engine;
using namespace framework;

namespace {

struct WidgetsTest : FormTest {
    Ref<Node> Make(const std::string& xml) {
        return Template::Parse("<template>" + xml + "</template>", "test")
            ->Create(Forms().trans_Normal, "Test");
    }
    void Touch(int finger, Pointer::Change change, Vec2 place) {
        // The screen is 1080 by 1920, so this is its middle, and `place` is counted from there.
        Input::Get().Handle({finger, change, Vec2(540, 960) + place});
    }
};

}  // namespace

TEST_F(WidgetsTest, TwoFingersMakeTheContentLargerAndOneScrollsIt) {
    auto view = Make("<box size='100'><MyScrollRect/><box name='Map' size='100'/></box>");
    auto map = view->Find("Map");
    using enum Pointer::Change;
    Touch(1, Pressed, {-10, 0});
    Touch(2, Pressed, {10, 0});
    engine.Frame(0.02);
    // The fingers go from 20 to 65 units apart, which is 45 more; 45 / 90 = 0.5 is added to the
    // scale of 1.
    Touch(1, Moved, {-32, 0});
    Touch(2, Moved, {33, 0});
    engine.Frame(0.02);
    EXPECT_NEAR(map->LocalScale().x, 1.5f, 0.001f) << "45 units in 90";
    // Now they are 1000 apart, far more than the limit allows. The step is dropped as a whole: the
    // scale stays 1.5 and isn't set to 3.
    Touch(1, Moved, {-500, 0});
    Touch(2, Moved, {500, 0});
    engine.Frame(0.02);
    EXPECT_NEAR(map->LocalScale().x, 1.5f, 0.001f) << "beyond three times nothing happens";

    Touch(2, Released, {500, 0});
    // The remaining finger jumps by 500 units here, which must not count as scrolling. Only the
    // next move, from 0 to -20, shifts the content.
    Touch(1, Moved, {0, 0});
    EXPECT_EQ(map->LocalPosition(), Vec3(0)) << "the finger that stays doesn't make it jump";
    Touch(1, Moved, {-20, 0});
    engine.Frame(0.02);
    EXPECT_NEAR(map->LocalPosition().x, -20, 0.01f);
    Touch(1, Released, {-20, 0});
}

TEST_F(WidgetsTest, APanelTakesTheSizeOfItsTextWithinBounds) {
    auto panel = Make("<box><Text size='40' text='short'/><ContentSizeFitterExtend/></box>");
    auto size = [&] { return Widget::Of(*panel)->Size(); };
    EXPECT_EQ(size().x, 560);
    EXPECT_GE(size().y, 50);
    // The height with one line of text, against which the longer text is measured.
    const float line = size().y;
    panel->Get<Text>()->SetText("long enough for more than one line of five hundred and sixty");
    engine.Frame(0.02);
    EXPECT_EQ(size().x, 560);
    // The width stays 560, so the longer text has to wrap and the panel grows in height instead.
    EXPECT_GT(size().y, line * 1.5f);
    // A new bound works at once, without a frame, both when it is wider and when it is narrower
    // than before.
    for (float most : {700, 400}) {
        panel->Get<ContentSizeFitterExtend>()->SetMaxWidth(most);
        EXPECT_EQ(size().x, most);
    }
}

TEST_F(WidgetsTest, ALabelKeepsTheKeyThatItSaidFirst) {
    auto node = Make("<box><Text text='first'/><UILocalizeExt/></box>");
    auto label = node->Get<UILocalizeExt>();
    int told = 0;
    label->onLocalize.Add(label.Get(), [&] { ++told; });
    engine.Frame(0.02);
    EXPECT_EQ(told, 1);
    // Text that is set from outside doesn't become the key: after the node is switched off and on,
    // the label localizes again and its key is still "first".
    node->Get<Text>()->SetText("second");
    node->SetActive(false);
    node->SetActive(true);
    EXPECT_EQ(told, 2);
    // A key that the label already has must not tell its listeners again.
    for (auto key : {"", "first"}) label->RuntimeUpdateKey(key);
    EXPECT_EQ(told, 2) << "nothing new";
    EXPECT_EQ(label->key, "first");
    label->RuntimeUpdateKey("third");
    EXPECT_EQ(told, 3);
}

TEST_F(WidgetsTest, AListenerHearsWhatItHasACallbackFor) {
    auto node = Make("<box size='100'><TapArea/></box>");
    auto& listener = EventTriggerListener::Get(*node);
    // The first call adds the listener to the node, later ones return the same object.
    EXPECT_EQ(&listener, &EventTriggerListener::Get(*node));
    std::string heard;
    listener.onClick = [&] { heard += "old"; };
    // Assigning replaces the callback, so "old" is never heard.
    listener.onClick = [&] { heard += "click "; };
    listener.onDown = [&] { heard += "down "; };
    listener.onDrag = [&](const engine::Touch&) { heard += "drag "; };
    Touch(1, Pointer::Change::Pressed, {0, 0});
    Touch(1, Pointer::Change::Released, {0, 0});
    Touch(1, Pointer::Change::Pressed, {0, 0});
    // Moving by 40 units turns the touch into a drag, and the release after it is no click.
    Touch(1, Pointer::Change::Moved, {40, 0});
    Touch(1, Pointer::Change::Released, {40, 0});
    EXPECT_EQ(heard, "down click down drag ");
}

namespace {

// Colours without transparency, and a picture of one channel that holds it.
struct SplitAtlas : AssetSource {
    std::optional<std::string> Read(std::string_view path) override {
        if (path == "TextureAlphaAtlas/AlphaAtlasConfig.txt") return "gem = Gems\n";
        if (path == "atlas/Gems.txt") return "gem\t0\t0\t2\t2\t0\t0\t0\t0\t1\n";
        if (path == "atlas/Gems.png") return Png({0xAABBCCFF, 0xAABBCCFF, 0xAABBCCFF, 0xAABBCCFF});
        if (path == "TextureAlphaAtlas/Gems_alpha.png")
            return Png({0x000000FF, 0x404040FF, 0x808080FF, 0xFFFFFFFF});
        return std::nullopt;
    }
    // Takes four colours as 0xRRGGBBAA for a picture of two by two. Shifting by 24, 16, 8 and 0
    // puts red first and alpha last, so 0xAABBCCFF becomes AA, BB, CC, FF.
    static std::string Png(const std::vector<uint32_t>& colors) {
        std::vector<uint8_t> pixels;
        for (uint32_t color : colors)
            for (int shift : {24, 16, 8, 0}) pixels.push_back(static_cast<uint8_t>(color >> shift));
        // SavePng writes to a path, so the bytes take the way through a file that each call
        // overwrites.
        const std::string file = testing::TempDir() + "split.png";
        SavePng(file, 2, 2, pixels);
        return *Files::Read(file);
    }
};

}  // namespace

TEST_F(WidgetsTest, ASpriteGetsTheTransparencyThatItsAtlasKeepsApart) {
    Assets::AddSource(std::make_unique<SplitAtlas>());
    auto node = Make("<box><Image sprite='Gems/gem'/><SplitImageExt sprite='gem'/></box>");
    auto& texture = *node->Get<Image>()->GetSprite()->texture;
    EXPECT_EQ(texture.pixels[0], 0xAA);
    // A pixel has four bytes, so 3, 7 and 15 are the alpha of the first, second and fourth pixel.
    // Their values come from the grey of the alpha picture, while byte 0 keeps the red of the
    // colour picture.
    EXPECT_EQ(texture.pixels[3], 0x00);
    EXPECT_EQ(texture.pixels[7], 0x40);
    EXPECT_EQ(texture.pixels[15], 0xFF);
    node->Get<SplitImageExt>()->OnSpriteChanged("");
    EXPECT_EQ(node->Get<Image>()->GetSprite(), Sprites::Get("Gems/gem"));
}
