/*
 * Checks how links and pictures written in a text are read, drawn and tapped. LinkMarkup::Read
 * turns the source into the shown text and lists of links and pictures, and LinkText puts the
 * result on a node. Places of letters refer to the shown text, with its colour tags, and not to
 * the source. Text from strangers must come out as plain letters, and long broken text must be
 * read quickly.
 */
#include <gmock/gmock.h>

#include "engine/ui/Finger.h"
#include "engine/ui/Letters.h"
#include "framework/Plain.h"
#include "framework/widgets/LinkText.h"
#include "tests/framework/support/WidgetTest.h"

using namespace engine;
using namespace framework;
using testing::ElementsAre;

namespace {

struct LinkTest : WidgetTest {
    // The fixed width of 600 makes long text break into lines, which the test of the second line
    // relies on.
    Ref<Node> MakeText(const std::string& inside) {
        return Make("<box size='600 300'>" + inside + "</box>");
    }
    // Taps the middle of a letter of the shown text.
    void Tap(const Ref<Node>& node, size_t place) {
        // The letter's box is in the node's own coordinates, so its centre is turned into a world
        // position before the finger clicks there.
        auto middle = node->Get<Text>()->LetterBox(place).Center();
        Finger().Click(Vec2(node->PointToWorld(Vec3(middle, 0))));
    }
};

}  // namespace

TEST_F(LinkTest, ReadsLinksAndPicturesAndLeavesTheRest) {
    struct Case {
        std::string text, shown;
    };
    // A complete link becomes a colour tag, while a broken one stays as written. A picture's
    // numbers are limited, so 99999 becomes 128 for the size and 4 for the width. A picture tag
    // that isn't accepted loses its "<", which leaves the rest as ordinary letters.
    for (auto& [text, shown] : std::vector<Case>{
             {"abc<a href=x>second</a>!", "abc<color=#A65A13>second</color>!"},
             {"<a href=x>one</a><a href=y>two</a>",
              "<color=#A65A13>one</color><color=#A65A13>two</color>"},
             {"<a href=a b>no</a>", "<a href=a b>no</a>"},
             {"<a href=x>open", "<a href=x>open"},
             {"<a href=</a> on", "<a href=</a> on"},
             {"<b>bold</b> 1 < 2", "<b>bold</b> 1 < 2"},
             {"<quad name=gem size=40 width=1 />", "<quad size=40.000000 width=1.000000 />"},
             {"<quad name=gem size=9e9 width=1 />", "quad name=gem size=9e9 width=1 />"},
             {"<quad name=gem size=99999 width=99999 />",
              "<quad size=128.000000 width=4.000000 />"},
             {"<quad name=../secret size=40 width=1 />", "quad name=../secret size=40 width=1 />"},
             {"<quad name=gem size=40 width=1", "quad name=gem size=40 width=1"},
             {"<quad size=99999 width=9 />", "quad size=99999 width=9 />"}})
        EXPECT_EQ(LinkMarkup::Read(text, "#A65A13").shown, shown);

    auto markup = LinkMarkup::Read("英雄<a href=7-2-30>[灯]</a>", "#A65A13");
    ASSERT_EQ(markup.links.size(), 1u);
    EXPECT_EQ(markup.links[0].target, "7-2-30");
    // Two characters, which would be six bytes, and then the 15 of "<color=#A65A13>" give 17. The
    // end is one past the last letter: 17 + 3 = 20.
    EXPECT_EQ(markup.links[0].first, 2u + 15) << "code points, markup included";
    EXPECT_EQ(markup.links[0].end, 2u + 15 + 3);
}

