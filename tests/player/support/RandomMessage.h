#pragma once

#include <google/protobuf/message.h>

#include <random>

// Fills messages with values that mean something, that mean nothing and that no server would send.
class RandomMessage {
 public:
    explicit RandomMessage(unsigned seed) : _random(seed) {}

    void Fill(google::protobuf::Message& message, int depth = 0);
    template <class Message>
    Message Make() {
        Message message;
        Fill(message);
        return message;
    }
    int Below(int bound) { return static_cast<int>(_random() % static_cast<unsigned>(bound)); }

 private:
    void FillField(google::protobuf::Message& message,
                   const google::protobuf::FieldDescriptor* field, int depth);
    int64_t Number(const std::string& fieldName);

    std::mt19937 _random;
};
