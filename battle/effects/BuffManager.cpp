/*
 * Keeps the buffs of one unit: takes them in, moves them on by one step in each update(), and
 * works out the status and figure changes that follow from them. A buff that ends is only marked,
 * and update() alone removes it from the list, so indices stay valid while buffs act on one
 * another. RefreshFigures() runs at each end, while status, signs and control animation follow in
 * Refresh(), after a buff is given or the ended ones are removed.
 */
#include "battle/effects/BuffManager.h"

#include <algorithm>
#include <cmath>

#include "battle/FightManager.h"
#include "battle/effects/Ailments.h"
#include "battle/effects/BuffKinds.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/buff_new.pb.h"
#include "engine/core/Log.h"
#include "proto/Enums.pb.h"

namespace battle {

// A figure's number serves as an index into the changes, so this count has to agree with them.
static_assert(Msg::THeroPropertyType_ARRAYSIZE == 14);

namespace {

constexpr int32_t KTwoTicks = 95;  // steps: damage and healing come every 0.95 seconds
constexpr const char* KNoParticle = "0";

int32_t StepsOf(float seconds) {
    return static_cast<int32_t>(std::lround(seconds / Steps::KStep));
}

bool IsPermanent(const Buff& buff) {
    return buff.record->duration() < 1e-6f;
}

// The first parameter names the figure to change. Only 1 to 13 pass, which keeps the index in
// RefreshFigures() within range.
bool ChangesFigure(const Buff& buff) {
    const int32_t type = buff.record->effect_type(), figure = buff.record->effect_param1();
    return (type == Msg::EBuffType_ValueUp || type == Msg::EBuffType_ValueDown) && figure > 0 &&
           figure < Msg::THeroPropertyType_ARRAYSIZE;
}

}  // namespace

// ---- giving

bool BuffManager::addBuff(HeroBase& sender, int32_t id) {
    const auto record = config::CfgMgr::GetRecordById<Config::buff_new>(id);
    if (!record) {
        engine::Log::Warning("Buff数据未找到：buffID {}", id);
        return true;
    }
    // False is returned only for immunity. An unknown id or type gives a warning and returns true,
    // although no buff is added.
    if (IsImmuneTo(record->buff_status())) return false;
    if (!KindOf(*record)) {
        engine::Log::Warning("!@!@!@ Unidentifiable buff type:{},id:{}", record->effect_type(), id);
        return true;
    }
    auto buff = Find(id);
    if (!buff) buff = &_buffs.emplace_back();
    // Each id has one entry at most. One that has ended but is still in the list is wiped, so that
    // no old stacks or amount carry over.
    if (!buff->record || buff->hasEnded) *buff = {.record = record, .id = id};
    // The latest giver replaces the earlier one, and later ticks count as his. It has to be set
    // before Start(), as a shield reads the sender.
    buff->sender = &sender;
    Start(*buff);
    Refresh();
    return true;
}

// Each time it is given it begins anew, with one stack more as long as it may grow.
void BuffManager::Start(Buff& buff) {
    const auto& record = *buff.record;
    // With a maximum of 3, the fourth time only starts the clock again; the stack stays at 3.
    const bool grows = !IsPermanent(buff) && buff.stack < record.max_stack();
    buff.steps = buff.ticks = 0;
    // 0 stands for no end, so a very short duration is raised to one step instead of becoming
    // permanent.
    buff.endsAfter = IsPermanent(buff) ? 0 : std::max(StepsOf(record.duration()), 1);
    if (grows) ++buff.stack;
    if (const auto start = KindOf(record)->start) start(buff, grows);
    if (!buff.particle && record.particle() != KNoParticle)
        buff.particle = _hero.fight.flights.CreateParticle(record.particle(), *buff.sender, &_hero,
                                                           TParticleType::Buff, buff.id);
}

bool BuffManager::addBuffTime(int32_t id, float seconds) {
    const auto buff = Find(id);
    if (!buff || buff->hasEnded) return false;
    // Negative seconds shorten the buff, but to no less than 1, so it ends in the next update at
    // the soonest. A permanent buff stays as it is and still returns true.
    if (buff->endsAfter > 0) buff->endsAfter = std::max(buff->endsAfter + StepsOf(seconds), 1);
    return true;
}

Buff* BuffManager::Find(int32_t id) {
    const auto found =
        std::find_if(_buffs.begin(), _buffs.end(), [&](const Buff& buff) { return buff.id == id; });
    return found == _buffs.end() ? nullptr : &*found;
}

bool BuffManager::IsImmuneTo(int32_t status) const {
    return std::any_of(_buffs.begin(), _buffs.end(), [&](const Buff& buff) {
        // The parameter of an immunity is a set of status bits, and one shared bit is enough to
        // refuse the new buff.
        return !buff.hasEnded && buff.record->effect_type() == Msg::EBuffType_Immune &&
               (buff.record->effect_param1() & status);
    });
}

// ---- time. A buff may give, end or extend others, of this unit too, so none is held by reference
// while it acts.

void BuffManager::update() {
    if (_buffs.empty()) return;
    // The count is taken once, so a buff added during this loop first acts in the next step.
    // Access goes by index because adding one may move the whole list.
    for (size_t i = 0, count = _buffs.size(); i < count; ++i) {
        if (_buffs[i].hasEnded) continue;
        ++_buffs[i].steps;
        // The tick comes before the check for the end, so a tick due in the last step still
        // happens.
        Tick(i);
        if (_buffs[i].endsAfter > 0 && _buffs[i].steps >= _buffs[i].endsAfter) End(i);
    }
    if (std::erase_if(_buffs, [](const Buff& buff) { return buff.hasEnded; }) > 0) Refresh();
}

void BuffManager::Tick(size_t index) {
    const auto tick = KindOf(*_buffs[index].record)->tick;
    // Doubling the steps avoids halves: two ticks fall in 95 steps. The first comes at step 48 (96
    // against 95), the second at 95 (190 against 190), the third at 143 (286 against 285).
    if (!tick || 2 * _buffs[index].steps < KTwoTicks * (_buffs[index].ticks + 1)) return;
    ++_buffs[index].ticks;
    // The function gets a copy, as the list may move while it runs. If the sender is gone the tick
    // is counted but has no effect.
    if (const Buff buff = _buffs[index]; buff.sender) tick(buff, _hero);
}

// ---- ending

BuffManager::~BuffManager() {
    for (auto& buff : _buffs)
        if (buff.particle) buff.particle->Host().Destroy();
}

void BuffManager::End(size_t index) {
    if (_buffs[index].hasEnded) return;
    // The mark is set before anything else is called, so that a second End() for the same buff
    // from within returns at once.
    _buffs[index].hasEnded = true;
    const Buff buff = _buffs[index];
    if (const auto end = KindOf(*buff.record)->end) end(buff, _hero);
    if (auto particle = buff.particle) {
        particle->NoteEnd();
        particle->Host().Destroy();
    }
    RefreshFigures();
}

void BuffManager::removeMultiBuff(int32_t isDebuff, int32_t count) {
    int32_t ended = 0;
    // The size is read anew each time round, because End() can set off things that add to the
    // list.
    for (size_t i = 0; i < _buffs.size(); ++i) {
        if (_buffs[i].hasEnded || _buffs[i].record->buff_or_debuff() != isDebuff) continue;
        End(i);
        if (++ended >= count) return;
    }
}

void BuffManager::removeAllBuffs(bool isContainsPermanentBuff) {
    for (size_t i = 0; i < _buffs.size(); ++i)
        if (isContainsPermanentBuff || !IsPermanent(_buffs[i])) End(i);
}

// ---- what they do to the unit

void BuffManager::Refresh() {
    RefreshFigures();
    _status = 0;
    for (auto& buff : _buffs) _status |= buff.record->buff_status();
    ShowSigns();

    // The control changes only when the visible ailment does, so another buff with the same
    // ailment doesn't start it over.
    if (const auto shown = ShownAilment(_status); shown != _shown) {
        _shown = shown;
        shown == Msg::EBuffStatus_Null ? _hero.control.EndControl()
                                       : _hero.control.StartControl(shown);
    }
    if (IsSilenced()) _hero.control.SetSilencedAnimation();
}

void BuffManager::ShowSigns() const {
    std::vector<BuffSign> signs;
    for (auto& buff : _buffs)
        if (!buff.hasEnded) signs.push_back({buff.record->icon(), buff.stack});
    _hero.hat.View().ShowBuffs(signs);
}

// Summed anew, so that nothing is left of what has ended.
void BuffManager::RefreshFigures() {
    _change = {};
    for (auto& buff : _buffs)
        if (!buff.hasEnded && ChangesFigure(buff))
            _change[static_cast<size_t>(buff.record->effect_param1())] += buff.amount;
}

float BuffManager::getDamagePassShield(float damage) {
    for (size_t i = 0; i < _buffs.size() && damage > 0; ++i) {
        auto& shield = _buffs[i];
        if (shield.hasEnded || shield.record->effect_type() != Msg::EBuffType_Shield) continue;
        // Shields are used up in list order. A blow of 500 against shields of 200 and 400 ends the
        // first, leaves 100 in the second and returns 0.
        const float absorbed = std::min(damage, shield.amount);
        shield.amount -= absorbed;
        damage -= absorbed;
        if (shield.amount <= 0) End(i);
    }
    return std::max(damage, 0.f);
}

// Whoever gave such a buff takes a share of each blow, behind his own shields.
float BuffManager::getDamagePassShareBuff(const Blow& blow) {
    float damage = blow.amount;
    for (size_t i = 0; i < _buffs.size() && damage > 0; ++i) {
        const Buff& buff = _buffs[i];
        if (buff.hasEnded || buff.record->effect_type() != Msg::EBuffType_ShareDamage) continue;
        // If the giver is gone or is no hero, the unit bears this share itself.
        const auto sharer = buff.sender ? buff.sender->AsHero() : nullptr;
        if (!sharer) continue;
        if (!blow.attacker) {
            engine::Log::Warning("!@!@!@ BuffShareDamage error attacker is null. rec:{}", buff.id);
            continue;
        }
        // Each share is taken from what the one before has left. Of 1000 with two sharers at 30
        // percent, the first takes 300, the second 210, and 490 remain.
        const float share = damage * static_cast<float>(buff.record->effect_param1()) / 100;
        damage -= share;
        const float passed = sharer->buffs.getDamagePassShield(share);
        if (passed > 0)
            sharer->health.TakeActualDamage(
                {.amount = passed, .attacker = blow.attacker, .type = blow.type});
    }
    return std::max(damage, 0.f);
}

}  // namespace battle
