/*
 * Holds one draft, _guild, which the player edits either to found a guild or to change the one he
 * is in; an id of 0 means founding. OnOpen fills the draft afresh, the buttons and the power field
 * write into it, and each such change asks for a redraw by ShowSettings. Name and notice stay in
 * their input fields until Save reads them, checks the draft and waits for the player's guild part
 * to answer.
 */
#include "ui/guild/GuildCreateUI.h"

#include <algorithm>
#include <charconv>

#include "config/tables/CfgMgr.h"
#include "config/tables/guildConfig.pb.h"
#include "engine/ui/InputField.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "player/PlayerData.h"
#include "player/parts/Guild.h"
#include "proto/Enums.pb.h"
#include "proto/Player.pb.h"
#include "ui/guild/GuildAUI.h"
#include "ui/guild/GuildPortraitUI.h"
#include "ui/widgets/CanPay.h"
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

COMPONENT(GuildCreateUI) {}

namespace {

constexpr int NameMaxLimit = 16, NoticeMaxLimit = 100;
constexpr int32_t KHighestPower = 10'000'000, KPowerStep = 1000;
enum Joining { Anybody, OnRequest };

// Record 1 holds the rules; without it the price is 0.
int32_t Price() {
    const auto rules = config::CfgMgr::GetRecordById<Config::guildConfig>(1);
    return rules ? rules->price() : 0;
}

// What speaks against the guild; none if nothing does.
const char* FaultOf(const Msg::GuildChangeR& guild) {
    // The first fault found is the one told, so an empty name comes before a notice that is too
    // long. An empty notice is allowed.
    if (guild.name().empty()) return "UI_GuildNameIsNull";
    if (GuildCreateUI::GetLength(guild.name()) > NameMaxLimit) return "UI_GuildNameTip";
    if (GuildCreateUI::GetLength(guild.notice()) > NoticeMaxLimit) return "UI_GuildNoticeTip";
    return nullptr;
}

// The id goes along, and by it IsFounding tells that an existing guild is changed.
Msg::GuildChangeR SettingsOf(const Msg::GuildBaseInfo& guild) {
    Msg::GuildChangeR settings;
    settings.set_id(guild.id());
    settings.set_name(guild.name());
    settings.set_icon(guild.icon());
    settings.set_notice(guild.notice());
    settings.set_jointype(guild.jointype());
    settings.set_joinpr(guild.joinpr());
    return settings;
}

}  // namespace

// A question mark stands for what isn't ASCII, so a typed one counts like that, too.
int GuildCreateUI::GetLength(std::string_view text) {
    int length = 0;
    for (const char byte : text) {
        const auto code = static_cast<unsigned char>(byte);
        if ((code & 0xC0) == 0x80) continue;  // goes on with a letter
        // Goes by the lead byte in UTF-8: "Ab?é" gives 1 + 1 + 2 + 2 = 6, and a letter of four
        // bytes gives 4. Eight letters of two or three bytes thus fill a name of 16.
        length += code >= 0xF0 ? 4 : code >= 0x80 || byte == '?' ? 2 : 1;
    }
    return length;
}

void GuildCreateUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<PriceLabel>("BtnCreate")->SetPrice(Msg::EObject_VRmb, Price());
    OnClick("BtnCreate", &GuildCreateUI::Save);
    OnClick("BtnSave", &GuildCreateUI::Save);
    OnClick("BtnSelect", [this] {
        UIManager::instance().Show<GuildPortraitUI>()->Choose(_guild.icon(),
                                                              {this, [this](int32_t badge) {
                                                                   _guild.set_icon(badge);
                                                                   Redraw();
                                                               }});
    });
    const auto setRule = [this](Joining rule) {
        // The rule is copied into the handler, since the parameter is gone when the click comes.
        return [this, rule] {
            _guild.set_jointype(rule);
            Redraw();
        };
    };
    OnClick("BtnTypeL", setRule(Anybody));
    OnClick("BtnTypeR", setRule(OnRequest));
    OnClick("BtnPowerL", [this] { ChangePower(-KPowerStep); });
    OnClick("BtnPowerR", [this] { ChangePower(KPowerStep); });
    OnClick("PowerShowText", &GuildCreateUI::WritePower);
    Need<InputField>("inputFieldGulidPowerNum")->ended.Add(this, &GuildCreateUI::TakePower);
    Draw(&GuildCreateUI::ShowSettings);
}

