/*
 * Keeps the player's letters: Deliver numbers, dates and announces each new one, and the answers
 * list them, hand out their gifts and delete them. Whether gifts still wait in a letter decides
 * what may happen to it, as requests to delete pass over or refuse such letters. Only a full box
 * can cost the player one.
 */
#include "server/answers/Mail.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "net/FrameReader.h"
#include "server/Answers.h"
#include "server/Purse.h"

namespace server {
namespace {

bool HasGifts(const Msg::MailInfo& mail) {
    return !mail.isrecieved() && !mail.attachlist().empty();
}

// The reference points into the kept list, so changes to it last, but it mustn't be used after
// letters are added or erased.
Msg::MailInfo& NeedMail(Player& player, int32_t id) {
    for (auto& mail : *mails(player).mutable_maillist())
        if (mail.mailid() == id) return mail;
    throw Refusal(Msg::ERR_MailData);
}

template <class Condition>
void Delete(Player& player, const Condition& isWanted) {
    auto& all = *mails(player).mutable_maillist();
    all.erase(std::remove_if(all.begin(), all.end(), isWanted), all.end());
}

}  // namespace

void SendLetter(Player& player, const std::string& title,
                const std::vector<Msg::LootObject>& gifts) {
    Msg::MailInfo letter;
    letter.set_title(title);
    // The content is a key made from the title: "Welcome" would give "WelcomeText".
    letter.set_content(title + "Text");
    letter.mutable_attachlist()->Assign(gifts.begin(), gifts.end());
    Deliver(player, letter);
}

void Deliver(Player& player, Msg::MailInfo letter) {
    auto& all = *mails(player).mutable_maillist();
    int32_t last = 0;
    // One above the highest number, not the count, since deletions leave gaps: after 1, 2 and 5
    // comes 6.
    for (auto& mail : all) last = std::max(last, mail.mailid());
    letter.set_mailid(last + 1);
    letter.set_sendtime(static_cast<int32_t>(engine::Clock::UtcSeconds()));
    *all.Add() = letter;
    // The list is answered whole, so it has to fit into one message.
    while (mails(player).ByteSizeLong() >= net::FrameReader::KLargestBody - 2) {  // with its id
        // New letters go to the end, so the first without waiting gifts is the oldest such. If all
        // have gifts, the oldest goes all the same, or the loop wouldn't end.
        const auto read = std::ranges::find_if_not(all, &HasGifts);
        all.erase(read == all.end() ? all.begin() : read);
    }
    Msg::NotifyNewMail news;
    *news.mutable_newmail() = letter;
    player.Push(news);
}

ANSWER(GetMailListR, GetMailListA) {
    answer = mails(player);
}

ANSWER(RecieveMailAttachR, RecieveMailAttachA) {
    // Checks all letters first: one wrong number refuses the request before any gift is given.
    for (int32_t id : request.mailidlist())
        if (!HasGifts(NeedMail(player, id))) throw Refusal(Msg::ERR_MailAttachIsRecieved);
    for (int32_t id : request.mailidlist()) {
        auto& mail = NeedMail(player, id);
        if (!HasGifts(mail)) continue;  // named twice
        mail.set_isrecieved(true);
        answer.add_mailidlist(id);
        Purse(player).Give(mail.attachlist(), answer.mutable_objlist());
    }
}

ANSWER(DeleteMailR, DeleteMailA) {
    if (HasGifts(NeedMail(player, request.mailid()))) throw Refusal(Msg::ERR_MailAttachNotRecieve);
    Delete(player, [&](auto& mail) { return mail.mailid() == request.mailid(); });
    answer.set_mailid(request.mailid());
}

// Letters with gifts in them stay.
ANSWER(DeleteAllMailR, DeleteAllMailA) {
    // The numbers are gathered before the letters go, by the same condition that deletes them.
    for (auto& mail : mails(player).maillist())
        if (!HasGifts(mail)) answer.add_mailidlist(mail.mailid());
    Delete(player, [](auto& mail) { return !HasGifts(mail); });
}

}  // namespace server
