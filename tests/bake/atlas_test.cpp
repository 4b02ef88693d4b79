/*
 * Runs BakeAtlases on small drawings in a temporary folder and checks what comes out: a text file
 * with a row of numbers for each sprite, and a picture beside it. Draw and Paint write the input
 * under art, Bake fills out, and Row and PixelAt read the results back. Each test has a fixture
 * and a folder of its own, but within a test the output of one Bake is there for the next, on
 * which the test of repeated baking depends.
 */
#include "tools/bake/Atlas.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <stdlib.h>

#include <fstream>
#include <sstream>

#include "engine/draw/Pixels.h"

namespace fs = std::filesystem;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

struct Pixel {
    int red, green, blue, alpha;
    bool operator==(const Pixel&) const = default;
};

class Atlases : public testing::Test {
 protected:
    Atlases() {
        // mkdtemp writes the folder's final name over the X's, so this has to be an array that can
        // be changed.
        char name[] = "/tmp/bake-XXXXXX";
        _folder = mkdtemp(name);
        Paint("#FF0000");
    }
    ~Atlases() override { fs::remove_all(_folder); }

    void Draw(const std::string& sheet, const std::string& svg) {
        // A stream doesn't create folders, so the sheet's own has to be there first. Drawing the
        // same sheet again replaces it.
        fs::create_directories((_folder / "art" / sheet).parent_path());
        std::ofstream(_folder / "art" / sheet) << svg;
    }

    // A material that other sheets use.
    void Paint(const std::string& colour) {
        Draw("paint.svg", "<svg><defs><linearGradient id='ember'><stop stop-color='" + colour +
                              "'/></linearGradient></defs></svg>");
    }

    // Gives the number of atlases baked anew, 0 if all were still up to date.
    int Bake() { return BakeAtlases(_folder / "art", _folder / "out"); }

    std::string Fault() {
        try {
            Bake();
        } catch (const std::exception& error) {
            return error.what();
        }
        // Stands in the failure message when a drawing that should be refused was accepted.
        return "none";
    }

    fs::path File(const std::string& name) { return _folder / "out/atlas" / name; }

    // The values behind a sprite's name.
    std::vector<double> Row(const std::string& text, const std::string& sprite) {
        std::ifstream in(File(text));
        for (std::string line; std::getline(in, line);) {
            // The tab keeps the sprite "a" from matching a row of "ab". A sprite without a row
            // gives an empty vector, which tests use to see on which page it is.
            if (!line.starts_with(sprite + '\t')) continue;
            std::istringstream numbers(line.substr(sprite.size()));
            return {std::istream_iterator<double>(numbers), {}};
        }
        return {};
    }

    Pixel PixelAt(const std::string& picture, int x, int y) {
        std::ifstream in(File(picture), std::ios::binary);
        auto pixels = engine::Pixels::Unpack(std::string(std::istreambuf_iterator<char>(in), {}));
        // Four bytes a pixel, row after row. A picture that can't be unpacked makes value() throw,
        // so the test fails here instead of reading through nothing.
        const uint8_t* at = &pixels.value().rows[(size_t(y) * pixels->width + x) * 4];
        return {at[0], at[1], at[2], at[3]};
    }

    fs::path _folder;
};

TEST_F(Atlases, HoldSpritesWithTheirMeasures) {
    Draw("Kit/a.svg",
         "<svg data-box='0 0 10 20' data-border='3 4 5 6' data-scale='2'>"
         "<rect id='bar' x='-1' width='11' height='22' fill='url(#ember)'/>"
         "<use id='other' data-box='-8 0 30 40' data-scale='1' href='#bar'/></svg>");
    ASSERT_EQ(Bake(), 1);
    auto bar = Row("Kit.txt", "bar"), other = Row("Kit.txt", "other");
    // These are the picture's x and y, its width and height, four borders, the scale, and what
    // lies beyond the box on four sides. At scale 2 the bar's 11 by 22 units give 11 * 2 + 1 = 23
    // and 22 * 2 + 1 = 45. The left border is (3 + 1) * 2 + 1 = 9 and the lower one (4 + 2) * 2 +
    // 1 = 13; the right and upper ones are just doubled.
    ASSERT_EQ(bar.size(), 13u);
    // What lies outside of the box, 1 on the left and 2 below, is in the picture and its borders,
    // with a clear pixel behind it.
    EXPECT_THAT(std::vector(bar.begin() + 2, bar.end()),
                ElementsAre(23, 45, 9, 13, 10, 12, 2, 3, 5, 0, 0));
    EXPECT_THAT(std::vector(other.begin() + 2, other.end()),
                ElementsAre(30, 40, 0, 0, 0, 0, 1, 0, 0, 0, 0));
    EXPECT_EQ(PixelAt("Kit.pixels", bar[0] + 1, bar[1]), (Pixel{255, 0, 0, 255}));
    // This box begins at -8 and the bar at -1, so the bar starts in column 7 and column 6 is still
    // clear.
    EXPECT_EQ(PixelAt("Kit.pixels", other[0] + 6, other[1]), (Pixel{0, 0, 0, 0}));
}

