#pragma once

#include <functional>
#include <string>

#include "engine/core/Callback.h"
#include "engine/core/Routine.h"
#include "net/MainClient.h"
#include "player/Records.h"

namespace Msg {
enum TGuildType : int;
}

namespace player {

// The player's guild, and others that he looks at.
class Guild final : public engine::Tracked {
 public:
    Guild();

    // ---- the player's own guild; each is none until the server has sent it
    Kept<Msg::GuildSelf> guildSelf;
    Kept<Msg::GuildAllA> guildAllA;  // renewed by each answer about it
    Kept<Msg::GuildMillA> guildMillA;
    std::vector<Kept<Msg::GuildNotifyInfo>> guildNotifies;
    int32_t guildApplyNum = 0;
    const Msg::GuildMonsterGInfo& Monsters() const;  // an empty record without a guild
    int32_t Position() const;                        // the player's, Msg::TGuildPositionType
    bool HasGuild() const;                           // its record may come later
    void GetGuildInfo();
    void FollowLogin();  // after a reconnection: much may have happened to his guild meanwhile
    void OnMsgGuildSelf(const Msg::GuildSelf& msg);
    void OnMsgGuildMsg(const Msg::GuildMsg& msg);
    void OnMsgGuildNotify(const Msg::GuildNotify& msg);

    // ---- any guild: the handler hears of the answer for this very guild, with viewedGuild set
    Kept<Msg::GuildAllA> viewedGuild;
    template <class Owner, class Function>
    void FetchGuildInfo(int32_t guildID, Owner* owner, Function action) {
        Fetch(guildID, engine::Callback<>(owner, std::move(action)));
    }

    // ---- what the player does there; each tells whether it was granted
    engine::RoutineOf<bool> Apply(int32_t guildID, bool isMemberAtOnce);
    engine::RoutineOf<bool> Leave();
    // Of a post, or an applicant.
    engine::RoutineOf<bool> Decide(Msg::TGuildType what, int64_t about);
    engine::RoutineOf<bool> Save(Msg::GuildChangeR guild);     // id 0 founds one
    engine::RoutineOf<std::optional<Msg::LootObject>> Sign();  // what it has brought

    static std::string GetGuildPositionName(int32_t position);

    // ---- its mill, where each member has an order of his own
    enum class Mill { Unknown, Free, Running, Done };
    Mill MillState() const;
    void AskForMill();         // the answer changes guildMillA
    void CheckGuildMillRed();  // the same, if nothing is known of it
    engine::RoutineOf<bool> BeginOrder(int32_t type);
    engine::RoutineOf<std::vector<Msg::LootObject>> TakeOrder();  // what it has brought

    // ---- red dots
    bool CheckGuildBossRed() const;
    int32_t GetGuildBossLeftTimes() const;
    bool CheckGuildSignRed() const;
    bool CheckGuildApplyNumRed() const { return guildApplyNum != 0; }

 private:
    struct Question {
        int32_t guildID;
        std::vector<engine::Callback<>> actions;
        bool isDue;  // to be asked, or asked just now
    };

    void Fetch(int32_t guildID, engine::Callback<> action);
    void AskNext();
    void GuildInfoAll(int32_t guildID, const Msg::GuildAllA& msg);
    void BeWithoutGuild();  // he has left, or was sent away: both may be told
    void Forget();

    std::vector<Question> _questions;
    net::Request _request;  // the one that waits for GuildAllA
};

}  // namespace player
