#pragma once

#include <memory>
#include <vector>

#include "battle/sides/FormationGrid.h"
#include "battle/units/EmptyAgent.h"
#include "engine/core/Tracked.h"
#include "player/Records.h"

namespace battle {

// One of the two who fight: its units in order, its pet, and the questions that skills ask. The
// player's side keeps its fallen, as they stand up again; the other side's leave the field.
class Side : public engine::Tracked {
 public:
    Side(FightManager& fight, BattleSide where);
    ~Side() override;

    static constexpr int KSquadLayer = 10, KFoesLayer = 11;  // of their models, for cameras
    FightManager& fight;
    const BattleSide where;

    // ---- who stands here, in the order in which they came
    const Heroes& Units() const { return _units; }
    const std::vector<std::unique_ptr<Hero>>& All() const { return _all; }  // the fallen, too
    Hero* Unit(int64_t id) const;
    Hero* At(int32_t location) const;
    Hero* GetRoleHero() const;  // the player's own unit, or his opponent's
    Pet* CurPet() const { return _pet.get(); }
    Hero* refHero() const { return _refHero.Get(); }  // the camera and new foes look at it
    void SetRefHero(Hero* hero) { _refHero = hero; }
    EmptyAgent lead{*this};
    player::AuraList currentAura;
    void ScanAura();  // of its camps
    // Of all that its units can have, those of this wave who have fallen among them; 0 when there
    // are none.
    float HealthShare() const;
    bool HasFallen() const;  // nobody stands, and nobody will stand up again

    // ---- making units. Those of a squad stand around its lead.
    Hero& CreateProtagonist(const player::HeroRef& data, int32_t location, const Spot& spot);
    Hero& CreateHero(const player::HeroRef& data, int32_t location);
    Hero& CreateOpponent(const player::HeroRef& data, THeroType type, int32_t location,
                         const Spot& anchor);
    Hero& CreateMonster(int32_t staticID, TBodySize size, THeroType type, int32_t location,
                        int32_t level, const Spot& anchor);
    Hero& CreateGuildMonster(int32_t staticID, int32_t location, float curHP, const Spot& anchor);
    Pet* CreatePet(const Msg::PetInfo& info);  // none when no table knows it
    void DestroyPet();

    // ---- leaving. All but OnUnitDie only between two steps: see Steps::AtEnd.
    void OnUnitDie(Hero& hero);  // foes look for another one now, all else follows after the step
    void Destroy(Hero& hero);
    void DestroyAll();

    // ---- the five queries: those who stand, in order
    Heroes GetValidTargets(const Hero* exceptHero = nullptr) const;
    Heroes GetValidNormalAttackTargets(const Hero* exceptHero) const {
        return GetValidTargets(exceptHero);
    }
    Heroes GetTargetsInRange(const engine::Vec3& pos, float range) const;
    // The fallen, too.
    Heroes GetTargetsInLine(const HeroBase& from, float range, float width) const;
    // First those of one row; too many: by chance, too few: filled up with the others.
    Heroes GetTargetsByPreferredRow(TFormationLocType row, int32_t num) const;

 private:
    engine::Ref<engine::Node> LoadModel(const std::string& path);  // on this side's layer
    Hero& Make(const std::string& prefab, THeroType type, TBodySize size, int32_t location);
    Hero& CreateHero(const player::HeroRef& data, int32_t location, THeroType type, GridOf grid,
                     const Spot& anchor);
    void PlaceMonster(Hero& monster, const Spot& anchor);
    void Leave(Hero& hero);
    void TellIfAllFell();

    std::vector<std::unique_ptr<Hero>> _all;
    Heroes _units;
    std::unique_ptr<Pet> _pet;
    engine::Ref<Hero> _refHero;
    float _fallenHealth = 0;  // that they had at most, since nobody was here
};

}  // namespace battle
