#pragma once

#include <deque>
#include <functional>
#include <string>

#include "engine/core/Callback.h"
#include "net/MainClient.h"
#include "player/Records.h"

namespace player {

// What the client knows of the player's guild. It also fetches the texts that the server writes
// itself. It lives as long as the login.
class GuildManager final : public engine::Tracked {
 public:
    enum class VisitGuild { OwnGuild, OtherGuild };      // which guild the screens show
    enum class ChooseFlag { GuildCountry, OwnCountry };  // whose flag the chooser is for

    static GuildManager& instance();
    static void ClearInstance();
    ~GuildManager() override;

    // ---- the player's own guild; each is none until the server has sent it
    Kept<Msg::GuildSelf> guildSelf;
    Kept<Msg::GuildAllA> guildAllA;
    Kept<Msg::GuildMemberInfo> guildBaseInfo;  // the player as a member
    Kept<Msg::GuildMillA> guildMillA;
    std::vector<Kept<Msg::GuildNotifyInfo>> guildNotifies;
    int32_t guildApplyNum = 0;
    void GetGuildInfo();
    void OnMsgGuildSelf(const Msg::GuildSelf& msg);
    void OnMsgGuildMsg(const Msg::GuildMsg& msg);
    void OnMsgGuildNotify(const Msg::GuildNotify& msg);

    // ---- any guild: the handler hears of the answer for this very guild, with viewedGuild set
    Kept<Msg::GuildAllA> viewedGuild;
    template <class Owner, class Function>
    void FetchGuildInfo(int32_t guildID, Owner* owner, Function action) {
        Fetch(guildID, engine::Callback<>(owner, std::move(action)));
    }

    // ---- kept for the guild's screens
    int32_t pendingGuildFlag = 1;
    std::string guildCountryFlag;
    VisitGuild visitGuild = VisitGuild::OwnGuild;
    ChooseFlag EnumFlag = ChooseFlag::GuildCountry;
    static std::string GetGuildPositionName(int32_t position);

    // ---- red dots
    bool redMill = false;      // no order is running
    bool redMillIcon = false;  // an order is done
    bool redGuild = false;     // the last answer of CheckGuildRed
    void CheckGuildMillRed();
    bool CheckGuildBossRed() const;
    int32_t GetGuildBossLeftTimes() const;
    bool CheckGuildSignRed() const;
    bool CheckGuildApplyNumRed() const { return guildApplyNum != 0; }
    bool CheckGuildRed();

    // ---- texts that the server writes: DYNC_ keys wait here, ten a second are asked for
    void DyncLanguageAdd(const std::string& id, bool update);

 private:
    struct Question {
        int32_t guildID;
        std::vector<engine::Callback<>> actions;
        bool isDue;  // to be asked, or asked just now
    };

    GuildManager();
    void Fetch(int32_t guildID, engine::Callback<> action);
    void AskNext();
    void GuildInfoAll(int32_t guildID, const Msg::GuildAllA& msg);
    void OnMsgGuildMillA(const Msg::GuildMillA& msg);
    void JudgeMill();
    void LeaveGuild();
    void UpdateTime();

    std::vector<Question> _questions;
    net::Request _request;  // the one that waits for GuildAllA
    std::deque<std::string> _dyncList;
};

}  // namespace player
