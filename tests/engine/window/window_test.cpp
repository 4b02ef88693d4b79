/*
 * Drives a window with events pushed into SDL's queue and checks what comes out at the buttons and
 * the input object. The fixture fills a canvas with two buttons, and its listeners append to one
 * list, so the order of clicks, keys and text can be compared as a whole. Pushed events wait until
 * the window's next frame, so a test pushes first, runs a frame and only then looks at the list.
 * Two further tests compare the pixels of two renderers and run the window's own loop until a quit
 * event ends it.
 */
#include "engine/window/Window.h"

#include <SDL2/SDL.h>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/core/Engine.h"
#include "engine/core/Template.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Input.h"
#include "engine/ui/Painter.h"
#include "engine/ui/RawImage.h"
#include "tests/engine/support/DriverLeaks.h"

using namespace engine;
using testing::ElementsAre;

namespace {

struct WindowTest : testing::Test {
    // Of the upper and the lower half of the screen.
    WindowTest() {
        auto canvas = engine.Root().AddChild("Canvas");
        canvas->Add<Canvas>();
        Template::Parse(R"(<template><box anchor="stretch">
            <box name="Upper" anchor="0 0.5 1 1"><Image/><Button/></box>
            <box name="Lower" anchor="0 0 1 0.5"><Image/><Button/></box></box></template>)",
                        "test")
            ->Create(canvas, "Form");
        // The captured name points to a string literal, so copying the pointer into the handler is
        // enough: the text outlives the loop.
        for (auto name : {"Upper", "Lower"})
            canvas->Find(name)->Get<Button>()->clicked.Add(
                &window, [this, name] { heard.emplace_back(name); });
        Input::Get().back.Add(&window, [this] { heard.emplace_back("back"); });
        Input::Get().textTyped.Add(&window,
                                   [this](std::string_view text) { heard.emplace_back(text); });
        Input::Get().letterPressed.Add(
            &window, [this](char letter) { heard.push_back(std::string("key ") + letter); });
        window.Frame(0.01);
    }

    // Takes window coordinates, which SDL counts downward from the top: y = 10 of 200 lies in
    // "Upper", although that box has the larger anchors.
    static void Mouse(Uint32 type, int x, int y) {
        SDL_Event event{};
        event.type = type;
        event.button.button = SDL_BUTTON_LEFT;
        event.button.x = x;
        event.button.y = y;
        SDL_PushEvent(&event);
    }
    // SDL gives finger positions as fractions of the window, again from the top, so y = 0.9 lands
    // in "Lower" and 0.1 in "Upper".
    static void Finger(Uint32 type, SDL_FingerID id, float x, float y) {
        SDL_Event event{};
        event.type = type;
        event.tfinger.fingerId = id;
        event.tfinger.x = x;
        event.tfinger.y = y;
        SDL_PushEvent(&event);
    }

    // Members are destroyed in reverse order, so leaks outlives both the window and the engine.
    // The window in turn goes before the engine.
    DriverLeaks leaks;
    Engine engine;
    Window window{{"test", 100, 200, true}};
    std::vector<std::string> heard;
};

}  // namespace

TEST_F(WindowTest, PassesOnMouseFingersKeysAndText) {
    Mouse(SDL_MOUSEBUTTONDOWN, 50, 10);
    Mouse(SDL_MOUSEBUTTONUP, 50, 10);
    window.Frame(0.01);
    EXPECT_THAT(heard, ElementsAre("Upper"));

    Finger(SDL_FINGERDOWN, 7001, 0.5f, 0.9f);
    Finger(SDL_FINGERDOWN, 7002, 0.5f, 0.1f);
    window.Frame(0.01);
    // SDL's id 7002 arrives as 2: touches carry small numbers of their own.
    EXPECT_EQ(Input::Get().Touches()[1].id, 2);
    Finger(SDL_FINGERUP, 7001, 0.5f, 0.9f);
    Finger(SDL_FINGERUP, 7002, 0.5f, 0.1f);
    Finger(SDL_FINGERUP, 9999, 0.5f, 0.1f);  // its press was never told
    window.Frame(0.01);
    EXPECT_THAT(heard, ElementsAre("Upper", "Lower", "Upper"));
    EXPECT_EQ(Input::Get().TouchCount(), 0);

    heard.clear();
    SDL_Event key{};
    key.type = SDL_KEYDOWN;
    key.key.keysym.sym = SDLK_AC_BACK;
    SDL_PushEvent(&key);
    // SDL_PushEvent copies the event, so the same variable can be changed and pushed again. Of the
    // two presses of P only the first is heard, because the second is marked as a repeat.
    key.key.keysym.sym = SDLK_p;
    SDL_PushEvent(&key);
    key.key.repeat = 1;  // it is held
    SDL_PushEvent(&key);
    SDL_Event text{};
    text.type = SDL_TEXTINPUT;
    SDL_strlcpy(text.text.text, "é", sizeof text.text.text);
    SDL_PushEvent(&text);
    window.Frame(0.01);
    EXPECT_THAT(heard, ElementsAre("back", "key p", "é"));
}

TEST_F(WindowTest, PicturesThatAreDrawnTogetherLookAsIfAlone) {
    auto canvas = engine.Root().Find("Canvas");
    for (int i = 0; i < 20; ++i) {
        auto picture = canvas->AddChild("Picture")->Add<RawImage>();
        // The largest value is 19 * 12 = 228, which still fits into a byte, so the twenty textures
        // differ in colour although they share the name "one".
        const auto part = static_cast<uint8_t>(i * 12);
        picture->SetTexture(Textures::FromPixels("one", {1, 1, 4, {part, 90, 200, 255}}));
        picture->GetWidget().SetSize({5, 20});
        // Pictures 5 wide at -50, -45 and so on up to 45 stand side by side, so a wrong texture or
        // grey setting would show up in the pixels.
        picture->Host().SetLocalPosition({i * 5 - 50, 0, 0});
        picture->SetGrey(i % 3 == 0);
    }
    window.Frame(0.01);
    auto& list = engine.Use<Painter>().List();
    // Both get the same list. Drawing together must need fewer than 5 calls where drawing alone
    // needs more than 20.
    Renderer together(true), alone(false);
    for (Renderer* renderer : {&together, &alone}) {
        renderer->Begin();
        renderer->Draw(list, true);
    }
    EXPECT_LT(together.DrawCalls(), 5);
    EXPECT_GT(alone.DrawCalls(), 20);
    alone.Begin();
    alone.Draw(list, false);
    // Read before the other renderer begins, so that each result holds one renderer's drawing.
    const auto expected = alone.ReadScreen();
    together.Begin();
    together.Draw(list, false);
    EXPECT_EQ(together.ReadScreen(), expected);
}

TEST_F(WindowTest, RunsUntilItIsClosed) {
    SDL_Event quit{};
    quit.type = SDL_QUIT;
    // The timer advances only while Run runs the engine's frames, so reaching the quit event also
    // shows that the loop drives the engine.
    engine.Root().AddChild("Later")->Add<Button>()->After(0.05, [&] { SDL_PushEvent(&quit); });
    window.Run();
    EXPECT_TRUE(engine.IsQuitting());
}
