/*
 * Asks each predicate about every state in KFightMeanings and compares the answer with a list of
 * number ranges.
 */
#include <gtest/gtest.h>

#include <functional>
#include <vector>

#include "player/FightMeaning.h"

using namespace player;

namespace {

struct Question {
    const char* name;
    std::function<bool(FightState)> isSo;
    // Both ends count, so {2, 2} is one state and {4, 13} covers ten numbers; 3 lies outside both.
    std::vector<std::pair<int, int>> states;  // from, to
};

}  // namespace

TEST(FightMeaningTest, StatesAnswerWhatIsAskedOfThem) {
    const Question questions[] = {
        {"fighting", IsFighting, {{2, 2}, {4, 13}}},
        {"returning", IsTeleportingToCampaign, {{45, 54}}},
        {"teleporting", IsTeleporting, {{16, 24}, {35, 37}, {39, 54}}},
        {"trial",
         [](auto state) { return IsBattleOf(state, Msg::EBattleType_Trail); },
         {{8, 8}, {19, 19}, {39, 39}}},
        {"dragon",
         [](auto state) { return IsBattleOf(state, Msg::EBattleType_HuntingBoss); },
         {{10, 10}, {21, 21}, {41, 41}}},
    };
    for (auto& [name, isSo, states] : questions)
        for (auto& meaning : KFightMeanings) {
            const int state = static_cast<int>(meaning.state);
            // States outside the ranges are checked as well, which catches a predicate that says
            // yes too often. Whoever renumbers FightState has to change the ranges above.
            const bool expected = std::ranges::any_of(
                states, [&](auto& range) { return range.first <= state && state <= range.second; });
            EXPECT_EQ(isSo(meaning.state), expected) << name << " " << state;
        }
}
