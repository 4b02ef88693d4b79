/*
 * Derives the camp skill and its talents from the heroes in the current formation, and answers
 * questions about the player's own unit: its next star, its armour and its idle buff. Fill loads
 * the skills at login. The getters for the skill, the talents and the picture names go through
 * CampSkillNow, which keeps its last result until PlayerData counts another change. TellOfGodSkill
 * hands the talents to the battle and may raise the red dot.
 */
#include "player/parts/RoleUnit.h"

#include <algorithm>
#include <array>
#include <utility>

#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/equip_role.pb.h"
#include "framework/XConsts.h"
#include "player/BattleSource.h"
#include "player/Numbers.h"
#include "player/PlayerData.h"
#include "player/Refill.h"
#include "player/parts/Heroes.h"
#include "player/parts/ServerTime.h"
#include "player/parts/Unlocks.h"
#include "player/units/HeroData.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"
#include "proto/PlayerData.pb.h"
#include "proto/PlayerRecords.pb.h"

using config::LuaFunc;
using framework::XConsts;

namespace player {
namespace {

constexpr int32_t KCamps = 6;  // with "none"
constexpr int32_t KHeroesForCampSkill = 3;
constexpr int32_t KSecondsOfHour = 3600;

// By camp.
constexpr framework::NameTable KEffects{{"上帝技能粒子/闪电球", "上帝技能粒子/冰球",
                                         "上帝技能粒子/火球", "上帝技能粒子/毒球",
                                         "上帝技能粒子/光球", "上帝技能粒子/暗球"}};
constexpr framework::NameTable KGreatEffects{{"上帝技能粒子/闪电大招", "上帝技能粒子/水大招",
                                              "上帝技能粒子/火大招", "上帝技能粒子/毒大招",
                                              "上帝技能粒子/光大招", "上帝技能粒子/暗大招"}};
constexpr framework::PictureTable KIcons{{"技能按钮_闪电", "技能按钮_水球", "技能按钮_火球",
                                          "技能按钮_毒球", "技能按钮_光球", "技能按钮_暗球"}};
constexpr framework::PictureTable KFullIcons{{"技能按钮_闪电充满", "技能按钮_水球充满",
                                              "技能按钮_火球充满", "技能按钮_毒球充满",
                                              "技能按钮_光球充满", "技能按钮_暗球充满"}};
constexpr framework::PictureTable KGlows{{"技能按钮_闪电充满发光", "技能按钮_水球充满发光",
                                          "技能按钮_火球充满发光", "技能按钮_毒球充满发光",
                                          "技能按钮_光球充满发光", "技能按钮_暗球充满发光"}};

// The last two digits pick the entry: skill 200 gives entry 0 and 203 gives entry 3. The tables
// have six entries, which just fits the skills 200 to 205 that CampSkillNow can find.
std::string NameOf(const framework::NameTable& names, int32_t skill) {
    return std::string(names[skill % 100]);
}

}  // namespace

void RoleUnit::Fill(const Msg::GetPlayerDataA& msg) {
    auto& player = PlayerData::instance();
    Refill(SkillList, msg.roleskilllist());
    // SkillOnList is drawn from SkillList and keyed by location. It is emptied first, so that a
    // skill taken off since the last login doesn't linger; location 0 means not in use.
    player.SkillOnList.Clear();
    for (auto& [id, skill] : SkillList)
        if (skill->location()) player.SkillOnList.Set(skill->location(), skill);
    player.RoleTalent = proto::ToMap(msg.roletalentlist());
}

// ---------------------------------------------------------------- the camp skill

const RoleUnit::CampSkill& RoleUnit::CampSkillNow() const {
    auto& player = PlayerData::instance();
    // The exchange stores the present count and compares the one before it. Found at 41 and asked
    // at 42, the skill is worked out anew; asked again at 42, it is returned as it stands. Callers
    // get a reference to the kept result, so its contents can change with a later call.
    if (std::exchange(_campSkillFoundAt, player.Changes()) == player.Changes()) return _campSkill;
    std::array<int32_t, KCamps> heroes{};
    // A hero whose camp is outside 0 to 5 isn't counted, which keeps the index within the array.
    for (auto& hero : player.GetCurFormationHeroesExceptRole())
        if (hero->Camp() >= 0 && hero->Camp() < KCamps) ++heroes[static_cast<size_t>(hero->Camp())];

    auto& [skill, talents] = _campSkill;
    // The struct still holds the previous result, so both parts start afresh; without the clear,
    // talents would pile up with each recount.
    skill = KFirstCampSkill;
    talents.clear();
    for (size_t camp = Msg::ECampType_Water; camp < KCamps; ++camp) {
        // Three heroes of camp 2 give skill 202. If two camps reach three, the later one wins
        // because it overwrites the skill.
        if (heroes[camp] >= KHeroesForCampSkill)
            skill = KFirstCampSkill + static_cast<int32_t>(camp);
        // Light and dark add up: one light hero gives talent 205, two or more give 205 and 202;
        // for dark it is 203, then 203 and 204. Another camp needs exactly four heroes for 200 or
        // exactly five for 201, never both. Four of such a camp with one light hero thus give 200
        // and 205.
        if (camp == Msg::ECampType_Light) {
            if (heroes[camp] >= 1) talents.push_back(KFirstCampTalent + 5);
            if (heroes[camp] >= 2) talents.push_back(KFirstCampTalent + 2);
        } else if (camp == Msg::ECampType_Dark) {
            if (heroes[camp] >= 1) talents.push_back(KFirstCampTalent + 3);
            if (heroes[camp] >= 2) talents.push_back(KFirstCampTalent + 4);
        } else if (heroes[camp] == 4) {
            talents.push_back(KFirstCampTalent);
        } else if (heroes[camp] == 5) {
            talents.push_back(KFirstCampTalent + 1);
        }
    }
    return _campSkill;
}

// The talents are passed on even when there are none, so that the battle hears of a loss too. The
// red dot needs a newly opened function and a formation that gives more than the plain first
// skill; nothing here puts it out again.
void RoleUnit::TellOfGodSkill() {
    BattleSource::Current().RefreshGodSkillTalent(GodTalents());
    if (PlayerData::instance().unlocks->NewGameFunctions.contains(Msg::EGameFunction_CampSkill) &&
        (GodSkill() != KFirstCampSkill || !GodTalents().empty()))
        IsShowGodSkillRP = true;
}

std::string RoleUnit::GodSkillParticle() const {
    return NameOf(KEffects, GodSkill());
}

std::string RoleUnit::GodSkillUltimateParticle() const {
    return NameOf(KGreatEffects, GodSkill());
}

std::string RoleUnit::GodSkillIcon() const {
    return NameOf(KIcons, GodSkill());
}

// Mind the names: the slider takes the filled icon, while GodSkillFull takes the glowing one.
std::string RoleUnit::GodSkillSlider() const {
    return NameOf(KFullIcons, GodSkill());
}

std::string RoleUnit::GodSkillFull() const {
    return NameOf(KGlows, GodSkill());
}

// ---------------------------------------------------------------- questions

std::optional<RoleUnit::NextStar> RoleUnit::StarAhead() const {
    auto& player = PlayerData::instance();
    const auto needs = config::RoleStar::After(player.PlayerInfo->star());
    if (!needs) return std::nullopt;
    // The hero condition is checked here and handed to MetBy, which otherwise gets only the
    // player's record.
    const bool hasHero =
        player.heroes->CheckHasHeroByStarAndLevel(needs->heroStar, needs->heroLevel);
    return NextStar{*needs, needs->MetBy(*player.PlayerInfo, hasHero)};
}

bool RoleUnit::CheckRoleStarUpRp() const {
    const auto next = StarAhead();
    return next && next->met.All();
}

bool RoleUnit::IsArmorUnlocked(int32_t armorID) const {
    // Armour IDs count from 1 and the index from 0, so armour 1 asks for index 0. The level is
    // widened before 1 is taken off, so the subtraction can't overflow.
    return Reaches(int64_t{PlayerData::instance().PlayerInfo->copy().copyid()} - 1,
                   LuaFunc::instance().KRoleHeroArmorUnlockCopy, armorID - 1);
}

bool RoleUnit::CheckRoleArmorLevelUpRp() const {
    auto& player = PlayerData::instance();
    if (!player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_RoleArmorUpgrade)) return false;
    // The division is whole: levels 0 to KRoleHeroEquipNum - 1 use record 1, and level
    // KRoleHeroEquipNum is the first to use record 2. Past the last record there is no grade, and
    // so no red dot.
    auto grade = config::CfgMgr::GetRecordById<Config::equip_role>(
        player.PlayerInfo->armorlevel() / XConsts::KRoleHeroEquipNum + 1);
    return grade && player.PlayerInfo->forgestone() >= grade->forge_stone();
}

// Falls below 0 if the stored time lies ahead of now; GetIdleBuffStack treats that as no buff.
int64_t RoleUnit::SecondsOfIdleBuff() const {
    auto& player = PlayerData::instance();
    return int64_t{player.serverTime->GetCurrentTimestamp()} -
           player.PlayerInfo->lastidlebuffrefreshat();
}

int32_t RoleUnit::GetIdleBuffStack() const {
    auto& player = PlayerData::instance();
    auto& conf = *player.GameConf;
    const int64_t since = SecondsOfIdleBuff();
    // Only a positive time may go on, since clamp needs an upper bound that isn't below 0. The
    // result is the smaller of whole hours and the configured maximum: with a maximum of 8, 9000
    // seconds give 2 and 40000 seconds give 8.
    if (since <= 0 || player.PlayerInfo->idlebufftimes() >= conf.idlebuffmaxtimes()) return 0;
    return static_cast<int32_t>(
        std::clamp<int64_t>(conf.idlebuffmaxstack(), 0, since / KSecondsOfHour));
}

}  // namespace player
