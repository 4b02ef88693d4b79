/*
 * Checks when forms draw themselves, and how rows, dots and buttons follow the form's data. A form
 * registers its drawing functions once, in OnCreate, and they run in a later frame when it is
 * shown or told of a change. The shelf form and its rows write a word into one shared list for
 * each drawing, and Frame returns what a single frame added, so an empty result means that nothing
 * was drawn.
 */
#include <gmock/gmock.h>

#include "engine/core/Assets.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "tests/framework/support/FormTest.h"

using namespace engine;
using namespace framework;
using testing::ElementsAre;

namespace {

std::vector<std::string> theDrawings;

void Post(NotificationMsg name) {
    UINotificationCenter::Instance().PostNotification(name);
}

// A part with a template of its own: a row of the shelf.
struct ShelfRow : FormPart {
    void OnCreate() override { Draw(&ShelfRow::ShowMark); }
    void ShowMark() { theDrawings.push_back("mark"); }
};
COMPONENT(ShelfRow) {}

struct ShelfUI : BaseUIForm {
    void OnCreate() override {
        BaseUIForm::OnCreate();
        // The order of registration is the order of drawing: "jars" comes before "owner". ShowJars
        // makes the rows, whose own "mark" must still follow in the same frame.
        Draw(&ShelfUI::ShowJars);
        // Reads owner when it is drawn, not when it is registered, so a name set after the form
        // was shown still counts.
        Draw([this] { theDrawings.push_back("owner " + owner); });
        Dot("RedDot", [this] { return jars.size() > 2; });
        OnRowClick("Jars", "BtnOpen", &ShelfUI::OpenJar);
        OnClick("BtnTaste", &ShelfUI::Taste);
    }
    // Counts before it waits, so a routine that has started can be seen at once in tastes.
    Routine Taste() {
        ++tastes;
        co_await Seconds(1);
    }
    // Asks for a drawing and leaves it to the next frame, so together with the showing itself it
    // still makes one.
    void SetOwner(const std::string& name) {
        owner = name;
        Redraw();
    }
    void ShowJars() {
        theDrawings.push_back("jars");
        // Makes a row from the template for each jar and lets the function fill in its label.
        FillRows(Need<Node>("Jars"), "UIForm/Jar", jars,
                 [](Ref<Node> row, const std::string& jar) { Fill(row).Text("Label", jar); });
    }
    void OpenJar(int index) { opened.push_back(jars[static_cast<size_t>(index)]); }

    std::string owner = "nobody";
    std::vector<std::string> jars{"honey"}, opened;
    int tastes = 0;
};
COMPONENT(ShelfUI) {}

struct Shelf : AssetSource {
    std::optional<std::string> Read(std::string_view path) override {
        if (path == "UIForm/ShelfUI.xml")
            return R"(<template><box><ShelfUI/>
                <box name="Jars" size="300 300"><Column/></box> <box name="RedDot"/>
                <box name="BtnTaste" size="100 50"><Image/><Button/></box>
            </box></template>)";
        if (path == "UIForm/Jar.xml")
            return R"(<template><box size="300 50"><ShelfRow/>
                <box name="Label" size="100 50"><Text/></box>
                <box name="BtnOpen" size="100 50"><Image/><Button/></box>
            </box></template>)";
        return std::nullopt;
    }
};

struct DrawingTest : FormTest {
    DrawingTest() {
        theDrawings.clear();
        Assets::AddSource(std::make_unique<Shelf>());
    }
    // What one frame draws.
    std::vector<std::string> Frame() {
        theDrawings.clear();
        engine.Frame(0.01);
        return theDrawings;
    }
    // Leaves out hidden texts, so a row that is kept but hidden after its list has shrunk doesn't
    // count.
    std::vector<std::string> ShownRows(const Ref<ShelfUI>& form) {
        std::vector<std::string> texts;
        for (auto& text : form->Host().AllBelow<Text>(Search::ShownOnly))
            texts.push_back(text->GetText());
        return texts;
    }
};

}  // namespace

TEST_F(DrawingTest, AFormIsDrawnOnceInTheFrameThatShowsItWithWhatItsCallerGaveIt) {
    Forms().Show<ShelfUI>()->SetOwner("Brine");
    EXPECT_THAT(Frame(), ElementsAre("jars", "owner Brine", "mark")) << "with its new rows";
    EXPECT_THAT(Frame(), ElementsAre());
    Forms().CloseUIForms("ShelfUI");
    // No owner is given this time: "Brine" comes from the form itself, which was kept when it
    // closed.
    Forms().Show<ShelfUI>();
    EXPECT_THAT(Frame(), ElementsAre("jars", "owner Brine", "mark")) << "each time it opens";
}

TEST_F(DrawingTest, WhateverIsToldDrawsItAnewOnceAFrameAndOnlyWhileItIsShown) {
    auto form = Show<ShelfUI>();
    // Five posts before one frame must end in one drawing.
    for (int coin = 0; coin < 5; ++coin) Post(NotificationMsg::PlayerInfoChange);
    EXPECT_THAT(Frame(), ElementsAre("jars", "owner nobody", "mark"));

    form->Host().SetActive(false);  // covered by another form
    Post(NotificationMsg::PlayerInfoChange);
    EXPECT_THAT(Frame(), ElementsAre());
    // The post came while the form was hidden. It is remembered and drawn now, whereas hiding and
    // showing without a post, as below, draws nothing.
    form->Host().SetActive(true);
    EXPECT_THAT(Frame(), ElementsAre("jars", "owner nobody", "mark"));
    form->Host().SetActive(false);
    form->Host().SetActive(true);
    EXPECT_THAT(Frame(), ElementsAre()) << "nothing has changed";
}

TEST_F(DrawingTest, AnotherLanguageDrawsOpenFormsAnew) {
    Show<ShelfUI>();
    Forms().RefreshLanguage();
    EXPECT_THAT(Frame(), ElementsAre("jars", "owner nobody", "mark"));
}

TEST_F(DrawingTest, RowsFollowTheirListAndADotItsQuestion) {
    auto form = Show<ShelfUI>();
    EXPECT_FALSE(form->Need<Node>("RedDot")->IsActive());
    // Three jars light the dot, since 3 > 2, and two put it out. The shorter list also has to lose
    // a row and turn "plums" into "salt".
    for (auto jars : {std::vector<std::string>{"figs", "plums", "dill"}, {"figs", "salt"}}) {
        form->jars = jars;
        Post(NotificationMsg::TitleChange);
        engine.Frame(0.01);
        EXPECT_EQ(ShownRows(form), jars);
        EXPECT_EQ(form->Need<Node>("RedDot")->IsActive(), jars.size() > 2);
    }
    // Rows count from 0, so row 1 of "figs" and "salt" opens "salt".
    RowsOf(form->Need<Node>("Jars")).RowOf(1)->Find("BtnOpen")->Get<Button>()->Click();
    EXPECT_THAT(form->opened, ElementsAre("salt"));
    EXPECT_FALSE(form->Host().Find("Label")) << "that is one of a row";
}

TEST_F(DrawingTest, ATapStartsNoRoutineThatStillRuns) {
    auto form = Show<ShelfUI>();
    auto button = form->Need<Button>("BtnTaste");
    button->Click();
    // Comes while the first routine waits out its second, so it is dropped rather than queued.
    // After 1.1 seconds a click counts again.
    button->Click();
    EXPECT_EQ(form->tastes, 1);
    engine.RunFor(1.1);
    button->Click();
    EXPECT_EQ(form->tastes, 2);
}
