// The titles that the player has won, and the one that he wears.
#include "player/parts/Titles.h"

#include "engine/core/Clock.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "framework/FillRows.h"
#include "player/parts/ServerTime.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"
#include "proto/PlayerData.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "tests/ui/support/LeaderTest.h"
#include "tests/ui/support/Thing.h"
#include "ui/role/DesignationUI.h"
#include "ui/role/RoleHeroDetailUI.h"
#include "ui/role/TitleInfoUI.h"
#include "ui/role/TitleTotalPropertyUI.h"

using namespace engine;
using namespace ui;

namespace {

struct TitlesTest : LeaderTest {};

}  // namespace

TEST_F(TitlesTest, ATitleIsWornAndAllOfThemCount) {
    Show<RoleHeroDetailUI>();
    // True as long as there is a title that the player hasn't looked at; the click on its row
    // below turns it to false.
    EXPECT_TRUE(player().titles->CheckTitle());
    Click("BtnTitle");
    Look("titles");
    Click("BtnTitleProperty");
    EXPECT_TRUE(IsOpen<TitleTotalPropertyUI>());
    Look("titles-together");
    Forms().Get<TitleTotalPropertyUI>()->CloseUIForm();
    Settle();
    framework::RowsOf(Forms().Get<DesignationUI>()->Need<Node>("Grid"))
        .RowOf(1)
        ->Need<Button>("")
        ->Click();
    Settle();
    EXPECT_FALSE(player().titles->CheckTitle()) << "he has seen the new one";
    Click("BtnSaveTitle");
    EXPECT_FALSE(IsOpen<DesignationUI>());
    // The row clicked above is that of title 2, and saving has made it the one that is shown.
    EXPECT_EQ(Info().showtitle(), 2);
    ExpectTheSameAfterALogin();
}

TEST_F(TitlesTest, ATitleThatIsWonAgainBeginsAnewOnBothSides) {
    constexpr int32_t KArena = 3, KWeek = 604800;
    Have(Thing(Msg::EObject_Title, 1, KArena));
    // UtcNow is read once, when the lambda is made, so the clock jumps five seconds past a week
    // and then stands still.
    Clock::SetWallClock([later = Clock::UtcNow() + KWeek + 5] { return later; });
    // The title won before the jump has run out and is not in this count. Winning it again must
    // therefore add one; a title that was still valid would leave the count as it is.
    const int32_t valid = player().titles->GetValidTitleNum();
    Have(Thing(Msg::EObject_Title, 1, KArena));
    EXPECT_EQ(player().titles->GetValidTitleNum(), valid + 1);
    const auto there = proto::EntryOf(this->there().data.titlelist(), KArena);
    // Both sides have to date the new win alike, or they would disagree about when it runs out.
    EXPECT_EQ(there->value().timestamp(), player().titles->TitleList().Get(KArena)->timestamp());
}

// A newer server may give one that this client doesn't know.
TEST_F(TitlesTest, ATitleWithoutARowIsListedAndSaysNothing) {
    constexpr int32_t KNewer = 4000;
    for (int32_t id : {3, 4, 5, 6, KNewer}) {
        auto title = std::make_shared<Msg::TitleUnit>();
        title->set_id(id);
        title->set_timestamp(player().serverTime->GetCurrentTimestamp());
        player().titles->Add(title);
    }
    // The unknown title is worn as well, so the page has to cope with it both in the list and as
    // the current one.
    player::Change(player().PlayerInfo).set_showtitle(KNewer);
    Show<DesignationUI>();
    EXPECT_FALSE(Sees("About"));
    Look("titles-unknown");
}

TEST_F(TitlesTest, ATitleThatRunsOutLeavesTheListAndTheLastOneClosesIt) {
    constexpr int32_t KArena = 3, KLasts = 604800;
    auto now = static_cast<double>(Clock::UtcSeconds());
    // The lambda holds now by reference, so the test moves the time simply by adding to it.
    Clock::SetWallClock([&] { return now; });
    auto hasArena = [&] {
        auto title = std::make_shared<Msg::TitleUnit>();
        title->set_id(KArena);
        // Won a week less two seconds ago, 604798 seconds, so two seconds are left and the step of
        // three below ends it.
        title->set_timestamp(player().serverTime->GetCurrentTimestamp() - KLasts + 2);
        player().titles->Add(title);
    };
    hasArena();
    player::Change(player().PlayerInfo).set_showtitle(KArena);
    Show<DesignationUI>();
    Look("titles-ending");
    now += 3;
    // A single short frame brings the time left to zero while the page has not chosen another
    // title yet. Saving at that point must change nothing.
    engine.Frame(0.01);
    auto& left = *Forms().Get<DesignationUI>()->Need<Node>("Times")->Below<Text>();
    EXPECT_EQ(left.GetText(), "00:00:00") << "for a frame";
    Forms().Get<DesignationUI>()->Need<Button>("BtnSaveTitle")->OnClick({});
    EXPECT_EQ(Info().showtitle(), KArena) << "nothing is chosen";
    Settle();
    EXPECT_FALSE(Sees("Times")) << "the first of the others is chosen, which stays for ever";
    Forms().Get<DesignationUI>()->CloseUIForm();
    Settle();
    // With the list emptied, hasArena adds the only title, again with two seconds left by the
    // clock as it is now. When it ends there is nothing to show, and the page closes itself.
    player().titles->Fill({});
    hasArena();
    Show<DesignationUI>();
    Look("titles-one");
    now += 3;
    Settle();
    EXPECT_FALSE(IsOpen<DesignationUI>());
    // The clock must not keep a reference to now beyond the end of this test.
    Clock::SetWallClock({});
}

TEST_F(TitlesTest, ATitleTellsWhatItGives) {
    Forms().Show<TitleInfoUI>()->SetData(3);
    Settle();
    Look("title-info");
}
