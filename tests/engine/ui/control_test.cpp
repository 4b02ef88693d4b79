/*
 * Checks a slider, a text field and a dropdown by building small widget trees from markup and
 * driving them with a finger and with keys. What a control tells through its changed signal is
 * gathered in variables, then the areas and positions of its widgets are read back. The expected
 * numbers rest on a screen of 1080 by 1920 with y growing upwards, so a box without an anchor has
 * its middle at (540, 960). The text field cases share a fixture that counts the changes told.
 */
#include <ctime>

#include "engine/core/Log.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/Image.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Slider.h"
#include "tests/engine/ui/UiTest.h"

using namespace engine;
using testing::ElementsAre;

TEST_F(UiTest, ASliderStaysWithinItsLimitsAndTellsRealChanges) {
    Make(
        "<box name='bar' size='200 20'><TapArea/><Slider value='60' limits='0 100' fill='full' "
        "knob='knob'/>"
        "<box name='full'/><box name='knob' size='40 40'/></box>");
    auto slider = The<Slider>("bar");
    std::vector<float> told;
    slider->changed.Add(slider.Get(), [&](float value) { told.push_back(value); });
    // 60 out of 0 to 100 fills 0.6 of the 200 that the bar is wide.
    EXPECT_NEAR(The<Widget>("full")->Width(), 120, 0.01f);
    // The slider holds 60 already, so the first value tells nothing. 500 is cut to 100 and told,
    // 200 is cut to the same 100 and not told again, and what is no number becomes 0.
    for (float value : {60.f, 500.f, 200.f, std::nanf("")}) slider->SetValue(value);
    EXPECT_THAT(told, ElementsAre(100, 0));
    EXPECT_EQ(The<Widget>("full")->Width(), 0);

    Finger finger;
    // The bar spans x from 440 to 640: a press in its middle gives 50, the third value told.
    // Moving far past the right end gives 100 and leaves the knob at 640.
    finger.Press({540, 960});
    finger.Move({2000, 960});
    finger.Release();
    EXPECT_EQ(told[2], 50);
    EXPECT_EQ(slider->Value(), 100);
    EXPECT_NEAR(canvas->Find("knob")->Position().x, 640, 0.01);
}

namespace {

struct InputFieldTest : UiTest {
    InputFieldTest() {
        Make(
            "<box name='field' size='300 60'><Image/><InputField limit='8' shown='text' "
            "hint='hint'/>"
            "<box name='text' margin='10'><Text align='left' size='30'/></box>"
            "<box name='hint'><Text text='name'/></box></box>");
        // The field spans x from 390 to 690, and the margin of 10 leaves its text 400 to 680. The
        // caret positions below count from that 400.
        field = The<InputField>("field");
        field->changed.Add(field.Get(), [this](const std::string&) { ++changes; });
    }
    void Press(std::initializer_list<Key> keys) {
        for (Key key : keys) Input::Get().HandleKey(key, true);
    }
    Ref<InputField> field;
    // Counts signals, not letters: a HandleText that brings two letters adds one.
    int changes = 0;
};

}  // namespace

TEST_F(InputFieldTest, TheKeyboardWritesAtTheCaretUpToTheLimit) {
    // No field is being written in yet, so nothing of this may turn up in the text below.
    Input::Get().HandleText("nobody listens");
    Finger().Click("field");
    EXPECT_FALSE(canvas->Find("hint")->IsActive());
    Input::Get().HandleText("盐水");
    // One step left puts the caret between the two letters, so Backspace takes the first and the
    // next text lands before the second. Two texts and one deletion make three changes.
    Press({Key::Left, Key::Backspace});
    Input::Get().HandleText("Old ");
    EXPECT_EQ(field->GetText(), "Old 水");
    EXPECT_EQ(changes, 3);
    // Five letters are held and eight allowed, so three of these five are taken, at the caret
    // rather than at the end.
    Input::Get().HandleText("Brine");
    EXPECT_EQ(field->GetText(), "Old Bri水") << "eight letters";
    Press({Key::Enter});
    EXPECT_FALSE(field->IsWriting());
    Finger().Click("field");
    Finger().Click(Vec2(5, 5));
    EXPECT_FALSE(field->IsWriting()) << "a tap elsewhere ends it";
}

TEST_F(InputFieldTest, ALongTextShowsThePartAroundTheCaret) {
    // 0 lifts the limit; the fixture's 8 would cut the 20 letters.
    field->SetLimit(0);
    field->Begin();
    field->SetText("一二三四五六七八九十一二三四五六七八九十");
    auto text = The<Text>("text");
    EXPECT_EQ(text->GetText(), "二三四五六七八九十") << "280 has room for nine";
    auto caret = canvas->Find("Caret");
    EXPECT_NEAR(caret->Position().x, 400 + 270 + 8, 1);
    Press({Key::Home});
    EXPECT_EQ(text->GetText(), "一二三四五六七八九");
    EXPECT_NEAR(caret->Position().x, 400, 1);

    // Finding the part that fits must stay quick for a very long text, too.
    const auto start = std::clock();
    field->SetText(std::string(65000, 'x'));
    EXPECT_LT(std::clock() - start, CLOCKS_PER_SEC);
    // An x takes one byte and is narrower than an ideograph, so more than nine of them fit.
    EXPECT_GT(text->GetText().size(), 9u);
}

