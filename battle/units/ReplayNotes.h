#pragma once

#include <memory>
#include <string>

#include "battle/Units.h"
#include "engine/core/Math.h"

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

    void NoteBlink(const Hero& behind);  // as the fight starts
    // Each step, where the unit is now, whatever has taken it there.
    void NoteWay();

    // ---- what stands where it began, and is complete later
    void BeginAttack(int attackNum);  // 1 to 5 for role units
    void AddAttackTarget(const Hero& target);
    void EndAttack();
    void BeginSkill(const Hero* behind);  // whom it blinks behind, or none
    // It has landed. Effects that arrive later say themselves whom they hurt.
    void SkillHits(const std::string& particle, const Heroes& targets, const Heroes& hurtAtOnce);
    void FreezeStarts();  // before its skill begins
    void FreezeEnds();

 private:
    struct Begun;
    template <class Record>
    void Save(const Record& record);
    bool IsRecording() const;
    void EndWay(const engine::Vec3& place);

    HeroBase& _unit;
    std::unique_ptr<Begun> _begun;
};

}  // namespace battle
