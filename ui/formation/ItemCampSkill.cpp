/*
 * Shows for each camp which of three steps the leader's skill has gained. LevelsOfCamps works out
 * a level per camp from the skill and talents in RoleUnit, and ShowAll makes a row of each.
 * SetData turns the level into coloured lines by way of HasStep, which reads it differently for
 * the first three camps than for light and dark.
 */
#include "ui/formation/ItemCampSkill.h"

#include <algorithm>

#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/GetString.h"
#include "framework/XConsts.h"
#include "player/PlayerData.h"
#include "player/parts/RoleUnit.h"
#include "proto/Enums.pb.h"
#include "ui/widgets/Inks.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::XConsts;

COMPONENT(ItemCampSkill) {}

namespace {

constexpr int32_t KSteps = 3;
// By camp.
constexpr framework::NameTable KTexts{{"UI_None", "UI_CampSkillWater", "UI_CampSkillFire",
                                       "UI_CampSkillWood", "UI_CampSkillLight",
                                       "UI_CampSkillDark"}};
constexpr framework::PictureTable KPictures{
    {"无", "光环_水球技能", "光环_火球技能", "光环_毒球技能", "光环_光球技能", "光环_暗球技能"}};

// Water, fire and wood have one step at a time, light and dark gather them.
bool HasStep(int32_t camp, int32_t level, int32_t step) {
    // At level 2 water lights only step 2, while light lights steps 1 and 2. Level 0 lights none
    // in either case.
    return camp < Msg::ECampType_Light ? step == level : step <= level;
}

OrderedMap<int32_t, int32_t> LevelsOfCamps() {
    const auto& role = *player::PlayerData::instance().roleUnit;
    // The remainder is the camp: KFirstCampSkill + 2 gives 2, fire. With 0 the skill belongs to no
    // camp.
    const int32_t campOfSkill = role.GodSkill() % player::RoleUnit::KFirstCampSkill;
    // The first two talents strengthen the camp of the skill, the other four light or dark,
    // whatever the skill is. Camp 0 stands for no gain and is dropped by the loop below, also when
    // the skill itself has no camp.
    const auto levelOf = [&](int32_t talent) -> std::pair<int32_t, int32_t> {
        switch (talent - player::RoleUnit::KFirstCampTalent) {
            case 0:
                return {campOfSkill, 1};
            case 1:
                return {campOfSkill, 2};
            case 2:
                return {Msg::ECampType_Light, 2};
            case 3:
                return {Msg::ECampType_Dark, 1};
            case 4:
                return {Msg::ECampType_Dark, 2};
            case 5:
                return {Msg::ECampType_Light, 1};
            default:
                return {0, 0};
        }
    };
    OrderedMap<int32_t, int32_t> levels;
    for (int32_t talent : role.GodTalents()) {
        const auto [camp, level] = levelOf(talent);
        // Levels are not added up: of two talents for one camp the higher counts.
        if (camp) levels[camp] = std::max(levels[camp], level);
    }
    if (campOfSkill) {
        auto& level = levels[campOfSkill];
        // The skill itself is worth one step. A fire skill alone has level 0 + 1 = 1, with the
        // second talent 2 + 1 = 3. A light or dark skill has all three steps at once, whatever the
        // talents gave.
        level = campOfSkill < Msg::ECampType_Light ? level + 1 : KSteps;
    }
    // Adds the camps still missing, with level 0. Done last, so that they come after those that
    // gain something.
    for (int32_t camp = Msg::ECampType_Water; camp <= Msg::ECampType_Dark; ++camp) levels[camp];
    return levels;
}

}  // namespace

void ItemCampSkill::SetData(int32_t camp, int32_t campLv) {
    // Camp and step make the key of the text: camp 2 with step 3 reads UI_CampSkillFire3.
    const std::string key(KTexts[camp]);
    for (int32_t step = 1; step <= KSteps; ++step) {
        const std::string line = "Step" + std::to_string(step);
        Fill(this)
            .Text(line, framework::GetString(key + std::to_string(step)))
            .Color(line, HasStep(camp, campLv, step) ? inks::KGood : inks::KSoft);
    }
    Fill(this)
        .Picture("ImgCamp", XConsts::KAtlasCommon, KPictures[camp])
        .Shown("Lit", campLv != 0)
        .Shown("Unlit", campLv == 0);
}

void ItemCampSkill::ShowAll(const Ref<Node>& rows) {
    framework::FillRows(rows, "UIForm/ItemCampSkill", LevelsOfCamps(),
                        [](const Ref<Node>& row, const auto& camp) {
                            row->Need<ItemCampSkill>("")->SetData(camp.first, camp.second);
                        });
}

}  // namespace ui
