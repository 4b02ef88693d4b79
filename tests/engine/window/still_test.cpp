/*
 * Checks that the window paints a frame just when something in it has changed, and that pictures
 * survive long stillness, a lost graphics context and a held scene. StillTest builds a small scene
 * and a form and runs a few frames until nothing is left to do. Tests then change one thing and
 * ask Draws whether the next frame painted, or read pixels to see what is shown. Where the scene
 * is held, the interface goes on being drawn over the kept picture.
 */
#include <GLES3/gl3.h>
#include <SDL2/SDL.h>

#include <functional>

#include "engine/core/Files.h"
#include "engine/core/Template.h"
#include "engine/draw/Atmosphere.h"
#include "engine/draw/Cameras.h"
#include "engine/draw/Picture.h"
#include "engine/gl/TextureStore.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RawImage.h"
#include "engine/window/Window.h"
#include "tests/engine/draw/DrawTest.h"
#include "tests/engine/support/DriverLeaks.h"

using namespace engine;

namespace {

// A scene with a card that stands in it, and a form with two pictures: nothing moves by itself.
struct StillTest : DrawTest {
    StillTest() {
        scene = Make(&engine.Root(), R"(<node position="0 0 -5"><Camera flatHeight="2"/></node>)");
        auto sprite = std::make_shared<Sprite>();
        sprite->texture = Textures::FromPixels("card", {1, 1, 4, {10, 20, 30, 255}});
        sprite->size = Vec2(20);
        card = engine.Root().AddChild("Card")->Add<Picture>();
        card->SetSprite(sprite);
        engine.Root().AddChild("Canvas")->Add<Canvas>();
        form = Make(engine.Root().Find("Canvas"), R"(<box size="540 540">
            <box name="One" size="100 100"><RawImage/></box>
            <box name="Two" size="100 100" at="200 0"><RawImage/></box></box>)");
        letters = Textures::FromPixels("letters", {1, 1, 4, {1, 2, 3, 255}});
        // Both pictures share one texture, so a change of its pixels concerns both.
        for (auto name : {"One", "Two"}) form->Find(name)->Get<RawImage>()->SetTexture(letters);
        // Uses up the first frames, in which all is new, so that a test's first Draws answers for
        // its own change alone.
        for (int i = 0; i < 3; ++i) window.Frame(0.01);
    }

    static Ref<Node> Make(const Ref<Node>& parent, const std::string& xml) {
        return Template::Parse("<template>" + xml + "</template>", "test")->Create(parent, "");
    }

    // Whether the next frame paints over what is in the window's picture.
    bool Draws() {
        // Fills the window with blue, runs one frame and looks at the blue byte of the first
        // pixel: 0 means it was painted over. This needs a background without blue. The frame also
        // uses up the change, and if nothing was painted the window stays blue.
        glBindFramebuffer(GL_FRAMEBUFFER, 0);
        glClearColor(0, 0, 1, 1);
        glClear(GL_COLOR_BUFFER_BIT);
        window.Frame(0.01);
        return window.GetRenderer().ReadScreen()[2] == 0;
    }
    static void Tell(Uint8 what) {
        SDL_Event event{};
        event.type = SDL_WINDOWEVENT;
        event.window.event = what;
        // SDL copies the event into its queue, so the local one may end here.
        SDL_PushEvent(&event);
    }

    // Declared before the window, so it is destroyed after it, while the references below are let
    // go before the window is.
    DriverLeaks leaks;
    Window window{{"test", 100, 200, true}};
    Ref<Node> scene, form;
    Ref<Picture> card;
    TextureRef letters;
};

}  // namespace

