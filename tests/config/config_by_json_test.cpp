/*
 * Writes small JSON files into a temporary folder and reads them through ConfigManagerByJson,
 * which looks below Folders::builtIn. Good pairs come back as they are, and broken input throws.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "config/ConfigManagerByJson.h"
#include "engine/core/Error.h"
#include "engine/core/Files.h"

using config::ConfigManagerByJson;
using testing::EndsWith;
using testing::Pair;
using testing::ThrowsMessage;
using testing::UnorderedElementsAre;

TEST(ConfigManagerByJson, ReadsPairsAndRefusesWhatIsBroken) {
    // The folder is shared by the whole process, so it is kept here and put back at the end for
    // the tests that follow.
    const auto builtIn = engine::Folders::builtIn;
    engine::Folders::builtIn = testing::TempDir() + "json";
    const auto write = [](const std::string& name, const std::string& text) {
        engine::Files::Write(engine::Folders::builtIn + "/" + name + ".json", text);
    };
    write("Good", R"({"ConfigInfo": [{"Key": "a", "Value": "1"}, {"Key": "b", "Value": "2"}]})");
    write("Twice", R"({"ConfigInfo": [{"Key": "a", "Value": "1"}, {"Key": "a", "Value": "2"}]})");
    write("Cut", R"({"ConfigInfo": [{"Key")");

    const ConfigManagerByJson settings("Good");
    EXPECT_THAT(settings.AppSetting(), UnorderedElementsAre(Pair("a", "1"), Pair("b", "2")));
    // A repeated key, a text cut short and an absent file end in the same message.
    for (const std::string bad : {"Twice", "Cut", "Missing"})
        EXPECT_THAT([&] { ConfigManagerByJson{bad}; },
                    ThrowsMessage<engine::Error>(EndsWith("Parameter jsonPath=" + bad)));
    // An empty name means no settings and does not throw.
    EXPECT_EQ(ConfigManagerByJson("").GetAppSettingMaxNumber(), 0);
    engine::Folders::builtIn = builtIn;
}
