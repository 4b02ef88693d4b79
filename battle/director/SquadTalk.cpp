#include "battle/director/SquadTalk.h"

#include "battle/FightManager.h"
#include "engine/core/Random.h"
#include "player/PlayerData.h"
#include "player/RandomTalk.h"
#include "proto/Player.pb.h"

namespace battle {

namespace {

// The player has enough to read on his first stages.
constexpr int32_t KQuietUntil = 103;

// A hero's lines hold for all his stars: his group and the last three digits of his number.
int32_t SpeakerOf(const Hero& hero) {
    constexpr int32_t KFirstHero = 3000000, KRole = 1, KNobody = -1;
    if (hero.IsRole()) return KRole;
    const int32_t id = hero.baseData->StaticID();
    if (id <= KFirstHero) return KNobody;
    return std::stoi(std::to_string(id / 1000000) + std::to_string(id % 1000));
}

}  // namespace

void MakeRandomHeroTalk(const Side& squad) {
    const auto& units = squad.Units();
    if (units.empty() || player::PlayerData::instance().PlayerInfo->copy().copyid() <= KQuietUntil)
        return;
    const int chosen = engine::Random::Below(static_cast<int>(units.size()));
    const auto& hero = *units[static_cast<size_t>(chosen)];
    const auto line = player::RandomTalkOf(SpeakerOf(hero));
    if (!line.empty()) hero.hat.View().ShowSpeechBubble(hero.IsRole() ? 0.1f : 1, line);
}

}  // namespace battle
