#include "battle/units/ReplayNotes.h"

#include "battle/FightManager.h"
#include "battle/units/HeroBase.h"

namespace battle {

bool ReplayNotes::IsRecording() const {
    return _unit.fight.replay->isRecordingReplay();
}

int32_t ReplayNotes::getPVPReplayHeroId() const {
    return 0;
}
void ReplayNotes::RecordPVPReplayAnimation(Msg::TAnimatorType, float) {}
void ReplayNotes::writePvpReplaySkin(Msg::TBuffStatus) {}
void ReplayNotes::NoteHealth(float) {}
void ReplayNotes::NoteEnergy(float) {}
void ReplayNotes::NoteText(const HitText&) {}
void ReplayNotes::RecordPVPReplayPathTarget() {}
void ReplayNotes::RecordPVPReplayArrival() {}
void ReplayNotes::NoteBlink(const Hero&) {}
void ReplayNotes::BeginAttack() {}
void ReplayNotes::AddAttackTarget(const Hero&) {}
void ReplayNotes::EndAttack() {}
void ReplayNotes::BeginSkill() {}
void ReplayNotes::EndSkill() {}

}  // namespace battle
