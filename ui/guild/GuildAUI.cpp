/*
 * Shows one guild with its notice, figures and members, either the player's own or another one.
 * _asked decides which: while it is null, ShowGuild takes guildAllA at each drawing, and
 * ShowOtherGuild sets it together with the guild that was viewed last. ShowMembers fills _members
 * with pointers into _guild, and FillMember and ChooseMember read them by row index, so guild,
 * pointers and row count have to change together. Leave and Join wait for the server and go on
 * from there.
 */
#include "ui/guild/GuildAUI.h"

#include <algorithm>
#include <tuple>

#include "config/tables/CfgMgr.h"
#include "config/tables/guildExpData.pb.h"
#include "engine/core/Lists.h"
#include "engine/ui/RecyclingList.h"
#include "framework/Confirmed.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/Plain.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "player/PlayerData.h"
#include "player/parts/Guild.h"
#include "proto/Guild.pb.h"
#include "proto/Player.pb.h"
#include "ui/guild/GuildMemerSetUI.h"
#include "ui/guild/GuildNumberInfo.h"
#include "ui/guild/WordsOfGuild.h"
#include "ui/hub/MainUIForm_New.h"
#include "ui/widgets/GuildBanner.h"
#include "ui/widgets/PriceLabel.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::GetString;
using framework::Number;
using framework::TipsMgr;
using framework::UIManager;
using player::PlayerData;

COMPONENT(GuildAUI) {}

namespace {

int32_t OwnID() {
    return PlayerData::instance().PlayerInfo->guildid();
}

}  // namespace

void GuildAUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<PriceLabel>("Coins")->SetOwned(Msg::EObject_GuildCoin);
    Need<RecyclingList>("PFTF")->filled.Add(this, &GuildAUI::FillMember);
    OnRowClick("PFTF", "", &GuildAUI::ChooseMember);
    OnClick("leaveGuildButton", &GuildAUI::Leave);
    OnClick("JoinGuildBtn", &GuildAUI::Join);
    OnClick("guildSettingsButton", &GuildAUI::OpenSettings);
    OnClick("recruitButton", [] { OpenUIForm("GuildRecruitUI"); });
    Draw(&GuildAUI::ShowGuild);
}

// Falls back to the own guild, so ShowOtherGuild has to be called after the form was opened, or
// its choice is lost.
void GuildAUI::OnOpen() {
    BaseUIForm::OnOpen();
    _way.Begin();
    _guild = nullptr;
    _asked = nullptr;
    Need<RecyclingList>("PFTF")->Rewind();
}

void GuildAUI::ShowOwnGuild() {
    _guild = nullptr;
    _asked = nullptr;
    Redraw();
    // With id 0 there is nothing to fetch; the drawing asked for above then closes the form,
    // provided guildAllA is empty too.
    if (OwnID() == 0) return;
    PlayerData::instance().guild->FetchGuildInfo(OwnID(), this, [this] { Redraw(); });
}

void GuildAUI::ShowOtherGuild(const Msg::GuildBaseInfo& asked) {
    _guild = PlayerData::instance().guild->viewedGuild;
    // A copy, because the caller's message can change while this form is open: the guild list, for
    // one, overwrites its answer with each search.
    _asked = std::make_shared<Msg::GuildBaseInfo>(asked);
    Redraw();
}

// ---------------------------------------------------------------- what it shows

void GuildAUI::ShowGuild() {
    const bool isOwn = !_asked;
    // Taken anew at each drawing, so that the Redraw after a fetch shows whatever guildAllA holds
    // by then.
    if (isOwn) _guild = PlayerData::instance().guild->guildAllA;
    if (!_guild) {  // not known yet, or he was sent away
        // The pointers may belong to a message that nobody holds any more, so they go before the
        // list is emptied.
        _members.clear();
        Need<RecyclingList>("PFTF")->SetCount(0);
        // An own guild that is still on its way has an id other than 0: the form stays open with
        // an empty list until the fetch redraws it.
        if (isOwn && OwnID() == 0) CloseUIForm();
        return;
    }
    const auto& base = _guild->guild().baseinfo();
    const bool isOfficer =
        PlayerData::instance().guild->Position() > Msg::EGuildPositionType_Member;
    Fill(this)
        .Text("guildNameText", base.name())
        .Text("guildIdText", "ID:" + std::to_string(base.id()) + " · " + RuleAndPower(base))
        .Text("guildLevelText/Text", std::to_string(base.lv()))
        .Text("guildRankText",
              base.rank() < 1 ? GetString("UI_Ranklist") : std::to_string(base.rank()))
        .Shown("OwnTabs", isOwn)
        .Shown("guildSettingsButton", isOwn)
        .Shown("leaveGuildButton", isOwn)
        .Shown("recruitButton", isOwn)
        .Shown("JoinGuildBtn", !isOwn)
        .Usable("guildSettingsButton", isOfficer)
        .Usable("recruitButton", isOfficer);
    ShowNotice(base.notice());
    Need<GuildBanner>("Banner")->SetBadge(base.icon());
    Need<Widget>("PFTF")->SetMargins({60, isOwn ? 176 : 64, 60, 590});  // above the own buttons
    ShowMembers(base.lv());
}

