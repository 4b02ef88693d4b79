#pragma once

#include <string>
#include <vector>

#include "proto/Mail.pb.h"
#include "server/Kept.h"

namespace server {

inline const Kept<Msg::GetMailListA> mails("mails");

// The landlady writes, with gifts. Her texts are in content/practice/texts.txt.
void SendLetter(Player& player, const std::string& title,
                const std::vector<Msg::LootObject>& gifts);
// Any letter: it gets its number and the time, and the oldest read ones make room for it.
void Deliver(Player& player, Msg::MailInfo letter);

}  // namespace server
