#pragma once

#include <array>
#include <vector>

#include "battle/effects/Buff.h"

namespace Msg {
enum TBuffStatus : int;
enum THeroPropertyType : int;
}  // namespace Msg

namespace battle {

struct Blow;

// The buffs of a unit, at most one of each id, in the order in which they came. One that has ended
// leaves with the next step, so that nobody loses it while he walks the list.
class BuffManager {
 public:
    explicit BuffManager(Hero& hero) : _hero(hero) {}
    ~BuffManager();  // what shows them goes, too

    bool addBuff(HeroBase& sender, int32_t id);   // false: the unit is immune to it
    bool addBuffTime(int32_t id, float seconds);  // false: it has none such
    void removeMultiBuff(int32_t isDebuff, int32_t count);
    void removeAllBuffs(bool isContainsPermanentBuff);
    void update();  // one step

    // ---- what they do to the unit
    bool getBuffStatus(int32_t bits) const { return _status & bits; }  // any of them
    bool IsHeld() const { return getBuffStatus(1 | 2 | 4); }           // frozen, stone, dazed
    bool IsSilenced() const { return getBuffStatus(512); }
    // A fraction, of the figure as it is without buffs.
    float getBuffChangeValueFloat(Msg::THeroPropertyType figure) const {
        return _change[static_cast<size_t>(figure)];
    }
    // What is left of a blow when shields, then those who share it, have taken their part.
    float getDamagePassShield(float damage);
    float getDamagePassShareBuff(const Blow& blow);

    const std::vector<Buff>& List() const { return _buffs; }

 private:
    Buff* Find(int32_t id);
    bool IsImmuneTo(int32_t status) const;
    void Start(Buff& buff);
    void Tick(size_t index);
    void End(size_t index);
    void Refresh();
    void RefreshFigures();
    void ShowSigns() const;

    Hero& _hero;
    std::vector<Buff> _buffs;
    int32_t _status = 0;
    Msg::TBuffStatus _shown{};  // of several ailments the one that is seen
    std::array<float, 14> _change{};
};

}  // namespace battle
