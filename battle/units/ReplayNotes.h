#pragma once

#include "battle/Units.h"

namespace Msg {
enum TAnimatorType : int;
enum TBuffStatus : int;
}  // namespace Msg

namespace battle {

struct HitText;

// What one unit writes into the replay of a fight between players. Does nothing while none is
// taken.
class ReplayNotes {
 public:
    explicit ReplayNotes(HeroBase& unit) : _unit(unit) {}

    int32_t getPVPReplayHeroId() const;
    void RecordPVPReplayAnimation(Msg::TAnimatorType animation, float speed);
    void writePvpReplaySkin(Msg::TBuffStatus skin);
    void NoteHealth(float share);
    void NoteEnergy(float share);
    void NoteText(const HitText& text);

    // ---- what begins in one frame and is complete in a later one
    void RecordPVPReplayPathTarget();
    void RecordPVPReplayArrival();
    void NoteBlink(const Hero& behind);
    void BeginAttack();
    void AddAttackTarget(const Hero& target);
    void EndAttack();
    void BeginSkill();
    void EndSkill();

 private:
    bool IsRecording() const;
    HeroBase& _unit;
};

}  // namespace battle
