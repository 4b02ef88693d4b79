#include <gtest/gtest.h>

#include <filesystem>
#include <regex>
#include <set>

#include "engine/core/Files.h"
#include "tests/Places.h"

using engine::Files;

namespace {

const std::set<std::string> KExcused = {
    // what this device has yet to show, or has shown
    "LevelUpMsg", "Newcomers", "iapPackToShow", "IsShowGodSkillRP", "FormationChanged",
    "ChatTimestamp", "LastSendTime",
    // the fight that runs
    "FoughtStage",
    // what the guild's screens look at, and answers that they keep
    "viewedGuild",
    // a list of others, as old as the question
    "RankPlayerList", "SelfRank", "Boards", "Leaders", "GuildBoard", "IsCopyRankingAward",
    "IsChallengeRankingAward", "IsFightingRankingAward",
    // compared in parts, by its questions
    "TrailInfo"};

std::string Without(const char* pattern, const std::string& text) {
    return std::regex_replace(text, std::regex(pattern), "");
}

// The public fields of the classes in a header, which clang-format has set.
std::vector<std::string> FieldsOf(std::string header) {
    header = Without("//[^\n]*", header);
    while (header.find('<') != std::string::npos) header = Without("<[^<>]*>", header);
    header = Without(" = [^,;()]+|\\{\\}", header);
    std::vector<std::string> fields;
    const std::regex parts("\nclass [^;{]*\\{[^]*?\n(?: private:|\\};)");
    const std::regex lists("\n    (?!using |static |return |class )\\w[\\w:]* ([\\w\\s,]+);");
    const std::regex names("\\w+");
    const std::sregex_iterator end;
    for (std::sregex_iterator part(header.begin(), header.end(), parts); part != end; ++part) {
        const std::string body = part->str();
        for (std::sregex_iterator list(body.begin(), body.end(), lists); list != end; ++list) {
            const std::string all = list->str(1);
            for (std::sregex_iterator name(all.begin(), all.end(), names); name != end; ++name)
                fields.push_back(name->str());
        }
    }
    return fields;
}

}  // namespace

// ExpectTheSameAfterALogin sees whatever the player state holds.
TEST(PlayerText, ComparesEachFieldThatIsntExcused) {
    const auto compared = Files::Read(Places::source + "/tests/ui/support/PlayerText.cpp").value();
    std::vector<std::string> headers;
    for (auto& file : std::filesystem::directory_iterator(Places::source + "/player/parts"))
        if (file.path().extension() == ".h") headers.push_back(file.path());
    int known = 0;
    for (auto& header : headers)
        for (auto& field : FieldsOf(Files::Read(header).value()))
            if (compared.find('"' + field + '"') != std::string::npos)
                ++known;
            else
                EXPECT_TRUE(KExcused.contains(field)) << header << ": " << field;
    EXPECT_GT(known, 80);
}
