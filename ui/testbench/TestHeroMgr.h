#pragma once

#include <array>
#include <string_view>
#include <vector>

#include "battle/Director.h"
#include "framework/UINotificationCenter.h"
#include "framework/VaroSingleton.h"
#include "player/units/PlayerBase.h"

namespace battle {
class FightManager;
}

namespace ui {

// The developers' test bench, a scene of its own: a fight between any units, without a server. The
// panel TestUI chooses them; the values below are set in the scene.
class TestHeroMgr : public framework::VaroSingleton<TestHeroMgr>, public battle::Director {
 public:
    // ---- in place of the formula script's, as long as the scene runs
    float normalAttackIntervalMultiplier = 1;
    int32_t skillEnergyRequired = 1000, energyPerAttack = 100, energyPerHitTaken = 50;
    int32_t energyPerKill = 100;
    float heroFormationSpaceX = 2.5f, heroFormationSpaceY = 2.5f;
    float monsterFormationSpaceX = 3, monsterFormationSpaceY = 3;

    // ---- the fight's own
    int32_t initialEnergy = 0;
    bool useSkillFreeze = true, useAutoSkill = true, IsInfiniteHP = false;
    float extraCritRate = 0, extraDodgeRate = 0, MonsterScale = 1;
    engine::Vec3 OriPos{3.4f, 0, 2.1f}, MonsterPos{-3.4f, 0, -2.1f};  // both sides' anchors
    int32_t PetID = 0, PetStar = 1, PetLevel = 1, PetSkillLevel = 0;
    float fastBattleSpeed = 2;  // the speed button's
    // The places on the grid of the player's rows: HeroFormation="1 2 3 4 5 6".
    void SetHeroFormation(std::string_view places);

    void OnCreate() override;
    void OnDestroy() override;

    // Name what the tables ask for and nobody has made, one line each in the log.
    static void ScanHeroModel();
    static void ScanBuff();

    void OnUnitDie(battle::Hero& unit) override;

 private:
    // Whose units they are: his pet makes them stronger.
    struct Owner : player::PlayerBase {
        player::Kept<Msg::PetInfo> pet;
        player::Kept<Msg::PetInfo> GetCurFormationPetInfo() const override { return pet; }
    };

    engine::Routine LoadLuaRoutine();
    void Keep(framework::NotificationMsg name, std::vector<int64_t>& list);
    void OnHeroTestStart();
    void CreateHeroes();
    player::Kept<Msg::PetInfo> ChosenPet() const;
    player::HeroRef HeroOf(size_t row) const;
    void CreateHero(size_t row);
    void CreateMonsters();
    void CreateMonster(size_t row);
    void PlaceCamera();
    engine::Routine StartBattle();

    Owner _owner;
    std::array<int32_t, 6> _places{1, 2, 3, 4, 5, 6};
    std::vector<int64_t> _heroes, _heroLevels, _heroTiers, _monsters, _monsterLevels;
    int _monstersLeft = 0;
    engine::RoutineRef _start;
    engine::Ref<battle::FightManager> _fight;
    battle::Director* _before = nullptr;
};

}  // namespace ui
