#pragma once

#include <string>
#include <vector>

#include "proto/Records.pb.h"

namespace server {

// The things that a record names in a group of columns: award_type, award_param1 .. award_num.
std::vector<Msg::LootObject> AwardsOf(const google::protobuf::Message& record,
                                      const std::string& group = "award");

}  // namespace server