// Where its lines have no room, it is one paragraph.
void GuildAUI::ShowNotice(const std::string& notice) {
    constexpr int KMostLetters = 200;
    const auto text = Need<Text>("guildNoticeText");
    // The whole text has to be set first, because Fits judges what the label holds at that moment.
    text->SetText(notice);
    if (!text->Fits()) text->SetText(framework::Plain(notice, KMostLetters));
}

// Those who are there, then the others, each by post and power.
void GuildAUI::ShowMembers(int32_t level) {
    _members.clear();
    int64_t power = 0;
    for (auto& member : _guild->list()) {
        _members.push_back(&member);
        power += member.pr();
    }
    // The greatest tuple comes first, and true is greater than false: (true, 1, 500) stands before
    // (false, 3, 900), whatever the post and power of the absent one. Equal members keep the order
    // of the message, as the sort is stable.
    std::ranges::stable_sort(_members, std::greater(), [](const Msg::GuildMemberInfo* member) {
        return std::tuple(member->afk_time() == 0, member->lvl(), member->pr());
    });
    // A level without a record has no known maximum: the count then reads "12" instead of "12/30",
    // and the experience needed is 0.
    const auto rules = config::CfgMgr::GetRecordById<Config::guildExpData>(level);
    const int64_t needed = rules ? ShownAt(rules->cost(), 1) : 0;
    const auto count = std::to_string(_members.size());
    Fill(this)
        .Text("guildTotalPowerText", Number(power))
        .Text("guildMemberCountText",
              config::Format(GetString("UI_GuildMembersOf"),
                             rules ? count + "/" + std::to_string(rules->member()) : count))
        .Text("guildOnlineCountText",
              "(" +
                  std::to_string(std::ranges::count_if(
                      _members, [](auto member) { return member->afk_time() == 0; })) +
                  "/" + count + ")")
        .Bar("guildExpSlider", _guild->guild().exp(), needed)
        .Text("guildExpSlider/Text",
              std::to_string(_guild->guild().exp()) + " / " + std::to_string(needed));
    // Comes after the sorting, since the rows are filled from _members by index.
    Need<RecyclingList>("PFTF")->SetCount(_members.size());
}

void GuildAUI::FillMember(Ref<Node> row, int index) {
    row->Need<GuildNumberInfo>("")->SetMember(*_members[index]);
}

// ---------------------------------------------------------------- what the player does

void GuildAUI::ChooseMember(int index) {
    const auto& member = *_members[index];
    // The menu is for the own guild and for members other than the player himself. Ids are
    // compared instead of looking at _asked, so it also opens when the own guild was reached
    // through ShowOtherGuild.
    if (_guild->guild().baseinfo().id() != OwnID() || member.role_id() == PlayerData::LoginPlayerID)
        return;
    UIManager::instance().Show<GuildMemerSetUI>()->BuildMemberMenu(
        member, Need<RecyclingList>("PFTF")->RowOf(index));
}

void GuildAUI::OpenSettings() {
    CloseUIForm();
    OpenUIForm("GuildCreateUI");
}

// A president goes last.
Routine GuildAUI::Leave() {
    auto& guild = *PlayerData::instance().guild;
    if (!co_await framework::Confirmed(GetString("UI_GuildExit"), GetString("UI_GuildTips")))
        co_return;
    // The post is read only after the question, since it may have changed while the dialog was
    // open.
    if (guild.Position() == Msg::EGuildPositionType_NULL) co_return;
    // A leader gets through only with a list of exactly 1, himself; with 2 members he gets the tip
    // and the guild stays as it is.
    if (guild.Position() == Msg::EGuildPositionType_Leader && guild.guildAllA->list_size() != 1)
        co_return TipsMgr::ShowTips(GetString("UI_GuildOwnerTip"));
    if (!co_await guild.Leave()) co_return;
    CloseUIForm();
    const auto hub = UIManager::instance().Get<MainUIForm_New>();
    // The hub is moved only if it is in the guild at that moment; from elsewhere the player stays
    // where he is.
    if (hub && hub->IsInGuild()) hub->GoToTownOrBack();
    TipsMgr::ShowTips(GetString("UI_ExitGuild"));
}

Routine GuildAUI::Join() {
    // The guild id is checked at the click, because the player may have got into a guild since
    // this form was drawn.
    if (OwnID() != 0) co_return TipsMgr::ShowTips(GetString("UI_Notsatisfiedwithconditions"));
    co_await JoinGuild(*_asked);
}

}  // namespace ui
