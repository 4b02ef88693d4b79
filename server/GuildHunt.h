#pragma once

#include "server/answers/Guild.h"

namespace server {

// The monster of the player's guild: the members' gifts wake it, then all of them fight it, and its
// likes after it, for as long as it is awake.
class GuildHunt {
 public:
    explicit GuildHunt(Player& player)
        : _player(player), _event(*NeedGuild(player).mutable_guildmonsterginfo()) {}

    const Msg::GuildMonsterGInfo& Event() const { return _event; }
    void Give(int64_t who, int32_t points);
    bool CanWake() const;  // it sleeps, and the altar is full
    void Wake();
    void Hurt(int64_t who, int64_t hurt);
    // Which of a fallen monster's prizes he gets. Throws the Refusal when nothing is left.
    static int32_t Draw(Msg::GuildMonsterBoss& monster, int64_t who);

 private:
    Player& _player;
    Msg::GuildMonsterGInfo& _event;
};

}  // namespace server
