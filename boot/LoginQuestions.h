#pragma once

// The template of LoginAttempt. Included by LoginAttempt.h.

#include "net/Answer.h"

namespace boot {

constexpr double KAnswerSeconds = 30;

template <class Answer>
engine::RoutineOf<Answer> LoginAttempt::Ask(const google::protobuf::Message& question) {
    BeginWaiting(KAnswerSeconds);
    auto end = co_await net::Answer<Answer>(question);
    if (end.IsLost()) co_await engine::Until([] { return false; });  // until the loss ends this
    EndWaiting();
    co_return *end;
}

}  // namespace boot
