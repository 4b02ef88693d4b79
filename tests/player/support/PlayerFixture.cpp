/*
 * Builds a new player for each test and writes down as text what his code sends out. The listener
 * stands in for the screens, the reports and the battle at once and appends to lists in the
 * fixture, while notifications wait in its own list until TakeEvents empties it. Construction
 * leans on the order of the members in the header: the engine and the lists exist before the
 * player is made and before the listener gets its reference to the fixture.
 */
#include "tests/player/support/PlayerFixture.h"

#include <sstream>

#include "config/GameConfigManager.h"
#include "config/LuaFunc.h"
#include "engine/core/Clock.h"
#include "engine/core/Files.h"
#include "framework/UINotificationCenter.h"
#include "player/BattleSource.h"
#include "player/Reports.h"
#include "player/Screens.h"
#include "tests/Places.h"

using player::BattleSource;
using player::Reports;
using player::Screens;

struct PlayerFixture::Listener : Screens, Reports, BattleSource, engine::Tracked {
    explicit Listener(PlayerFixture& test) : test(test) {
        Screens::SetCurrent(this);
        Reports::SetCurrent(this);
        BattleSource::SetCurrent(this);
        auto& bus = framework::UINotificationCenter::Instance();
        bus.ClearTable();
        // TitleChange itself is included; a notification with a higher number would not be heard.
        for (int id = 0; id <= static_cast<int>(NotificationMsg::TitleChange); ++id)
            bus.AddEventHandler(static_cast<NotificationMsg>(id), this, &Listener::Hear);
    }

    void Hear(const framework::Event& event) { events.push_back(event.name); }

    // Opening and closing share one list with errors, tips and gains, so a test can check their
    // order.
    void Show(std::string_view form) override { test.shown.push_back("+" + std::string(form)); }
    void Close(std::string_view form) override { test.shown.push_back("-" + std::string(form)); }
    void ShowErrDialog(Msg::TErrorCode err) override {
        test.shown.push_back("error " + std::to_string(err));
    }
    void ShowTips(const std::string&) override { test.shown.push_back("tip"); }
    void ShowGained(const std::vector<Msg::LootObject>& objects) override {
        // Objects of types 3 and 4 with counts 10 and 1 give "gained 3*10 4*1".
        std::string line = "gained";
        for (auto& object : objects)
            line += " " + std::to_string(object.objtype()) + "*" + std::to_string(object.num());
        test.shown.push_back(line);
    }

    // Floats in a list are parted by blanks and texts in a list are run together. A single float
    // or a time is given by its kind alone, so expected lines don't depend on its value.
    static std::string Text(const Value& value) {
        if (auto number = std::get_if<int64_t>(&value)) return std::to_string(*number);
        if (auto text = std::get_if<std::string>(&value)) return *text;
        if (auto list = std::get_if<std::vector<float>>(&value)) {
            std::ostringstream text;
            for (float number : *list) text << (text.str().empty() ? "" : " ") << number;
            return text.str();
        }
        if (auto list = std::get_if<std::vector<std::string>>(&value)) {
            std::string text;
            for (auto& part : *list) text += part;
            return text;
        }
        return std::holds_alternative<float>(value) ? "float" : "time";
    }
    void SendEvent(std::string_view name, const std::vector<Value>& values) override {
        std::string line(name);
        for (auto& value : values) line += " " + Text(value);
        test.reported.push_back(line);
    }
    void SendUserSet(std::string_view property, const Value& value) override {
        test.reported.push_back("user " + std::string(property) + " " + Text(value));
    }

    player::FightState FightState() const override { return test.fightState; }

    PlayerFixture& test;
    std::vector<NotificationMsg> events;
};

// The old player goes before his engine and his tables do.
static PlayerData& FreshPlayer() {
    PlayerData::ClearInstance();
    return PlayerData::instance();
}

PlayerFixture::PlayerFixture()
    : player(FreshPlayer()),
      info(player::Change(player.PlayerInfo)),
      _listener(std::make_unique<Listener>(*this)) {
    // The script has to be in place before Reload reads it.
    engine::Files::Write(engine::Folders::builtIn + "/" + config::LuaFunc::KLuaCFileName,
                         *engine::Files::Read(Places::source + "/content/scripts/xshare.lua"));
    config::LuaFunc::instance().Reload();
    // The clock reads the member at every call, so a test moves time by changing now.
    engine::Clock::SetWallClock([this] { return now; });
    info.set_id(100001);
    info.set_createtime(KNow);
    info.set_level(10);
    info.mutable_copy()->set_copyid(101);
    info.set_logintimestamp(0);  // the device's clock is the server's
}

PlayerFixture::~PlayerFixture() {
    // The player goes while the engine and the listener still exist; then the clock drops the
    // function that points into this fixture.
    PlayerData::ClearInstance();
    engine::Clock::SetWallClock({});
}

void PlayerFixture::UseTheGamesTables() {
    engine::Folders::builtIn = Places::assets;
    config::CfgMgr::Unload();
}

void PlayerFixture::OpenAllFunctions() {
    for (int function = 1; function <= 41; ++function) {
        auto unlock = Change(player.GameConf).add_gamefunctionunlockcopy();
        unlock->set_key(function);
        // The new player stands at stage 101, which is past 100; an equal stage would not open a
        // function.
        unlock->set_value(100);
    }
}

void PlayerFixture::UseMakersChannel() {
    config::GameConfigManager::instance().Channel = config::GameConfigManager::Tarn;
}

HeroRef PlayerFixture::AddHero(int64_t id, int32_t staticID, int32_t level) {
    Msg::HeroInfo hero;
    hero.set_id(id);
    hero.set_staticid(staticID);
    hero.set_level(level);
    auto added = player.heroes->AddHeroToUnBattle(hero);
    EXPECT_TRUE(added) << staticID;
    // What adding the hero announced is dropped, together with anything not taken before.
    TakeEvents();
    return added;
}

std::vector<NotificationMsg> PlayerFixture::TakeEvents() {
    return std::exchange(_listener->events, {});
}
