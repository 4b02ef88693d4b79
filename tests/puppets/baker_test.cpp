/*
 * Bakes a small book of recipes in a temporary folder and checks which parts a figure gets, what
 * is baked again after a change, and how mistakes are reported. BakerTest sets up the folder anew
 * for each test, with the project's own parts.svg but with clips and recipes of its own. A test
 * may change the recipes with Replace, then runs Bake and looks at the files that came out with
 * Read.
 */
#include "tools/puppets/Baker.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <iterator>

#include "engine/core/Error.h"
#include "tests/Places.h"
#include "tools/puppets/Paint.h"

namespace fs = std::filesystem;
using testing::HasSubstr;

namespace {

// Five figures come of these tables: Old Rusk, Plate, Dew, Dune and Drip. The tests quote pieces
// of this text to replace them, so a change here, even of a space, must be made there too.
constexpr char KTables[] = R"(
| Camp | Words |
|---|---|
| fire | crown:flame |

| Class | Words | Prop |
|---|---|---|
| warrior | warrior sleeve pauldron hand greave | sword |

| Stars | Adds |
|---|---|
| 1 | |
| 2 | |
| 3 | star-plate |

| Hero | Camp | Class | Main, trim, hair, skin | Parts | Stars |
|---|---|---|---|---|---|
| Old Rusk | fire | warrior | red brass flame fair | long sword-1 face-bold | 1 |

| Armour | Words |
|---|---|
| Plate | warrior sleeve hand greave face-kind sword-1 |

| Monster | Size | Words |
|---|---|---|
| Dew | .75 | slime face-kind main:glass |

| Boss | Size | Words |
|---|---|---|
| Dune | 1.5 | slime face-bold main:brass |

| Pet | Size | Words |
|---|---|---|
| Drip | .5 | slime face-kind main:glass |
)";

struct BakerTest : testing::Test {
    BakerTest() {
        // A run that was killed may have left a folder of the same name behind.
        fs::remove_all(root);
        fs::create_directories(content());
        fs::copy(fs::path(Places::source) / "content/puppets/parts.svg", content());
        // The only clip asks for face-hit, which no recipe names; the first test looks for it in
        // the figure.
        Write("clips.txt", "hit 100\n  0 face face-hit\n");
        Write("recipes.md", KTables);
    }
    ~BakerTest() override { fs::remove_all(root); }

    fs::path content() const { return root / "puppets"; }
    void Write(const std::string& file, const std::string& text) {
        std::ofstream(content() / file) << text;
    }
    // Starts from KTables and not from the file, so changes don't add up over several calls. Only
    // the first place is replaced, and a text that isn't there makes replace throw.
    void Replace(const std::string& from, const std::string& to) {
        std::string text = KTables;
        text.replace(text.find(from), from.size(), to);
        Write("recipes.md", text);
    }
    int Bake() { return BakePuppets(root, root / "out", 2).baked; }
    // A file that doesn't exist reads as empty, which is how a test sees that one is gone.
    std::string Read(const std::string& file) const {
        std::ifstream in(root / "out/puppets" / file, std::ios::binary);
        return {std::istreambuf_iterator<char>(in), {}};
    }

    // The process id keeps test programs that run at the same time out of each other's folders.
    fs::path root = fs::temp_directory_path() / ("puppets" + std::to_string(::getpid()));
};

}  // namespace

TEST_F(BakerTest, AStarLevelIsAChoiceOfTheGame) {
    Bake();
    auto figure = Read("old-rusk.figure");
    // The third star adds star-plate, so the pauldron of the class holds for stars 1 to 2 and the
    // new plate from 3 on.
    EXPECT_THAT(figure, HasSubstr("part\tplate\tpauldron\tbody\t1-2\t"));
    EXPECT_THAT(figure, HasSubstr("part\tplate\tstar-plate\tbody\t3-9\t"));
    EXPECT_THAT(figure, HasSubstr("part\thair-back\tlong-back\thead\t1-9\t")) << "it comes along";
    EXPECT_THAT(figure, HasSubstr("part\tface\tface-hit\thead\tswap\t")) << "a clip asks for it";
    // The recipe of Plate doesn't name star-plate either, and still its figure must have it.
    EXPECT_THAT(Read("plate.figure"), HasSubstr("part\tplate\tstar-plate\tbody\t3-9\t"));
}

TEST_F(BakerTest, ThickLinesLieInsideOfTheirPicture) {
    const auto parts = PartBook::Read((content() / "parts.svg").string());
    const Box face = Measure(*parts.Find("face-bold"), parts);
    // Half of the thickness lies on each side of the line, so the box must begin at 106 - 3 = 103
    // or above.
    EXPECT_LE(face.y, 103) << "its brows end at 106, and are 6 thick";
}

TEST_F(BakerTest, OnlyWhatChangedIsBakedAgain) {
    EXPECT_EQ(Bake(), 5);
    auto rusk = Read("old-rusk.pixels");
    EXPECT_EQ(Bake(), 0);
    // The new name makes this another figure: Dawn is baked, the files of Dew must go, and the
    // other four stay as they are.
    Replace("| Dew | .75 | slime face-kind main:glass |",
            "| Dawn | .75 | slime face-kind main:red |");
    EXPECT_EQ(Bake(), 1);
    EXPECT_TRUE(Read("dew.pixels").empty()) << "no recipe names it any more";
    EXPECT_FALSE(Read("dawn.pixels").empty());
    // Without the earlier output everything must be baked anew, so the comparison below isn't one
    // of a file with itself.
    fs::remove_all(root / "out");
    Bake();
    EXPECT_EQ(Read("old-rusk.pixels"), rusk) << "the same recipe makes the same picture";
}

TEST_F(BakerTest, AMistakeIsNamed) {
    struct {
        const char *from, *to, *message;
    } cases[] = {
        {"long sword-1", "lang sword-1", "Old Rusk: no part is called lang"},
        {"red brass flame fair", "redd brass flame fair", "no material is called redd"},
        {"fire | warrior", "ice | warrior", "Old Rusk: no Camp is called ice"},
        {"Dew | .75", "Dew | big", "Dew: \"big\" is no size"},
        {"| Dew | .75 |", "| Dew |", "Dew: 2 cells where the table has 3"},
        {"slime face-bold main:brass", "face-bold", "Dune has no body"},
    };
    // Bake has to throw in each case; the line behind it is reached only if it doesn't. The
    // message need only contain the expected words.
    for (auto& [from, to, message] : cases) {
        Replace(from, to);
        try {
            Bake();
            ADD_FAILURE() << to;
        } catch (const engine::Error& error) {
            EXPECT_THAT(error.what(), HasSubstr(message));
        }
    }
}
