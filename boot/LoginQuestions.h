#pragma once

// The templates of LoginAttempt. Included by LoginAttempt.h.

namespace boot {

constexpr double KAnswerSeconds = 30;

template <class Answer>
engine::Routine LoginAttempt::Ask(const google::protobuf::Message& question,
                                  std::function<void(const Answer&)> apply) {
    auto request = net::MainClient::instance().RequestMessage<Answer>(question, this, apply);
    co_await Patiently(KAnswerSeconds, [request] { return request.IsAnswered(); });
}

template <class Answer>
engine::Routine LoginAttempt::Ask(const google::protobuf::Message& question, Answer& answer) {
    co_await Ask<Answer>(question, [&answer](const Answer& came) { answer = came; });
}

}  // namespace boot
