/*
 * One pointer names the present source and falls back to a do-nothing object, so Current never
 * meets null.
 */
#include "player/BattleSource.h"

namespace player {
namespace {

BattleSource theEmptyField;
BattleSource* theSource = &theEmptyField;

}  // namespace

BattleSource& BattleSource::Current() {
    return *theSource;
}

void BattleSource::SetCurrent(BattleSource* source) {
    theSource = source ? source : &theEmptyField;
}

}  // namespace player
