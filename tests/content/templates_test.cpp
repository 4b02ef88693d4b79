// Every template can be made: all components, values, pictures and templates that it names are
// there.
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <set>

#include "engine/core/Assets.h"
#include "engine/core/Engine.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Text.h"

namespace fs = std::filesystem;
using namespace engine;

namespace {

// What the log says of pictures that are known to be missing.
std::set<std::string> KnownToBeMissing() {
    std::set<std::string> lines;
    std::ifstream in(SOURCE_DIR "/content/art/missing.txt");
    for (std::string name; std::getline(in, name);) lines.insert("sprite " + name + " is missing");
    return lines;
}

// Those that were written, and the models that the build has made of the tables.
std::set<std::string> TemplatePaths() {
    std::set<std::string> paths;
    auto add = [&](const fs::path& root, const fs::path& folder) {
        for (auto& file : fs::recursive_directory_iterator(root / folder)) {
            auto path = file.path().lexically_relative(root);
            bool isTemplate = path.extension() == ".xml" && path.has_parent_path();
            // The sample scene has components of its own.
            if (isTemplate && *path.begin() != "Sample")
                paths.insert(path.replace_extension().generic_string());
        }
    };
    add(SOURCE_DIR "/content/assets", "");
    add(ASSETS, "Hero");
    add(ASSETS, "Pet");
    return paths;
}

}  // namespace

TEST(Templates, HoldNothingThatIsMissing) {
    Folders::builtIn = ASSETS;  // forms read their texts from the tables there
    Assets::AddSource(FolderSource(ASSETS));
    std::vector<std::string> faults;
    const auto known = KnownToBeMissing();
    Log::SetSilent(true);
    Log::SetListener([&](LogLevel level, std::string_view line) {
        if (level != LogLevel::Info && !known.contains(std::string(line)))
            faults.emplace_back(line);
    });
    {
        Engine engine;
        auto canvas = engine.Root().AddChild("Canvas");
        canvas->Add<Canvas>();
        canvas->SetActive(false);  // made, but not begun: scenes would start the game
        const auto paths = TemplatePaths();
        EXPECT_GT(paths.size(), 40u);
        for (auto& path : paths) Assets::Create(path, canvas);
        // A key that no table has shows itself.
        for (auto& text : canvas->AllBelow<Text>())
            for (auto table : {"UI_", "ERR_", "DATA_"})
                if (text->GetText().starts_with(table))
                    faults.push_back("no table has the text " + text->GetText());
    }
    Log::SetListener({});
    Log::SetSilent(false);
    EXPECT_THAT(faults, testing::IsEmpty());
}
