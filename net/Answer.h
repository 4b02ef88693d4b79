#pragma once

#include <memory>
#include <optional>

#include "engine/core/Error.h"
#include "engine/core/Routine.h"
#include "net/MainClient.h"
#include "proto/Named.h"

namespace Msg {
enum TErrorCode : int;
}

namespace net {

// Why the server refused; ERR_OK when it didn't. Some answers have no refusal.
template <class Message>
Msg::TErrorCode ErrOf(const Message& answer) {
    if constexpr (requires { answer.err(); })
        return static_cast<Msg::TErrorCode>(answer.err());
    else
        return Msg::TErrorCode{};
}

// How a question to the server ended: accepted, refused, or lost with the connection.
//     if (end) Show(end->awardlist());
template <class Message>
class Ending {
 public:
    explicit operator bool() const { return _answer && !Err(); }
    bool IsLost() const { return !_answer; }
    // ERR_OK also when nothing came.
    Msg::TErrorCode Err() const { return _answer ? ErrOf(*_answer) : Msg::TErrorCode{}; }
    // What came, also in a refusal. Throws Error when nothing did.
    const Message& operator*() const {
        if (!_answer) throw engine::Error("no answer: {}", Message::descriptor()->name());
        return *_answer;
    }
    const Message* operator->() const { return &**this; }

 private:
    template <class>
    friend class Answer;
    std::shared_ptr<const Message> _answer;
};

// Asks the server at once. A routine awaits how it ends, and goes on before anything that the
// server has sent behind the answer:
//     auto end = co_await net::Answer<Msg::TableCheckA>(question);
// It is lost, too, when there is no connection, or when one with this answer waits already.
template <class Message>
class [[nodiscard]] Answer {
 public:
    explicit Answer(const google::protobuf::Message& question) {
        auto receive = [state = _state](std::string_view body) {
            state->end._answer =
                std::make_shared<const Message>(proto::Packer::UnpackMsg<Message>(body));
            state->goOn();
        };
        _request = MainClient::instance().DoRequest(proto::MsgId<Message>(), question, receive,
                                                    [state = _state] { state->goOn(); });
    }
    bool await_ready() const { return !_request.IsWaiting(); }
    void await_suspend(engine::RoutineHandle asker) const {
        _state->goOn = engine::RoutineCall(asker);
    }
    Ending<Message> await_resume() const { return _state->end; }

 private:
    struct State {
        Ending<Message> end;
        engine::RoutineCall goOn;
    };
    std::shared_ptr<State> _state = std::make_shared<State>();
    Request _request;
};

}  // namespace net
