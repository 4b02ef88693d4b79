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
#include "sdk/films/TopOnMediator.h"

namespace boot {

using namespace engine;
using player::PlayerData;

constexpr double KBetweenQuestions = 0.1;  // game seconds

// percent: where the loading bar may go once the answer is there.
template <class Answer>
RoutineOf<Answer> LoginAttempt::Get(const google::protobuf::Message& question, int percent) {
    // The pause comes before the question, so the eight of them take at least 0.8 game seconds,
    // however fast the server is.
    co_await Seconds(KBetweenQuestions);
    auto answer = co_await Ask<Answer>(question);
    AllowLoading(percent);
    Log::Info("received {}", TypeName(typeid(Answer)));
    co_return answer;
}

// The player state takes all of them as they arrive.
Routine LoginAttempt::GetFirstData() {
    // The limits rise from 51 to 57, following the 50 of LogInPlayer; chat and trail share 56. The
    // hero list is the one answer handed over here, while the values returned for the others are
    // dropped.
    PlayerData::instance().InitHeroList(co_await Get<Msg::GetHeroListA>(Msg::GetHeroListR(), 51));
    LoginReports::Reached(player::KTypeGetHeroList);
    co_await Get<Msg::GetPlayerDataA>(Msg::GetPlayerDataR(), 52);
    LoginReports::Reached(player::KTypeGetPlayerData);
    co_await Get<Msg::GetPVPBattleInfoA>(Msg::GetPVPBattleInfoR(), 53);
    co_await Get<Msg::GetFriendListA>(Msg::GetFriendListR(), 54);
    co_await Get<Msg::GetMailListA>(Msg::GetMailListR(), 55);
    co_await Get<Msg::GetCacheChatListA>(Msg::GetCacheChatListR(), 56);
    co_await Get<Msg::GetTrailInfoA>(Msg::GetTrailInfoR(), 56);
    co_await Get<Msg::GetActivityInfoA>(Msg::GetActivityInfoR(), 57);
    // In a reconnect Steps ends after this routine, so what EnterGame would do for the player's
    // data is done here.
    if (IsReconnect())
        FinishReconnect();
    else
        sdk::TopOnMediator::instance().initSDk();
}

// InitDataWhenEnterGame and Entered follow each other as in EnterGame; story, cached forms,
// buildings and map are left out, since the player stays in his scene.
void LoginAttempt::FinishReconnect() {
    PlayerData::instance().InitDataWhenEnterGame();
    LoginReports::Entered();
    sdk::TopOnMediator::instance().loadVideo();
}

}  // namespace boot
