/*
 * Lays signs, dots and buttons over the guild's 3D hall. One static table describes the buildings;
 * SignOf writes their signs and Enter turns away whoever has no guild before a building opens. The
 * scene comes from UIManager and may be absent, so whatever needs it asks for it anew and gives up
 * quietly without it.
 */
#include "ui/guild/UI_Guild3D.h"

#include "engine/ui/Widget.h"
#include "framework/GetString.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "player/MessageExtend.h"
#include "player/PlayerData.h"
#include "player/parts/Guild.h"
#include "player/parts/Unlocks.h"
#include "proto/Enums.pb.h"
#include "proto/Guild.pb.h"
#include "proto/Player.pb.h"
#include "proto/Records.pb.h"
#include "ui/city/Building.h"
#include "ui/city/City3D.h"
#include "ui/gains/GainObjectOneUI.h"
#include "ui/guild/Guild3D.h"
#include "ui/guild/GuildAUI.h"

namespace ui {

using namespace engine;
using framework::BaseUIForm;
using framework::UIManager;
using player::Dots;
using player::PlayerData;

COMPONENT(UI_Guild3D) {}

namespace {

// The building's name in the scene. The table and OnLateUpdate share it, so that the bubble finds
// the same mill.
constexpr const char* KMill = "工坊";
constexpr const char* KAltarSign = "UI_GuildAltar";

// Nothing is awaited here; co_return makes this a coroutine, so that it fits the same table column
// as OpenAltar.
Routine OpenHall() {
    UIManager::instance().Show<GuildAUI>()->ShowOwnGuild();
    co_return;
}
// The members' gifts wake the monster there.
Routine OpenAltar() {
    const auto guild = PlayerData::instance().guild->guildSelf;
    if (!guild) co_return;
    const bool isAwake = player::MessageExtend::IsMonsterStart(guild->guildmonsterginfo());
    BaseUIForm::OpenUIForm(isAwake ? "GuildBossChallengeUI" : "GuildDonateUI");
    // Reached by both forms, but not by a player without a guild, who left above.
    PlayerData::instance().unlocks->KnowNewFunction(Msg::EGameFunction_GuildMonster);
}

}  // namespace

const std::vector<Building>& UI_Guild3D::Buildings() const {
    // Built at the first call and kept, so the returned reference stays valid. The second column
    // is the label that SignOf compares. The hall and the altar add a routine of their own,
    // because they must do more than open the named form.
    static const std::vector<Building> all = {
        {"大厅", "UI_GuildHall", Msg::EGameFunction_Guild, "GuildAUI", Dots::GuildApplicants,
         &OpenHall},
        {KMill, "UI_GuildFactory", Msg::EGameFunction_Guild, "GuildMUI", Dots::GuildMill},
        {"商店", "UI_ShopGuild", Msg::EGameFunction_Guild, "GuildShopUI", Dots::None},
        {"BOSS", "UI_GuildBoss", Msg::EGameFunction_Guild, "GuildGuardWarUI", Dots::GuildBoss},
        {"公会科技", "UI_GuildTechnology", Msg::EGameFunction_Technology, "GuildTechnologyUI",
         Dots::None},
        {"次元祭坛", KAltarSign, Msg::EGameFunction_GuildMonster, "GuildDonateUI",
         Dots::GuildMonster, &OpenAltar},
    };
    return all;
}

void UI_Guild3D::OnCreate() {
    TownUI::OnCreate();
    FormPart::OnClick("buttonSign", &UI_Guild3D::SignIn);
    FormPart::OnClick("MillGet", [] { OpenUIForm("GuildMUI"); });
    Dot("SignIn", Dots::GuildSign);
    Dot("MillGet", Dots::GuildMillGoods);
    Draw(&UI_Guild3D::ShowSigns);
    Draw(&UI_Guild3D::ShowHall);
}

void UI_Guild3D::OnOpen() {
    TownUI::OnOpen();
    PlayerData::instance().guild->CheckGuildMillRed();
}

void UI_Guild3D::ShowHall() {
    const auto& place = UIManager::instance().guild3D;
    const auto hall = place ? place->Get<Guild3D>() : nullptr;
    // Without the scene there is nothing to paint. The monster is shown even while guildAllA is
    // empty; the colours need the icon in it.
    if (!hall) return;
    hall->ShowMonster();
    if (const auto& guild = PlayerData::instance().guild->guildAllA)
        hall->ShowColours(guild->guild().baseinfo().icon());
}

// The bubble hangs at the mill's upper corner.
void UI_Guild3D::OnLateUpdate() {
    TownUI::OnLateUpdate();
    const auto town = Town();
    if (!town) return;
    // Worked out anew in each late update, so the bubble stays with the mill when its area moves.
    // A mill at 100, 50 that is 200 wide and 100 high puts it at 280, 130.
    const Rect mill = town->AreaOf(KMill);
    Need<Node>("MillGet")->SetPosition(
        {mill.x + mill.width * 0.9f, mill.y + mill.height * 0.8f, 0});
}

Ref<City3D> UI_Guild3D::Town() const {
    const auto& hall = UIManager::instance().guild3D;
    return hall ? hall->Get<City3D>() : nullptr;
}

std::string UI_Guild3D::SignOf(const Building& building) const {
    const auto guild = PlayerData::instance().guild->guildSelf;
    const std::string sign = TownUI::SignOf(building);
    // The altar alone adds the monster's level, and for a member only; other signs stay as TownUI
    // makes them.
    if (building.label != KAltarSign || !guild) return sign;
    const int32_t level = guild->guildmonsterginfo().guildmonsterlv();
    return sign + " " + framework::GetString("UI_LevelShort", level);
}

// He may have been sent away while he stands here.
void UI_Guild3D::Enter(const Building& building) {
    if (!PlayerData::instance().guild->HasGuild())
        return framework::TipsMgr::ShowErrTips(Msg::ERR_GUILD_NO);
    building.Enter();
}

Routine UI_Guild3D::SignIn() {
    auto& guild = *PlayerData::instance().guild;
    // The same check that tells whether a sign-in is due guards the tap, so without one no request
    // goes out.
    if (!guild.CheckGuildSignRed()) co_return;
    const auto award = co_await guild.Sign();
    // The form may have closed during the wait, and then the gain must not pop up over another
    // screen.
    if (award && IsStillOpen()) UIManager::instance().Show<GainObjectOneUI>()->SetData(*award);
}

}  // namespace ui
