/*
 * Checks how a text breaks into lines, which signs it writes in which language, how it is
 * measured, and how markup, shrinking and translated keys behave. Most expectations rest on an
 * ideograph being as wide as the text's size, so widths can be given as a number of letters. The
 * fixture sets Chinese before each test and puts back the language and the translator afterwards,
 * since both are shared by the whole program.
 */
#include "engine/ui/Text.h"

#include "engine/ui/Fitter.h"
#include "engine/ui/Language.h"
#include "engine/ui/Painter.h"
#include "engine/ui/Signs.h"
#include "tests/engine/ui/UiTest.h"

using namespace engine;
using testing::ElementsAre;

namespace {

struct TextTest : UiTest {
    TextTest() { Language::Set("cn"); }
    ~TextTest() override {
        Language::SetTranslator({});
        Language::Set("en");
    }

    // The lines in which a text breaks when so many ideographs have room.
    std::vector<std::string> Lines(const std::string& content, float ideographs) {
        auto node = Make("<box name='it' size='" + std::to_string(ideographs * 10) +
                         " 500'><Text size='10'/></box>");
        auto text = node->Get<Text>();
        text->SetText(content);
        std::vector<std::string> lines;
        // Higher than any letter here, so the first one opens the first line.
        float y = 1e9f;
        std::string_view rest = content;
        for (size_t i = 0; i < text->LetterCount(); ++i) {
            auto letter = ToUtf8(NextCodePoint(rest));
            auto box = text->LetterBox(i);
            if (box.height == 0) continue;
            if (box.y < y - 1) lines.emplace_back();
            y = box.y;
            lines.back() += letter;
        }
        node->Destroy();
        return lines;
    }
};

}  // namespace

TEST_F(TextTest, LinesBreakAsEachLanguageWantsIt) {
    // The number is the width in ideographs. Where four would fit but the fifth sign may not begin
    // a line, the letter before it goes down as well: 四。 and not 。 alone.
    EXPECT_THAT(Lines("一二三四五六", 4), ElementsAre("一二三四", "五六"));
    EXPECT_THAT(Lines("一二三四。五", 4), ElementsAre("一二三", "四。五"))
        << "no line begins with a stop";
    EXPECT_THAT(Lines("一二三「四」", 4), ElementsAre("一二三", "「四」"))
        << "nor ends with a quote";
    EXPECT_THAT(Lines("スタッフ", 2), ElementsAre("ス", "タッ", "フ"))
        << "nor begins with a small kana";
    EXPECT_THAT(Lines("还有30次", 4), ElementsAre("还有", "30次")) << "a number keeps its unit";
    // Filling the first line with four would leave 五 by itself, so 四 joins it.
    EXPECT_THAT(Lines("一二三四五。", 4), ElementsAre("一二三", "四五。"))
        << "and no ideograph stands alone at the end";
    EXPECT_THAT(Lines("一二三。\n四", 2), ElementsAre("一二", "三。", "四"))
        << "unless there is no room for two";
    EXPECT_THAT(Lines("가나다 라마바", 5), ElementsAre("가나다 ", "라마바"))
        << "Korean breaks at spaces";
    EXPECT_THAT(Lines("gold and silver", 5), ElementsAre("gold and ", "silver"));
    EXPECT_THAT(Lines("aaaaaaaaaaaaaaaa", 5).size(), 2u)
        << "a word that is too long breaks anywhere";
    EXPECT_THAT(Lines("一\n\n二", 4), ElementsAre("一", "二"));
}

TEST_F(TextTest, WordsAreJoinedAsEachLanguageWritesIt) {
    // Reads the text with its markup, lets WriteSigns change the letters for the language and puts
    // their code points together again; tags are no letters and don't come back.
    auto written = [](std::string_view text, std::string_view language) {
        auto letters = Letters::Read(text, true);
        WriteSigns(letters, language);
        std::string all;
        for (auto& letter : letters.all) all += ToUtf8(letter.code);
        return all;
    };
    // The full-width colon brings its own room, so the space behind it goes, as does the one
    // between the number and the ideograph.
    EXPECT_EQ(written("剩余: 20 积分", "cn"), "剩余：20积分");
    EXPECT_EQ(written("生命 +5%, 攻击 +5%", "cn"), "生命 +5%、攻击 +5%");
    // The comma's neighbour is found beyond the tag.
    EXPECT_EQ(written("力 +5%, <b>技</b>", "ja"), "力 +5%、技");
    EXPECT_EQ(written("战斗中...", "cn"), "战斗中……");
    // Here the commas, the colons and the dots stand among digits and Latin letters, and so they
    // stay.
    EXPECT_EQ(written("4天 03:59, VIP 5, ID: 7...", "tw"), "4天 03:59, VIP 5, ID: 7...");
    EXPECT_EQ(written("도전: 5, 승리...", "kr"), "도전: 5, 승리...");
}