TEST_F(InputFieldTest, WhereManyLinesAreAllowedEnterBeginsOne) {
    field->SetMultiline(true);
    field->Begin();
    Input::Get().HandleText("one");
    auto caret = canvas->Find("Caret");
    const float before = caret->Position().y;
    Press({Key::Enter});
    EXPECT_EQ(field->GetText(), "one\n");
    EXPECT_NEAR(caret->Position().x, 400 + 8, 1);
    EXPECT_LT(caret->Position().y, before);
}

TEST_F(InputFieldTest, WhatNoFontHasIsntTakenNorALineTooMany) {
    field->SetMultiline(true);
    field->SetLines(2);
    field->SetLimit(0);
    field->Begin();
    // The emoji, the joiner and the variation selector are dropped while the heart stays. The
    // first line break makes the second line; the next would make a third and becomes a space.
    Input::Get().HandleText("Ale😀 \u200D\uFE0F♥\nfor\nall");
    EXPECT_EQ(field->GetText(), "Ale ♥\nfor all");
}

TEST_F(UiTest, ADropdownOpensItsListAboveAllAndTellsTheChoice) {
    Assets::AddSource(std::make_unique<TestTemplates>(std::map<std::string, std::string>{
        {"Choice", "<box size='200 50'><Image/><Button/><Text/></box>"}}));
    Make(
        "<box name='drop' size='200 50'><Image/><Dropdown shown='text' list='list' row='Choice'/>"
        "<box name='text'><Text/></box>"
        "<box name='list' anchor='stretch-bottom' pivot='top'><Column/><Fitter/></box></box>");
    // Made after the dropdown and lying over y from 810 to 910, where the list opens: the list has
    // to come in front of it.
    Make("<box name='cover' at='0 -100' size='400 100'><Image/></box>");
    auto drop = The<Dropdown>("drop");
    drop->SetChoices({"mage", "hunter", "priest"});
    int told = -1;
    drop->changed.Add(drop.Get(), [&](int value) { told = value; });
    Finger().Click("drop");
    engine.Frame(0.01);
    // The button's lower edge is at 935, and three rows of 50 hang below it: 935 - 150 = 785.
    EXPECT_THAT(AreaOf("list"), IsRect(440, 785, 200, 150));
    Finger().Click(Vec2(canvas->Find("list")->Child(2)->Position()));
    EXPECT_EQ(told, 2);
    EXPECT_EQ(The<Text>("text")->GetText(), "priest");
    EXPECT_FALSE(drop->IsOpen());
    // Closing has to hand the list back to the dropdown, whatever it hung from while open.
    EXPECT_EQ(canvas->Find("list")->Parent(), canvas->Find("drop"));
}

TEST_F(UiTest, AnOpenDropdownTakesItsListAlong) {
    std::vector<std::string> log;
    // The listener writes to a local variable, so it must be taken off before the test ends.
    Log::SetListener([&](LogLevel, std::string_view line) { log.emplace_back(line); });
    Assets::AddSource(std::make_unique<TestTemplates>(std::map<std::string, std::string>{
        {"Choice", "<box size='200 50'><Image/><Button/><Text/></box>"}}));
    Make(
        "<box name='form'><box name='drop' size='200 50'><Dropdown list='list' row='Choice'/>"
        "<box name='list'><Column/></box></box></box>");
    The<Dropdown>("drop")->SetChoices({"mage"});
    The<Dropdown>("drop")->Open();
    canvas->Find("form")->Destroy();
    engine.Frame(0.01);
    Log::SetListener(nullptr);
    // An open list that had been left behind on the canvas would be counted here.
    EXPECT_EQ(canvas->ChildCount(), 0u);
    EXPECT_THAT(log, ElementsAre());
}

// At the lower edge, with more choices than the screen is high.
TEST_F(UiTest, ADropdownWithoutRoomBelowOpensUpwardsAndScrolls) {
    Assets::AddSource(std::make_unique<TestTemplates>(std::map<std::string, std::string>{
        {"Choice", "<box size='200 50'><Image/><Button/><Text/></box>"}}));
    // The button spans y from 100 to 150. Below it, after the gap of 10, there is room for 90, too
    // little for two rows of 50; so the list opens above, from 150 + 10 = 160.
    Make(
        "<box name='drop' anchor='bottom' pivot='bottom' at='0 100' size='200 50'><Image/>"
        "<Dropdown list='list' row='Choice'/>"
        "<box name='list' anchor='bottom' pivot='top' at='0 -10' size='200 0'><ScrollView/>"
        "<box anchor='stretch-top' pivot='top'><Column/><Fitter/></box></box></box>");
    Make("<box name='other' anchor='top' pivot='top' size='200 100'><Image/><Button/></box>");
    int taps = 0;
    The<Button>("other")->clicked.Add(canvas.Get(), [&] { ++taps; });
    auto drop = The<Dropdown>("drop");
    drop->SetChoices({"mage", "hunter"});
    for (int time = 0; time < 2; ++time) {  // it returns to where it was
        drop->Open();
        EXPECT_THAT(AreaOf("list"), IsRect(440, 160, 200, 100));
        Finger().Click("other");
        EXPECT_FALSE(drop->IsOpen());
        EXPECT_EQ(taps, 0) << "the tap that closes a list is no other's, too";
    }
    // 100 rows would need 5000; from 160 to the upper edge at 1920 there are 1760, and the list
    // stops there.
    drop->SetChoices(std::vector<std::string>(100, "mage"));
    drop->Open();
    EXPECT_THAT(AreaOf("list"), IsRect(440, 160, 200, 1760));
}
