/*
 * Sets up and clears away the surroundings of a form test, and holds the helpers that check and
 * picture the screen. The constructor chooses folders and screen size before it creates the main
 * canvas below the engine's root. Look then switches through the languages, and for each one
 * refreshes the forms, checks the shown texts and saves a picture if a folder is given.
 */
#include "tests/framework/support/FormTest.h"

#include <unistd.h>

#include <cstdlib>

#include "config/LanguageManager.h"
#include "engine/core/Assets.h"
#include "engine/core/Files.h"
#include "engine/core/Random.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Finger.h"
#include "engine/ui/Language.h"
#include "engine/ui/Text.h"
#include "engine/window/Window.h"
#include "tests/Places.h"

using namespace engine;

FormTest::FormTest() {
    if (std::getenv("PICTURES")) Random::Seed(1);  // those of two builds can be compared
    Folders::builtIn = Places::assets;
    Screen::SetSize({1080, 1920});
    static int count = 0;  // a fresh installation for each test
    // The process id keeps test programs that run side by side apart, the count keeps the tests
    // within one program apart.
    Folders::writable = testing::TempDir() + "form_test." + std::to_string(::getpid()) + "." +
                        std::to_string(++count);
    Files::Remove(Folders::writable);
    // Must happen before the canvas is created, or its forms would meet the language manager of an
    // earlier test.
    config::LanguageManager::ClearInstance();
    Assets::AddSource(FolderSource(Places::assets));
    Assets::Create("UIForm/MainCanvas", &engine.Root());
}

FormTest::~FormTest() {
    Assets::ClearSources();
    config::LanguageManager::ClearInstance();  // writes what it still has to keep
    // Comes last, because clearing the language manager may still write.
    Files::Remove(Folders::writable);
}

void FormTest::Click(std::string_view name) {
    Finger().Click(name);
    Settle();
}

bool FormTest::Sees(std::string_view name) {
    return bool(engine.Root().Find(name, Search::ShownOnly));
}

void FormTest::Look(const std::string& name, const std::function<void()>& fill) {
    auto& player = config::LanguageManager::instance();
    const auto before = player.LanguageType;
    // Counts through the enum's values, so the languages from en to kr must stay consecutive.
    for (int type = config::LanguageManager::ELanguage_en;
         type <= config::LanguageManager::Elanguage_kr; ++type) {
        player.LanguageType = static_cast<config::LanguageManager::TLanguageType>(type);
        Forms().RefreshLanguage();
        // Runs after the refresh, so that texts set by code are fetched again in the new language.
        if (fill) {
            fill();
            Settle();
        }
        engine.Frame(0);  // layouts
        CheckTexts();
        SavePicture(name + "-" + Language::Code());
    }
    player.LanguageType = before;
    Forms().RefreshLanguage();
}

void FormTest::CheckTexts() {
    for (auto& text : engine.Root().AllBelow<Text>(Search::ShownOnly)) {
        EXPECT_TRUE(text->Fits()) << Language::Code() << ": \"" << text->GetText() << "\" leaves "
                                  << text->Host().Path();
        EXPECT_FALSE(text->GetText().starts_with("UI_")) << "no table has " << text->GetText();
    }
}

// The window lives for one frame only: drawing without a graphics card takes long.
void FormTest::SavePicture(const std::string& name) {
    const char* folder = std::getenv("PICTURES");
    if (!folder) return;
    const auto size = Screen::Size();
    Window window({"Test", static_cast<int>(size.x), static_cast<int>(size.y), true});
    window.Frame(0);
    // The brackets make a std::string first; two plain character pointers can't be added.
    window.SavePicture(folder + ("/" + name) + ".png");
}
