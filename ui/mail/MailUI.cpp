/*
 * Shows the player's letters, one tab at a time, with a list on one side and the chosen letter on
 * the other. Each redraw runs ShowMails, which rebuilds _mails from the player's MailList, settles
 * _chosen and then fills the letter through ShowLetter. Clicks change _chosen or send a request,
 * and the lists follow at the next redraw. Row indexes refer to _mails as it was last built.
 * _chosen may be null between a click and that redraw, so the handlers for claiming, deleting and
 * showing gifts test it first.
 */
#include "ui/mail/MailUI.h"

#include <algorithm>

#include "config/TimeHelper.h"
#include "engine/device/Device.h"
#include "engine/ui/Toggle.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/Plain.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "framework/widgets/LinkText.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/Friends.h"
#include "player/parts/Mail.h"
#include "player/parts/Unlocks.h"
#include "proto/Friends.pb.h"
#include "proto/Mail.pb.h"
#include "ui/mail/Addresses.h"
#include "ui/widgets/ItemCommonObject.h"

namespace ui {

using namespace engine;
using namespace framework;
using player::PlayerData;

COMPONENT(MailUI) {}

namespace {

// Gifts count until they are claimed. This one test decides the badge in the list, whether a
// letter offers claiming or deleting, and which ids ClaimAll sends.
bool HasGifts(const Msg::MailInfo& mail) {
    return !mail.isrecieved() && !mail.attachlist().empty();
}

// A text, or the key of one. Players write letter for letter.
std::string TextOf(const Msg::MailInfo& mail, const std::string& written) {
    constexpr int KMostLetters = 25;  // of a title
    const bool isKey =
        written.find("DATA_") != written.npos || written.find("DYNC_") != written.npos;
    const std::string text = isKey ? GetString(written) : written;
    // Sender id 0 marks a system letter, whose text comes back whole. A player's text goes through
    // Plain with the title limit.
    return mail.senderid() ? Plain(text, KMostLetters) : text;
}

// A name is known only for senders in the friend list; other players get a general label.
std::string SenderOf(const Msg::MailInfo& mail) {
    if (!mail.senderid()) return GetString("UI_SystemMailSenderName");
    const auto who = PlayerData::instance().friends->FriendList.Get(mail.senderid());
    return who ? Plain(who->name(), KLongestName) : GetString("UI_MainSenderPlayer");
}

}  // namespace

void MailUI::OnCreate() {
    BaseUIForm::OnCreate();
    _list = Need<RecyclingList>("Mails");
    _list->filled.Add(this, &MailUI::FillRow);
    OnRowClick("Mails", "", &MailUI::ChooseMail);
    OnRowClick("GridAttach", "", &MailUI::ShowGift);
    OnClick("BtnClaim", &MailUI::Claim);
    OnClick("BtnClaimAll", &MailUI::ClaimAll);
    OnClick("BtnDelete", &MailUI::Delete);
    OnClick("BtnDeleteAll", &MailUI::DeleteAll);
    Need<Toggle>("Players")->changed.Add(this, &MailUI::ChooseTab);
    Need<LinkText>("TextMailContent")->onHrefClick.Add(this, &Device::OpenAddress);
    Draw(&MailUI::ShowMails);
}

void MailUI::OnOpen() {
    BaseUIForm::OnOpen();
    PlayerData::instance().unlocks->KnowNewFunction(Msg::EGameFunction_Mail);
    Need<Toggle>("System")->SetOn(true);
    // With nothing chosen, the next ShowMails starts at place 0 and so opens the first letter of
    // the tab.
    _chosen = nullptr;
}

// ---------------------------------------------------------------- what it shows

std::vector<MailUI::Mail> MailUI::MailsOfTab() {
    const bool isFromPlayers = Need<Toggle>("Players")->IsOn();
    std::vector<Mail> mails;
    for (auto& [id, mail] : PlayerData::instance().mail->MailList)
        if ((mail->senderid() != 0) == isFromPlayers) mails.push_back(mail);
    // Letters not yet received come before received ones, and within each group the later sendtime
    // comes first. Letters with equal times keep their order from MailList.
    std::ranges::stable_sort(mails, [](const Mail& one, const Mail& other) {
        if (one->isrecieved() != other->isrecieved()) return other->isrecieved();
        return one->sendtime() > other->sendtime();
    });
    return mails;
}

// The next letter takes the place of one that is gone.
void MailUI::ShowMails() {
    auto& all = PlayerData::instance().mail->MailList;
    // The place must be taken from the old _mails, before the next line replaces it. If the letter
    // at index 2 of five is deleted, the new index 2 is chosen, which was index 3 before. If the
    // last one, index 4, goes, min(4, 3) picks the new last letter.
    const auto place = _chosen ? std::ranges::find(_mails, _chosen) - _mails.begin() : 0;
    _mails = MailsOfTab();
    // Letters are compared by pointer, so one whose object was replaced in MailList counts as
    // gone, and the letter at its old place is chosen.
    if (std::ranges::find(_mails, _chosen) == _mails.end())
        _chosen = _mails.empty() ? nullptr : _mails[std::min(place, std::ssize(_mails) - 1)];
    // _chosen has to be settled by now, because FillRow compares each row with it to mark the
    // selected one.
    _list->SetCount(_mails.size());
    Fill(this)
        .Shown("TextNoMail", _mails.empty())
        .Shown("ObjMailContent", !_mails.empty())
        .Shown("BtnClaimAll",
               std::ranges::any_of(all, [](auto& mail) { return HasGifts(*mail.second); }))
        .Shown("BtnDeleteAll", !all.IsEmpty());
    if (_chosen) ShowLetter();
}

void MailUI::FillRow(Ref<Node> row, int index) {
    auto& mail = *_mails[index];
    // A letter that came without attachments shows the same open picture as one whose gifts were
    // taken.
    const bool hasGifts = HasGifts(mail);
    Fill(row)
        .Text("TextTitle",
              GetString(mail.senderid() ? "UI_MainSenderPlayer" : "UI_MainSenderSystem"))
        .Text("TextAbout", TextOf(mail, mail.title()))
        .Shown("ImgAttach", hasGifts)
        .Shown("ImgAttachOpen", !hasGifts)
        .Shown("ObjRp", hasGifts)
        .Shown("ObjSelected", _mails[index] == _chosen);
}

void MailUI::ShowLetter() {
    auto& mail = *_chosen;
    Fill(this)
        .Text("TextMailTitle", TextOf(mail, mail.title()))
        .Text("TextSenderName", SenderOf(mail))
        .Shown("ImgRecieved", mail.isrecieved())
        .Text("TextMailTime",
              config::Format("{0:yyyy-MM-dd}", config::TimeHelper::GetUtcTime(mail.sendtime())))
        .Shown("BtnClaim", HasGifts(mail))
        .Shown("BtnDelete", !HasGifts(mail));
    Need<Text>("TextMailContent")->SetKeepsSigns(mail.senderid() != 0);
    // A player's letter doesn't pass through TextOf, so it is neither looked up as a key nor cut
    // to the title limit. System letters have sender id 0, so TextOf leaves their length alone
    // too.
    Need<LinkText>("TextMailContent")
        ->SetText(mail.senderid() ? WithAddresses(mail.content()) : TextOf(mail, mail.content()));
    FillRows(Need<Node>("GridAttach"), "UIForm/ItemCommonObject", mail.attachlist(),
             [&](const Ref<Node>& cell, const Msg::LootObject& gift) {
                 cell->Need<ItemCommonObject>("")->SetData(gift, true);
                 // The gifts stay visible after claiming, but greyed.
                 cell->Need<Button>("")->SetGrey(mail.isrecieved());
             });
}

// ---------------------------------------------------------------- what the player does

void MailUI::ChooseTab() {
    _chosen = nullptr;
    _list->Rewind();
    Redraw();
}

void MailUI::ChooseMail(int index) {
    // The redraw rebuilds _mails, finds this same pointer in it and moves the selection mark along
    // with the letter shown.
    _chosen = _mails[index];
    Need<ScrollView>("Letter")->Rewind();
    Redraw();
}

void MailUI::ShowGift(int index) {
    // The cells may still belong to a letter that is no longer chosen, so the index is checked
    // against the present one.
    if (!_chosen || index >= _chosen->attachlist_size()) return;
    UIManager::instance().OnItemClicked(_chosen->attachlist(index));
}

// Right after another tab was chosen there is no letter yet.
void MailUI::Claim() {
    if (!_chosen || !HasGifts(*_chosen)) return;
    Msg::RecieveMailAttachR wish;
    wish.add_mailidlist(_chosen->mailid());
    Run(Take(wish));
}

// Sends one request for the whole tab, and none at all if no letter in it has gifts.
void MailUI::ClaimAll() {
    Msg::RecieveMailAttachR wish;
    for (auto& mail : _mails)
        if (HasGifts(*mail)) wish.add_mailidlist(mail->mailid());
    if (!wish.mailidlist().empty()) Run(Take(wish));
}

// The request is taken by value because the routine is suspended while it waits: the caller's
// local is gone by then, and a reference to it would dangle.
Routine MailUI::Take(Msg::RecieveMailAttachR wish) {
    auto end = co_await player::Answer<Msg::RecieveMailAttachA>(wish);
    if (!end) co_return;  // refused, and a dialog has said why
    _chosen = nullptr;    // the next one with gifts stands first now
    _list->Rewind();
    Redraw();
    TipsMgr::ShowObjectTips(end->objlist());
}

void MailUI::Delete() {
    // A letter with unclaimed gifts can't be deleted. _chosen isn't cleared here, so that
    // ShowMails can still find its old place and move on to the neighbour.
    if (!_chosen || HasGifts(*_chosen)) return;
    Msg::DeleteMailR wish;
    wish.set_mailid(_chosen->mailid());
    player::Ask<Msg::DeleteMailA>(wish);
}

void MailUI::DeleteAll() {
    // Unlike Delete, this drops the choice at once, as there is no neighbour to move on to.
    _chosen = nullptr;
    _list->Rewind();
    player::Ask<Msg::DeleteAllMailA>(Msg::DeleteAllMailR());
}

}  // namespace ui
