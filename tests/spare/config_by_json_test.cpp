/*
 * Writes small JSON files into a temporary folder, which stands in for the game's built-in one,
 * and reads them through the spare parts' settings and texts. The tests cover whole, broken and
 * absent files, and what is logged for a text that isn't there.
 */
#include <gmock/gmock.h>

#include "engine/core/Error.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "spare/ConfigManagerByJson.h"
#include "spare/LauguageMgr.h"

using spare::ConfigManagerByJson;
using testing::EndsWith;
using testing::Pair;
using testing::ThrowsMessage;
using testing::UnorderedElementsAre;

namespace {

struct ByJsonTest : testing::Test {
    ByJsonTest() { engine::Folders::builtIn = testing::TempDir() + "json"; }
    ~ByJsonTest() override { engine::Folders::builtIn = before; }
    static void Write(const std::string& name, const std::string& text) {
        engine::Files::Write(engine::Folders::builtIn + "/" + name + ".json", text);
    }
    // Filled before the constructor's body changes the folder, so it holds the old path for the
    // destructor to put back.
    const std::string before = engine::Folders::builtIn;
};

}  // namespace

TEST_F(ByJsonTest, ReadsPairsAndRefusesWhatIsBroken) {
    Write("Good", R"({"ConfigInfo": [{"Key": "a", "Value": "1"}, {"Key": "b", "Value": "2"}]})");
    // A repeated key is an error; neither value wins.
    Write("Twice", R"({"ConfigInfo": [{"Key": "a", "Value": "1"}, {"Key": "a", "Value": "2"}]})");
    Write("Cut", R"({"ConfigInfo": [{"Key")");

    const ConfigManagerByJson settings("Good");
    EXPECT_THAT(settings.AppSetting(), UnorderedElementsAre(Pair("a", "1"), Pair("b", "2")));
    // A file with a double key, one cut short and one that doesn't exist all fail alike, with the
    // file's name at the end of the message.
    for (const std::string bad : {"Twice", "Cut", "Missing"})
        EXPECT_THAT([&] { ConfigManagerByJson{bad}; },
                    ThrowsMessage<engine::Error>(EndsWith("Parameter jsonPath=" + bad)));
    EXPECT_EQ(ConfigManagerByJson("").GetAppSettingMaxNumber(), 0);
}

TEST_F(ByJsonTest, OlderTextsStayWhenAnotherFileIsRead) {
    // Written before the texts are first asked for, so that they find it.
    Write("LauguageJSONConfig", R"({"ConfigInfo": [{"Key": "ok", "Value": "Fine"}]})");
    std::vector<std::string> log;
    engine::Log::SetListener([&](auto, std::string_view line) { log.emplace_back(line); });
    auto& texts = spare::LauguageMgr::GetInstance();
    ConfigManagerByJson("");
    EXPECT_EQ(texts.ShowText("ok"), "Fine");
    EXPECT_TRUE(texts.ShowText("").IsMissing());
    EXPECT_TRUE(texts.ShowText("no").IsMissing());
    // The listener writes into a local list, so it is taken off before that list goes.
    engine::Log::SetListener({});
    EXPECT_THAT(log, testing::ElementsAre(EndsWith("lauguageID: no")));
}
