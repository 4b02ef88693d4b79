// Every template can be made: all components, values, pictures and templates that it names are
// there.
#include <gtest/gtest.h>

#include <filesystem>
#include <set>

#include "engine/core/Assets.h"
#include "engine/core/Engine.h"
#include "engine/core/Files.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"
#include "tests/Places.h"
#include "tests/framework/support/TestLog.h"
#include "tests/ui/support/TestFight.h"

namespace fs = std::filesystem;
using namespace engine;

namespace {

// Those that were written, and the models that the build has made of the tables.
std::set<std::string> TemplatePaths() {
    std::set<std::string> paths;
    auto add = [&](const fs::path& root, const fs::path& folder) {
        for (auto& file : fs::recursive_directory_iterator(root / folder)) {
            auto path = file.path().lexically_relative(root);
            bool isTemplate = path.extension() == ".xml" && path.has_parent_path();
            // The sample scene has components of its own; the main screen makes its parts.
            const auto name = path.replace_extension().generic_string();
            if (isTemplate && !name.starts_with("Sample/") && !name.starts_with("UIForm/Hub/"))
                paths.insert(name);
        }
    };
    add(Places::source + "/content/assets", "");
    add(Places::source + "/spare/assets", "");
    add(Places::assets, "Hero");
    add(Places::assets, "Pet");
    add(Places::assets, "Effects");
    return paths;
}

}  // namespace

TEST(Templates, HoldNothingThatIsMissing) {
    TestLog log;                        // each line in it is a fault
    Folders::builtIn = Places::assets;  // forms read their texts from the tables there
    Assets::AddSource(FolderSource(Places::assets));
    Assets::AddSource(FolderSource(Places::source + "/spare/assets"));
    Engine engine;
    const TestFight fight;  // the main screen reads it
    auto canvas = engine.Root().AddChild("Canvas");
    canvas->Add<Canvas>();
    canvas->SetActive(false);  // made, but not begun: scenes would start the game
    const auto paths = TemplatePaths();
    EXPECT_GT(paths.size(), 40u);
    for (auto& path : paths) Assets::Create(path, canvas);
    // A key that no table has shows itself.
    for (auto& text : canvas->AllBelow<Text>())
        for (auto table : {"UI_", "ERR_", "DATA_"})
            EXPECT_FALSE(text->GetText().starts_with(table)) << "no table has " << text->GetText();
}
