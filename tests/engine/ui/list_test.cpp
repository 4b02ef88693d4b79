/*
 * Checks a list that makes rows for what is in sight and uses their nodes again, and the scrolling
 * view on its own. The fixture notes the index of each row that the list fills, so a test can
 * compare not just what is shown but what work was done for it. Filled hands over these notes and
 * empties them, which is why some tests call it merely to forget the rows of the beginning. The
 * lists are 500 by 300 in the middle of the screen, with their upper left corner at (290, 1110).
 */
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/RecyclingList.h"
#include "tests/engine/ui/UiTest.h"

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// A list 300 high with rows of 100: three are in sight.
struct ListTest : UiTest {
    ListTest() {
        Assets::AddSource(std::make_unique<TestTemplates>(
            std::map<std::string, std::string>{{"Row",
                                                "<box size='500 90'><Image/><box name='button' "
                                                "size='80 80'><Image/><Button/></box></box>"}}));
        MakeList("row='Row' gap='10'");
    }
    void MakeList(const std::string& values) {
        // On a second call the old list has to go first, or two nodes would bear the name that The
        // looks up.
        if (list) list->Host().Destroy();
        Make("<box name='list' size='500 300'><RecyclingList " + values + "/></box>");
        list = The<RecyclingList>("list");
        list->filled.Add(list.Get(), [this](Ref<Node> row, int index) {
            filled.push_back(index);
            // Paths such as row1/button lead to a row by the index that it was last filled with.
            row->SetName("row" + std::to_string(index));
        });
    }
    // BeginWith goes first because the rows are filled within SetCount, from the place set by
    // then.
    void ShowFrom(int first) {
        list->BeginWith(first);
        list->SetCount(50);
    }
    Rect AreaOfRow(int index) { return Widget::Of(*list->RowOf(index))->ScreenArea(); }
    std::vector<int> Filled() { return std::exchange(filled, {}); }

    Ref<RecyclingList> list;
    std::vector<int> filled;
    Finger finger;
};

}  // namespace

TEST_F(ListTest, RowsAreFilledInsideTheCallAlsoWhileHidden) {
    list->Host().SetActive(false);
    list->SetCount(50);
    EXPECT_THAT(Filled(), ElementsAre(0, 1, 2));
    // Rows are 90 high and 100 apart: the third begins 200 below the top and ends at 290.
    EXPECT_THAT(AreaOfRow(2), IsRect(290, 1110 - 290, 500, 90));
    ShowFrom(20);
    EXPECT_THAT(Filled(), ElementsAre(20, 21, 22));
    EXPECT_NEAR(AreaOfRow(20).Top(), 1110, 0.01f);
    // Beginning with 49 would leave two rows' room empty, so the list stops at its end, where the
    // position is 0.
    ShowFrom(49);
    EXPECT_THAT(Filled(), ElementsAre(47, 48, 49)) << "as far as the end allows";
    EXPECT_EQ(list->Position().y, 0);
}

TEST_F(ListTest, OnlyRowsThatComeIntoSightAreFilledAndTheOthersStay) {
    list->SetCount(50);
    auto third = list->RowOf(2);
    Filled();
    finger.Press({540, 900});
    // 150 upwards brings 150 to 450 of the content into sight. That is rows 1 to 4, of which 1 and
    // 2 were there already, and row 0, ending at 90, is gone.
    finger.Move({540, 1050});
    finger.Release();
    EXPECT_THAT(Filled(), ElementsAre(3, 4));
    EXPECT_EQ(list->RowOf(2), third);
    EXPECT_FALSE(list->RowOf(0));
}

TEST_F(ListTest, AnotherCountKeepsEachRowWhereItIs) {
    ShowFrom(10);
    auto row = list->RowOf(11);
    Filled();
    // The same count again fills the rows in sight anew, since their content may have changed, but
    // keeps the place and the nodes.
    list->SetCount(50);
    EXPECT_THAT(Filled(), ElementsAre(10, 11, 12));
    EXPECT_EQ(list->RowOf(11), row);

    // Twelve rows end with 11, so the list moves back to show 9 to 11; row 11 keeps its node.
    list->SetCount(12);  // some were deleted
    EXPECT_THAT(Filled(), ElementsAre(9, 10, 11));
    EXPECT_EQ(list->RowOf(11), row);
    list->SetCount(0);
    EXPECT_THAT(Filled(), IsEmpty());
    // The node outlives its row and is merely switched off.
    EXPECT_FALSE(row->IsActive());
}

TEST_F(ListTest, AGridAndARowOfCells) {
    MakeList("row='Row' cell='100 100' gap='20' across='4'");
    list->SetCount(50);
    // Rows of cells are 120 apart, so three begin within 300, with four cells in each.
    EXPECT_EQ(Filled().size(), 12u);
    // Four cells and three gaps take 460 of the 500, which leaves 20 on either side. Cell 5 is the
    // second in the second row, hence 120 to the right and 120 down.
    EXPECT_THAT(AreaOfRow(5), IsRect(290 + 20 + 120, 1110 - 220, 100, 100)) << "in the middle";
    MakeList("row='Row' cell='200 100' moves='horizontal'");
    ShowFrom(1);
    EXPECT_THAT(Filled(), ElementsAre(1, 2, 3));
    EXPECT_THAT(AreaOfRow(1), IsRect(290, 910, 200, 100));
    // Scrolled by one cell of 200, out of the 10000 - 500 by which the content is wider than the
    // list.
    EXPECT_NEAR(list->Position().x, 200.f / (50 * 200 - 500), 0.0001f);
}