// In a guild whose record isn't there yet nothing could be changed without losing the rest.
void GuildCreateUI::OnOpen() {
    BaseUIForm::OnOpen();
    _isSaving = false;
    _way.Begin();
    // Nothing of an earlier draft may stay: a left-over id would turn founding into changing.
    _guild.Clear();
    _guild.set_icon(1);
    if (PlayerData::instance().guild->HasGuild()) {
        const auto own = PlayerData::instance().guild->guildAllA;
        if (!own) return OnCloseAsked();
        _guild = SettingsOf(own->guild().baseinfo());
    }
    Need<InputField>("Name")->SetText(_guild.name());
    Need<InputField>("Notice")->SetText(_guild.notice());
}

// Another guild may take him meanwhile. Into one that he founds he is led by himself.
void GuildCreateUI::OnUpdate() {
    if (!_isSaving) _way.Watch();
}

void GuildCreateUI::OnCloseAsked() {
    CloseUIForm();
    if (PlayerData::instance().guild->HasGuild())
        UIManager::instance().Show<GuildAUI>()->ShowOwnGuild();
}

void GuildCreateUI::ShowSettings() {
    Need<GuildBanner>("Banner")->SetBadge(_guild.icon());
    // The field stays in sight as long as it is written in; otherwise the label with the current
    // number takes its place.
    const bool isWriting = Need<InputField>("inputFieldGulidPowerNum")->IsWriting();
    Fill(this)
        .Text("ObjectBg/Title/Text", GetString(IsFounding() ? "UI_CreateGuild" : "UI_ChangeGuild"))
        .Text("GuildName", _guild.name())
        .Shown("Name", IsFounding())
        .Shown("GuildName", !IsFounding())
        .Shown("BtnCreate", IsFounding())
        .Shown("BtnSave", !IsFounding())
        .Text("Rule", GetString(_guild.jointype() == Anybody     ? "UI_Unconditional"
                                : _guild.jointype() == OnRequest ? "UI_GuildExamine"
                                                                 : "UI_GuildClosed"))
        .Shown("PowerShowText", !isWriting)
        .Shown("inputFieldGulidPowerNum", isWriting)
        .Text("PowerShowText/Label", Number(_guild.joinpr()));
}

// ---------------------------------------------------------------- the power that newcomers need

void GuildCreateUI::ChangePower(int32_t step) {
    // The steps stop at both ends: 500 less 1000 gives 0, not -500.
    _guild.set_joinpr(std::clamp(_guild.joinpr() + step, 0, KHighestPower));
    Redraw();
}

void GuildCreateUI::WritePower() {
    const auto field = Need<InputField>("inputFieldGulidPowerNum");
    field->Host().SetActive(true);
    field->SetText("");
    // Writing begins before the redraw, because ShowSettings asks IsWriting which of the two to
    // show.
    field->Begin();
    Redraw();
}

void GuildCreateUI::TakePower(const std::string& text) {
    int32_t power = 0;
    const auto [end, fault] = std::from_chars(text.data(), text.data() + text.size(), power);
    // Only a text that is a number to its last sign counts: "12a", an empty text or one too large
    // for int32_t leaves the old power, while 20000000 is cut to 10000000.
    if (fault == std::errc() && end == text.data() + text.size())
        _guild.set_joinpr(std::clamp(power, 0, KHighestPower));
    Redraw();
}

// ---------------------------------------------------------------- saving

Routine GuildCreateUI::Save() {
    // The name field is hidden when a guild is changed, so the name then stays as OnOpen took it.
    if (IsFounding()) _guild.set_name(Need<InputField>("Name")->GetText());
    _guild.set_notice(Need<InputField>("Notice")->GetText());
    if (const auto fault = FaultOf(_guild)) co_return TipsMgr::ShowTips(GetString(fault));
    // Settled before the wait, so that the ending fits what was asked for, whatever the draft
    // holds by then.
    const bool isFounding = IsFounding();
    if (isFounding && !CanPay(Msg::EObject_VRmb, Price(), Complaint::InPassing)) co_return;
    // OnUpdate leaves _way alone meanwhile, so that a guild founded here leads on by GoToHall
    // below.
    _isSaving = true;
    const bool isGranted = co_await PlayerData::instance().guild->Save(_guild);
    _isSaving = false;
    // A refusal leaves the form open with the draft as it is, and a closed form must show nothing
    // more.
    if (!isGranted || !IsStillOpen()) co_return;
    if (isFounding) co_return GoToHall("UI_GuildCreateSuccess");
    TipsMgr::ShowTips(GetString("UI_GuildChangeSuccess"));
    OnCloseAsked();
}

}  // namespace ui
