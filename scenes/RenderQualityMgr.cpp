/*
 * Switches between two quality presets and tells listeners of it. OnCreate registers the presets,
 * measures the device if no result of this SetupVersion is stored, and then applies
 * PictureQuality, which carries the choice from the measurement to the switch.
 */
#include "scenes/RenderQualityMgr.h"

#include <cmath>

#include "config/XPlayerPrefs.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/device/Device.h"
#include "engine/device/Settings.h"
#include "engine/draw/Quality.h"

namespace scenes {

using namespace engine;
using config::XPlayerPrefs;

COMPONENT(RenderQualityMgr) {}

namespace {

constexpr int KFillings = 100;       // of a picture of 1920 by 1080
constexpr long MAX_HIGH_SCORE = 42;  // milliseconds for all of them
constexpr const char* SetupKey = "AutoSetupShaderQuality";
constexpr int SetupVersion = 10;

}  // namespace

void RenderQualityMgr::OnCreate() {
    Host().SurviveSceneChanges();
    Quality::SetAll({{"CustomHigh", 1}, {"CustomLow", 0.5f}});
    // A new SetupVersion has the device measured again, which overwrites PictureQuality, even one
    // the player chose.
    if (Settings::Int(SetupKey) != SetupVersion) Measure();
    EnableHighQulity(XPlayerPrefs::instance().PictureQuality > 0);
}

// Where nothing can be measured the device counts as a strong one.
void RenderQualityMgr::Measure() {
    // Rounding decides at the border: 42.4 becomes 42 and counts as high, 42.6 becomes 43 and
    // counts as low.
    const long score = std::lround(Quality::MeasureFilling(KFillings, MAX_HIGH_SCORE + 1));
    XPlayerPrefs::instance().PictureQuality = score > MAX_HIGH_SCORE ? 0 : 1;
    // Stored ahead of the log file, so the result doesn't depend on that write.
    Settings::SetInt(SetupKey, SetupVersion);
    Guard("the score of the device", [&] {
        Files::Write(Folders::cache + "/GPUProfTest.log",
                     Device::Model() + "_" + Device::System() + ":" + std::to_string(score) +
                         ":ver_" + std::to_string(SetupVersion) + "\n");
    });
}

void RenderQualityMgr::EnableHighQulity(bool enabled) {
    if (enabled == IsHigh()) return;
    Quality::Choose(enabled ? "CustomHigh" : "CustomLow");
    Changed().Post(enabled);
}

bool RenderQualityMgr::IsHigh() {
    // Any preset other than CustomLow counts as high.
    return Quality::Current().name != "CustomLow";
}

Signal<bool>& RenderQualityMgr::Changed() {
    // Made at the first call, so listeners can join before the manager exists.
    static Signal<bool> changed;
    return changed;
}

}  // namespace scenes
