#include "tests/ui/support/WrongOnScreen.h"

#include "engine/core/Engine.h"
#include "framework/UIManager.h"
#include "proto/Enums.pb.h"
#include "ui/hub/MainUIForm_New.h"

using ui::HubMode;

namespace {

// What is on screen when: x is there.
enum Moment { Waves, WavesAndPage, Town, GuildHall, Boss, OtherFight };
struct Expected {
    const char* node;
    const char* there;
};
constexpr Expected KExpected[] = {
    //               waves, with a half page, town, guild hall, boss, other fight
    {"BtnVip", "xxxx.."},          {"Gold", "xxxx.."},        {"btnRoles", "xxxx.."},
    {"btnTrain", "xxxx.."},        {"BtnChat", "x.xx.."},     {"BtnMail", "xx...."},
    {"BtnQuest", "xx...."},        {"Sign", "xx...."},        {"chestArea", "xx...."},
    {"FightAbove", "....xx"},      {"FightBelow", "....xx"},  {"Skill", "x...x."},
    {"quickBattleIcon", "x....."}, {"BtnIdleInfo", "x....."},
};

Moment Now(const ui::HubMoment& now) {
    return now.Fight() == Msg::EBattleType_Normal ? Boss
           : now.Fight()                          ? OtherFight
           : now.mode == HubMode::City            ? Town
           : now.mode == HubMode::Guild           ? GuildHall
           : now.hasHalfPage                      ? WavesAndPage
                                                  : Waves;
}

// In town and guild hall, too, the chat makes room for a half page.
bool IsExpected(const Expected& part, Moment moment, bool hasHalfPage) {
    if (hasHalfPage && std::string_view(part.node) == "BtnChat") return false;
    return part.there[moment] == 'x';
}

}  // namespace

std::string WrongOnScreen() {
    const auto hub = framework::UIManager::instance().Get<ui::MainUIForm_New>();
    if (!hub) return "no main screen";
    const auto now = hub->Moment();
    std::string wrong;
    for (auto& part : KExpected) {
        const bool isThere = bool(hub->Host().Find(part.node, engine::Search::ShownOnly));
        if (isThere != IsExpected(part, Now(now), now.hasHalfPage))
            wrong += std::string(isThere ? " +" : " -") + part.node;
    }
    return wrong;
}
