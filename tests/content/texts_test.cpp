// Whatever text the code names is there, as it stands or as the beginning of a key.
#include <gtest/gtest.h>

#include <filesystem>
#include <regex>
#include <set>

#include "config/tables/CfgMgr.h"
#include "config/tables/language_ui.pb.h"
#include "engine/core/Assets.h"
#include "engine/core/Engine.h"
#include "engine/core/Files.h"
#include "tests/Places.h"

namespace fs = std::filesystem;
using namespace engine;

namespace {

// Each with the file that names it.
std::multimap<std::string, std::string> NamedKeys() {
    // The key pattern has no closing quote, so "UI_Day%d" yields UI_Day, a beginning that the code
    // completes later. Comments are cut first, or the keys they quote would count as named.
    const std::regex comment("//[^\n]*"), key(R"re("(UI_\w+)")re");
    std::multimap<std::string, std::string> keys;
    for (const char* floor : {"config", "framework", "player", "battle", "sdk", "ui", "boot"})
        for (auto& file : fs::recursive_directory_iterator(Places::source + "/" + floor)) {
            if (file.path().extension() != ".cpp" && file.path().extension() != ".h") continue;
            // Must be a variable: the matches point into it while the loop runs.
            const auto code = std::regex_replace(*Files::Read(file.path()), comment, "");
            for (std::sregex_iterator match(code.begin(), code.end(), key), end; match != end;
                 ++match)
                keys.emplace((*match)[1], file.path().filename());
        }
    return keys;
}

// Names of forms can begin with UI_ as well, but they stand for template files and not for texts.
bool IsForm(const std::string& name) {
    return fs::exists(Places::source + "/content/assets/UIForm/" + name + ".xml");
}

}  // namespace

TEST(Texts, EveryNamedOneIsWritten) {
    Folders::builtIn = Places::assets;
    Assets::AddSource(FolderSource(Places::assets));
    Engine engine;
    std::set<std::string> written;
    const auto table = config::CfgMgr::GetTable<Config::language_ui>();
    for (auto& text : table->records()) written.insert(text.id());
    const auto named = NamedKeys();
    // Guards against a pattern that finds nothing, with which the loop would pass.
    EXPECT_GT(named.size(), 500u);
    for (auto& [key, file] : named) {
        // The first text that doesn't sort before the key: if any text begins with UI_Da, such as
        // UI_Day, this one does, so one look is enough.
        const auto found = written.lower_bound(key);
        EXPECT_TRUE((found != written.end() && found->starts_with(key)) || IsForm(key))
            << file << ": no text " << key;
    }
}
