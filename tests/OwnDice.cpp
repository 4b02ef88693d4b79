// Each test begins with fresh dice, and the program tells them: a test that failed can have the
// same ones again, also alone.
#include <gtest/gtest.h>

#include <iostream>
#include <random>

#include "engine/core/Random.h"

namespace {

class OwnDice : public testing::EmptyTestEventListener {
    void OnTestProgramStart(const testing::UnitTest&) override {
        constexpr unsigned KMost = 99999;
        _seed = GTEST_FLAG_GET(random_seed);
        if (_seed == 0) _seed = static_cast<int>(std::random_device{}() % KMost) + 1;
        std::cout << "Dice: --gtest_random_seed=" << _seed << std::endl;
    }
    void OnTestStart(const testing::TestInfo&) override {
        engine::Random::Seed(static_cast<uint64_t>(_seed));
    }

    int _seed = 0;
};

const bool isHeard = (testing::UnitTest::GetInstance()->listeners().Append(new OwnDice), true);

}  // namespace
