/*
 * Compares what the main screen shows with tables of what belongs there. WrongOnScreen asks the
 * hub for its moment, Now folds fight, mode and half page into one of seven columns, and
 * IsExpected reads that column in the row of a node. A part that is shown but not expected is
 * added as " +name", one that is expected but not shown as " -name".
 */
#include "tests/ui/support/WrongOnScreen.h"

#include "battle/FightManager.h"
#include "battle/director/CopyManager.h"
#include "framework/UIManager.h"
#include "proto/Enums.pb.h"
#include "ui/hub/MainUIForm_New.h"

using ui::HubMode;

namespace {

// What is on screen when: x is there. It holds for the veteran, to whom everything is open.
enum Moment { Waves, WavesAndPage, Town, GuildHall, Boss, GreatFoe, Duel };
// A row of a table: there has one character for each Moment, in the order of the enum, so
// "x...x.." means Waves and Boss. A new Moment needs another character in every row.
struct Expected {
    const char* node;
    const char* there;
    bool (*isWanted)() = nullptr;  // only then
};

bool HasPet() {
    return battle::FightManager::instance().left.CurPet();
}
bool HasPile() {
    // Follows the form without a check, which holds because WrongOnScreen has returned already if
    // there is no main screen.
    return framework::UIManager::instance().Get<ui::MainUIForm_New>()->HasCoinPile();
}

constexpr Expected KExpected[] = {
    //              waves, with a half page, town, guild hall; boss, great foe, duel
    {"Portrait", "xxxx..."},
    {"Beam/Wood/Level", "xxxx..."},
    {"Beam/Wood/Exp", "xxxx..."},
    {"BtnVip", "xxxx..."},
    {"Gold", "xxxx..."},
    {"Diamonds", "xxxx..."},
    {"btnRoles", "xxxx..."},
    {"btnLineUp", "xxxx..."},
    {"battleOrCityButton", "xxxx..."},
    {"btnPackage", "xxxx..."},
    {"btnTrain", "xxxx..."},
    {"BtnChat", "x.xx..."},

    {"Sign", "x......"},
    {"BtnMail", "xx....."},
    {"BtnFriend", "xx....."},
    {"BtnNotice", "xx....."},
    {"WelcomeGift", "x......"},
    {"Ticket", "x......"},
    {"BtnMilestones", "x......"},
    {"StarterPack", "x......"},
    {"TimedPack", "x......"},
    {"BtnBossHelp", "x......"},
    {"BtnQuest", "xx....."},
    {"BtnStore", "xx....."},
    {"BtnActivity", "xx....."},

    {"chestArea", "xx....."},
    {"quickBattleIcon", "x......"},
    {"BtnIdleInfo", "x......"},
    {"coinPile", "x......", HasPile},
    {"awardShowPanel", "......."},  // our own edition has it
    {"BtnSkill", "x...x.."},

    {"FightAbove", "....xxx"},
    {"FightBelow", "....xxx"},
};

// What the mode of a fight decides.
constexpr Expected KInFights[] = {
    {"Foe", "....xx."},      {"BothSides", "......x"}, {"Time", "....xxx"},
    {"Floor", "......."},    {"OwnAura", "....xxx"},   {"FoeAura", "....xxx"},
    {"BtnPause", "....xx."}, {"BtnSpeed", "....xxx"},  {"BtnAuto", "....xx."},
    {"BtnSkip", "......."},  {"Fighters", "....xxx"},  {"Dial", "....xxx", HasPet},
};

Moment Now(const ui::HubMoment& now) {
    switch (now.Fight()) {
        // Without a fight the mode decides first, and the half page counts only outside of town
        // and guild hall: in the city with a half page the column is still Town.
        case Msg::EBattleType_NULL:
            return now.mode == HubMode::City    ? Town
                   : now.mode == HubMode::Guild ? GuildHall
                   : now.hasHalfPage            ? WavesAndPage
                                                : Waves;
        case Msg::EBattleType_Normal:
            return Boss;
        case Msg::EBattleType_PVP:
            return Duel;
        default:
            // Every fight that has no case of its own shares this column.
            return GreatFoe;
    }
}

// In town and guild hall, too, the chat makes room for a half page.
bool IsExpected(const Expected& part, Moment moment, bool hasHalfPage) {
    // The columns Town and GuildHall don't tell whether a half page is open, so their x for the
    // chat has to be overruled here.
    if (hasHalfPage && std::string_view(part.node) == "BtnChat") return false;
    return part.there[moment] == 'x' && (!part.isWanted || part.isWanted());
}

}  // namespace

std::string WrongOnScreen() {
    const auto hub = framework::UIManager::instance().Get<ui::MainUIForm_New>();
    if (!hub) return "no main screen";
    const auto now = hub->Moment();
    std::string wrong;
    const auto check = [&](const Expected& part) {
        const bool isThere = bool(hub->Host().Find(part.node, engine::Search::ShownOnly));
        if (isThere != IsExpected(part, Now(now), now.hasHalfPage))
            wrong += std::string(isThere ? " +" : " -") + part.node;
    };
    for (auto& part : KExpected) check(part);
    // Without a fight these parts are not looked for at all.
    if (battle::CopyManager::instance().fight())
        for (auto& part : KInFights) check(part);
    return wrong;
}
