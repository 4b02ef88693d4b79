// A day, week, month, season and week of events begin in the same second, while a page is open.
#include <gmock/gmock.h>

#include <regex>

#include "engine/core/Clock.h"
#include "engine/ui/Control.h"
#include "engine/ui/Text.h"
#include "player/Ask.h"
#include "proto/Arena.pb.h"
#include "proto/Daily.pb.h"
#include "proto/Friends.pb.h"
#include "proto/Guild.pb.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"
#include "proto/PlayerData.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "server/Chores.h"
#include "server/answers/Activities.h"
#include "server/answers/Arena.h"
#include "server/answers/Friends.h"
#include "server/answers/Ladder.h"
#include "tests/ui/support/GameTest.h"
#include "ui/offers/OfferBoard.h"

using namespace engine;

namespace {

// The form to open, the tab to click in it and the offer to choose on its board. Open() skips the
// tab or the offer when its string is empty.
struct Page {
    const char* form;
    const char* tab = "";
    const char* offer = "";
};

// GoogleTest finds this by its name and signature. The name generator at the end calls it through
// PrintToString, so the three fields joined must be different for each page.
void PrintTo(const Page& page, std::ostream* out) {
    *out << page.form << page.tab << page.offer;
}

// Puts the account half a minute before midnight with its daily, weekly and monthly chances spent.
// The order matters: the clock and the season's end are set before the chores run, and UseUp()
// comes after them, so that nothing they renew undoes it. Connect() then brings the client what
// was changed on the server.
struct TurnsTest : GameTest, testing::WithParamInterface<Page> {
    TurnsTest() : GameTest("veteran") {
        fight->Assume(player::FightState::CampaignFightingMobs);
        constexpr double KMidnight = 1'801'440'000;  // Monday, 1 February 2027
        GoTo(KMidnight - 30);
        server::arena(there()).set_seasonendtimestamp(static_cast<int32_t>(KMidnight));
        server::Chore::DoAll(there());
        AskForLadder();  // his first visit
        UseUp();
        Connect();
        // UseUp() has set the ladder's count to 0 since the first answer, so the client asks a
        // second time to see that.
        AskForLadder();
        log.Take();
    }

    // The wall clock starts at the given time and runs on with the real clock: ten seconds after
    // GoTo(t) it reads t + 10. The start is captured once, when the lambda is made.
    static void GoTo(double time) {
        Clock::SetWallClock(
            [time, began = Clock::RealTime()] { return time + Clock::RealTime() - began; });
    }
    void AskForLadder() {
        player::Ask<Msg::GetLadderInfoA>(Msg::GetLadderInfoR());
        engine.RunFor(2);  // weeks have passed since he came
    }
    // All that there is only so often.
    void UseUp() {
        // This writes straight into the server's records, so the client hears of it no sooner than
        // its next login or question.
        auto& data = there().data;
        auto& info = there().info;
        for (auto& copy : *data.mutable_eventcopyinfolist()) copy.set_passtimes(2);
        info.set_fastbattletimes(3);
        info.set_isgetdayfree(true);
        info.set_isgetweekfree(true);
        info.set_isgetmonthfree(true);
        info.set_adawardtimes(3);
        info.set_friendgiftdailysent(20);
        data.set_dailyadprogress(3);
        server::arena(there()).set_pvptimes(5);
        server::ladder(there()).set_laddertimes(0);
        server::activities(there()).mutable_ai()->set_score(5000);
        data.mutable_guildmonsterpinfo()->set_contributionindex(3);
        for (auto quest : {1, 2, 3})
            proto::EntryFor(data.mutable_loopquestinfolist()->mutable_infodaily()->mutable_get(),
                            quest)
                ->set_value(true);
        for (auto& other : *server::friends(there()).mutable_friendlist())
            other.mutable_fi()->set_issendgift(true);
    }

    // The tab and the offer exist once the form is up, hence the first Settle(); the second lets
    // the chosen part finish before Seen() reads it.
    void Open() {
        Forms().ShowUIForms(GetParam().form);
        Settle();
        if (*GetParam().tab) Click(GetParam().tab);
        if (*GetParam().offer)
            Forms()
                .GetUIForm(GetParam().form)
                ->Need<ui::OfferBoard>("Offers")
                ->Choose(GetParam().offer);
        Settle();
    }
    // What it says, without the time that is left, and what can't be pressed.
    std::vector<std::string> Seen() {
        // Running times differ between two looks and are masked: "05:12:44", "3d" and "5 min" all
        // become TIME. A clock that has run out stays recognisable, because the match can't begin
        // at its first digits: "00:00:00" becomes "00:TIME". A countdown stuck at zero therefore
        // still shows up as a difference.
        static const std::regex KClock(
            R"(\b(?!00:00:00)[0-9]+:[0-9]+(:[0-9]+)?|[0-9]+[dhms]\b|[0-9]+ (min|h|d|s)\b)");
        std::vector<std::string> lines;
        const auto form = Forms().GetUIForm(GetParam().form);
        // A form that isn't there gives an empty list, which the test's first assertion catches.
        if (!form) return lines;
        for (auto& text : form->Host().AllBelow<Text>(Search::ShownOnly))
            lines.push_back(text->Host().Path() + " says " +
                            std::regex_replace(text->GetText(), KClock, "TIME"));
        for (auto& control : form->Host().AllBelow<Control>(Search::ShownOnly))
            if (control->IsGrey()) lines.push_back(control->Host().Path() + " is grey");
        return lines;
    }
};

}  // namespace

// Compares three looks at one page: before midnight, after midnight with the page left open, and
// after a new login. The last two must agree line by line, so an open page has to renew itself as
// fully as one built from fresh data.
TEST_P(TurnsTest, ItShowsTheNewDayAsAfterALogin) {
    Open();
    const auto before = Seen();
    ASSERT_FALSE(before.empty());
    // The clock was set 30 seconds before midnight, so 40 carry it across.
    engine.RunFor(40);
    const auto after = Seen();
    // Without a change at midnight the comparison after the login would prove nothing.
    EXPECT_NE(after, before);
    Forms().CloseUIForms(GetParam().form);
    Settle();
    Connect();
    Open();
    EXPECT_EQ(Seen(), after);
    log.Take();
}

INSTANTIATE_TEST_SUITE_P(
    Pages, TurnsTest,
    testing::Values(Page{"QuestUI", "Daily"}, Page{"EventCopyUI"}, Page{"FriendUI"},
                    Page{"HeroMissionUI"}, Page{"ArenaUI"}, Page{"LadderUI"}, Page{"QuickHangUI"},
                    Page{"DailyADUI"}, Page{"GuildDonateUI"},
                    Page{"WelfareHallUI", "", "LoginAward"},
                    Page{"WelfareHallUI", "", "com.vexgames.android.wyr.daypack1"},
                    Page{"WelfareHallUI", "", "com.vexgames.android.wyr.weekpack1"},
                    Page{"WelfareHallUI", "", "com.vexgames.android.wyr.monpack1"},
                    Page{"ActivityUI", "", "Rank"}, Page{"ActivityUI", "", "Packs"}),
    [](auto& info) {
        auto name = testing::PrintToString(info.param);
        // Test names may not hold dots or spaces, so just letters and digits are kept:
        // "ActivityUI" and "Rank" give ActivityUIRank. Two pages must not end up with the same
        // name, or GoogleTest rejects the suite.
        std::erase_if(name, [](char letter) { return !isalnum(letter); });
        return name;
    });
