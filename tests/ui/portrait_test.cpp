// What others see of the player: his portrait and its frame.
#include <gmock/gmock.h>

#include "config/GameConfigManager.h"
#include "engine/ui/Button.h"
#include "engine/ui/RecyclingList.h"
#include "player/parts/Titles.h"
#include "proto/Player.pb.h"
#include "tests/ui/support/GameTest.h"
#include "tests/ui/support/Thing.h"
#include "ui/copies/CopyExtraAwardUI.h"
#include "ui/settings/ChangePlayerInfoUI.h"
#include "ui/settings/PortraitInfoUI.h"
#include "ui/settings/PortraitUI.h"
#include "ui/widgets/ItemRolePortrait.h"

using namespace engine;
using namespace ui;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct PortraitTest : GameTest {
    PortraitTest() : GameTest("collector") {}
    // The manager is shared by the whole process, so a channel set by the derived fixture would
    // carry over into the tests that follow if it weren't reset here.
    ~PortraitTest() override { config::GameConfigManager::instance() = {}; }

    const Msg::PlayerInfo& Info() { return *player().PlayerInfo; }
    // Empties the record of messages after the form is shown, so the exact lists compared later
    // hold just what a test's own clicks have sent.
    Ref<PortraitUI> Open() {
        auto form = Show<PortraitUI>();
        heard.clear();  // a login asks for the guild
        return form;
    }
    // Looks the form up anew on each call, so it has to be open. One panel serves the tabs, and
    // the index counts within the tab clicked last.
    Ref<Node> Cell(int index) {
        return Forms().Get<PortraitUI>()->Need<RecyclingList>("Panel")->RowOf(index);
    }
    // The tab goes first, because it decides what the panel's cells stand for. With "Heads" and 0
    // it is the first head, with "Frames" and 0 the first frame.
    void Choose(const char* tab, int index) {
        Click(tab);
        Cell(index)->Need<Button>("")->Click();
        Settle();
    }
};

// Elsewhere only heads can be changed, and another form saves them.
struct PortraitOnMakersChannelTest : PortraitTest {
    // Set in the constructor, so that the channel holds before a test opens its first form. The
    // base fixture's destructor takes it back.
    PortraitOnMakersChannelTest() {
        config::GameConfigManager::instance().Channel = config::GameConfigManager::Tarn;
    }
};

}  // namespace

TEST_F(PortraitOnMakersChannelTest, AHeadAPaintingAndAFrameAreWorn) {
    Open();
    Choose("Heads", 0);
    // Read before the confirm, which closes the form and would leave Cell nothing to look in.
    const int32_t head = Cell(0)->Need<ItemRolePortrait>("")->portraits;
    Click("BtnConfirm");
    EXPECT_FALSE(IsOpen<PortraitUI>());
    EXPECT_EQ(Info().portrait(), head);
    EXPECT_THAT(heard, ElementsAre("SyncChangeShowPortrait", "ChangePlayerInfoR"));

    Open();
    Choose("Portraits", 0);
    // Two choices wait for one confirm, so changing the tab must not drop the painting chosen just
    // before.
    Choose("Frames", 0);
    Click("BtnConfirm");
    EXPECT_EQ(Info().showportrait(), 1);
    EXPECT_EQ(Info().showframe(), 1);
    ExpectTheSameAfterALogin();

    Open();
    Click("BtnConfirm");
    // Confirming with nothing chosen still sends what is worn. The values must therefore be the
    // current ones, or the painting would be taken off here.
    EXPECT_THAT(heard, ElementsAre("SyncChangeShowPortrait", "SyncChangeShowFrame"));
    EXPECT_EQ(Info().showportrait(), 1) << "nothing else was chosen";
}

TEST_F(PortraitTest, WhatIsNewHasADotUntilItIsLookedAt) {
    auto form = Open();
    // Reads both dots afresh on each call: portraits first, frames second.
    const auto dots = [&] {
        return std::pair(form->Need<Node>("Portraits/RedDot")->IsActive(),
                         form->Need<Node>("Frames/RedDot")->IsActive());
    };
    EXPECT_EQ(dots(), std::pair(true, true));
    Choose("Portraits", 0);
    EXPECT_THAT(heard, IsEmpty()) << "it isn't new";
    EXPECT_TRUE(Cell(1)->Need<Node>("Rp")->IsActive());
    Choose("Portraits", 1);
    EXPECT_FALSE(Cell(1)->Need<Node>("Rp")->IsActive());
    // The dots are independent: looking at the new painting puts out its own tab's dot and leaves
    // that of the frames.
    EXPECT_EQ(dots(), std::pair(false, true));
    Choose("Frames", 1);
    EXPECT_EQ(dots(), std::pair(false, false));
    EXPECT_THAT(heard, ElementsAre("SyncKnowNewPortrait", "SyncKnowNewFrame"));
    ExpectTheSameAfterALogin();
}

TEST_F(PortraitTest, AChosenHeadLeadsToTheFormThatSavesIt) {
    Open();
    // The worn head counts as chosen when the form opens, so confirming it has nothing to save.
    Click("BtnConfirm");
    EXPECT_FALSE(IsOpen<ChangePlayerInfoUI>()) << "it is the same one";

    Open();
    Choose("Heads", 0);
    const int32_t head = Cell(0)->Need<ItemRolePortrait>("")->portraits;
    Click("BtnConfirm");
    EXPECT_TRUE(IsOpen<ChangePlayerInfoUI>());
    EXPECT_NE(Info().portrait(), head);
    // The button has the same name but belongs to ChangePlayerInfoUI by now. Until it is clicked
    // the head is merely proposed, as the check above shows.
    Click("BtnConfirm");
    EXPECT_EQ(Info().portrait(), head);
    ExpectTheSameAfterALogin();
}

struct FirstMilestonesTest : GameTest {
    FirstMilestonesTest() : GameTest("team") {}
};

TEST_F(FirstMilestonesTest, BringSomethingToWear) {
    Know([](auto& info) { info.mutable_copy()->set_copyid(207); });
    auto form = Show<CopyExtraAwardUI>();
    Look("portrait-milestones");
    // Rows are taken by index while they are being claimed, so a claimed row has to keep its
    // place. If it moved to the end, the next index would pass one over.
    for (int i = 0; i < 5; ++i) {
        form->Need<RecyclingList>("Milestones")
            ->RowOf(i)
            ->Need<Button>("GetButton/BtnClaim")
            ->Click();
        Settle();
    }
    Look("portrait-gained");
    const auto& titles = *player().titles;
    // The five milestones together must bring something new of all three kinds: a painting, a
    // frame and a title.
    EXPECT_TRUE(titles.CheckPortraiRP() && titles.CheckFrameRP() && titles.CheckTitle());
    ExpectTheSameAfterALogin();
}

TEST_F(PortraitTest, LooksRight) {
    Open();
    Look("portrait-heads");
    Choose("Portraits", 1);
    Look("portrait-paintings");
    Choose("Frames", 1);
    Look("portrait-frames");
    // Both kinds are shown by the same form, so it is closed before the next one. The picture's
    // name ends with the enum's number and changes if the enum is renumbered.
    for (auto kind : {Msg::EObject_PortraitSpecial, Msg::EObject_PortraitFrame}) {
        Look("portrait-info-" + std::to_string(kind),
             [&] { Forms().OnItemClicked(Thing(kind, 1, 3)); });
        Forms().Get<PortraitInfoUI>()->CloseUIForm();
        Settle();
    }
}