TEST_F(TextTest, WhatPlayersWriteKeepsItsSigns) {
    auto text = Make("<box size='400 10'><Text size='20' text='好, 5 好...'/></box>")->Get<Text>();
    text->SetLanguage("cn");
    const float joined = text->ContentWidth();
    text->SetKeepsSigns(true);
    const float written = text->ContentWidth();
    // The text has no tags, so switching markup off must leave the width as it is, with the signs
    // still as written.
    text->SetMarkup(false);
    EXPECT_NE(written, joined);
    EXPECT_EQ(written, text->ContentWidth());
}

TEST_F(TextTest, MeasuresAreTrueAtOnceAlsoWhileHidden) {
    auto node = Make("<box size='100 10' active='false'><Text size='20'/><Fitter/></box>");
    auto text = node->Get<Text>();
    text->SetText("一二三四五");
    // Five letters of 20 fill the 100 exactly; a sixth needs a second line. No frame runs in this
    // test, so the measures can't wait for one.
    EXPECT_NEAR(text->ContentWidth(), 100, 0.1);
    float oneLine = text->ContentHeight();
    text->SetText("一二三四五六");
    EXPECT_NEAR(text->ContentHeight(), 2 * oneLine, 0.1);
    // A width of 0 stands for no limit, hence one line.
    EXPECT_NEAR(text->ContentHeight(0), oneLine, 0.1);
    Layout::Rebuild(*node);
    EXPECT_NEAR(Widget::Of(*node)->Height(), 2 * oneLine, 0.1);
}

TEST_F(TextTest, MarkupHasNoRoomAndCodePointsKeepTheirNumbers) {
    auto node = Make("<box size='500 50'><Text size='20' align='left'/></box>");
    auto text = node->Get<Text>();
    text->SetText("一<color=#FF0000>二</color><size=40>三</size>a < b<i>");
    // Index 3 is within the first tag, which has 15 code points at 1 to 15. So 二 is 16, and after
    // 8 more for the closing tag and 9 for the size tag 三 is 34, 40 wide.
    EXPECT_EQ(text->LetterBox(3), Rect());
    EXPECT_NEAR(text->LetterBox(16).x, text->LetterBox(0).Right(), 0.01f) << "the second ideograph";
    EXPECT_NEAR(text->LetterBox(34).width, 40, 0.1f);
    EXPECT_GT(text->LetterBox(text->LetterCount() - 1).width, 0)
        << "unknown tags stay as they stand";
}

TEST_F(TextTest, ATextShrinksUntilItFits) {
    auto node =
        Make("<box size='100 30'><Text size='20' smallest='16' text='一二三四五六'/></box>");
    auto text = node->Get<Text>();
    EXPECT_NEAR(text->LetterBox(0).width, 16, 0.5f) << "100 / 6 letters";
    // The size is found anew from 20 for each text, so a shorter one grows back.
    text->SetText("一二三");
    EXPECT_NEAR(text->LetterBox(0).width, 20, 0.01f);
    text->SetText("一二三四五六七八九十");
    EXPECT_NEAR(text->LetterBox(0).width, 16, 0.01f) << "no smaller than allowed: two lines then";
}

TEST_F(TextTest, AKeyShowsItsTextInTheLanguageOfTheMoment) {
    auto text = Make("<box><Text key='UI_Ok'/></box>")->Get<Text>();
    EXPECT_EQ(text->GetText(), "UI_Ok");
    Language::SetTranslator(
        [](std::string_view key) { return Language::Code() + " " + std::string(key); });
    // No frame has passed: the key is translated when the text is asked for.
    EXPECT_EQ(text->GetText(), "cn UI_Ok");
    engine.Frame(0.01);
    uint32_t drawn = engine.Use<Painter>().Version();
    Language::Set("ja");
    engine.Frame(0.01);
    EXPECT_GT(engine.Use<Painter>().Version(), drawn);
    EXPECT_EQ(text->GetText(), "ja UI_Ok");
    // A text set directly replaces the key, so the next language no longer changes it.
    text->SetText("plain");
    Language::Set("kr");
    EXPECT_EQ(text->GetText(), "plain");
}
