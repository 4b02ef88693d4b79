#pragma once

#include <string_view>
#include <vector>

namespace google::protobuf {
class Message;
}
namespace Msg {
class LootObject;
}

namespace config {

// The things in a record's columns "award_type", "award_param1" to "award_param3" and "award_num".
// Of those that are named otherwise it takes the first; where there are more, ask for "pass_award".
std::vector<Msg::LootObject> AwardsOf(const google::protobuf::Message& record,
                                      std::string_view prefix = "award");

}  // namespace config
