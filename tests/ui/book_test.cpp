/*
 * Tests the hero book by tapping through its forms and comparing the pages' levels, a hero's power
 * and which forms are open. Each test starts from the veteran's situation, and SetLevel prepares
 * pages without any request. A tap sends a request whose answer arrives while the test settles, so
 * a test of late answers closes the form between the tap and Settle.
 */
#include <gmock/gmock.h>

#include "engine/ui/Finger.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/ScrollView.h"
#include "framework/TipsMgr.h"
#include "player/Guide.h"
#include "player/parts/HeroBook.h"
#include "player/units/HeroData.h"
#include "proto/Maps.h"
#include "proto/PlayerRecords.pb.h"
#include "tests/ui/support/GameTest.h"
#include "ui/book/HeroBookActiveUI.h"
#include "ui/book/HeroBookLevelUpUI.h"
#include "ui/book/HeroBookTotalLevelUpUI.h"
#include "ui/book/HeroBookTotalPropertyUI.h"
#include "ui/book/HeroBookUI_New.h"
#include "ui/book/ItemHeroForBook_New.h"
#include "ui/heroes/HeroBriefUI_New.h"

using namespace engine;
using namespace ui;

namespace {

// The veteran knows twelve heroes; 5060011 of water has six stars.
constexpr int32_t KWizard = 5000011;

struct BookTest : GameTest {
    BookTest() : GameTest("veteran") {}

    player::Kept<Msg::HeroBookUnit> Page(int32_t id = KWizard) {
        return player().heroBook->HeroBookMap().Get(id);
    }
    // On both sides.
    void SetLevel(int32_t id, int32_t level) {
        // The server's record is changed in place, while the player's page is copied, changed and
        // handed back through SetPage. Both need the same level, or the next raise would start
        // from different ones.
        proto::EntryOf(*there().heroes.mutable_herobookinfo(), id)
            ->mutable_value()
            ->set_level(level);
        auto page = *Page(id);
        page.set_level(level);
        player().heroBook->SetPage(page);
    }
    void TapHero(std::string_view group, int index) {
        Forms()
            .Get<HeroBookUI_New>()
            ->Need<Node>(std::string(group) + "/Pos")
            ->Child(index)
            ->Get<Button>()
            ->Click();
        Settle();
    }
    // Where the wizard stands among the legends of water.
    int PlaceOfWizard() {
        auto cells = Forms().Get<HeroBookUI_New>()->Need<Node>("Legend/Pos");
        // The cell is found by its mark and not by its id: the first one whose ActiveImg or
        // ArrowParent is shown. So no other legend of this group may carry a mark before it.
        // Without any mark the result is -1, which is no valid index for TapHero.
        for (size_t i = 0; i < cells->ChildCount(); ++i)
            if (cells->Child(i)->Need<Node>("ActiveImg")->IsActive() ||
                cells->Child(i)->Need<Node>("ArrowParent")->IsActive())
                return static_cast<int>(i);
        return -1;
    }
    // Only the hero with id 1 is measured; what strengthens everybody must show in his number too.
    int64_t Power() { return player().GetHeroByID(1)->GetFighting(); }
};

}  // namespace

TEST_F(BookTest, OpenedAndRaisedPagesStrengthenEverybody) {
    Show<HeroBookUI_New>();
    const auto before = Power();
    TapHero("Legend", PlaceOfWizard());
    EXPECT_TRUE(IsOpen<HeroBookActiveUI>());
    EXPECT_EQ(Page()->level(), 1);
    const auto opened = Power();
    EXPECT_GT(opened, before);
    engine.RunFor(1);
    Look("book-opened");
    Forms().Get<HeroBookActiveUI>()->OnCloseAsked();
    Settle();
    EXPECT_FALSE(IsOpen<HeroBookTotalLevelUpUI>()) << "no chapter yet";

    // The first tap opened the page at level 1, so the same cell now leads to the form that raises
    // it.
    TapHero("Legend", PlaceOfWizard());
    const auto rows = Forms().Get<HeroBookLevelUpUI>()->Need<Node>("Rows")->Children();
    EXPECT_EQ(std::ranges::count_if(rows, &Node::IsActive), 2) << "it adds no defence yet";
    Click("LevelUpBtn");
    EXPECT_EQ(Page()->level(), 2);
    EXPECT_GT(Power(), opened);
    Look("book-page");
    ExpectTheSameAfterALogin();
}

