/*
 * Builds the list of steps for a scene as one string, with semicolons between the steps, in the
 * form that Visit reads. The scene's name picks the list, and a name without one of its own gets
 * the steps that go through the login to the main form.
 */
#include "boot/UsualVisit.h"

#include <fmt/format.h>

namespace boot {

namespace {

std::string ArtVisit(std::string_view skill) {
    return fmt::format(
        "wait 1; picture 1-figure; click Attack; film 2-attack 6 1; wait 2;"
        "click {}; film 3-skill 6 3",
        skill);
}

// A row of the test bench's panel, by its lists.
std::string Choose(std::string_view row, int star, std::string_view kind, std::string_view name) {
    // The row's path is used four times, as each list and the level field lie below it. The
    // semicolon at the end lets the rows be joined as they are.
    return fmt::format(
        "click {0}/Star; click {1}; click {0}/Class; click {2}; click {0}/Name; click {3};"
        "write {0}/Level 40;",
        row, star, kind, name);
}

std::string BenchVisit() {
    return "wait TestUI; wait 1;" + Choose("Heroes/Row1", 5, "主角", "5_ringmail-5") +
           Choose("Heroes/Row2", 5, "战士", "5_rusk-5") +
           Choose("Heroes/Row3", 5, "法师", "5_old-brine-5") +
           Choose("Foes/Row1", 4, "战士", "4_capling_boss") +
           Choose("Foes/Row2", 4, "战士", "4_capling") +
           "picture 1-teams; click BtnConfirm; wait 1; film 2-fight 5 7";
}

}  // namespace

std::string UsualVisit(std::string_view scene) {
    if (scene == "TestBench") return BenchVisit();
    if (scene == "Shapes") return "wait 0.5; film shapes 9 13.5";
    // Has to come before the test for "Art", which this name would pass too.
    if (scene == "ArtLeader") return ArtVisit("ZhenDi");
    if (scene.starts_with("Art")) return ArtVisit("Skill");
    return "wait 1; picture 1-start; wait 1; picture 2-login;"
           "wait MainUIForm_New; wait 2; picture 3-main";
}

}  // namespace boot
