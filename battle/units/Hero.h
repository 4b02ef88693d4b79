#pragma once

#include <memory>

#include "battle/effects/BuffManager.h"
#include "battle/effects/HeroTalentHandler.h"
#include "battle/units/Attacks.h"
#include "battle/units/Casting.h"
#include "battle/units/Control.h"
#include "battle/units/Energy.h"
#include "battle/units/Figures.h"
#include "battle/units/Health.h"
#include "battle/units/HeroBase.h"
#include "battle/units/Life.h"
#include "battle/units/Targets.h"
#include "battle/units/Walking.h"
#include "player/units/BaseData.h"

namespace Msg {
enum TClassesType : int;
}
namespace framework {
struct Event;
}

namespace battle {

// A unit on the field, whoever it is: hero, monster, opponent. It is made of its subjects, each in
// a file of its own, and each knows its hero:
//
//     target.health.TakeDamage(blow);
//     if (hero.energy.IsFull()) hero.casting.PrepareSkillCast();
class Hero final : public HeroBase {
 public:
    Hero(Side& side, const engine::Ref<engine::Node>& model, THeroType type, TBodySize size);
    ~Hero() override;

    // ---- who it is
    const THeroType HeroType;
    const TBodySize BodySize;
    int32_t CurLocation = 1;   // on the formation's grid: 1 to 3 in front, 4 to 6 behind
    float rangeAllowance = 0;  // others reach it from so much further away
    int32_t talentsOf = 0;     // the static id that it had when it learnt them
    std::shared_ptr<player::BaseData> baseData;

    int64_t DyncID() const { return baseData->DyncID(); }
    Msg::TCampType Camp() const override { return baseData->Camp(); }
    Msg::TClassesType Classes() const { return baseData->Classes(); }
    bool IsRole() const;
    bool IsHero() const;
    bool IsMonster() const;
    bool IsPlayerUnit() const;  // time may stand still for its skill

    // ---- what it is made of
    Figures figures{*this};
    Energy energy{*this};
    battle::Life life{*this};
    Health health{*this};
    Targets targets{*this};
    Walking walking{*this};
    Attacks attacks{*this};
    Casting casting{*this};
    Control control{*this};
    BuffManager buffs{*this};
    HeroTalentHandler talents{*this};

    // ---- set-up: Side makes the unit and calls one of these
    void InitHeroFightProperty(std::shared_ptr<player::HeroData> data);
    void InitMonsterFightProperty(int32_t staticID, int32_t monsterLevel);
    void InitGuildMonsterFightProperty(int32_t staticID, float curHP);
    void ScanTalentsAndStartPassives();
    void DealTalentWhenBattleBegin();

    // ---- each step, in this order: see FightManager
    void HeroFixedUpdate();  // it chooses, walks and strikes
    void HeroUpdate();       // its buffs go on, and it goes where its agent is

    Hero* AsHero() override { return this; }
    void OnClipEvent(std::string_view event) override;

 private:
    void InitHealthBarAndEnergy();
    void OnHeroTalentChange(const framework::Event& event);
};

}  // namespace battle
