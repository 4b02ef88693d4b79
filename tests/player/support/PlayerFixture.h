#pragma once

#include <gmock/gmock.h>
#include <google/protobuf/text_format.h>

#include "engine/core/Engine.h"
#include "framework/NotificationMsg.h"
#include "player/Change.h"
#include "player/FightState.h"
#include "player/parts/All.h"
#include "player/units/HeroData.h"
#include "proto/Player.pb.h"
#include "proto/Records.pb.h"
#include "tests/config/support/GameFixture.h"

using framework::NotificationMsg;
using player::Change;
using player::HeroData;
using player::HeroRef;
using player::PlayerData;
using testing::ElementsAre;
using testing::IsEmpty;

// A message as text: Make<Msg::HeroInfo>("id: 7 level: 3").
template <class Message>
Message Make(const std::string& text) {
    Message message;
    EXPECT_TRUE(google::protobuf::TextFormat::ParseFromString(text, &message)) << text;
    return message;
}

// A player who has just been made, with empty tables and the game's own formula script. What he
// tells the screens and the analytics is kept; the test is his clock and his battle.
class PlayerFixture : public GameFixture {
 protected:
    static constexpr int32_t KNow = 1'000'000'000;
    static constexpr int32_t KDay = 86400;

    PlayerFixture();
    ~PlayerFixture() override;

    void UseTheGamesTables();  // in place of the empty ones
    void OpenAllFunctions();
    void UseMakersChannel();
    HeroRef AddHero(int64_t id, int32_t staticID, int32_t level = 1);
    // The notifications since the last call.
    std::vector<NotificationMsg> TakeEvents();

    engine::Engine engine;
    int32_t now = KNow;
    player::FightState fightState = player::FightState::None;
    std::vector<std::string> shown, reported;
    PlayerData& player;
    Msg::PlayerInfo& info;

 private:
    struct Listener;
    std::unique_ptr<Listener> _listener;
};
