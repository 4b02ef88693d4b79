#pragma once

#include "engine/core/Engine.h"
#include "net/Answer.h"

namespace player {

// Where what the server tells enters the player state. Each message is taken in the file of its
// subject, in this floor alone.
//     PUSH(NotifyNewMail) {                        // what it tells by itself
//         PlayerData::instance().mail->AddMail(msg.newmail());
//     }
//     ACCEPTED(RecieveMailAttachA) { ... }         // a wish that it has granted
// Whoever asked hears of the answer after this, and it is taken also when he is gone. Two takers
// of one message don't link.
class Pushes final : public engine::System {
 public:
    Pushes();  // engine.Use<Pushes>(), once, before the first login

    template <class Message>
    static bool Hear(void (*take)(const Message&)) {
        Takers().push_back([take](Pushes* pushes) {
            net::MainClient::instance().RegisterOpFunc<Message>(pushes, take);
        });
        return true;
    }

 private:
    static std::vector<std::function<void(Pushes*)>>& Takers();
};

}  // namespace player

#define PUSH(Message)                                       \
    void Take(const Msg::Message& msg);                     \
    [[maybe_unused]] static const bool is##Message##Heard = \
        player::Pushes::Hear<Msg::Message>(&Take);          \
    void Take([[maybe_unused]] const Msg::Message& msg)

#define ACCEPTED(Message)                                                   \
    void Take(const Msg::Message& msg);                                     \
    [[maybe_unused]] static const bool is##Message##Heard =                 \
        player::Pushes::Hear<Msg::Message>([](const Msg::Message& answer) { \
            if (!net::ErrOf(answer)) Take(answer);                          \
        });                                                                 \
    void Take([[maybe_unused]] const Msg::Message& msg)
