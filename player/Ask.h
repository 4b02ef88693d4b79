#pragma once

#include "net/Answer.h"
#include "player/Screens.h"

namespace player {

enum class Refusal { Shown, ToldByCaller };

// Asks the server for something, and tells how it ended. A refusal shows its dialog by itself:
//     auto end = co_await Answer<Msg::EndChallengeCopyA>(wish);
//     if (!end) co_return;                                // refused, or lost with the connection
//     ShowLoot(end->awardlist());
template <class Message>
class [[nodiscard]] Answer : public net::Answer<Message> {
 public:
    explicit Answer(const google::protobuf::Message& wish, Refusal refusal = Refusal::Shown)
        : net::Answer<Message>(wish), _refusal(refusal) {}
    net::Ending<Message> await_resume() const {
        auto end = net::Answer<Message>::await_resume();
        if (end.Err() && _refusal == Refusal::Shown) Screens::Current().ShowErrDialog(end.Err());
        return end;
    }

 private:
    Refusal _refusal;
};

// The same in a plain function. The handler hears of success only, while its owner lives.
//     Ask<Msg::ChangePlayerInfoA>(wish, this, &RenameUI::OnRenamed);
template <class Message, class Owner, class Function>
void Ask(const google::protobuf::Message& wish, Owner* owner, Function apply) {
    engine::Callback<const Message&> handler(owner, std::move(apply));
    net::MainClient::instance().RequestMessage<Message>(
        wish, owner, [handler](const Message& answer) {
            if (auto err = net::ErrOf(answer))
                Screens::Current().ShowErrDialog(err);
            else
                handler.CallUnguarded(answer);
        });
}

// Where nothing is left to do: the player state has taken the answer, and screens follow it.
//     Ask<Msg::DeleteMailA>(wish);
template <class Message>
void Ask(const google::protobuf::Message& wish) {
    Ask<Message>(wish, &net::MainClient::instance(), [] {});
}

}  // namespace player
