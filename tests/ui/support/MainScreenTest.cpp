/*
 * Prepares the main screen for its tests: the constructor registers a source of stub forms and
 * sets the state of the fight, and LastLootWas moves the time of the last offline award into the
 * past.
 */
#include "tests/ui/support/MainScreenTest.h"

#include "engine/core/Assets.h"
#include "player/parts/ServerTime.h"
#include "proto/Player.pb.h"
#include "ui/basics/HalfPageUI.h"

namespace {

struct TestHalfPage : ui::HalfPageUI {};
struct TestPlace : framework::BaseUIForm {};
COMPONENT(TestHalfPage) {}
COMPONENT(TestPlace) {}

// Plain forms in the place of those that belong to other tests.
struct Neighbours : engine::AssetSource {
    // Only five paths are answered, three half pages and two places; nullopt tells that this
    // source has nothing for a path.
    std::optional<std::string> Read(std::string_view path) override {
        for (std::string name : {"TeamUI", "RoleHeroDetailUI", "BagNewUI"})
            if (path == "UIForm/" + name + ".xml")
                return "<template><use template='Form/HalfPage'><TestHalfPage/></use></template>";
        for (std::string name : {"UI_City3D", "UI_Guild3D"})
            if (path == "UIForm/" + name + ".xml")
                return "<template><box anchor='stretch'><TestPlace/></box></template>";
        return std::nullopt;
    }
};

}  // namespace

MainScreenTest::MainScreenTest() : GameTest("veteran") {
    engine::Assets::AddSource(std::make_unique<Neighbours>());
    fight->Assume(player::FightState::CampaignFightingMobs);
}

void MainScreenTest::LastLootWas(int32_t secondsAgo) {
    // With the server clock at 1000 and secondsAgo at 60, the award is dated 940.
    const int32_t then = player().serverTime->GetCurrentTimestamp() - secondsAgo;
    Know([=](Msg::PlayerInfo& info) { info.set_lastgainofflineawardat(then); });
}
