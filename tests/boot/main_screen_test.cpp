/*
 * Puts a logged-in veteran through long sequences on the main screen and checks what is left
 * there. The first test draws 400 steps from a seeded generator (a loss, the way home from a
 * fight, a button or a new fight) and has WrongOnScreen judge the screen after each one. The
 * second opens and closes six screens twice and compares how many components lie below the two
 * form parents. Both log in first, since Hub() is taken from the running game.
 */
#include <random>

#include "battle/director/CopyManager.h"
#include "engine/ui/Finger.h"
#include "framework/UIManager.h"
#include "net/MainClient.h"
#include "player/Change.h"
#include "player/PlayerData.h"
#include "proto/Player.pb.h"
#include "tests/boot/support/LoginTest.h"
#include "tests/boot/support/NextCopies.h"
#include "tests/ui/support/WrongOnScreen.h"
#include "ui/hub/MainUIForm_New.h"

using namespace engine;
using battle::CopyManager;
using battle::FightManager;
using ui::MainUIForm_New;

namespace {

struct MainScreenInPlay : LoginTest {
    MainScreenInPlay() : LoginTest(FreshFolder(), "veteran") {}
    Ref<MainUIForm_New> Hub() { return framework::UIManager::instance().Get<MainUIForm_New>(); }
    // The fight manager and the hub must agree. Waiting for both keeps a step from being judged
    // while only one of them has changed.
    bool IsFighting() {
        return FightManager::instance().IsFighting() && !Hub()->Moment().IsAtPeace();
    }
    bool Sees(std::string_view name) { return bool(engine.Root().Find(name, Search::ShownOnly)); }
    void CallBoss() {
        player::Change(player::PlayerData::instance().PlayerInfo).mutable_copy()->set_progress(99);
        Hub()->CallBoss();
    }
};

}  // namespace

// The main screen's own test takes more steps, with fights that are only told to it.
TEST_F(MainScreenInPlay, AfterAnyFightAndAnyLossExactlyWhatBelongsThereIsOnScreen) {
    LogIn();
    FightManager::instance().healthForTest = 1e8f;  // nobody falls meanwhile
    // The fixed seed makes a failing course repeatable. A fight outside the boss branch takes a
    // second number, so the course of the game also shapes the later steps.
    std::mt19937 dice(17);
    std::string steps;
    for (int step = 0; step < 400; ++step) {
        constexpr const char* KButtons[] = {"btnRoles",  "btnLineUp",          "btnPackage",
                                            "chestArea", "battleOrCityButton", "btnTrain"};
        constexpr Routine (*KFights[])() = {&NextCopies::EventCopy, &NextCopies::Arena,
                                            &NextCopies::GuildMonster};
        // From 0 to 9: 9 cuts the connection even in a fight. Any other number ends a running
        // fight. Otherwise 0 to 5 press one of the six buttons, and 6 to 8 start a fight.
        const auto throwOf = dice() % 10;
        if (throwOf == 9) {
            steps += " loss";
            net::MainClient::instance().Disconnect(false);
            AnswerUntilPlaying();
        } else if (IsFighting()) {
            steps += " home";
            CopyManager::instance().QuitFight();
            AnswerUntilPlaying();
        } else if (throwOf < std::size(KButtons)) {
            steps += std::string(" ") + KButtons[throwOf];
            if (Sees(KButtons[throwOf])) Finger().Click(KButtons[throwOf]);
        } else {
            // An 8 calls the boss only while the hub is in battle; elsewhere it starts one of
            // KFights, as 6 and 7 do.
            const bool isBoss = throwOf == 8 && Hub()->IsInBattle();
            steps += isBoss ? " boss" : " fight";
            isBoss ? CallBoss() : NextCopies::Start(KFights[dice() % 3]());
            WaitUntil("the fight after" + steps, [&] { return IsFighting(); });
        }
        Run(0.5);
        ASSERT_EQ(WrongOnScreen(), "") << "after" << steps;
        ASSERT_FALSE(HasFailure()) << steps;
    }
}

TEST_F(MainScreenInPlay, AScreenThatOpensAgainMakesNothingNew) {
    LogIn();
    Run(2);
    auto& forms = framework::UIManager::instance();
    forms.CloseUIForms("NoticeBoardUI");  // the day's news
    auto partsAfterAll = [&] {
        constexpr std::pair<const char*, const char*> KWays[] = {
            {"BtnMail", "MailUI"},  {"BtnNotice", "NoticeBoardUI"},    {"Sign", "MapUI"},
            {"btnRoles", "TeamUI"}, {"btnLineUp", "RoleHeroDetailUI"}, {"btnPackage", "BagNewUI"}};
        for (auto& [button, screen] : KWays) {
            Run(0.7);
            Finger().Click(button);
            WaitUntil(
                screen, [&] { return IsOpen(screen); }, 1);
            Run(0.7);
            forms.InSight(screen)->OnCloseAsked();
        }
        return forms.trans_PopUp->AllBelow<Component>().size() +
               forms.trans_Normal->AllBelow<Component>().size();
    };
    // The first round may build what a first opening needs, so only the second has to leave the
    // count unchanged.
    const auto once = partsAfterAll();
    EXPECT_EQ(partsAfterAll(), once);
}
