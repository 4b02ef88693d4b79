/*
 * Plays the errand board through its forms, with the server's record and the client's missions
 * both within reach. A test writes the server's list, hands it to the client with Follow, shows
 * HeroMissionUI and clicks, then compares rows, errands, diamonds or scrolls. PutOnBoard includes
 * a Follow, but later edits of the server's list need one of their own. Where a test goes on after
 * ExpectTheSameAfterALogin, it shows the board again first. One test calls QuickTeam without a
 * form, to pin down whom it may pick.
 */
#include <gmock/gmock.h>

#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/hero_mission.pb.h"
#include "engine/core/Clock.h"
#include "engine/ui/Button.h"
#include "engine/ui/RecyclingList.h"
#include "framework/TipsMgr.h"
#include "player/Post.h"
#include "player/parts/Heroes.h"
#include "player/parts/Missions.h"
#include "player/units/HeroData.h"
#include "proto/Notices.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "tests/ui/support/GameTest.h"
#include "ui/dialogs/DialogAdPromptUI.h"
#include "ui/missions/HeroMissionDispatchUI.h"
#include "ui/missions/HeroMissionInfoUI.h"
#include "ui/missions/HeroMissionUI.h"
#include "ui/missions/QuickTeam.h"
#include "ui/widgets/HeroPicker.h"

using namespace engine;
using namespace ui;
using testing::ElementsAre;
using testing::SizeIs;

namespace {

// Errand 23 has two stars, takes two heroes and wants no camp; 31 to 36 have three, 41 to 46 four.
struct ErrandTest : GameTest {
    ErrandTest() : GameTest("veteran") {}

    // These errands on the board, on both sides.
    void PutOnBoard(std::initializer_list<int32_t> errands) {
        // Clearing first makes this a replacement: after {23} and then {31}, only 31 is left. The
        // new entries carry just their id, so they are neither started nor locked until a test
        // says so.
        there().data.clear_heromissionlist();
        for (int32_t id : errands) there().data.add_heromissionlist()->set_missionid(id);
        Follow();
    }
    // Gives the client its own list built from the server's. Whoever edits there().data after
    // PutOnBoard calls this again, or the two sides differ.
    void Follow() {
        auto& board = there().data.heromissionlist();
        player().missions->SetHeroMissions({board.begin(), board.end()});
    }
    void GiveScrolls(int count) {
        Know([=](Msg::PlayerInfo& info) { info.set_basicheromissionscroll(count); });
    }
    // Counts from 0 at the top. The result can be empty, which Board checks; Tap uses it at once
    // and so needs an index that has a row.
    Ref<Node> Row(int index) {
        return Forms().Get<HeroMissionUI>()->Need<RecyclingList>("ObjGrid")->RowOf(index);
    }
    void Tap(int index, std::string_view button) {
        Row(index)->Need<Button>(button)->Click();
        Settle();
    }
    // The grades of the rows, from the top.
    std::vector<int32_t> Board() {
        std::vector<int32_t> grades;
        for (int i = 0; i < Forms().Get<HeroMissionUI>()->Need<RecyclingList>("ObjGrid")->Count();
             ++i)
            if (auto row = Row(i)) {
                // Reads the one digit right after the first parenthesis: for a title with "(4)"
                // the character '4' less '0' gives 4. The title must hold such a digit.
                const auto name = row->Need<Text>("TextMissionName")->GetText();
                grades.push_back(name[name.find('(') + 1] - '0');
            }
        return grades;
    }
    // Looks on the client's side, not the server's. The result is false once the errand has left
    // the board, and the tests use that as the sign that it was removed or replaced.
    player::Kept<Msg::HeroMission> Errand(int32_t id) {
        return player().missions->HeroMissions.Get(id);
    }
};

}  // namespace

// The form for the team is open for errand 23 when the board is replaced by one that holds only
// 31, so the form has lost its subject and the board has to be what the player sees.
TEST_F(ErrandTest, WhoChoosesATeamForAnErrandThatGoesIsLedBackToTheBoard) {
    PutOnBoard({23});
    Show<HeroMissionUI>();
    Forms().Show<HeroMissionDispatchUI>()->SetData(23);
    Settle();
    EXPECT_TRUE(IsOpen<HeroMissionDispatchUI>());
    PutOnBoard({31});
    // The data has changed by now; this has the open forms look at it again.
    player::TellForms();
    Settle();
    EXPECT_TRUE(IsOpen<HeroMissionUI>());
}

