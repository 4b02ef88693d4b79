// Whatever picture the code names is there.
#include <gtest/gtest.h>

#include <filesystem>
#include <regex>
#include <set>

#include "config/ThingKinds.h"
#include "engine/core/Assets.h"
#include "engine/core/Engine.h"
#include "engine/core/Files.h"
#include "engine/draw/Sprite.h"
#include "framework/XConsts.h"
#include "framework/tools/PictureNames.h"
#include "tests/Places.h"
#include "ui/role/ItemArmorPro.h"

namespace fs = std::filesystem;
using framework::XConsts;

namespace {

using Names = std::set<std::string>;

// Collects the first group of each match; the set drops repeats. The matches point into text, so
// it must live through the loop.
void AddMatches(const std::string& text, const std::regex& pattern, Names& names) {
    for (std::sregex_iterator match(text.begin(), text.end(), pattern), end; match != end; ++match)
        names.insert((*match)[1]);
}

// Of each PictureTable, wherever it stands.
Names NamesInTables() {
    // The first pattern takes a table's body up to the first closing brace, the second each quoted
    // name in it. A brace inside a table would cut the body short and leave the names after it
    // unchecked.
    const std::regex table(R"(PictureTable \w+\{([^}]*)\})"), name(R"re("([^"]*)")re");
    Names tables, names;
    for (const char* floor : {"framework", "player", "ui", "spare"})
        for (auto& file : fs::recursive_directory_iterator(Places::source + "/" + floor))
            if (file.is_regular_file())
                AddMatches(engine::Files::Read(file.path()).value_or(""), table, tables);
    for (auto& one : tables) AddMatches(one, name, names);
    return names;
}

bool IsDrawn(std::string_view atlas, std::string_view name) {
    return engine::Sprites::Has(framework::PictureNames::Find(atlas, name));
}

}  // namespace

TEST(Pictures, EveryNamedOneIsDrawn) {
    engine::Assets::AddSource(engine::FolderSource(Places::assets));
    engine::Engine engine;
    const auto names = NamesInTables();
    // If the pattern no longer fitted the sources, no names would be found and the loop below
    // would pass without a check.
    EXPECT_GT(names.size(), 80u);
    for (auto& name : names) EXPECT_TRUE(IsDrawn(XConsts::KAtlasCommon, name)) << name;
    // A kind may go without a picture; only a name that is given must lead to one.
    for (auto& kind : config::ThingKind::All())
        EXPECT_TRUE(kind.picture.empty() || IsDrawn(XConsts::KAtlasCommon, kind.picture))
            << kind.picture;
    // Four stages of six pieces make 24 names.
    for (int stage : {0, 4, 8, 12})
        for (int piece = 0; piece < 6; ++piece) {
            const auto name = ui::ItemArmorPro::PictureOf(stage, piece);
            EXPECT_TRUE(IsDrawn(XConsts::KAtlasEquip, name)) << name;
        }
}
