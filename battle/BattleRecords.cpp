/*
 * Builds the web address of a stored battle from the configured base and the battle's id, and
 * passes the answer on through the callback.
 */
#include "battle/BattleRecords.h"

#include "engine/core/Engine.h"
#include "engine/web/Web.h"
#include "player/PlayerData.h"
#include "proto/Player.pb.h"

namespace battle {

using namespace engine;

void BattleRecords::GetBattleRecordByHttps(int64_t battleID, OnBattleRecord received) {
    auto address = player::PlayerData::instance().GameConf->battlerecorddataurl() +
                   "/battle_records/" + std::to_string(battleID) + ".br";
    Web::Get(address).Then(
        {&Engine::Current().Root(), [battleID, received](const WebAnswer& answer) {
             // A string_view owns nothing: a receiver that wants the bytes later copies them.
             received(answer.IsOk(), battleID, answer.IsOk() ? answer.body : std::string_view());
         }});
}

}  // namespace battle
