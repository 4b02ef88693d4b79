#pragma once

#include <memory>
#include <string>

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
    explicit ReplayNotes(HeroBase& unit);
    ~ReplayNotes();

    int32_t getPVPReplayHeroId() const;
    void RecordPVPReplayAnimation(Msg::TAnimatorType animation, float speed);
    void writePvpReplaySkin(Msg::TBuffStatus skin);
    void NoteHealth(float share);
    void NoteEnergy(float share);
    void NoteText(const HitText& text);

    // ---- what stands where it began, and is complete later
    void RecordPVPReplayPathTarget();
    void RecordPVPReplayArrival();
    void NoteBlink(const Hero& behind);  // as the fight starts
    void BeginAttack(int attackNum);     // 1 to 5 for role units
    void AddAttackTarget(const Hero& target);
    void EndAttack();
    void BeginSkill(const Hero* behind);  // whom it blinks behind, or none
    // Effects that arrive later say themselves whom they hurt.
    void SkillHits(const std::string& particle, const Heroes& targets, const Heroes& hurtAtOnce);
    void FreezeStarts();
    void FreezeEnds();

 private:
    struct Begun;
    template <class Record>
    void Save(const Record& record);
    bool IsRecording() const;

    HeroBase& _unit;
    std::unique_ptr<Begun> _begun;
};

}  // namespace battle
