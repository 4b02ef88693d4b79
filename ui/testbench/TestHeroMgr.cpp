/*
 * Runs test fights between units picked on the bench. One frame after creation LoadLuaRoutine puts
 * the component's values over the fight's config, makes it the fight's director, and subscribes to
 * the lists of heroes and monsters that arrive as notifications. Each start event then clears the
 * field, builds both sides from those lists, places the camera and lets StartBattle begin the
 * fight after a short wait. OnUnitDie ends it with the last monster, and OnDestroy puts the
 * director and the test values back.
 */
#include "ui/testbench/TestHeroMgr.h"

#include <set>
#include <sstream>

#include "battle/FightManager.h"
#include "battle/replay/Players.h"
#include "config/LuaFunc.h"
#include "engine/core/Log.h"
#include "framework/UIManager.h"
#include "player/PlayerData.h"
#include "player/ShownHero.h"
#include "player/parts/Unlocks.h"
#include "player/units/HeroData.h"
#include "proto/Enums.pb.h"
#include "proto/Player.pb.h"
#include "ui/testbench/BenchUI.h"
#include "ui/testbench/TestUI.h"

namespace ui {

using namespace engine;
using battle::FightManager;
using battle::Hero;
using battle::Spot;
using framework::NotificationMsg;
using framework::UIManager;
using framework::UINotificationCenter;

COMPONENT(TestHeroMgr) {
    it.Has("normalAttackIntervalMultiplier", &TestHeroMgr::normalAttackIntervalMultiplier);
    it.Has("skillEnergyRequired", &TestHeroMgr::skillEnergyRequired);
    it.Has("energyPerAttack", &TestHeroMgr::energyPerAttack);
    it.Has("energyPerHitTaken", &TestHeroMgr::energyPerHitTaken);
    it.Has("energyPerKill", &TestHeroMgr::energyPerKill);
    it.Has("heroFormationSpaceX", &TestHeroMgr::heroFormationSpaceX);
    it.Has("heroFormationSpaceY", &TestHeroMgr::heroFormationSpaceY);
    it.Has("monsterFormationSpaceX", &TestHeroMgr::monsterFormationSpaceX);
    it.Has("monsterFormationSpaceY", &TestHeroMgr::monsterFormationSpaceY);
    it.Has("initialEnergy", &TestHeroMgr::initialEnergy);
    it.Has("useSkillFreeze", &TestHeroMgr::useSkillFreeze);
    it.Has("useAutoSkill", &TestHeroMgr::useAutoSkill);
    it.Has("IsInfiniteHP", &TestHeroMgr::IsInfiniteHP);
    it.Has("extraCritRate", &TestHeroMgr::extraCritRate);
    it.Has("extraDodgeRate", &TestHeroMgr::extraDodgeRate);
    it.Has("MonsterScale", &TestHeroMgr::MonsterScale);
    it.Has("OriPos", &TestHeroMgr::OriPos);
    it.Has("MonsterPos", &TestHeroMgr::MonsterPos);
    it.Has("PetID", &TestHeroMgr::PetID);
    it.Has("PetStar", &TestHeroMgr::PetStar);
    it.Has("PetLevel", &TestHeroMgr::PetLevel);
    it.Has("PetSkillLevel", &TestHeroMgr::PetSkillLevel);
    it.Has("fastBattleSpeed", &TestHeroMgr::fastBattleSpeed);
    // Goes through a setter, because its text has to be parsed and checked.
    it.Has("HeroFormation", &TestHeroMgr::SetHeroFormation);
}

namespace {

constexpr int32_t KLastRole = 999;  // the leader's records: armour × 100 + star
constexpr int64_t KFirstHero = 10000;
constexpr float KInfiniteHealth = 1e10f;

}  // namespace

// Reads the places as words, such as "1 2 3 4 5 6". A missing word, a place outside 1 to 9 or one
// named twice is refused. The work is done on a copy, so refused text leaves _places as it was.
void TestHeroMgr::SetHeroFormation(std::string_view places) {
    constexpr int32_t KPlaces = 9;
    std::istringstream words{std::string(places)};
    std::set<int32_t> taken;
    auto chosen = _places;
    for (auto& place : chosen)
        if (!(words >> place) || place < 1 || place > KPlaces || !taken.insert(place).second)
            ThrowBadValue(places, "six different places from 1 to 9");
    _places = chosen;
}

void TestHeroMgr::OnCreate() {
    SetInstance(this);
    Run(LoadLuaRoutine());
}

void TestHeroMgr::OnDestroy() {
    // _fight stays null until LoadLuaRoutine has run past its first wait; before that there is
    // nothing to undo.
    if (!_fight) return;
    _fight->director = _before;
    _fight->crit_for_test = _fight->dodge_for_test = _fight->healthForTest = 0;
    _fight->skillFreezeEnabled = true;
    // Replaces the values that LoadLuaRoutine wrote over the loaded ones.
    config::LuaFunc::instance().Reload();
}

Routine TestHeroMgr::LoadLuaRoutine() {
    // The only wait in this routine. Everything after it runs in one go, so OnDestroy finds either
    // all of the changes or none.
    co_await NextFrame();
    auto& values = config::LuaFunc::instance();
    // Must come before the assignments below, which a later reload would overwrite.
    values.Reload();
    UIManager::instance().ui_Loading->Host().SetActive(false);
    values.KSkillPowerbar = skillEnergyRequired;
    values.KAttackPowerUp = energyPerAttack;
    values.KBeHitPowerUp = energyPerHitTaken;
    values.KKillPowerUp = energyPerKill;
    values.KAttackSpeedParam = normalAttackIntervalMultiplier;
    values.KHeroFormationSpaceX = heroFormationSpaceX;
    values.KHeroFormationSpaceY = heroFormationSpaceY;
    values.KMonsterFormationSpaceX = monsterFormationSpaceX;
    values.KMonsterFormationSpaceY = monsterFormationSpaceY;

    auto& fight = FightManager::instance();
    _fight = &fight;
    // The former director is kept so that OnDestroy can give the fight back to it.
    _before = std::exchange(fight.director, this);
    fight.crit_for_test = extraCritRate;
    fight.dodge_for_test = extraDodgeRate;
    fight.pace.SetNormalBattleSpeed();
    // The handlers are in place before the forms are shown, so no list that these send is missed.
    Keep(NotificationMsg::SkillTestHeroStaticID, _heroes);
    Keep(NotificationMsg::SkillTestHeroLevel, _heroLevels);
    Keep(NotificationMsg::SkillTestHeroTier, _heroTiers);
    Keep(NotificationMsg::SkillTestMonsterID, _monsters);
    Keep(NotificationMsg::SkillTestMonsterLevel, _monsterLevels);
    UINotificationCenter::Instance().AddEventHandler(NotificationMsg::SkillTestOnStartTest, this,
                                                     &TestHeroMgr::OnHeroTestStart);
    UIManager::instance().Show<BenchUI>();
    UIManager::instance().Show<TestUI>();
    ScanBuff();
}

// The handler holds a reference to the list, so pass only a member of this component, under whose
// name it is registered. Each event replaces the whole list; an event of another kind leaves it
// alone.
void TestHeroMgr::Keep(NotificationMsg name, std::vector<int64_t>& list) {
    UINotificationCenter::Instance().AddEventHandler(
        name, this, [&list](const framework::Event& event) {
            if (auto record = event.As<framework::EventListLong>()) list = record->l;
        });
}

void TestHeroMgr::OnHeroTestStart() {
    auto& fight = FightManager::instance();
    // An earlier start may still be waiting in StartBattle, and would otherwise begin the new
    // fight too early.
    _start.Stop();
    fight.Clear();
    // The last fight may have been paused from BenchUI.
    fight.pace.FightResume();
    fight.skillFreezeEnabled = useSkillFreeze;
    fight.healthForTest = IsInfiniteHP ? KInfiniteHealth : 0;
    player::PlayerData::instance().unlocks->SetAutoSkill(useAutoSkill);
    CreateHeroes();
    CreateMonsters();
    PlaceCamera();
    _start = Run(StartBattle());
}

// ---- the player's side

void TestHeroMgr::CreateHeroes() {
    auto& side = FightManager::instance().left;
    side.lead.ResetEmptyAgent(Spot::LookingAt(OriPos, MonsterPos));
    // The pet is settled before any hero is given this owner.
    _owner.pet = ChosenPet();
    _owner.NoteChange();
    // The lists arrive one by one and may differ in length, so only rows that all of them have are
    // used: six places, three heroes, three levels and two tiers give two rows.
    const size_t rows =
        std::min({_places.size(), _heroes.size(), _heroLevels.size(), _heroTiers.size()});
    // A record id of 0 is an empty row. It is skipped, but the rows after it keep their own
    // places.
    for (size_t row = 0; row < rows; ++row)
        if (_heroes[row]) CreateHero(row);

    // The last row in the middle, or the first of all.
    Hero* front = side.Units().empty() ? nullptr : side.Units().front();
    // The loop does not stop at the first match: with heroes on both 2 and 5, the one whose place
    // comes later in _places becomes the reference. If neither is taken, the side's first unit
    // stays.
    for (const int32_t place : _places)
        if ((place == 2 || place == 5) && side.At(place)) front = side.At(place);
    if (front) side.SetRefHero(front);
    side.CreatePet(*_owner.pet);
}

player::Kept<Msg::PetInfo> TestHeroMgr::ChosenPet() const {
    auto pet = std::make_shared<Msg::PetInfo>();
    pet->set_id(PetID);
    pet->set_star(PetStar);
    pet->set_level(PetLevel);
    pet->set_skilllevel(PetSkillLevel);
    return pet;
}

player::HeroRef TestHeroMgr::HeroOf(size_t row) const {
    const auto record = static_cast<int32_t>(_heroes[row]);
    const auto level = static_cast<int32_t>(_heroLevels[row]);
    // Records above 999 are ordinary heroes. Each gets an id from its row, so the same record in
    // rows 0 and 1 gives two heroes, 10000 and 10001.
    if (record > KLastRole)
        return player::ShownHero(record, static_cast<int32_t>(_heroTiers[row]), level,
                                 KFirstHero + static_cast<int64_t>(row));
    Msg::PlayerInfo role;
    role.set_level(level);
    // Record 305 gives star 5 and armour 3. The row's tier plays no part for the leader.
    role.set_star(record % 100);
    role.set_armorid(record / 100);
    return std::make_shared<player::HeroData>(role);
}

void TestHeroMgr::CreateHero(size_t row) {
    const auto hero = HeroOf(row);
    hero->SetOwner(&_owner);
    auto& side = FightManager::instance().left;
    AddUnit(side, hero, _places[row], Spot::LookingAt(OriPos, MonsterPos));
    // AddUnit's result is not used; the unit is found again by its place, which works because no
    // two rows share one.
    side.At(_places[row])->energy.SetCurPower(initialEnergy);
}

// ---- the other one

void TestHeroMgr::CreateMonsters() {
    // Counted anew for each fight, since OnUnitDie counts down from it.
    _monstersLeft = 0;
    for (size_t row = 0; row < std::min(_monsters.size(), _monsterLevels.size()); ++row)
        if (_monsters[row]) CreateMonster(row);
    if (!_monstersLeft) Log::Info("请设置敌方数据");
}

// The first one is the boss, in the middle; the others stand around him.
void TestHeroMgr::CreateMonster(size_t row) {
    const bool isBoss = row == 0;
    // Rows 0 to 5 land on places 5, 2, 3, 4, 1 and 6. Row 4 would come to 5 by the plain rule, but
    // the boss stands there, so it takes the free place 1.
    const int32_t location = isBoss ? 5 : row == 4 ? 1 : static_cast<int32_t>(row + 1);
    auto& monster = FightManager::instance().right.CreateMonster(
        static_cast<int32_t>(_monsters[row]),
        isBoss ? battle::TBodySize::Boss : battle::TBodySize::Elite,
        battle::THeroType::ChallengeBoss, location, static_cast<int32_t>(_monsterLevels[row]),
        Spot::LookingAt(MonsterPos, OriPos));
    if (MonsterScale != 1) monster.body.Model().SetLocalScale(MonsterScale);
    ++_monstersLeft;
}

void TestHeroMgr::OnUnitDie(Hero& unit) {
    // The order of the test matters: a fallen hero leaves through the first half and never touches
    // the count. With three monsters the count goes 2, 1, 0, and only the third death goes on.
    if (!unit.IsMonster() || --_monstersLeft > 0) return;
    auto& fight = FightManager::instance();
    // The end is put off through the fight's steps, so the fight is not torn down from inside the
    // report of a death.
    fight.steps.AtEnd([&fight] { fight.EndFight(); });
}

// ---- off they go

void TestHeroMgr::PlaceCamera() {
    auto& camera = *FightManager::instance().cc;
    camera.SetView(battle::CameraMode::EventCopyView);
    // The same point from which the heroes' side is led.
    camera.PlaceAt(OriPos, 0);
    camera.Frame();
}

Routine TestHeroMgr::StartBattle() {
    auto& fight = FightManager::instance();
    fight.pace.SetTimeScale();
    co_await Seconds(0.5);
    // The units exist by now, which ShowHeroes needs for its cards and portraits.
    UIManager::instance().Show<BenchUI>()->ShowHeroes();
    for (auto side : {&fight.left, &fight.right})
        for (auto unit : side->Units()) unit->hat.View().ShowHpAndEnergy(true);
    co_await Seconds(1);
    fight.StartSpecialBattle(Msg::EBattleType_Event);
}

}  // namespace ui
