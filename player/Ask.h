#pragma once

#include "net/MainClient.h"
#include "player/Screens.h"

namespace player {

// Asks the server. The handler hears of success only; a refusal shows its error dialog.
//     Ask<Msg::ChangePlayerInfoA>(wish, this, &RenameUI::OnRenamed);
template <class Answer, class Owner, class Function>
net::Request Ask(const google::protobuf::Message& wish, Owner* owner, Function apply) {
    engine::Callback<const Answer&> handler(owner, std::move(apply));
    return net::MainClient::instance().RequestMessage<Answer>(
        wish, owner, [handler](const Answer& answer) {
            if (answer.err())
                Screens::Current().ShowErrDialog(answer.err());
            else
                handler.CallUnguarded(answer);
        });
}

}  // namespace player