TEST_F(StillTest, WhatLooksTheSameIsNotDrawnAgain) {
    EXPECT_FALSE(Draws());

    auto one = form->Find("One")->Get<RawImage>();
    auto camera = scene->Get<Camera>();
    const auto material = Material::New("Plain");
    one->SetMaterial(material);
    EXPECT_TRUE(Draws());
    const Color red{1, 0, 0, 1};
    const Vec3 aside{0.1f, 0, 0};
    // The order counts: the card moves before it is hidden, and all that concerns the camera comes
    // before the camera goes. Each change has to cause one painted frame and no second one.
    const std::pair<const char*, std::function<void()>> changes[] = {
        {"a widget's colour", [&] { one->SetColor(red); }},
        {"a widget's place", [&] { one->Host().SetLocalPosition(aside * 100.0f); }},
        {"a material's value", [&] { material->Set("_Bright", 0.5f); }},
        {"a value of all materials", [&] { Material::SetGlobal("_Darkness", 0.5f); }},
        {"new pixels", [&] { letters->pixels[0] = 9, letters->isDirty = true; }},
        {"a thing that moves", [&] { card->Host().SetPosition(aside); }},
        {"a thing that goes", [&] { card->Host().SetActive(false); }},
        {"a camera that moves", [&] { scene->SetPosition(aside); }},
        {"what a camera stands before", [&] { camera->SetBackground(red); }},
        {"light", [&] { Atmosphere::Current().ambient = red; }},
        {"a camera that goes", [&] { scene->SetActive(false); }},
        {"a window that was covered", [&] { Tell(SDL_WINDOWEVENT_EXPOSED); }},
        {"another size", [&] { Screen::SetSize(Vec2(90)); }},
    };
    for (auto& [what, change] : changes) {
        change();
        EXPECT_TRUE(Draws()) << what;
        EXPECT_FALSE(Draws()) << "after " << what;
    }
    // Both were set through static calls and not on this fixture's members, so the test puts them
    // back itself.
    Material::SetGlobal("_Darkness", 0.f);
    Atmosphere::Current() = {};

    // This look changes with time, so frames have to be painted although nobody sets anything.
    one->SetLook("Shine");
    for (int i = 0; i < 3; ++i) EXPECT_TRUE(Draws()) << "light passes over";
}

TEST_F(StillTest, NothingIsDrawnWhileTheWindowIsHidden) {
    SDL_HideWindow(SDL_GL_GetCurrentWindow());
    auto one = form->Find("One")->Get<RawImage>();
    one->SetColor({1, 0, 0, 1});
    EXPECT_FALSE(Draws());
    SDL_ShowWindow(SDL_GL_GetCurrentWindow());
    // The colour set while the window was hidden is not lost: it is painted once the window is
    // back.
    EXPECT_TRUE(Draws());
    EXPECT_FALSE(Draws());
}

TEST_F(StillTest, PicturesStayOnTheCardAndCanBeSavedHoweverLongNothingMoves) {
    const auto file = testing::TempDir() + "one.png";
    SavePng(file, 1, 1, {70, 80, 90, 255});
    (*files)["one.png"] = Files::Read(file).value();
    auto texture = Textures::Get("one");
    form->Find("One")->Get<RawImage>()->SetTexture(texture);
    EXPECT_TRUE(Draws());
    const auto before = window.GetRenderer().ReadScreen();
    const auto handle = texture->handle;
    // In these frames nothing is painted and so the texture is not used, yet it has to keep its
    // handle.
    for (int i = 0; i < 1000; ++i) window.Frame(0.01);
    EXPECT_FALSE(Draws());
    EXPECT_NE(handle, 0u);
    EXPECT_EQ(texture->handle, handle);

    window.SavePicture(file);
    // The last Draws left the window blue, so the picture can only match if saving painted it
    // anew.
    EXPECT_EQ(window.GetRenderer().ReadScreen(), before);
}

TEST_F(StillTest, AllIsDrawnAgainOnceTheCardHasLostIt) {
    const auto before = window.GetRenderer().ReadScreen();
    // Asked for first, because SDL has no current window once the current context is deleted.
    const auto shown = SDL_GL_GetCurrentWindow();
    SDL_GL_DeleteContext(SDL_GL_GetCurrentContext());
    // The new context has none of the old one's textures or buffers. An equal picture below means
    // that all of them were made again.
    ASSERT_TRUE(SDL_GL_CreateContext(shown)) << SDL_GetError();
    SDL_Event event{};
    event.type = SDL_RENDER_DEVICE_RESET;
    SDL_PushEvent(&event);
    EXPECT_TRUE(Draws());
    EXPECT_EQ(window.GetRenderer().ReadScreen(), before);
    EXPECT_FALSE(Draws());
}

TEST_F(StillTest, AScreenWithManyNewPicturesIsShownOnceAllAreThere) {
    constexpr int KSide = 1024;
    // Each picture takes 1024 * 1024 * 4 bytes, about 4 MB. One frame reads just one of them, and
    // the old screen stays until the second is there too.
    const Pixels large{KSide, KSide, 4, std::vector<uint8_t>(KSide * KSide * 4, 200)};
    for (std::string name : {"One", "Two"}) {
        (*files)[name + ".pixels"] = large.Pack();
        form->Find(name)->Get<RawImage>()->SetTexture(Textures::Get(name));
    }
    EXPECT_FALSE(Draws()) << "only one has been read";
    EXPECT_TRUE(Draws());
}

