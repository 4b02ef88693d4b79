/*
 * Answers for the settings that need more than a plain stored value, and passes on the notch
 * measures of the current PlayerSource. The recording language is settled on first reading and
 * then comes from the device's settings, so a later change of the device's language has no effect
 * on it.
 */
#include "config/XPlayerPrefs.h"

#include <algorithm>

#include "config/PlayerSource.h"
#include "engine/device/Device.h"

namespace config {
namespace {

constexpr auto KRecordLanguage = "RecordLanguage", KIdleCameraMode = "IdleCameraMode";
// The highest number that DeviceLanguage answers; a new language has to raise both, or its stored
// number is rejected on reading.
constexpr int32_t KLanguages = 5;

int32_t DeviceLanguage() {
    std::string name = engine::Device::Language();
    if (name == "Chinese" || name == "ChineseSimplified") return 2;
    if (name == "ChineseTraditional") return 3;
    if (name == "Japanese") return 4;
    if (name == "Korean") return 5;
    return 1;
}

}  // namespace

XPlayerPrefs& XPlayerPrefs::instance() {
    static XPlayerPrefs prefs;
    return prefs;
}

int32_t XPlayerPrefs::RecordLanguage() {
    int32_t stored = engine::Settings::Int(KRecordLanguage);
    // A number outside 1 to 5 is overwritten: a stored 7 on a Korean device becomes 5.
    if (stored >= 1 && stored <= KLanguages) return stored;
    SetRecordLanguage(DeviceLanguage());
    return engine::Settings::Int(KRecordLanguage);
}

void XPlayerPrefs::SetRecordLanguage(int32_t language) {
    engine::Settings::SetInt(KRecordLanguage, language);
}

// Flat figures are seen from the side, unless a player chooses to follow them.
int32_t XPlayerPrefs::GetIdleCameraMode() const {
    return engine::Settings::Int(KIdleCameraMode, 0);
}

void XPlayerPrefs::SetIdleCameraMode(int32_t mode) {
    engine::Settings::SetInt(KIdleCameraMode, mode);
}

bool XPlayerPrefs::bool_isIphoneX() const {
    return PlayerSource::Current().IsNotchScreen();
}
float XPlayerPrefs::float_TopOffset() const {
    return PlayerSource::Current().NotchOffsetTop();
}
float XPlayerPrefs::float_BottomOffset() const {
    return PlayerSource::Current().NotchOffsetBottom();
}

}  // namespace config
