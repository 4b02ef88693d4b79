/*
 * Keeps the player source in use; setting null brings back the default one, so Current has an
 * object to return.
 */
#include "config/PlayerSource.h"

namespace config {
namespace {

PlayerSource theUnknown;
PlayerSource* theCurrent = &theUnknown;

}  // namespace

PlayerSource& PlayerSource::Current() {
    return *theCurrent;
}

void PlayerSource::SetCurrent(PlayerSource* source) {
    theCurrent = source ? source : &theUnknown;
}

}  // namespace config
