/*
 * Makes the units and pets of a side. A unit takes the same path each time: Make loads its model
 * and enters it in both lists, then it gets an agent and a place on the grid around an anchor, its
 * fighting properties, and at the end its skill particles and passives. Heroes get their
 * properties before the agent, monsters are placed first. The two lists and the place that Make
 * notes in CurLocation are what the later steps and the queries of the side build on.
 */
#include "battle/FightManager.h"
#include "battle/pets/Pet.h"
#include "battle/sides/Models.h"
#include "battle/sides/Side.h"
#include "battle/units/HeroInit.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/guild_monster.pb.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/monsters.pb.h"
#include "config/tables/pet.pb.h"
#include "player/PlayerData.h"
#include "player/parts/RoleUnit.h"
#include "player/units/HeroData.h"
#include "proto/Records.pb.h"

namespace battle {

using config::CfgMgr;

namespace {

// What a monster's size changes.
struct Size {
    float scale;
    float factor;  // of its body, for those who walk around it
    // GetTargetsInRange takes this off the distance, so that a large body is reached from farther
    // away.
    float rangeAllowance;
    // Taken off the factor for the second radius of the agent. 0 also marks a mob for
    // PlaceMonster, so a larger size needs a value other than 0 here.
    float radiusLess;
};

// A boss is drawn at twice its size and an elite at one and a half. Any other size, None too,
// counts as a mob, whose scale and factor are the same number.
Size SizeOf(TBodySize size, const HeroInit& init) {
    switch (size) {
        case TBodySize::Boss:
            return {2, init.bossSizeFactor, init.bossRangeAllowance, 0.5f};
        case TBodySize::Elite:
            return {1.5f, init.eliteSizeFactor, init.eliteRangeAllowance, 0.25f};
        default:
            return {init.mobSizeFactor, init.mobSizeFactor, init.mobRangeAllowance, 0};
    }
}

}  // namespace

// The layer follows from the side alone: a model on the right gets 11, one on the left 10.
engine::Ref<engine::Node> Side::LoadModel(const std::string& path) {
    const auto model = Models::Load(path, fight.Field());
    model->SetLayer(where == BattleSide::Right ? KFoesLayer : KSquadLayer);
    return model;
}

// _all owns the unit, while _units holds a bare pointer to it, so whoever removes a unit has to
// clear both. The first unit on an empty side begins a new wave, and the health of those who fell
// before no longer counts in HealthShare.
Hero& Side::Make(const std::string& prefab, THeroType type, TBodySize size, int32_t location) {
    const auto model = LoadModel("Hero/" + prefab);
    auto& hero = *_all.emplace_back(std::make_unique<Hero>(*this, model, type, size));
    hero.CurLocation = location;
    if (_units.empty()) _fallenHealth = 0;
    _units.push_back(&hero);
    return hero;
}

// The lead moves to the spot first, as CreateHero with two arguments places the rest of the squad
// around it. Heroes made before this call would line up around the old place.
Hero& Side::CreateProtagonist(const player::HeroRef& data, int32_t location, const Spot& spot) {
    lead.ResetEmptyAgent(spot);
    auto& hero = CreateHero(data, location, THeroType::Role, GridOf::Squad, spot);
    hero.rangeAllowance = hero.body.Init().eliteRangeAllowance;
    hero.casting.RefreshGodSkillTalent(player::PlayerData::instance().roleUnit->GodTalents());
    SetRefHero(&hero);
    return hero;
}

Hero& Side::CreateHero(const player::HeroRef& data, int32_t location) {
    return CreateHero(data, location, THeroType::Hero, GridOf::Squad, lead.Where());
}

Hero& Side::CreateOpponent(const player::HeroRef& data, THeroType type, int32_t location,
                           const Spot& anchor) {
    return CreateHero(data, location, type, GridOf::Opponents, anchor);
}

// The common path of all heroes. The agent must exist before Warp puts it on its place, and the
// talents are scanned last, when the unit has its properties and stands where it belongs. All but
// role units get an agent 0.12 slimmer than their body.
Hero& Side::CreateHero(const player::HeroRef& data, int32_t location, THeroType type, GridOf grid,
                       const Spot& anchor) {
    auto& hero = Make(data->Record()->prefab(), type, TBodySize::None, location);
    hero.InitHeroFightProperty(data);
    const float radius = hero.body.Radius() - (hero.IsRole() ? 0 : 0.12f);
    hero.walking.CreateAgent(radius, radius);
    hero.walking.Warp(GetPosByFormation(location, grid, anchor), anchor.yaw);
    hero.casting.PreloadSkillParticle();
    hero.ScanTalentsAndStartPassives();
    return hero;
}

Hero& Side::CreateMonster(int32_t staticID, TBodySize size, THeroType type, int32_t location,
                          int32_t level, const Spot& anchor) {
    const auto record = CfgMgr::NeedRecordById<Config::monsters>(staticID);
    auto& monster = Make(record->prefab(), type, size, location);
    PlaceMonster(monster, anchor);
    monster.InitMonsterFightProperty(staticID, level);
    monster.casting.PreloadSkillParticle();
    monster.ScanTalentsAndStartPassives();
    return monster;
}

Hero& Side::CreateGuildMonster(int32_t staticID, int32_t location, float curHP,
                               const Spot& anchor) {
    const auto record = CfgMgr::NeedRecordById<Config::guild_monster>(staticID);
    auto& monster = Make(record->prefab(), THeroType::GuildMonster, TBodySize::Boss, location);
    PlaceMonster(monster, anchor);
    // PlaceMonster has just set the scale of a boss, 2. This has to come after it, or the 3 would
    // be lost.
    monster.body.Model().SetLocalScale(3);
    monster.InitGuildMonsterFightProperty(staticID, curHP);
    monster.casting.PreloadSkillParticle();
    monster.ScanTalentsAndStartPassives();
    return monster;
}

// Reads CurLocation and BodySize, so the monster must come from Make.
void Side::PlaceMonster(Hero& monster, const Spot& anchor) {
    const Size size = SizeOf(monster.BodySize, monster.body.Init());
    const float radius = monster.body.Radius();
    const bool isMob = size.radiusLess == 0;
    monster.rangeAllowance = size.rangeAllowance;
    // With a body radius of 1 and a factor of 1.5, a mob gets 1.3 for both radii. A boss with the
    // same numbers gets 0.05 for the first and 1 * (1.5 - 0.5) = 1 for the second.
    monster.walking.CreateAgent(
        isMob ? radius * size.factor - 0.2f : 0.05f,
        isMob ? radius * size.factor - 0.2f : radius * (size.factor - size.radiusLess));
    monster.body.Model().SetLocalScale(size.scale);
    monster.walking.Warp(GetPosByFormation(monster.CurLocation, GridOf::Monsters, anchor),
                         anchor.yaw);
}

Pet* Side::CreatePet(const Msg::PetInfo& info) {
    // The old pet goes before the table is asked, so an unknown one leaves the side without a pet.
    _pet.reset();
    // The key joins kind and stars: pet 12 with 3 stars is record 1203.
    const auto record = CfgMgr::GetRecordById<Config::pet>(info.id() * 100 + info.star());
    if (!record) return nullptr;
    _pet = std::make_unique<Pet>(*this, LoadModel("Pet/" + record->prefab()), record, info.level());
    return _pet.get();
}

void Side::DestroyPet() {
    _pet.reset();
}

}  // namespace battle
