/*
 * Holds the player's mails by id and answers whether one still has attachments to collect.
 */
#pragma once

#include "player/Records.h"

namespace player {

class Mail {
 public:
    Records<int32_t, Msg::MailInfo> MailList;

    void SetMailList(const Msg::GetMailListA& msg);
    void AddMail(const Msg::MailInfo& mail);
    void DeleteMail(int32_t mailID) { MailList.Remove(mailID); }
    bool CheckMail() const;
};

}  // namespace player
