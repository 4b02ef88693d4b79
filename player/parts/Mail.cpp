/*
 * Keeps the player's mails in step with the server: a fetched list replaces them, a pushed mail
 * joins them, and accepted claims or deletions mark or remove them. CheckMail reads the result to
 * tell whether something is left to collect.
 */
#include "player/parts/Mail.h"

#include <algorithm>

#include "config/LanguageManager.h"
#include "player/Change.h"
#include "player/Pushes.h"
#include "player/parts/Bag.h"
#include "player/parts/Unlocks.h"
#include "proto/Mail.pb.h"

namespace player {

void Mail::SetMailList(const Msg::GetMailListA& msg) {
    MailList.Clear();
    for (auto& mail : msg.maillist()) AddMail(mail);
}

void Mail::AddMail(const Msg::MailInfo& mail) {
    auto kept = std::make_shared<Msg::MailInfo>(mail);
    // With nothing attached there is nothing to collect, so the mail counts as received whatever
    // flag the server sent.
    if (mail.attachlist().empty()) kept->set_isrecieved(true);
    MailList.Set(mail.mailid(), kept);
    config::LanguageManager::instance().DyncLanguageAdd(mail.title(), false);
    config::LanguageManager::instance().DyncLanguageAdd(mail.content(), false);
}

bool Mail::CheckMail() const {
    return PlayerData::instance().unlocks->IsGameFunctionEnable(Msg::EGameFunction_Mail) &&
           std::ranges::any_of(MailList, [](auto& entry) {
               return !entry.second->attachlist().empty() && !entry.second->isrecieved();
           });
}

ACCEPTED(GetMailListA) {
    PlayerData::instance().mail->SetMailList(msg);
}

ACCEPTED(RecieveMailAttachA) {
    auto& player = PlayerData::instance();
    player.bag->GainObjects(msg.objlist(), Msg::EObjectSourceType_Mail);
    // A mail that is no longer in the list is skipped; its objects have been gained above all the
    // same.
    for (int32_t id : msg.mailidlist())
        if (auto mail = player.mail->MailList.Get(id)) Change(mail).set_isrecieved(true);
}

ACCEPTED(DeleteMailA) {
    PlayerData::instance().mail->DeleteMail(msg.mailid());
}

ACCEPTED(DeleteAllMailA) {
    for (int32_t id : msg.mailidlist()) PlayerData::instance().mail->DeleteMail(id);
}

PUSH(NotifyNewMail) {
    PlayerData::instance().mail->AddMail(msg.newmail());
}

}  // namespace player
