/*
 * Holds a fixed list of fights by name and starts one of them. Begin looks up the two points in
 * the map table, stages the teams there facing each other, sets the camera, and then calls the
 * start that suits the type. The lookup by name serves callers who get it as text.
 */
#include "battle/testbench/Occasions.h"

#include "battle/FightManager.h"
#include "battle/testbench/Teams.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/map.pb.h"
#include "proto/Enums.pb.h"

namespace battle {

using config::CfgMgr;
using engine::Vec3;

namespace {

// "wave" and "boss" have the same type and points; just isWave tells Begin which of the two to
// start.
constexpr Occasion KOccasions[] = {
    {"wave", Msg::EBattleType_Normal, 111, 110, true},
    {"boss", Msg::EBattleType_Normal, 111, 110},
    {"event", Msg::EBattleType_Event, 1001, 1002},
    {"tower", Msg::EBattleType_Challenge, 2001, 2002},
    {"arena", Msg::EBattleType_PVP, 3001, 3002},
    {"ladder", Msg::EBattleType_Ladder, 3001, 3002},
    {"trial", Msg::EBattleType_Trail, 4001, 4002},
    {"portal", Msg::EBattleType_GuildBoss, 5001, 5002},
    {"dragon", Msg::EBattleType_HuntingBoss, 6001, 6002},
    {"mythical", Msg::EBattleType_Mythical, 111, 110},
    {"guild", Msg::EBattleType_GuildMonster, 2001, 2002},
};

Vec3 PlaceOf(int32_t point) {
    const auto record = CfgMgr::NeedRecordById<Config::map>(point);
    return {record->position_x(), record->position_y(), record->position_z()};
}

}  // namespace

std::span<const Occasion> Occasions() {
    return KOccasions;
}

const Occasion& OccasionNamed(std::string_view name) {
    std::string all;
    for (auto& occasion : KOccasions) {
        if (occasion.name == name) return occasion;
        // Each name brings its own space, which is why the message has none after "there are".
        all += " " + std::string(occasion.name);
    }
    throw engine::Error("no such fight: {}; there are{}", name, all);
}

void Begin(FightManager& fight, const Occasion& occasion, const Teams& teams) {
    const Vec3 squad = PlaceOf(occasion.squad), foes = PlaceOf(occasion.foes);
    Stage(fight, teams, Spot::LookingAt(squad, foes), Spot::LookingAt(foes, squad));
    // A wave goes its own way: the campaign starts first, then the camera takes its first place.
    // For the others the camera is set before the fight starts.
    if (occasion.isWave) {
        fight.StartCampaign();
        return fight.cc->PlaceCameraOnFirstEntry();
    }
    // A type without a mode leaves the view as it is.
    if (const auto mode = ModeOf(occasion.type)) fight.cc->SetView(mode->view);
    fight.cc->Frame();
    // Waves have returned above, so Normal can only mean the boss here.
    if (occasion.type == Msg::EBattleType_Normal)
        fight.StartBossFight();
    else
        fight.StartSpecialBattle(occasion.type);
}

}  // namespace battle
