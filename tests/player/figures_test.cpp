/*
 * Compares the properties and power of many units with figures that a Python script works out from
 * the same tables. Each line of its output becomes a unit and an Expected. Bonuses from
 * technology, titles, hero book, formation and pet are added once all units exist, and only then
 * are the figures read and compared.
 */
#include <cstdio>
#include <sstream>

#include "framework/XConsts.h"
#include "proto/PlayerRecords.pb.h"
#include "tests/Places.h"
#include "tests/player/support/PlayerFixture.h"

using framework::XConsts;

namespace {

std::string OutputOf(const std::string& command) {
    std::string output;
    auto pipe = popen(command.c_str(), "r");
    // The int tells EOF from a byte of value 255, which a char could not.
    for (int c; (c = std::fgetc(pipe)) != EOF;) output += static_cast<char>(c);
    // A status other than 0 means that the script failed, even if it printed something.
    EXPECT_EQ(pclose(pipe), 0) << command;
    return output;
}

struct FiguresTest : PlayerFixture {
    // The last line of the script is the player's own unit: its piece is the armour's level.
    HeroRef AddUnit(const Msg::HeroInfo& unit) {
        // Ids above 1000000 are heroes. A smaller one packs the armour's id and the star, so 1203
        // would mean armour 12 at star 3.
        if (unit.staticid() > 1000000) return player.heroes->AddHeroToUnBattle(unit);
        info.set_armorid(unit.staticid() / 100);
        info.set_star(unit.staticid() % 100);
        info.set_level(unit.level());
        info.set_armorlevel(unit.equiponlist(0));
        // Comes last because the unit is built from the info filled above.
        player.RoleHero = std::make_shared<HeroData>(info);
        return player.RoleHero;
    }
};

struct Expected {
    HeroRef hero;
    std::vector<float> figures;  // by property type, from 1
    float power;
};

}  // namespace

// The server works these figures out, too, and refuses a battle whose figures are others.
TEST_F(FiguresTest, FiguresAreThoseOfTheScriptOverTheSameRows) {
    UseTheGamesTables();
    OpenAllFunctions();
    std::istringstream lines(OutputOf("python3 " + Places::source +
                                      "/tests/player/hero_figures.py " + Places::packTables + " " +
                                      Places::assets + "/Config"));
    std::vector<Expected> heroes;
    player::Formation formation = {{XConsts::KRoleHeroID, 5}};
    for (std::string line; std::getline(lines, line);) {
        std::istringstream words(line);
        Msg::HeroInfo info;
        int32_t staticID, level, tier, word;
        // A line holds static id, level, tier, four pieces of equipment, the crystal's level and
        // its two property types, then the figures with the power at the end.
        words >> staticID >> level >> tier;
        info.set_id(static_cast<int64_t>(heroes.size()) + 1);
        info.set_staticid(staticID);
        info.set_level(level);
        info.set_tier(tier);
        // The comma reads the next word first and then passes it on.
        for (int i = 0; i < 4; ++i) info.add_equiponlist((words >> word, word));
        info.mutable_crystal()->set_level((words >> word, word));
        for (int i = 0; i < 2; ++i)
            info.mutable_crystal()->add_propertylist(
                static_cast<Msg::THeroPropertyType>((words >> word, word)));
        Expected expected{AddUnit(info), {}, 0};
        // Reads to the end of the line. The last number is the power and is taken off, so that
        // index 0 is left for type 1 and index 12 for type 13.
        for (float figure; words >> figure;) expected.figures.push_back(figure);
        expected.power = expected.figures.back();
        expected.figures.pop_back();
        if (heroes.size() < 5) formation.Set(info.id(), static_cast<int32_t>(heroes.size()) + 1);
        heroes.push_back(expected);
    }
    // Without this an empty output would pass, with nothing to compare.
    ASSERT_GT(heroes.size(), 50u);

    // These bonuses come after the units, whose figures must take them in all the same.
    for (auto [classes, level] : player::Counts{{2, 12}, {3, 7}, {4, 30}, {5, 1}, {6, 18}})
        player.technology->SetLevel(classes, level);
    for (int title : {1, 2})
        player.titles->Add(
            std::make_shared<Msg::TitleUnit>(Make<Msg::TitleUnit>("id: " + std::to_string(title))));
    for (auto [id, known] : player.heroBook->HeroBookMap()) {
        auto page = *known;
        page.set_level(2);
        player.heroBook->SetPage(page);
    }
    player.formations->SetFormation(1, formation);
    player.pets->Set(Make<Msg::PetInfo>("id: 1 star: 1 skillLevel: 23"));
    player.pets->Join(1, 1);
    player.SetCurrentFormationIndex(1);

    for (auto& [hero, figures, power] : heroes) {
        // Properties must match exactly, whereas power may differ by float rounding.
        for (int32_t type = 1; type <= 13; ++type)
            EXPECT_EQ(hero->GetProperty(type, true), figures[static_cast<size_t>(type) - 1])
                << hero->StaticID() << " type " << type;
        EXPECT_FLOAT_EQ(hero->GetFighting(), power) << hero->StaticID();
    }
}