TEST_F(ListTest, AButtonInARowClicksOrScrolls) {
    std::vector<int> clicked;
    list->OnRowClick("button", {list.Get(), [&](int index) { clicked.push_back(index); }});
    list->SetCount(50);
    finger.Click("row1/button");
    EXPECT_THAT(clicked, ElementsAre(1));
    // The finger leaves the button it pressed, so this scrolls; the position drops below 1, the
    // top.
    finger.Drag("row1/button", "row0/button");
    EXPECT_THAT(clicked, ElementsAre(1));
    EXPECT_LT(list->Position().y, 1);
}

TEST_F(ListTest, AClickIsToldOnceWithTheIndexOfNowHoweverOftenRowsAreFilled) {
    std::vector<int> clicked;
    list->SetCount(50);
    list->OnRowClick("button", {list.Get(), [&](int index) { clicked.push_back(index); }});
    auto row = list->RowOf(1);
    // The nodes are filled many times over; a handler added at each filling would tell one click
    // several times.
    for (int first : {20, 30, 40}) {
        list->SetCount(50);
        ShowFrom(first);
    }
    // Which node shows which index is the list's affair, so it is looked up. The click must tell
    // that index and not the 1 that the node had at first.
    const int now = list->RowOf(40) == row ? 40 : list->RowOf(41) == row ? 41 : 42;
    row->Find("button")->Get<Button>()->Click();
    EXPECT_THAT(clicked, ElementsAre(now));
    list->SetCount(0);
    row->Find("button")->Get<Button>()->Click();
    EXPECT_EQ(clicked.size(), 1u) << "a row that shows nothing";
}

TEST_F(ListTest, WhoLooksForANodeByItsNameDoesntGetOneOfARow) {
    list->SetCount(50);
    for (auto path : {"button", "row1", "row1/button", "list/Content/row1/button"})
        EXPECT_FALSE(canvas->Find(path)) << path;
    EXPECT_TRUE(list->RowOf(1)->Find("button"));
    EXPECT_TRUE(canvas->Find("row1/button", Search::ShownOnly)) << "as a finger does";
}

TEST_F(ListTest, AFormMayFillItsListBeforeTheListsOwnCreation) {
    struct Form : Component {
        void OnCreate() override {
            auto list = Need<RecyclingList>("inner");
            list->SetCount(5);
        }
    };
    auto form = canvas->AddChild("form");
    auto inner = form->AddChild("inner");
    // Being inactive, the list isn't created before the form, whose OnCreate already sets the
    // count.
    inner->SetActive(false);
    inner->Add<Widget>()->SetSize({500, 300});
    inner->Add<RecyclingList>()->SetRow("Row");
    form->Add<Form>();
    // Without a gap, row 3 begins at 270, still within the 300.
    EXPECT_TRUE(inner->Get<RecyclingList>()->RowOf(3));
}

TEST_F(UiTest, AViewShowsARowWhileItsFormStillPopsIn) {
    auto form = Make(
        "<box name='form' size='400 400'><box name='view' size='400 400'><ScrollView/>"
        "<box name='content' anchor='stretch-top' pivot='top' size='0 1000'>"
        "<box name='row' anchor='bottom' pivot='bottom' size='400 100'/></box></box></box>");
    // At scale 0 nothing has a size on the screen, so the way to the row must come from the
    // widgets' own sizes: 1000 - 400 = 600.
    form->SetLocalScale(Vec3(0));
    The<ScrollView>("view")->Show(*The<Widget>("row"));
    form->SetLocalScale(Vec3(1));
    EXPECT_EQ(The<Widget>("content")->Offset().y, 600);
}

TEST_F(UiTest, AViewReturnsFromBeyondItsEdgesAndKeepsItsPlaceOtherwise) {
    Make(
        "<box name='view' size='400 400'><ScrollView/>"
        "<box name='content' anchor='stretch-top' pivot='top' size='0 1000'/></box>");
    auto view = The<ScrollView>("view");
    view->SetPosition({0, 0.5f});
    // Half of the 600 that can be scrolled.
    EXPECT_EQ(The<Widget>("content")->Offset().y, 300);
    engine.RunFor(0.5);
    EXPECT_EQ(The<Widget>("content")->Offset().y, 300);

    Finger finger;
    finger.Press({540, 1000});
    // 700 downwards from 300 would give -400 if the content followed the finger fully; beyond the
    // edge it follows less, and after the release it returns to 0.
    finger.Move({540, 300});
    EXPECT_LT(The<Widget>("content")->Offset().y, 0) << "pulled too far";
    EXPECT_GT(The<Widget>("content")->Offset().y, -400) << "but harder";
    finger.Release();
    engine.RunFor(2);
    EXPECT_NEAR(The<Widget>("content")->Offset().y, 0, 0.001f);

    finger.Press({540, 800});
    finger.Move({540, 900});
    // The frame between moving and letting go gives the movement a duration, and so a speed to
    // glide on with.
    engine.Frame(0.016);
    finger.Release();
    float released = The<Widget>("content")->Offset().y;
    engine.RunFor(0.2);
    EXPECT_GT(The<Widget>("content")->Offset().y, released + 20) << "it glides on";
}