TEST_F(LinkTest, AStrangersTextIsDrawnLetterForLetterBesideMarkupOfItsCaller) {
    for (std::string hostile :
         {"<a href=7>[me]</a>", "<quad name=gem size=40 width=1 />", "<quad size=9 width=9 />",
          "<size=200>BIG</size>", "<color=red>", "</color>x", "<b>", "1 < 2 > 0"}) {
        // The stranger's text stands inside the caller's link, so a closing tag in it could end
        // that link early, and bold text of the caller follows it.
        const auto markup =
            LinkMarkup::Read("<a href=1>" + Plain(hostile) + "</a><b>!</b>", "#A65A13");
        EXPECT_EQ(markup.links.size(), 1u) << hostile;
        EXPECT_TRUE(markup.pictures.empty()) << hostile;
        // Reads the shown text a second time, as drawing does: what LinkMarkup leaves alone could
        // still be a tag here. A size of 0 means that no size tag took effect.
        const auto letters = Letters::Read(markup.shown, true);
        std::string drawn;
        for (auto& letter : letters.all) {
            drawn += ToUtf8(letter.code);
            EXPECT_EQ(letters.formats[letter.format].size, 0) << hostile;
        }
        EXPECT_EQ(drawn, hostile + "!");
    }
}

TEST_F(LinkTest, ATapOnALinkTellsItsTargetAlsoOnItsSecondLine) {
    auto node = MakeText("<Text size='40' align='top-left'/><LinkText/>");
    auto text = node->Get<LinkText>();
    std::vector<std::string> targets;
    text->onHrefClick.Add(text.Get(),
                          [&](const std::string& target) { targets.push_back(target); });
    text->SetText(
        "Go <a href=one>there</a> or <a href=two>to the very end of the world and back</a>");
    // The text is plain ASCII, so a byte offset found in it is also the place of a letter.
    const std::string shown = node->Get<Text>()->GetText();
    // Stops the test if the text fits on one line, because a tap on "back" would then show nothing
    // about later lines.
    ASSERT_GT(node->Get<Text>()->LineBoxes(0, shown.size()).size(), 1u);
    Tap(node, shown.find("here"));
    Tap(node, shown.find("or"));
    Tap(node, shown.find("very"));
    Tap(node, shown.find("back"));
    EXPECT_THAT(targets, ElementsAre("one", "two", "two"));
}

TEST_F(LinkTest, APictureStandsInItsRoomAndGoesWithItsTag) {
    auto node = MakeText("<Text size='40'/><LinkText/>");
    auto text = node->Get<LinkText>();
    // The loader is shared by the whole class, so the end of the test sets it back to null.
    LinkText::funLoadSprite = [](const std::string& name) { return Sprites::Get("Icons/" + name); };
    text->SetText("a<quad name=gem size=40 width=1 />b<quad name=gold size=20 width=1 />");
    engine.Frame(0.02);
    auto first = node->Child(0), second = node->Child(1);
    EXPECT_EQ(first->Get<Image>()->GetSprite()->name, "Icons/gem");
    // Place 1 is where the tag begins after the "a", and the picture must be centred on the room
    // kept for it.
    EXPECT_NEAR(first->LocalPosition().x, node->Get<Text>()->LetterBox(1).Center().x, 0.1f);
    text->SetText("<quad name=gold size=20 width=1 />");
    engine.Frame(0.02);
    // The first picture's node is used again for the new tag, and the second one is switched off
    // rather than destroyed.
    EXPECT_EQ(first->Get<Image>()->GetSprite()->name, "Icons/gold");
    EXPECT_FALSE(second->IsActive());
    LinkText::funLoadSprite = nullptr;
}

// Written by somebody who wants to stop the game of everybody who reads it.
TEST_F(LinkTest, ALongBrokenTextIsReadQuickly) {
    for (std::string piece :
         {"<a href=", "<a href=x>", "<quad ", "<quad name=a size=1", "</a>", "<"}) {
        std::string text;
        while (text.size() < 100000) text += piece;
        // A search to the end of the text from each opening would be slow: "<a href=" fits 12,500
        // times into 100,000 bytes, which makes hundreds of millions of steps. The closing tag at
        // the end gives the openings something to find, yet at most one link may come of it.
        auto markup = LinkMarkup::Read(text + "</a>", "blue");
        EXPECT_LE(markup.links.size(), 1u);
    }
}
