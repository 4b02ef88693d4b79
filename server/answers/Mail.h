#pragma once

#include "proto/Mail.pb.h"
#include "server/Kept.h"

namespace server {

inline const Kept<Msg::GetMailListA> mails("mails");

}  // namespace server