// Follows a single errand through its whole life: drawn with a scroll, locked, sent off, sped up
// and rewarded. Each stage ends with a comparison after a login, so a change that only the client
// made would show at the stage where it happened.
TEST_F(ErrandTest, FromTheScrollToTheAward) {
    PutOnBoard({});
    GiveScrolls(1);
    Show<HeroMissionUI>();
    Click("BtnBasicScroll");
    ASSERT_THAT(Board(), SizeIs(1));
    // Which errand the scroll brings is not fixed, so its id is read from the map. The ASSERT
    // above guards begin(), which must not be read on an empty map.
    const int32_t id = player().missions->HeroMissions.begin()->first;
    ExpectTheSameAfterALogin();

    Show<HeroMissionUI>();
    // The lock is what the refresh has to respect: without it the errand could be replaced, and
    // the id kept above would lead nowhere.
    Tap(0, "ImgLock");
    EXPECT_TRUE(Errand(id)->islocked());
    Click("BtnRefresh");
    EXPECT_TRUE(Errand(id)) << "it is locked";
    ExpectTheSameAfterALogin();

    Show<HeroMissionUI>();
    Tap(0, "BtnDispath");
    // The quick choice fills the places first, since an errand with a free place does not start.
    Click("BtnFast");
    Click("BtnStart");
    EXPECT_FALSE(IsOpen<HeroMissionDispatchUI>());
    EXPECT_GT(Errand(id)->starttime(), 0);
    EXPECT_FALSE(player().missions->HeroIDInMission().empty());
    ExpectTheSameAfterALogin();

    Show<HeroMissionUI>();
    const int diamonds = player().PlayerInfo->vrmb();
    // With the film already used up, the speed-up has to be paid for, which is why the diamonds
    // must fall below.
    Know([](auto& info) { info.set_isheromissionad(true); });  // the day's film has been seen
    Tap(0, "BtnSpeedUp");
    EXPECT_LT(player().PlayerInfo->vrmb(), diamonds);
    EXPECT_TRUE(Row(0)->Need<Node>("BtnComplete")->IsActive());
    ExpectTheSameAfterALogin();

    Show<HeroMissionUI>();
    Tap(0, "BtnComplete");
    EXPECT_FALSE(Errand(id));
    EXPECT_THAT(Board(), SizeIs(0));
    EXPECT_TRUE(player().missions->HeroIDInMission().empty());
    ExpectTheSameAfterALogin();
}

// Asks for six things, each once with a refusal and once with an answer that never comes, and
// expects errand, scrolls and diamonds to stay as they were.
TEST_F(ErrandTest, ARefusalOrALostAnswerChangesNothing) {
    const auto now = static_cast<int32_t>(Clock::UtcSeconds());
    // The start time puts errand 23 into the state in which its button can be used: 0 is not yet
    // sent, now is still running, and 1, a second after the epoch, is long over.
    const struct {
        std::string answer;
        int32_t startTime;
        std::function<void()> ask;
    } wishes[] = {{"GetNewHeroMissionA", 0, [&] { Click("BtnBasicScroll"); }},
                  {"RefreshHeroMissionA", 0, [&] { Click("BtnRefresh"); }},
                  {"StartHeroMissionA", 0,
                   [&] {
                       // After the first trouble the form for the team may still be open, and then
                       // the second attempt goes on from there instead of tapping the board.
                       if (!IsOpen<HeroMissionDispatchUI>()) Tap(0, "BtnDispath");
                       Click("BtnFast");
                       Click("BtnStart");
                   }},
                  {"SpeedUpHeroMissionA", now, [&] { Tap(0, "BtnSpeedUp"); }},
                  {"GiveupHeroMissionA", now,
                   [&] {
                       Tap(0, "BtnCancel");
                       Click("BtnConfirm");
                   }},
                  {"CompleteHeroMissionA", 1, [&] { Tap(0, "BtnComplete"); }}};
    for (auto& wish : wishes) {
        PutOnBoard({23});
        there().data.mutable_heromissionlist(0)->set_starttime(wish.startTime);
        Follow();
        GiveScrolls(5);
        Show<HeroMissionUI>();
        const int diamonds = player().PlayerInfo->vrmb();
        // For the first wish the two rounds are "refuse GetNewHeroMissionA ERR_HeroMissionData"
        // and "withhold GetNewHeroMissionA". The state is not set up anew between them, so the
        // second round also shows that the first left nothing behind.
        for (auto trouble :
             {"refuse " + wish.answer + " ERR_HeroMissionData", "withhold " + wish.answer}) {
            SCOPED_TRACE(trouble);
            server->troubles.Add(trouble);
            wish.ask();
            // The trouble must have been used up. Otherwise the wish never got as far as its
            // answer, and the unchanged values below would prove nothing.
            EXPECT_TRUE(server->troubles.IsEmpty());
            // Closes the prompt where one comes, so that it does not stand in the way of the next
            // round.
            if (IsOpen<framework::DialogPromptUI>()) Click("DialogPromptUI/ObjectBg/BtnConfirm");
            EXPECT_TRUE(Errand(23));
            EXPECT_EQ(Errand(23)->starttime(), wish.startTime);
            EXPECT_EQ(player().PlayerInfo->basicheromissionscroll(), 5);
            EXPECT_EQ(player().PlayerInfo->vrmb(), diamonds);
        }
        // A failed start can leave this form open; the next wish has to begin at the board.
        Forms().CloseUIForms("HeroMissionDispatchUI");
        Settle();
    }
}

