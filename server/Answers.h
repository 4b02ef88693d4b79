#pragma once

#include <functional>
#include <source_location>
#include <string_view>

#include "proto/MsgId.h"
#include "proto/Packer.h"
#include "server/GameConnection.h"
#include "server/Player.h"
#include "server/Refusal.h"

namespace server {

// What the server does with each kind of message. Handlers stand in server/answers, one file a
// family; README.md shows how to write one.
class Answers {
 public:
    using Handler = std::function<void(std::string_view body, GameConnection& from)>;
    static const Handler* Find(Msg::MsgType message);

    // Who asks: a Player, or the GameConnection for what comes before the player's login.
    template <class Request, class Answer, class Who>
    static bool Add(void (*answerTo)(const Request&, Answer&, Who&),
                    const std::source_location& place = std::source_location::current()) {
        auto handler = [answerTo](std::string_view body, GameConnection& from) {
            auto request = proto::Packer::UnpackMsg<Request>(body);
            Answer answer;
            try {
                answerTo(request, answer, from.As<Who>());
            } catch (const Refusal& refusal) {
                answer.Clear();
                refusal.WriteTo(answer);
            }
            from.Send(answer);
        };
        return Add(proto::MsgId<Request>(), handler, place);
    }
    template <class Notice>
    static bool Add(void (*take)(const Notice&, Player&),
                    const std::source_location& place = std::source_location::current()) {
        auto handler = [take](std::string_view body, GameConnection& from) {
            try {
                take(proto::Packer::UnpackMsg<Notice>(body), from.As<Player>());
            } catch (const Refusal&) {  // nobody waits for an answer; the next login shows it
            }
        };
        return Add(proto::MsgId<Notice>(), handler, place);
    }

 private:
    static bool Add(Msg::MsgType message, Handler handler, const std::source_location& place);
};

}  // namespace server

// Outside of any function:
//     ANSWER(GetMailListR, GetMailListA) { answer = mails(player); }
//     NOTICE(SyncBattleSpeed) { player.info.set_battlespeed(notice.battlespeed()); }
// Check first, then change: `throw Refusal(Msg::ERR_VRmbNotEnough)` answers with that code alone.
#define ANSWER(Request, Answer)                                           \
    static void On##Request(const Msg::Request&, Msg::Answer&, Player&);  \
    static const bool knows##Request = Answers::Add(&On##Request);        \
    static void On##Request([[maybe_unused]] const Msg::Request& request, \
                            [[maybe_unused]] Msg::Answer& answer, [[maybe_unused]] Player& player)
#define NOTICE(Notice)                                                 \
    static void On##Notice(const Msg::Notice&, Player&);               \
    static const bool knows##Notice = Answers::Add(&On##Notice);       \
    static void On##Notice([[maybe_unused]] const Msg::Notice& notice, \
                           [[maybe_unused]] Player& player)
// For what comes before the player's login.
#define FIRST_ANSWER(Request, Answer)                                            \
    static void On##Request(const Msg::Request&, Msg::Answer&, GameConnection&); \
    static const bool knows##Request = Answers::Add(&On##Request);               \
    static void On##Request([[maybe_unused]] const Msg::Request& request,        \
                            [[maybe_unused]] Msg::Answer& answer,                \
                            [[maybe_unused]] GameConnection& connection)
