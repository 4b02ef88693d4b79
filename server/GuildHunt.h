#pragma once

#include "server/answers/Guild.h"

namespace server {

// The monster of the player's guild: the members' gifts wake it, then all of them fight it, and its
// likes after it, for as long as it is awake.
class GuildHunt {
 public:
    explicit GuildHunt(Player& player)
        : _player(player), _event(*NeedGuild(player).mutable_guildmonsterginfo()) {}

    static bool IsAwake(const Msg::GuildSelf& own);
    static bool IsAltarFull(const Msg::GuildSelf& own);
    static Msg::LootObject TreasureOf(const Msg::GuildMonsterBoss& monster, int32_t slot);

    const Msg::GuildMonsterGInfo& Event() const { return _event; }
    void Give(int64_t who, int32_t points);
    bool CanWake() const;
    void Wake();
    void Hurt(int64_t who, int64_t hurt);   // the monster whose turn it is
    void Count(int64_t who, int64_t hurt);  // in the ranking alone
    // Which of a fallen monster's treasures the player gets, once. Throws the Refusal when none is
    // left.
    int32_t Draw(Msg::GuildMonsterBoss& monster);
    // Once it sleeps: the player's place and the treasures that he hasn't drawn come by letter.
    // Whether anything did.
    bool End();

 private:
    Player& _player;
    Msg::GuildMonsterGInfo& _event;
};

}  // namespace server