// Grades come from the ids, 31 having three stars. Errand 31 is over and leads, 51 runs and goes
// last, and the unsent 42, 23 and 11 stand between them by falling grade: 3, 4, 2, 1, 5.
TEST_F(ErrandTest, TheBoardIsSortedWhenItOpensAndFollowsAfterwards) {
    PutOnBoard({11, 31, 51, 42, 23});
    auto& errands = *there().data.mutable_heromissionlist();
    errands[1].set_starttime(1);                                               // over
    errands[2].set_starttime(static_cast<int32_t>(Clock::UtcSeconds() - 10));  // runs
    Follow();
    Show<HeroMissionUI>();
    EXPECT_THAT(Board(), ElementsAre(3, 4, 2, 1, 5));
    // Row 0 is errand 31, the only one that is over. Once it is gone the others keep their order.
    Tap(0, "BtnComplete");
    EXPECT_THAT(Board(), ElementsAre(4, 2, 1, 5));

    Msg::NotifyPlayerDailyUpdate morning;
    morning.add_heromissionlist()->set_missionid(12);
    // No record has the id 999, so the board must leave it out and show one row, that of errand
    // 12.
    morning.add_heromissionlist()->set_missionid(999);
    there().Push(morning);
    Settle();
    EXPECT_THAT(Board(), ElementsAre(1)) << "today's, and none without a record";
}

// Errand 42, with four stars, is what brings the question; 31 alone, with three, does not.
TEST_F(ErrandTest, FineErrandsAreNotReplacedWithoutAQuestion) {
    PutOnBoard({31, 42});
    Show<HeroMissionUI>();
    Click("BtnRefresh");
    EXPECT_TRUE(IsOpen<framework::DialogPromptUI>());
    Click("BtnCancel");
    EXPECT_TRUE(Errand(42));
    // Once 42 is locked the refresh can only replace 31, so it goes ahead without asking.
    player().missions->SetLocked(42, true);
    Click("BtnRefresh");
    EXPECT_FALSE(IsOpen<framework::DialogPromptUI>());
    EXPECT_TRUE(Errand(42) && !Errand(31));
    ExpectTheSameAfterALogin();
}

// The first speed-up of the day is free and sets isheromissionad; the second costs 30 diamonds.
TEST_F(ErrandTest, OneFilmADayEndsAnErrandAtOnce) {
    PutOnBoard({31, 32});
    for (auto& errand : *there().data.mutable_heromissionlist())
        errand.set_starttime(static_cast<int32_t>(Clock::UtcSeconds()));
    Follow();
    Show<HeroMissionUI>();
    const int diamonds = player().PlayerInfo->vrmb();
    Look("errands-running");
    const int vip = player().PlayerInfo->viplevel();
    // At level 0 the player is offered the film, which is wanted here for its picture only. The
    // prompt is closed without a film, so the day's free speed-up is still there for the next tap.
    Know([](auto& info) { info.set_viplevel(0); });
    Tap(0, "BtnSpeedUp");
    Look("errands-film");
    Click("BtnClose");
    Know([vip](auto& info) { info.set_viplevel(vip); });
    Tap(0, "BtnSpeedUp");
    EXPECT_FALSE(IsOpen<DialogAdPromptUI>()) << "he is spared films";
    EXPECT_EQ(player().PlayerInfo->vrmb(), diamonds);
    EXPECT_TRUE(player().PlayerInfo->isheromissionad());
    // Row 0 has just been ended, so the errand that still runs is in row 1.
    Tap(1, "BtnSpeedUp");
    EXPECT_FALSE(IsOpen<DialogAdPromptUI>());
    EXPECT_EQ(player().PlayerInfo->vrmb(), diamonds - 30);
    ExpectTheSameAfterALogin();
}

