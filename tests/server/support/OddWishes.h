#pragma once

#include <google/protobuf/message.h>

#include <map>
#include <random>
#include <string>
#include <vector>

// Messages as somebody would send them who looks for gaps: made of what he has seen of the
// server's, and of numbers that make no sense.
class OddWishes {
 public:
    explicit OddWishes(unsigned seed) : _random(seed) {}

    void Learn(const google::protobuf::Message& seen);
    void Fill(google::protobuf::Message& wish);

 private:
    int Below(int64_t bound) { return static_cast<int>(_random() % static_cast<unsigned>(bound)); }
    template <class List>
    auto& OneOf(const List& list) {
        return list[static_cast<size_t>(Below(std::ssize(list)))];
    }
    int64_t Number(const google::protobuf::FieldDescriptor& field);
    void FillField(google::protobuf::Message& wish, const google::protobuf::FieldDescriptor& field);

    std::mt19937 _random;
    std::map<std::string, std::vector<std::string>> _parts;  // by message
    std::map<std::string, std::vector<int64_t>> _numbers;    // by field
    std::vector<int64_t> _allNumbers;
};
