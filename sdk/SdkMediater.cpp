/*
 * Makes the installation's id once and reads it from Settings afterwards; the rest passes on to
 * the device or the native side.
 */
#include "sdk/SdkMediater.h"

#include "engine/core/Log.h"
#include "engine/device/Device.h"
#include "engine/device/Settings.h"
#include "sdk/SdkBase.h"
#include "sdk/platform/NativeCalls.h"

namespace sdk {

// With another key the stored ids wouldn't be found, and GetUUID could make one the server doesn't
// know.
constexpr const char* KDeviceId = "device_id";

// Kept, because the device's name may change.
std::string SdkMediater::GetUUID() {
    auto id = engine::Settings::Text(KDeviceId);
    if (!id.empty()) return id;
    id = engine::Device::Name() + "_" + engine::Device::UniqueId();
    engine::Settings::SetText(KDeviceId, id);
    return id;
}

void SdkMediater::ReqPermission() {
    // The native method gets the activity as its only argument, and no answer is used here.
    NativeCalls::Current().CallClass(SdkBase::AarName(), "ReqPermission",
                                     {NativeCalls::Activity()});
}

std::string SdkMediater::GetGPUidForTest() {
    return "test_gp_" + engine::Device::UniqueId();
}

void SdkMediater::TestNotchScreen() {
    engine::Log::Info("TestNotchScreen = {}", engine::Device::IsNotchScreen() ? "True" : "False");
}

}  // namespace sdk
