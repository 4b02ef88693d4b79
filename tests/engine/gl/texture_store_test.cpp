/*
 * Watches which textures hold a driver handle while a place with five pictures and a page with
 * four compete for room. The constructor builds both and leaves the page inactive. DrawNext runs
 * one frame and tells what it painted, and Settle runs twenty, so that loading is over before
 * handles are counted. One test holds the cameras while the page is open, the other leaves
 * everything on the screen.
 */
#include <GLES3/gl3.h>

#include <algorithm>

#include "engine/core/Template.h"
#include "engine/draw/Cameras.h"
#include "engine/draw/Picture.h"
#include "engine/gl/TextureStore.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Fade.h"
#include "engine/ui/RawImage.h"
#include "engine/window/Window.h"
#include "tests/engine/draw/DrawTest.h"
#include "tests/engine/support/DriverLeaks.h"

using namespace engine;

namespace {

// A place with five pictures and a page with four, each 5 MB: more than is kept for long.
struct TextureStoreTest : DrawTest {
    TextureStoreTest() {
        place = engine.Root().AddChild("Place");
        place->AddChild("Camera")->Add<Camera>()->SetFlatHeight(2);
        place->Find("Camera")->SetPosition({0, 0, -5});
        engine.Root().AddChild("Canvas")->Add<Canvas>();
        page = Template::Parse("<template><box anchor='stretch'><Fade/></box></template>", "test")
                   ->Create(engine.Root().Find("Canvas"), "Page");
        for (int i = 0; i < 5; ++i) {
            auto sprite = std::make_shared<Sprite>();
            sprite->texture = ofPlace.emplace_back(MakePicture(20 * i));
            sprite->size = Vec2(20);
            auto card = place->AddChild("Card");
            card->Add<Picture>()->SetSprite(sprite);
            // A card is 0.2 units wide, so the five stand side by side from -0.5 to 0.5 and fill
            // the width of the view.
            card->SetPosition({0.2f * static_cast<float>(i) - 0.4f, 0, 0});
        }
        for (int i = 0; i < 4; ++i) {
            auto image = page->AddChild("Image")->Add<RawImage>();
            image->SetTexture(ofPage.emplace_back(MakePicture(150 + 20 * i)));
            image->GetWidget().SetSize(Vec2(100));
            image->Host().SetLocalPosition({0, 100 * i - 800, 0});
        }
        page->SetActive(false);
    }

    TextureRef MakePicture(int color) {
        constexpr int KSide = 1024;
        // The name is made from the colour, so two pictures of one colour would share a name; the
        // place uses 0 to 80 and the page 150 to 210.
        const auto name = "picture" + std::to_string(color);
        const std::vector<uint8_t> pixels(KSide * KSide * 4, static_cast<uint8_t>(color));
        (*files)[name + ".pixels"] = Pixels{KSide, KSide, 4, pixels}.Pack();
        return Textures::Get(name);
    }
    static auto CountHeld(const std::vector<TextureRef>& textures) {
        return std::ranges::count_if(textures, [](auto& one) { return one->handle != 0; });
    }
    // What the next frame paints over the window's picture; nothing where the last one holds.
    std::vector<uint8_t> DrawNext() {
        // The clear must reach the window itself and not a target that is still bound. Its blue is
        // the mark: if the first pixel still has blue after the frame, nothing was painted. This
        // works as long as what is painted in that corner has no blue of its own.
        glBindFramebuffer(GL_FRAMEBUFFER, 0);
        glClearColor(0, 0, 1, 0);
        glClear(GL_COLOR_BUFFER_BIT);
        window.Frame(0.01);
        auto pixels = window.GetRenderer().ReadScreen();
        return pixels[2] ? std::vector<uint8_t>() : pixels;
    }
    // Until all has come. Tells how many pictures were held at most.
    std::ptrdiff_t Settle() {
        std::ptrdiff_t most = 0;
        for (int i = 0; i < 20; ++i) {
            DrawNext();
            most = std::max(most, CountHeld(ofPlace) + CountHeld(ofPage));
        }
        return most;
    }

    // Members go in reverse order: the textures are let go first, then the window, and this one
    // last.
    DriverLeaks leaks;
    Window window{{"test", 100, 200, true}};
    Ref<Node> place, page;
    std::vector<TextureRef> ofPlace, ofPage;
};

}  // namespace

TEST_F(TextureStoreTest, APlaceMakesRoomForThePageAboveItAndReturnsWhole) {
    Settle();
    const auto before = window.Picture();
    ASSERT_EQ(CountHeld(ofPlace), 5);
    auto& cameras = engine.Use<Cameras>();
    cameras.Hold();
    page->SetActive(true);
    // Of nine pictures at most six are held at once, so those of the place have to go while those
    // of the page come.
    EXPECT_LE(Settle(), 6);
    EXPECT_EQ(CountHeld(ofPlace), 0);
    EXPECT_EQ(CountHeld(ofPage), 4);

    cameras.Release();
    page->SetActive(false);
    std::vector<uint8_t> first;
    while (first.empty()) first = DrawNext();
    // Frames that paint nothing are skipped. The first that paints must already be the whole
    // place, without a picture that is still to come.
    EXPECT_EQ(first, before);
    EXPECT_EQ(CountHeld(ofPage), 0) << "it has gone, too";
}

TEST_F(TextureStoreTest, WhatIsOnTheScreenStaysHoweverMuchItIs) {
    page->SetActive(true);
    Settle();
    auto handles = [&] {
        std::vector<uint32_t> all;
        for (auto textures : {&ofPage, &ofPlace})
            for (auto& one : *textures) all.push_back(one->handle);
        return all;
    };
    auto expected = handles();
    for (auto card : place->AllBelow<Picture>())
        if (card->Host().Position().x > 0.1f) card->Host().SetActive(false);
    // The page's four handles come first, so 7 and 8 are the cards at 0.2 and 0.4, which were just
    // hidden.
    expected[7] = expected[8] = 0;
    for (int i = 0; i < 100; ++i) {
        // The place moves a little in each frame, so there is something new to draw. The handles
        // are compared by value, not only for being there.
        place->SetPosition({0, 0.001f * static_cast<float>(i), 0});
        window.Frame(0.01);
    }
    EXPECT_EQ(handles(), expected);
}
