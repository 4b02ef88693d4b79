// What the player has: eight questions, one after the other.
#include "boot/LoginAttempt.h"
#include "boot/LoginReports.h"
#include "engine/core/Log.h"
#include "engine/core/TypeName.h"
#include "player/PlayerData.h"
#include "proto/Activities.pb.h"
#include "proto/Arena.pb.h"
#include "proto/Chat.pb.h"
#include "proto/Friends.pb.h"
#include "proto/Mail.pb.h"
#include "proto/Player.pb.h"
#include "proto/PlayerData.pb.h"
#include "proto/Trail.pb.h"
#include "scenes/LockScreen.h"

namespace boot {

using namespace engine;
using player::PlayerData;

constexpr double KBetweenQuestions = 0.1;  // game seconds

// percent: where the loading bar may go once the answer is there.
template <class Answer>
Routine LoginAttempt::Get(const google::protobuf::Message& question, int percent,
                          std::function<void(const Answer&)> apply) {
    co_await Seconds(KBetweenQuestions);
    co_await Ask<Answer>(question, [&](const Answer& answer) {
        AllowLoading(percent);
        apply(answer);
        Log::Info("received " + TypeName(typeid(Answer)));
    });
}

Routine LoginAttempt::GetFirstData() {
    auto& player = PlayerData::instance();
    co_await Get<Msg::GetHeroListA>(Msg::GetHeroListR(), 51, [&](auto& answer) {
        if (IsReconnect())
            _heldHeroes = answer;
        else
            player.InitHeroList(answer);
        LoginReports::Reached(LoginReports::HeroesReceived);
    });
    co_await Get<Msg::GetPlayerDataA>(Msg::GetPlayerDataR(), 52, [&](auto& answer) {
        player.InitPlayerBag(answer);
        LoginReports::Reached(LoginReports::DataReceived);
    });
    co_await Get<Msg::GetPVPBattleInfoA>(Msg::GetPVPBattleInfoR(), 53,
                                         [&](auto& answer) { player.SetPVPBattleInfo(answer); });
    co_await Get<Msg::GetFriendListA>(Msg::GetFriendListR(), 54,
                                      [&](auto& answer) { player.SetFriendList(answer); });
    co_await Get<Msg::GetMailListA>(Msg::GetMailListR(), 55,
                                    [&](auto& answer) { player.SetMailList(answer); });
    co_await Get<Msg::GetCacheChatListA>(Msg::GetCacheChatListR(), 56,
                                         [&](auto& answer) { player.SetCacheChatList(answer); });
    co_await Get<Msg::GetTrailInfoA>(Msg::GetTrailInfoR(), 56, [&](auto& answer) {
        if (answer.err() == Msg::ERR_OK) player.SetTrailInfo(answer.ti());
    });
    co_await Get<Msg::GetActivityInfoA>(Msg::GetActivityInfoR(), 57, [&](auto& answer) {
        player.InitActivityList(answer);
        if (IsReconnect()) FinishReconnect();
    });
}

// What was held back is applied at once with the rest, so that nobody sees a mixture.
void LoginAttempt::FinishReconnect() {
    PlayerData::instance().ReconnectRefreshData(*_heldLogin, *_heldHeroes);
    LoginReports::Entered();
}

}  // namespace boot