TEST_F(ErrandTest, TheQuickChoiceFindsWhoFits) {
    const auto heroes = player().heroes->SortedHeroList();
    Config::hero_mission::Record errand;
    errand.set_hero_num(2);
    errand.set_hero_star(6);
    // The camp is taken from a hero the player owns, so this wish can be met whatever the
    // situation holds.
    errand.add_hero_camp(heroes.back()->Camp());
    auto ids = [](auto& team) {
        std::vector<int64_t> ids;
        for (auto& hero : *team) ids.push_back(hero->DyncID());
        return ids;
    };
    auto team = QuickTeam(errand, heroes, {});
    ASSERT_TRUE(team);
    EXPECT_THAT(*team, SizeIs(2));
    EXPECT_NE((*team)[0], (*team)[1]);
    // Those chosen first now count as away. A second team may not exist, as nobody else need have
    // the stars or the camp; if there is one, it must share no hero with the first.
    const auto away = ids(team);
    team = QuickTeam(errand, heroes, {away.begin(), away.end()});
    if (team) EXPECT_THAT(ids(team), testing::Each(testing::Not(testing::AnyOfArray(away))));
    // A wish that nobody meets gives no team at all, while too few heroes for the places, as
    // below, give a smaller team with everyone in it.
    errand.set_hero_star(13);
    EXPECT_FALSE(QuickTeam(errand, heroes, {}));
    errand.set_hero_star(1);
    errand.clear_hero_camp();
    errand.set_hero_num(static_cast<int32_t>(heroes.size()) + 1);
    EXPECT_THAT(*QuickTeam(errand, heroes, {}), SizeIs(heroes.size()));
}

// Errand 51 takes three heroes, of whom one brings all that it wants.
TEST_F(ErrandTest, TheQuickChoiceFillsFreePlacesBesideWhoIsChosen) {
    PutOnBoard({51});
    Show<HeroMissionUI>();
    Tap(0, "BtnDispath");
    Click("BtnFast");
    const auto places = Forms().Get<HeroMissionDispatchUI>()->Need<Node>("ObjGridSelected");
    // A click on a filled place sends its hero back, so the last place becomes free and BtnStart
    // must not send the errand.
    places->Children().back()->Need<Button>("")->Click();
    Click("BtnStart");
    EXPECT_EQ(Errand(51)->starttime(), 0) << "a place is free";
    if (IsOpen<framework::DialogPromptUI>()) Click("DialogPromptUI/ObjectBg/BtnConfirm");
    Click("BtnFast");
    // A hero goes while the team stands chosen. Whether or not he was in it, the next quick choice
    // must leave a full team of heroes who are still there, or the start below fails.
    player().heroes->DeleteHeroes({player().heroes->SortedHeroList().back()->DyncID()});
    Click("BtnFast");
    Click("BtnStart");
    EXPECT_GT(Errand(51)->starttime(), 0);
}

TEST_F(ErrandTest, WhoMeetsAllStaysChosenWhereNobodyElseIsFree) {
    PutOnBoard({51});
    const auto errand = config::CfgMgr::NeedRecordById<Config::hero_mission>(51);
    const auto heroes = player().heroes->SortedHeroList();
    // The front of the team is taken as the hero who meets every wish of the errand by himself.
    // All others are deleted, so the quick choice later has nobody to put beside him.
    const auto fits = QuickTeam(*errand, heroes, {})->front();
    for (auto& hero : heroes)
        if (hero != fits) player().heroes->DeleteHeroes({hero->DyncID()});
    Show<HeroMissionUI>();
    Tap(0, "BtnDispath");
    const auto dispatch = Forms().Get<HeroMissionDispatchUI>();
    // Chooses him as a tap in the picker would, without having to find his cell.
    dispatch->Need<HeroPicker>("ObjectBg")->tapped.Post(fits);
    Click("BtnFast");
    Settle();
    const auto places = dispatch->Need<Node>("ObjGridSelected");
    // The quick choice cannot fill the three places, yet it must not clear the one that was filled
    // by hand.
    EXPECT_TRUE(places->Children().front()->Need<Node>("Hero")->IsActive());
}

TEST_F(ErrandTest, LooksRight) {
    PutOnBoard({});
    Show<HeroMissionUI>();
    Look("errands-empty");
    PutOnBoard({13, 31, 35, 46, 54, 62, 71});
    auto& errands = *there().data.mutable_heromissionlist();
    // The indices follow the ids above: 31 is over, 35 and 46 have been running for 7000 and 3000
    // seconds, and 54 is locked. Errand 46 also gets heroes, as it is the one shown in the last
    // picture.
    errands[1].set_starttime(1);
    errands[2].set_starttime(static_cast<int32_t>(Clock::UtcSeconds() - 7000));
    errands[3].set_starttime(static_cast<int32_t>(Clock::UtcSeconds() - 3000));
    errands[4].set_islocked(true);
    for (int64_t hero : {4, 5, 6}) errands[3].add_heroidlist(hero);
    Follow();
    Show<HeroMissionUI>();
    Look("errands");
    // The errand that is over stands in row 0, so row 1 is the first that can still be given a
    // team.
    Tap(1, "BtnDispath");
    Look("errands-team-empty");
    Click("BtnFast");
    Look("errands-team");
    Forms().CloseUIForms("HeroMissionDispatchUI");
    Show<HeroMissionInfoUI>()->SetData(Errand(46));
    Settle();
    Look("errands-info");
}