TEST_F(Atlases, GoOnBehindTheirEdges) {
    Draw("Kit/a.svg",
         "<svg data-box='0 0 8 8'><rect id='beam' data-cut='true' x='-50' y='2' width='100' "
         "height='50' fill='#00FF00'/></svg>");
    Bake();
    auto beam = Row("Kit.txt", "beam");
    EXPECT_EQ(beam[2], 8);
    // Two pixels to the left of the sprite's own columns the beam goes on, though the sprite is
    // just 8 wide. The next check, in row 0, is clear because the beam starts at 2.
    EXPECT_EQ(PixelAt("Kit.pixels", beam[0] - 2, beam[1] + 4), (Pixel{0, 255, 0, 255}));
    EXPECT_EQ(PixelAt("Kit.pixels", beam[0] - 2, beam[1]).alpha, 0);
}

TEST_F(Atlases, AreBakedAgainOnlyWhenSomethingInThemChanged) {
    Draw("Kit/a.svg",
         "<svg data-box='0 0 8 8'><rect id='a' width='8' height='8' fill='url(#ember)'/></svg>");
    Draw("Icons/b.svg", "<svg data-box='0 0 8 8'><rect id='b' width='8' height='8'/></svg>");
    EXPECT_EQ(Bake(), 2);
    EXPECT_EQ(Bake(), 0);
    Paint("#0000FF");
    // Only Kit fills with the gradient, so the new colour leaves Icons as it is.
    EXPECT_EQ(Bake(), 1);
    fs::remove_all(_folder / "art/Icons");
    // Nothing is baked, yet the files of the atlas whose drawings are gone must go too.
    EXPECT_EQ(Bake(), 0);
    EXPECT_FALSE(fs::exists(File("Icons.pixels")));
    EXPECT_TRUE(fs::exists(File("Kit.pixels")));
}

TEST_F(Atlases, TakeAnotherPageWhenOneIsFull) {
    Draw("Big/a.svg", "<svg data-box='0 0 1500 1100'><path id='a'/><path id='b'/></svg>");
    Bake();
    // A row has 13 numbers or is missing, so the sum is 13 when the sprite is on one of the two
    // pages, whichever that is, and 26 if it were on both. Side by side the two would be 3000
    // wide, which is more than an atlas holds.
    EXPECT_EQ(Row("Big.txt", "a").size() + Row("Big-2.txt", "a").size(), 13u);
    EXPECT_EQ(Row("Big.txt", "b").size() + Row("Big-2.txt", "b").size(), 13u);
}

TEST_F(Atlases, HaveAPageForWhatIsShownTogether) {
    Draw("Kit/a.svg", "<svg data-box='0 0 8 8'><path id='a'/><path id='b'/><path id='c'/></svg>");
    Draw("Kit/b.svg",
         "<svg data-box='0 0 8 8' data-alone='true'><path id='d'/><path id='e'/></svg>");
    Draw("together.main.txt", "Kit/c\nKit/e\n");
    Bake();
    // Joins the names on a page in the order of their rows, so "ce" also tells that c comes first.
    auto namesOn = [&](const std::string& page) {
        std::ifstream in(File(page));
        std::string names;
        for (std::string line; std::getline(in, line);) names += line.substr(0, line.find('\t'));
        return names;
    };
    // What is listed as shown together leaves its sheet's page: c and e move to a third one, a and
    // b stay, and d keeps the page of the sheet that is drawn alone.
    EXPECT_EQ(namesOn("Kit.txt"), "ab");
    EXPECT_EQ(namesOn("Kit-2.txt"), "d");
    EXPECT_EQ(namesOn("Kit-3.txt"), "ce");
    Draw("together.main.txt", "Kit/moon\n");
    EXPECT_EQ(Fault(), "together.main.txt: nothing draws \"Kit/moon\"");
}

// Each case replaces the same sheet and looks for a part of the message. The cut-off drawing is
// checked just for the sheet's name before the fault, and "ember" clashes with the gradient in
// paint.svg, since names count across sheets.
TEST_F(Atlases, TellWhatIsWrongWithADrawing) {
    struct {
        const char* svg;
        const char* fault;
    } cases[] = {
        {"<svg data-box='0 0 8 8'><rect id='a'", "Kit/a.svg: "},
        {"<svg><rect id='a' width='8' height='8'/></svg>", "Kit/a.svg: \"a\" has no data-box"},
        {"<svg data-box='0 0 8'><rect id='a'/></svg>", "data-box=\"0 0 8\" needs 4 numbers"},
        {"<svg data-box='0 0 8 8'><use id='a' href='#moon'/></svg>", "refers to \"moon\""},
        {"<svg data-box='0 0 8 8'><path id='ember'/></svg>", "\"ember\" is drawn in Kit/a.svg too"},
        {"<svg data-box='0 0 8 8'><rect id='a' width='900' height='8'/></svg>",
         "reaches far over its data-box"},
        {"<svg data-box='0 0 3000 8'><path id='a'/></svg>", "is larger than an atlas"},
    };
    for (const auto& bad : cases) {
        Draw("Kit/a.svg", bad.svg);
        EXPECT_THAT(Fault(), HasSubstr(bad.fault)) << bad.svg;
    }
}

}  // namespace
