/*
 * Follows the town list's button to the settings and checks that the language button there opens
 * its form only on a channel with a choice.
 */
#include "config/GameConfigManager.h"
#include "spare/CityUI.h"
#include "spare/OptionsUI.h"
#include "tests/framework/support/FormTest.h"
#include "tests/spare/SpareTemplates.h"

namespace {

struct TownListTest : FormTest {
    SpareTemplates templates;
    // The manager is one instance for the whole program, so the Channel set below would otherwise
    // stay for later tests.
    ~TownListTest() override { config::GameConfigManager::instance() = {}; }
};

}  // namespace

TEST_F(TownListTest, LeadsToTheSettingsAndTheirLanguage) {
    Show<spare::CityUI>();
    Click("UI_OptionsTittle");
    ASSERT_TRUE(IsOpen<spare::OptionsUI>());
    auto& build = config::GameConfigManager::instance();
    build.Channel = build.Tarn;  // which speaks Chinese only
    Click("Language/Button");
    EXPECT_FALSE(Sees("LanguageUI"));
    build.Channel = build.KesTova;
    Click("Language/Button");
    EXPECT_TRUE(Sees("LanguageUI"));
}
