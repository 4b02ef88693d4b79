#pragma once

#include "proto/Guild.pb.h"
#include "server/Player.h"

namespace server {

// The guild that the player is in: who belongs to it, who would like to, and what has happened
// there.
class OwnGuild {
 public:
    static bool Exists(const Player& player) { return player.info.guildid() != 0; }
    explicit OwnGuild(Player& player);  // throws the Refusal if he is in none

    // He begins as a plain member; of a guild without members he is the president.
    static void Join(Player& player, const Msg::GuildAllA& guild);
    void Leave();

    Msg::GuildInfo& Info() { return *_all.mutable_guild(); }
    Msg::GuildBaseInfo Base() const;  // with the count of its members
    Msg::GuildAllA Shown() const;     // with all that is known of everybody

    using Member = Msg::GuildMemberInfo;
    const auto& Members() const { return _all.list(); }  // of most only ids and posts
    Member* Find(int64_t id);
    Member& Need(int64_t id);  // or throws the Refusal
    Member& Self();
    void NeedPost(int32_t lowest);  // of the player
    void Admit(int64_t id);
    void Dismiss(int64_t id);

    Msg::GuildApplyA Applicants() const;
    void Apply(int64_t id);
    bool DropApplicant(int64_t id);  // whether he was one

    void Grow(int32_t experience);  // of the guild, which may bring it a level

    // The journal's next line.
    void Note(Msg::TGuildMsgType what, int64_t who, int64_t whom);
    // All that the client is told at its start.
    void TellAll();

 private:
    void FromTable();
    void TellApplicants();

    Player& _player;
    Msg::GuildAllA& _all;
};

}  // namespace server
