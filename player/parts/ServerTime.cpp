/*
 * Works out the server's present time from the device's clock. StartClock notes the device's time
 * at login, and GetCurrentTimestamp adds what has passed since then to the server's login time.
 * The spans and day counts build on that, so StartClock must run first, with the new login time
 * already in PlayerInfo.
 */
#include "player/parts/ServerTime.h"

#include "config/GameConfigManager.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "player/Numbers.h"
#include "player/PlayerData.h"
#include "proto/Player.pb.h"

namespace player {
namespace {

constexpr int64_t KMakersZone = 8 * 3600;

}  // namespace

void ServerTime::StartClock() {
    _localLoginTimeStamp = static_cast<int32_t>(engine::Clock::UtcSeconds());
    engine::Log::Info("LocalTimestamp: {}, ServerTimeStamp: {}", _localLoginTimeStamp,
                      PlayerData::instance().PlayerInfo->logintimestamp());
}

// If the server said 5000 when the device showed 4700, then at 4760 on the device this gives 5060.
int32_t ServerTime::GetCurrentTimestamp() const {
    return static_cast<int32_t>(engine::Clock::UtcSeconds() +
                                PlayerData::instance().PlayerInfo->logintimestamp() -
                                _localLoginTimeStamp);
}

int32_t ServerTime::LeftUntil(int64_t timestamp) const {
    // The clamp keeps the subtraction from overflowing, while its bound still lies far outside 32
    // bits.
    constexpr int64_t KFar = int64_t{1} << 40;
    return Narrowed(std::clamp(timestamp, -KFar, KFar) - GetCurrentTimestamp());
}

int64_t ServerTime::EndOf(int32_t span) const {
    return int64_t{GetCurrentTimestamp()} + span;
}

int64_t ServerTime::NextDay() const {
    return int64_t{PlayerData::instance().PlayerInfo->lastdailyupdate()} + KSecondsOfDay;
}

float ServerTime::GetDiffSeconds(int64_t server_time) const {
    return -static_cast<float>(LeftUntil(server_time));
}

int32_t ServerTime::GetDayFromTime(int32_t timestamp) const {
    // Both times are shifted before the division, so that days turn at the zone's midnight: from
    // 23:59 to 00:01 counts as 1.
    int64_t zone = config::GameConfigManager::instance().IsChannelTarn() ? KMakersZone : 0;
    return static_cast<int32_t>((GetCurrentTimestamp() + zone) / KSecondsOfDay -
                                (timestamp + zone) / KSecondsOfDay);
}

int32_t ServerTime::GetDayFromCreate() const {
    return GetDayFromTime(PlayerData::instance().PlayerInfo->createtime()) + 1;
}

}  // namespace player
