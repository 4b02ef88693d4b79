// Who fights where: the editor, the page of the player's heroes, and what their camps give them.
#include <gmock/gmock.h>

#include "player/parts/Formations.h"
#include "player/units/HeroData.h"
#include "tests/ui/support/GameTest.h"
#include "ui/formation/AuraEnemyListUI.h"
#include "ui/formation/AuraListUI.h"
#include "ui/formation/CampAdvantageUI.h"
#include "ui/formation/CampRestrainUI.h"
#include "ui/formation/ChangeFormationUI_New.h"
#include "ui/formation/TeamUI.h"

using namespace engine;
using namespace ui;

namespace {

struct LineUpTest : GameTest {
    explicit LineUpTest(const std::string& situation = "team") : GameTest(situation) {}
};

}  // namespace

TEST_F(LineUpTest, EveryPageFitsInAllLanguages) {
    Show<AuraListUI>()->SetData(player().GetCurrentActiveAura(), true);
    Look("auras");
    Click("TabCampSkill");
    Look("camp-skills");
    Click("BtnClose");
    Show<AuraEnemyListUI>()->SetData({});
    Look("auras-enemy");
    Click("BtnClose");
    Show<CampRestrainUI>()->SetData(3030021, false);
    Look("camp-restrain");
    Show<CampRestrainUI>()->SetData(3030021, true);
    Look("camp-class");
    Click("BtnClose");
    Show<CampAdvantageUI>();
    Look("camps");
    Click("BtnClose");
    Show<TeamUI>();
    Look("team");
    Click("TabHeroes");
    Look("heroes");
    Show<ChangeFormationUI_New>()->SetType(ChangeFormationUI_New::EFormationUIType_Normal);
    Look("editor");
}