TEST_F(StillTest, APictureThatIsThereWaitsForTheOthersHoweverLongTheyTake) {
    (*files)["one.pixels"] = Pixels{1, 1, 4, {70, 80, 90, 255}}.Pack();
    const auto texture = Textures::Get("one");
    TextureStore store;
    ASSERT_TRUE(store.Prepare({&texture}));
    const auto handle = texture->handle;
    for (int i = 0; i < 400; ++i) {
        window.Frame(0.01);
        // Frees what has gone unused, but the texture is prepared in each round and so has to keep
        // its handle through all 400.
        store.FreeUnused();
        EXPECT_TRUE(store.Prepare({&texture}));
    }
    EXPECT_EQ(texture->handle, handle);
}

TEST_F(StillTest, AHeldSceneStaysAsItWasWhileTheInterfaceGoesOn) {
    auto& cameras = engine.Use<Cameras>();
    // Returns whether the ground looks green and whether the widget shows any colour. The ground
    // is read at the first pixel, which the form does not reach.
    auto colorsWith = [&](const Color& ground, const Color& widget) {
        scene->Get<Camera>()->SetBackground(ground);
        form->Find("One")->Get<RawImage>()->SetColor(widget);
        for (int i = 0; i < 3; ++i) window.Frame(0.01);
        const auto pixels = window.Picture();
        // Row 100, column 50 of a window 100 pixels wide: the middle, where the box One lies.
        const size_t middle = (100 * 100 + 50) * 4;
        return std::pair(pixels[1] > 100, pixels[middle] + pixels[middle + 1] > 0);
    };
    card->Host().SetActive(false);
    // White pixels let the widget's colour through; the fixture's nearly black ones would hide it.
    letters->pixels = {255, 255, 255, 255};
    letters->isDirty = true;
    const Color black{0, 0, 0, 1}, green{0, 1, 0, 1};
    cameras.Hold();
    EXPECT_EQ(colorsWith(black, black), std::pair(false, false));
    // The ground turned green only after the black one was kept, so it still looks black, while
    // the widget changes at once.
    EXPECT_EQ(colorsWith(green, green), std::pair(false, true));
    cameras.Release();
    EXPECT_EQ(colorsWith(green, black), std::pair(true, false));
}

TEST_F(StillTest, SignsOverAHeldSceneStayWhereTheyWere) {
    auto& cameras = engine.Use<Cameras>();
    const auto signs = form->Find("Two");
    signs->Get<RawImage>()->SetTexture(Textures::White());
    // Passing the node makes it part of the kept picture, so hiding it later does not remove it
    // from the window.
    cameras.Hold(signs);
    for (int i = 0; i < 3; ++i) window.Frame(0.01);
    EXPECT_TRUE(cameras.AreKept());
    signs->SetActive(false);
    window.Frame(0.01);
    const auto pixels = window.Picture();
    // The box Two is 200 units right of the middle. At 100 / 1080 pixels a unit that is 50 + 18.5,
    // so column 68 lies within it.
    EXPECT_GT(pixels[(100 * 100 + 68) * 4], 250);
}

TEST_F(StillTest, AHeldSceneFillsAWindowThatChangesItsSize) {
    card->Host().SetActive(false);
    scene->Get<Camera>()->SetBackground(Color{0, 1, 0, 1});
    Screen::SetSize({50, 200});
    engine.Use<Cameras>().Hold();
    // The scene is held at a width of 50. At 100 the kept picture has to be stretched, or the
    // right half would stay empty.
    for (auto size : {Vec2(50, 200), Vec2(100, 200), Vec2(100, 150)}) {
        Screen::SetSize(size);
        for (int i = 0; i < 4; ++i) window.Frame(0.01);
        const auto pixels = window.Picture();
        const auto width = static_cast<size_t>(size.x);
        // The green byte of the last pixel in the first row; at a width of 100 this is 99 * 4 + 1
        // = 397.
        EXPECT_GT(pixels[(width - 1) * 4 + 1], 250) << size.x << " x " << size.y;
    }
}

// As by a page's bar that leaves the screen.
TEST_F(StillTest, AHeldSceneThatIsUncoveredBitByBitStopsNoPicture) {
    const auto bar = Make(engine.Root().Find("Canvas"),
                          R"(<box size="2000 1080"><Image color="#FFFFFF"/></box>)");
    auto coverTo = [&](int row) {
        // The bar is 1080 units high, which is 100 pixels here, so a middle 50 below the row puts
        // its upper edge right on the row.
        bar->SetPosition({50, static_cast<float>(row) - 50, 0});
        window.Frame(0.01);
    };
    engine.Use<Cameras>().Hold();
    for (int i = 0; i < 4; ++i) coverTo(100);
    int shown = 0;
    // Twenty steps of one pixel each. At least 16 of the frames have to show the bright pixel, so
    // a few may miss it.
    for (int row = 100; row > 80; --row) {
        coverTo(row);
        shown += window.GetRenderer().ReadScreen()[(200 * 100 - 1) * 4] > 250;
    }
    EXPECT_GT(shown, 15);
}
