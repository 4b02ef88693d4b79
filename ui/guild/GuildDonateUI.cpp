/*
 * Shows the sleeping monster, how far the gifts have come and which gifts are still open, and lets
 * the player give, wake the monster or see the ranking. The form keeps no numbers of its own: its
 * drawing methods read the guild's and the player's data and the settings each time. Donate,
 * WakeMonster and OpenRanking each wait for an answer and go no further without one.
 */
#include "ui/guild/GuildDonateUI.h"

#include <algorithm>

#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/guildExpData.pb.h"
#include "config/tables/guild_monster.pb.h"
#include "engine/core/Lists.h"
#include "engine/puppet/Puppet.h"
#include "framework/ConstantTable.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "player/Ask.h"
#include "player/MessageExtend.h"
#include "player/PlayerData.h"
#include "player/parts/Guild.h"
#include "player/parts/GuildMonster.h"
#include "proto/Guild.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "ui/guild/GuildDonateRank.h"
#include "ui/widgets/PriceLabel.h"
#include "ui/widgets/UIModelManager.h"

namespace ui {

using namespace engine;
using config::CfgMgr;
using config::LuaFunc;
using framework::Fill;
using framework::GetString;
using framework::TipsMgr;
using framework::UIManager;
using player::PlayerData;

COMPONENT(GuildDonateUI) {}

namespace {

constexpr Color KSleeping = framework::Hex(0x4A3A86);

const Msg::GuildMonsterGInfo& Altar() {
    return PlayerData::instance().guild->Monsters();
}

// Gives 0 without a guild or a record for its level; Donate then turns each gift away, as the
// altar counts as full.
int32_t GiftsNeeded() {
    const auto guild = PlayerData::instance().guild->guildSelf;
    const auto level = CfgMgr::GetRecordById<Config::guildExpData>(guild ? guild->guild_lv() : 0);
    return level ? level->open_monster() : 0;
}

// The settings know three gifts a day.
bool IsGiven(int gift) {
    constexpr int KOnceADay = 3;
    const auto own = player::PlayerData::instance().guildMonster->GuildMonsterPInfo;
    // Each gift has one bit: 5 is binary 101, so gifts 0 and 2 are given and gift 1 is still open.
    // The shift binds first, then the single &, then &&.
    return own && gift < KOnceADay && own->contributionindex() & 1 << gift;
}

}  // namespace

void GuildDonateUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnRowClick("Gifts", "Btn", &GuildDonateUI::Donate);
    OnClick("ChallengeBtn", &GuildDonateUI::WakeMonster);
    OnClick("DonateRank", &GuildDonateUI::OpenRanking);
    Draw(&GuildDonateUI::ShowMonster);
    Draw(&GuildDonateUI::ShowAltar);
    Draw(&GuildDonateUI::ShowGifts);
}

void GuildDonateUI::ShowMonster() {
    const int32_t current = player::MessageExtend::GetCurMonsterStaticID(Altar());
    const auto table = CfgMgr::GetTable<Config::guild_monster>();
    // An id of 0 means that no monster is current, and the last one of the table is shown instead.
    // An empty table is tested first, since its last index would be -1.
    const auto monster = CfgMgr::GetRecordById<Config::guild_monster>(
        current || table->records().empty() ? current
                                            : table->records(table->records_size() - 1).id());
    if (!monster) return;
    if (const auto figure = UIModelManager::ShowHero(monster->prefab(), Need<Node>("Monster")))
        figure->Need<Puppet>("")->SetTint(KSleeping);
}

void GuildDonateUI::ShowAltar() {
    if (!PlayerData::instance().guild->guildSelf) return CloseUIForm();
    const int32_t given = Altar().contribution(), needed = GiftsNeeded();
    // Each post above the plain member's counts, which rests on the posts' numbers rising with
    // their power.
    const bool isOfficer =
        PlayerData::instance().guild->Position() > Msg::EGuildPositionType_Member;
    const bool canOpen = given >= needed && isOfficer;
    // With 80 given of 100 the text says that 20 are left; with 120 given, max keeps it at 0
    // rather than -20.
    Fill(this)
        .Bar("Progress", given, needed)
        .Text("Progress/Text", std::to_string(given) + " / " + std::to_string(needed))
        .Text("ProgressText", std::string(GetString("UI_Surplus")) + ": " +
                                  std::to_string(std::max(0, needed - given)))
        .Usable("ChallengeBtn", canOpen)
        .Text("ChallengeBtn/Label", GetString(canOpen ? "UI_Open" : "UI_NotOpen"));
}

void GuildDonateUI::ShowGifts() {
    const auto& script = LuaFunc::instance();
    // Counts the rows, since the callback gets no index that it could use. The lists of points and
    // prices are read at the same place, so it must go up exactly once for each row.
    int gift = 0;
    framework::FillRows(
        Need<Node>("Gifts"), "UIForm/ItemGuildDonate", script.KGuildMonsterContributionType,
        [&](const Ref<Node>& row, int32_t) {
            const bool isGiven = IsGiven(gift);
            Fill(row)
                .Text("DonateCon",
                      "+" + std::to_string(ShownAt(script.KGuildMonsterContribution, gift)))
                .Picture("Picture", "Icons", gift == 0 ? "gold" : "diamond")
                .Shown("Donated", isGiven)
                .Shown("Btn", !isGiven);
            row->Need<PriceLabel>("Btn")->SetPrice(
                gift == 0 ? Msg::EObject_Money : Msg::EObject_VRmb,
                ShownAt(script.KGuildMonsterContributionNum, gift));
            ++gift;
        });
}

// ---------------------------------------------------------------- what the player does

Routine GuildDonateUI::Donate(int gift) {
    // A full altar is told at once, before anything is sent.
    if (Altar().contribution() >= GiftsNeeded())
        co_return TipsMgr::ShowTips(GetString("UI_SpillTips"));
    Msg::GuildMonsterContributionR wish;
    wish.set_index(gift);
    if (!co_await player::Answer<Msg::GuildMonsterContributionA>(wish)) co_return;
    // The points shown come from the settings, by the same index that was sent, not from the
    // answer.
    const int32_t points = ShownAt(LuaFunc::instance().KGuildMonsterContribution, gift);
    TipsMgr::ShowTips(std::string(GetString("UI_ContributionFegree")) + " +" +
                      std::to_string(points));
}

Routine GuildDonateUI::WakeMonster() {
    // The form closes only once the answer has come; without one it stays open.
    if (!co_await player::Answer<Msg::GuildMonsterBeginA>(Msg::GuildMonsterBeginR())) co_return;
    CloseUIForm();
    TipsMgr::ShowTips(GetString("UI_OpenGuildMonster"));
}

Routine GuildDonateUI::OpenRanking() {
    const auto end = co_await player::Answer<Msg::GuildMonsterContributionRankA>(
        Msg::GuildMonsterContributionRankR());
    // The player may have closed the form during the wait, and no ranking should open then.
    if (end && IsStillOpen()) UIManager::instance().Show<GuildDonateRank>()->SetData(*end);
}

}  // namespace ui
