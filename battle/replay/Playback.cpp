#include "battle/replay/Playback.h"

#include <charconv>
#include <cmath>

#include "battle/FightManager.h"
#include "battle/FightResult.h"
#include "battle/pets/Pet.h"
#include "battle/replay/Players.h"
#include "battle/units/HeroInit.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/buff_new.pb.h"
#include "config/tables/skill.pb.h"
#include "engine/audio/Audio.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "proto/Enums.pb.h"
#include "proto/Packer.h"
#include "proto/Replay.pb.h"

namespace battle {

using engine::Ref;
using engine::Routine;
using engine::Routines;
using engine::Vec3;

namespace {

constexpr int32_t KFirstFrame = 1, KMostFrames = 30'000;  // of a file that can be true
constexpr int32_t KUntilReport = 100;                     // steps: see Mode::pausesBeforeReport

template <class Message>
Message Read(const Msg::ActionInfo& action) {
    return proto::Packer::UnpackMsg<Message>(action.data());
}

// See ReplayNotes::FreezeEnds. Longer than SkillFreeze allows only a damaged file says.
int32_t StepsHeld(int32_t duration) {
    constexpr float KLess = 0.5f, KLongest = 4;
    const float seconds = std::clamp(static_cast<float>(duration) / 1000 + KLess, 0.f, KLongest);
    return static_cast<int32_t>(std::lround(seconds / Steps::KStep));
}

float FromScaled(int32_t value) {
    return static_cast<float>(value) / 1000;
}

float ShareOf(int32_t value) {
    return std::clamp(FromScaled(value), 0.f, 1.f);
}

Vec3 PlaceOf(const Msg::PVPReplayHeroAgentInfo& way) {
    return {FromScaled(way.floatx()), 0, FromScaled(way.floatz())};
}

int32_t AmountOf(const std::string& text) {
    int32_t amount = 0;
    std::from_chars(text.data(), text.data() + text.size(), amount);
    return amount;
}

// Files come from strangers: a name leads to nothing but what a fight shows.
bool IsOfEffect(const std::string& name) {
    constexpr std::string_view KFolders[] = {"Buffs/", "Effects/", "上帝技能粒子/", "其他粒子/",
                                             "新Buff粒子/"};
    return engine::Files::IsSafeName(name) &&
           std::ranges::any_of(KFolders, [&](auto folder) { return name.starts_with(folder); });
}

bool IsDamage(HitInfo kind) {
    return kind >= HitInfo::NormalAttackHit && kind <= HitInfo::SkillCritWithAdvantage;
}

}  // namespace

struct Playback::Puppet {
    HeroBase* unit = nullptr;
    // ---- what will happen
    std::map<int32_t, Vec3> ways;        // where those lead that begin in a frame
    std::map<int32_t, int32_t> targets;  // of the attacks that do
    int32_t lastRise = 0;
    const Vec3* JumpIn(int32_t frame) const;
    // ---- what it does
    struct Way {
        Vec3 from, to;
        int32_t begin, steps;
    };
    std::optional<Way> way;
    Ref<Hero> facing;
    std::vector<Ref<ParticleBase>> buffs;  // they last as long as they are seen
    bool isBlinking = false;
    Msg::PvpReplaySkill skill;
};

// Where it leads; none when it stands or walks then, which takes several steps.
const Vec3* Playback::Puppet::JumpIn(int32_t frame) const {
    constexpr int32_t KLongestWalk = 10;  // see ReplayNotes::NoteWay
    const auto way = ways.find(frame), next = ways.upper_bound(frame);
    if (way == ways.end()) return nullptr;
    const int32_t steps = next == ways.end() ? 0 : next->first - frame;
    return steps > 1 && steps <= KLongestWalk ? nullptr : &way->second;
}

Playback::Playback(FightManager& fight, std::string_view file)
    : _fight(fight),
      _replay(std::make_unique<Msg::PVPReplay>(proto::Packer::UnpackMsg<Msg::PVPReplay>(file))) {
    for (auto& frame : _replay->framedatas())
        for (auto& action : frame.value().actions()) {
            if (action.data().empty() || frame.key() > KMostFrames) continue;
            _frames[frame.key()].push_back(&action);
            ReadAhead(frame.key(), action);
        }
    if (_frames.empty()) throw engine::Error("nothing happens in this replay");
    if (!_result) _decidedIn = _frames.rbegin()->first;
    PutBlinksRight();
}

Playback::~Playback() = default;

void Playback::ReadAhead(int32_t frame, const Msg::ActionInfo& action) {
    if (action.type() == Msg::EActionType_AgentInfo) {
        const auto way = Read<Msg::PVPReplayHeroAgentInfo>(action);
        _puppets[way.whichhero()].ways[frame] = PlaceOf(way);
    } else if (action.type() == Msg::EActionType_NomalAttacks) {
        const auto attack = Read<Msg::PvpReplayAttackNomal>(action);
        if (attack.targets_size() > 0) _puppets[attack.sender()].targets[frame] = attack.targets(0);
    } else if (action.type() == Msg::EActionType_AnimatorInfo) {
        const auto info = Read<Msg::PVPReplayHeroAnimatorInfo>(action);
        auto& last = _puppets[info.whichhero()].lastRise;
        if (info.animatortype() == Msg::EAnimatorType_Idle) last = std::max(last, frame);
    } else if (action.type() == Msg::EActionType_BattleResult) {
        _result = OutcomeOf(Read<Msg::PVPReplayResult>(action).pvpbattleresult());
        _decidedIn = frame - KUntilReport;
    }
}

// They are filed under the first frame, but happen as both sides meet: all are made healthy then.
void Playback::PutBlinksRight() {
    const auto has = [](const Actions& actions, Msg::TActionType type) {
        return std::ranges::any_of(actions, [&](auto action) { return action->type() == type; });
    };
    const auto meeting =
        std::find_if(_frames.upper_bound(KFirstFrame), _frames.end(),
                     [&](auto& frame) { return has(frame.second, Msg::EActionType_HpInfo); });
    auto& first = _frames[KFirstFrame];
    const auto blinks = std::stable_partition(first.begin(), first.end(), [](auto action) {
        return action->type() != Msg::EActionType_Teleports;
    });
    if (meeting != _frames.end())
        meeting->second.insert(meeting->second.begin(), blinks, first.end());
    first.erase(blinks, first.end());
}

void Playback::SetUp(const Spot& left, const Spot& right) {
    Stage(_fight, _replay->leftpvper(), left, _replay->rightpvper(), right);
    for (auto side : {&_fight.left, &_fight.right}) {
        for (auto hero : side->Units()) PuppetOf(*hero).unit = hero;
        if (auto pet = side->CurPet()) PuppetOf(*pet).unit = pet;
    }
}

bool Playback::IsDecided() const {
    return _frame >= _decidedIn && _waiting.empty();
}

bool Playback::HasEnded() const {
    return _frame >= _frames.rbegin()->first && _waiting.empty();
}

// ---- who is meant

Playback::Puppet& Playback::PuppetOf(const HeroBase& unit) {
    return _puppets[unit.replay.getPVPReplayHeroId()];
}

Playback::Puppet* Playback::Find(int32_t id) {
    const auto found = _puppets.find(id);
    return found != _puppets.end() && found->second.unit ? &found->second : nullptr;
}

Hero* Playback::FindHero(int32_t id) {
    const auto puppet = Find(id);
    return puppet ? puppet->unit->AsHero() : nullptr;
}

const std::string& Playback::NameAt(int32_t index) const {
    if (index < 0 || index >= _replay->particlenames_size())
        throw engine::Error("no name {} in the replay", index);
    return _replay->particlenames(index);
}

// ---- a frame

void Playback::updateFrame() {
    if (_fight.fs != player::FightState::Replay) return;
    ++_frame;
    const auto frame = _frames.find(_frame);
    if (frame != _frames.end()) PlayActions(frame->second);
    for (auto& [id, puppet] : _puppets) {
        if (!puppet.unit) continue;
        Move(puppet);
        if (std::erase(puppet.buffs, nullptr) > 0) ShowBuffs(puppet);
    }
}

// Behind a cast that holds time waits what has come of it, until time goes on. What the others
// began in the same step begins, and stands still with them.
void Playback::PlayActions(const Actions& actions) {
    for (auto action : actions) {
        const auto type = action->type();
        const bool begins = type == Msg::EActionType_Skill || type == Msg::EActionType_AgentInfo ||
                            type == Msg::EActionType_NomalAttacks;
        if (!begins && _fight.freeze.IsInSkillFreeze())
            _waiting.push_back(action);
        else
            engine::Guard("replay", [&] { PlayAction(*action); });
    }
}

void Playback::PlayAction(const Msg::ActionInfo& action) {
    switch (action.type()) {
        case Msg::EActionType_NomalAttacks:
            return Do(Read<Msg::PvpReplayAttackNomal>(action));
        case Msg::EActionType_Particles:
            return Do(Read<Msg::PvpReplayParticle>(action));
        case Msg::EActionType_HpInfo:
            return Do(Read<Msg::PVPReplayHeroHpInfo>(action));
        case Msg::EActionType_EnergyInfo:
            return Do(Read<Msg::PVPReplayHeroEnergyInfo>(action));
        case Msg::EActionType_TextInfo:
            return Do(Read<Msg::PVPReplayTextInfo>(action));
        case Msg::EActionType_AnimatorInfo:
            return Do(Read<Msg::PVPReplayHeroAnimatorInfo>(action));
        case Msg::EActionType_AgentInfo:
            return Do(Read<Msg::PVPReplayHeroAgentInfo>(action));
        case Msg::EActionType_Teleports:
            return Do(Read<Msg::PvpReplayTeleport>(action));
        case Msg::EActionType_Skill:
            return Do(Read<Msg::PvpReplaySkill>(action));
        case Msg::EActionType_SetSkin:
            return Do(Read<Msg::PvpReplayChangeSkin>(action));
        default:
            return;
    }
}

void Playback::Do(const Msg::PvpReplayAttackNomal& attack) {
    const auto hero = FindHero(attack.sender());
    if (!hero) return;
    hero->body.SetClipSpeed(FromScaled(attack.floatanimatorspeed()));
    hero->body.StartAttack(attack.animatortype() - Msg::EAnimatorType_Attack_1 + 1);
}

// It was made as the units had had their turn.
void Playback::Do(const Msg::PvpReplayParticle& effect) {
    _fight.steps.AtEnd([this, life = GetLife(), effect] {
        if (!life.IsOver()) Show(effect);
    });
}

// Only buffs have a duration. Some end in the step in which they were given, and were never seen.
void Playback::Show(const Msg::PvpReplayParticle& effect) {
    const auto sender = Find(effect.sender());
    const auto& name = NameAt(effect.nameindex());
    if (!sender || !IsOfEffect(name) || effect.floatduration() == 0) return;
    const bool isBuff = effect.floatduration() > 0;
    const auto particle = _fight.flights.CreateParticle(
        name, *sender->unit, FindHero(effect.target()),
        isBuff ? TParticleType::Buff : TParticleType::Other, effect.commonid());
    if (!particle || !isBuff) return;
    particle->setDuration(FromScaled(effect.floatduration()));
    if (const auto holder = Find(effect.target())) {
        holder->buffs.push_back(particle);
        ShowBuffs(*holder);
    }
}

// Those of limited time. How often one was given, and what lasts for good, isn't noted.
void Playback::ShowBuffs(const Puppet& puppet) {
    std::vector<BuffSign> signs;
    for (auto& buff : puppet.buffs) {
        if (!buff) continue;  // it has ended in this very step
        if (const auto record = config::CfgMgr::GetRecordById<Config::buff_new>(buff->CommonId))
            signs.push_back({record->icon()});
    }
    puppet.unit->hat.View().ShowBuffs(signs);
}

void Playback::Do(const Msg::PVPReplayHeroHpInfo& info) {
    if (auto hero = FindHero(info.whichhero()))
        hero->health.SetCurrentHp(ShareOf(info.floathpslidervalue()) * hero->figures.MaxHp());
}

void Playback::Do(const Msg::PVPReplayHeroEnergyInfo& info) {
    const auto hero = FindHero(info.whichhero());
    if (!hero) return;
    const auto full = static_cast<float>(hero->energy.fullEnergy());
    hero->energy.SetCurPower(
        static_cast<int32_t>(std::lround(ShareOf(info.floatenergyslidervalue()) * full)));
}

// Energy, shields and immunity aren't told again. Words are in the watcher's language.
void Playback::Do(const Msg::PVPReplayTextInfo& info) {
    const auto puppet = Find(info.whichhero());
    if (!puppet) return;
    const auto kind = static_cast<HitInfo>(info.hitinfo());
    if (kind <= HitInfo::None || kind > HitInfo::CritHeal) return;
    puppet->unit->hat.SetHitInfo(kind, static_cast<float>(AmountOf(NameAt(info.textid()))));
    if (!IsDamage(kind)) return;
    if (!puppet->unit->IsOwn()) puppet->unit->body.ShowHitFlash();
    puppet->unit->body.Recoil();
}

void Playback::Do(const Msg::PVPReplayHeroAnimatorInfo& info) {
    const auto puppet = Find(info.whichhero());
    const auto hero = puppet ? puppet->unit->AsHero() : nullptr;
    if (!hero) return;
    if (info.animatortype() == Msg::EAnimatorType_Die)
        Fall(*puppet);
    else if (hero->life.isFeigningDeath())
        hero->life.SetFeigningDeath(false);
    else
        hero->life.ResetAnimationToIdle(true);
}

void Playback::Fall(Puppet& puppet) {
    auto& life = puppet.unit->AsHero()->life;
    if (puppet.lastRise > _frame)
        life.SetFeigningDeath(true);
    else
        life.SetDead(true);
}

void Playback::Do(const Msg::PvpReplayChangeSkin& change) {
    if (auto hero = FindHero(change.target())) hero->body.ShowAilment(change.skin());
}

// ---- ways

// It takes as long as nothing else is noted of where the unit goes.
void Playback::Do(const Msg::PVPReplayHeroAgentInfo& way) {
    constexpr float KStride = 10 * Steps::KStep;  // for the last one
    const auto puppet = Find(way.whichhero());
    const auto hero = puppet ? puppet->unit->AsHero() : nullptr;
    if (!hero) return;
    const Vec3 from = hero->body.Position();
    Vec3 to = PlaceOf(way);
    to.y = from.y;
    const auto next = puppet->ways.upper_bound(_frame);
    const int32_t steps = next == puppet->ways.end()
                              ? 1 + static_cast<int32_t>(glm::distance(from, to) / KStride)
                              : next->first - _frame;
    puppet->way = {from, to, _frame, steps};
    if (Body::IsJump(from, to)) puppet->isBlinking = false;
}

void Playback::Move(Puppet& puppet) {
    const auto hero = puppet.unit->AsHero();
    if (!hero) return;
    Turn(puppet);
    if (!puppet.way) return;
    const auto& [from, to, begin, steps] = *puppet.way;
    const float length = glm::distance(from, to);
    const int32_t passed = _frame - begin + 1;
    if (length > 0 && passed <= steps) {
        if (steps > 1) hero->body.LookAt(to);
        hero->body.MoveTo(
            glm::mix(from, to, static_cast<float>(passed) / static_cast<float>(steps)));
        hero->body.SetWalkingSpeed(length / static_cast<float>(steps) / Steps::KStep);
    } else {
        hero->body.SetWalkingSpeed(0);
        puppet.way.reset();
    }
}

// To whom it strikes, then at once to whom it strikes next.
void Playback::Turn(Puppet& puppet) {
    auto& hero = *puppet.unit->AsHero();
    if (!hero.life.IsStanding() || hero.body.IsInSkill()) return;
    auto& facing = puppet.facing;
    const bool isBusy = hero.body.IsAttacking() && facing && facing->life.IsStanding();
    const auto next = puppet.targets.lower_bound(_frame);
    if (!isBusy && next != puppet.targets.end()) facing = FindHero(next->second);
    if (facing) hero.attacks.TurnToward(*facing);
    // Whom he can reach he stands beside, as in the fight itself.
    hero.targets.SetNormalAttackTarget(facing && hero.targets.IsInRange(*facing) ? facing.Get()
                                                                                 : nullptr);
}

void Playback::Do(const Msg::PvpReplayTeleport& blink) {
    const auto hero = FindHero(blink.sender());
    if (!hero) return;
    PuppetOf(*hero).isBlinking = true;
    Routines::Start(this, Blink(hero));
}

// It is back as its place changes. How long that takes depends on the speed of the fight.
Routine Playback::Blink(Ref<Hero> hero) {
    constexpr int32_t KLongest = 100, KArriving = 10;
    hero->body.SetShown(false);
    for (int32_t step = 0; step < KLongest && hero && PuppetOf(*hero).isBlinking; ++step)
        co_await Pass(1);
    co_await Pass(KArriving);
    if (hero) hero->body.SetShown(true);
}

// ---- casts

void Playback::Do(const Msg::PvpReplaySkill& skill) {
    const auto puppet = Find(skill.sender());
    if (!puppet) return;
    const auto hero = puppet->unit->AsHero();
    if (!hero) {
        puppet->unit->body.SetWalkingSpeed(0);
        puppet->unit->body.SetClipSpeed(1);
        return puppet->unit->body.StartAttack(0);
    }
    puppet->skill = skill;
    if (skill.floatduration() != 0) {
        _fight.freeze.OnHeroSkillFreezeStart(*hero);
        Routines::Start(this, HoldTime(hero, StepsHeld(skill.floatduration())));
    }
    if (skill.teleporttarget() > 0)
        Routines::Start(this, BlinkAndCast(hero));
    else
        StartSkill(*hero);
}

Routine Playback::HoldTime(Ref<HeroBase> caster, int32_t steps) {
    co_await Pass(steps - 1);
    if (caster) _fight.freeze.OnHeroSkillFreezeEnd(*caster);
    co_await Pass(1);
    if (!_fight.freeze.IsInSkillFreeze()) PlayActions(std::exchange(_waiting, {}));
}

Routine Playback::Pass(int32_t steps) {
    while (steps > 0) {
        co_await _fight.steps.ForReal(0);
        if (!_fight.pace.isBattlePaused()) --steps;
    }
}

// Where it has gone meanwhile is noted as time goes on. One that has gone nowhere was broken off,
// unless it has landed all the same.
Routine Playback::BlinkAndCast(Ref<Hero> caster) {
    constexpr const char* KFlash = "其他粒子/传送_随从";
    constexpr int32_t KGone = 25, KArriving = 10;
    const auto& puppet = PuppetOf(*caster);
    const auto landing = puppet.JumpIn(_frame + 1);
    _fight.flights.CreateParticle(KFlash, *caster, nullptr);
    caster->body.SetShown(false);
    co_await Pass(KGone);
    if (!caster) co_return;
    if (landing) {
        caster->body.MoveTo({landing->x, caster->body.Position().y, landing->z});
        _fight.flights.CreateParticle(KFlash, *caster, nullptr);
    }
    co_await Pass(KArriving);
    if (!caster) co_return;
    caster->body.SetShown(true);
    if (landing || puppet.skill.particlenameindex() != 0) StartSkill(*caster);
}

// All else that is seen of a cast is noted by itself.
bool Playback::HeldTime(const Hero& caster) {
    return PuppetOf(caster).skill.floatduration() != 0;
}

void Playback::StartSkill(Hero& hero) {
    const auto& targets = PuppetOf(hero).skill.targets();
    if (const auto target = targets.empty() ? nullptr : FindHero(targets[0]))
        hero.body.LookAt(target->body.Position());
    const auto& sound = hero.body.Init().skillActionSound;
    if (!sound.empty()) engine::Audio::Play(sound);
    hero.body.StartSkill(hero.casting.SkillAnimationName());
    hero.body.SetClipSpeed(1);
    if (HeldTime(hero)) _fight.flights.CreateParticle("其他粒子/主角技能触发蓄力", hero, nullptr);
}

void Playback::ShowSkill(Hero& hero) {
    const auto& skill = PuppetOf(hero).skill;
    const auto& name = NameAt(skill.particlenameindex());
    if (!IsOfEffect(name)) return;
    const auto show = [&](Hero* target) {
        _fight.flights.CreateParticle(name, hero, target, TParticleType::HeroSkill,
                                      hero.casting.RecordSkill()->id());
    };
    if (skill.targets().empty()) show(nullptr);
    for (auto id : skill.targets()) show(FindHero(id));
    for (auto id : skill.justhurttargets())
        if (auto target = FindHero(id)) _fight.flights.CreateHitParticle(name, hero, *target);
}

// ---- marks of clips

void Playback::OnClipEvent(HeroBase& unit, std::string_view event) {
    const auto hero = unit.AsHero();
    const bool hits = event == "hit";
    if (!hero) {
        if (hits) unit.AsPet()->PlayPetFlyAnimation();
        return;
    }
    if (hero->body.IsInSkill()) {
        const bool isHeld = HeldTime(*hero);
        if (hits && isHeld) ShowSkill(*hero);
        if (hits) hero->body.EndSkill();
        if (event == "wind" && isHeld) hero->casting.OnSkillChargeFrame();
        return;
    }
    const auto& init = hero->body.Init();
    const auto& sound = hits ? init.normalAttackHitSound : init.normalAttackWindUpSound;
    if (!sound.empty() && (!hits || hero->IsOwn())) engine::Audio::Play(sound);
}

}  // namespace battle