TEST_F(BookTest, AChapterIsToldWhenThePageCloses) {
    // Levels 5 and 4 are one step short of the first chapter: raising the wizard to 6 brings
    // HeroBookLevel to 1.
    SetLevel(KWizard, 5);
    SetLevel(5000034, 4);
    Show<HeroBookUI_New>();
    Show<HeroBookLevelUpUI>()->SetData(KWizard);
    Settle();
    Click("LevelUpBtn");
    EXPECT_EQ(player().heroBook->HeroBookLevel(), 1);
    // The chapter is reached already, but its form waits until the page is closed.
    EXPECT_FALSE(IsOpen<HeroBookTotalLevelUpUI>());
    Click("HeroBookLevelUpUI/ObjectBg/BtnClose");
    EXPECT_TRUE(IsOpen<HeroBookTotalLevelUpUI>());
    Look("book-chapter");
    Click("HeroBookLevelUpBtn");
    // Opened and closed again without a raise, so there is no new chapter to tell.
    Show<HeroBookLevelUpUI>()->SetData(KWizard);
    Settle();
    Click("HeroBookLevelUpUI/ObjectBg/BtnClose");
    EXPECT_FALSE(IsOpen<HeroBookTotalLevelUpUI>()) << "once is enough";
}

// The back key works while the server thinks.
TEST_F(BookTest, LateAnswersOpenNothingOverOtherScreens) {
    Show<HeroBookUI_New>();
    const int wizard = PlaceOfWizard();
    auto cells = Forms().Get<HeroBookUI_New>()->Need<Node>("Legend/Pos");
    // The button is clicked directly, since TapHero would settle and let the answer in before the
    // book is closed.
    cells->Child(wizard)->Get<Button>()->Click();
    Forms().CloseUIForms("HeroBookUI_New");
    Settle();
    // The late answer still counts, the page is opened; only its form stays away.
    EXPECT_EQ(Page()->level(), 1);
    EXPECT_FALSE(IsOpen<HeroBookActiveUI>());

    SetLevel(KWizard, 5);
    SetLevel(5000034, 4);
    Show<HeroBookUI_New>();
    Show<HeroBookLevelUpUI>()->SetData(KWizard);
    Settle();
    Forms().Get<HeroBookLevelUpUI>()->Need<Button>("LevelUpBtn")->Click();
    // Closed before the answer is in, so at this moment no chapter is known. It must be told all
    // the same when the answer comes.
    Forms().Get<HeroBookLevelUpUI>()->OnCloseAsked();
    Settle();
    EXPECT_TRUE(IsOpen<HeroBookTotalLevelUpUI>()) << "the chapter came with the late answer";
}

TEST_F(BookTest, ARefusalChangesNothing) {
    Show<HeroBookUI_New>();
    const auto before = Power();
    // The second round shows that a refusal leaves the page as it was: its mark must be found
    // again and a tap must ask again.
    for (int tries = 0; tries < 2; ++tries) {
        server->troubles.Add("refuse HeroBookActiveA ERR_HeroBookActived");
        TapHero("Legend", PlaceOfWizard());
        Click("DialogPromptUI/ObjectBg/BtnConfirm");
        EXPECT_EQ(Page()->level(), 0);
        EXPECT_FALSE(IsOpen<HeroBookActiveUI>());
    }
    EXPECT_EQ(Power(), before);
}

TEST_F(BookTest, TheLessonPointsAtAPageThatCanBeOpenedInWhicheverCamp) {
    constexpr int32_t KOfAnotherCamp = 3000021;
    struct Lesson : player::GuideManager {
        bool IsGuideDoing(Msg::TGuideStep step) const override {
            return step == Msg::EGuideStep_HeroBook;
        }
    } lesson;
    auto book = Show<HeroBookUI_New>();
    EXPECT_FALSE(book->ItemBookGuide);
    Forms().CloseUIForms("HeroBookUI_New");
    Settle();
    player::GuideManager::SetCurrent(&lesson);
    // All other pages are opened, so only the one of the other camp is left for the lesson to
    // point at.
    for (auto& [id, page] : player::PlayerData::instance().heroBook->HeroBookMap())
        if (id != KOfAnotherCamp) SetLevel(id, 9);
    book = Show<HeroBookUI_New>();
    ASSERT_TRUE(book->ItemBookGuide);
    // A click at a place on the screen and not by name, so the item must really be in sight, which
    // means the book has turned to its camp.
    Finger().Click(Widget::Of(book->ItemBookGuide->Host())->ScreenArea().Center());
    Settle();
    EXPECT_TRUE(IsOpen<HeroBookActiveUI>());
    EXPECT_EQ(Page(KOfAnotherCamp)->level(), 1);
}

TEST_F(BookTest, LooksRight) {
    Show<HeroBookTotalPropertyUI>();
    // Has to come before the first SetLevel, while there are no bonuses to show.
    Look("book-bonuses-empty");
    Forms().CloseUIForms("HeroBookTotalPropertyUI");
    SetLevel(KWizard, 6);
    SetLevel(5000034, 6);
    SetLevel(3000021, 3);
    Show<HeroBookUI_New>();
    Look("book");
    Click("Camp4");
    Look("book-unknown");
    Click("BtnProperty");
    Look("book-bonuses");
    Forms().CloseUIForms("HeroBookTotalPropertyUI");
    Settle();
    Click("BtnAchievement");
    Look("book-chapters");
}
