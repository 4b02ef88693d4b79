#include "sdk/SdkMediater.h"

#include "engine/device/Device.h"
#include "engine/device/Settings.h"

namespace sdk {

constexpr const char* KDeviceId = "device_id";

// Kept, because the device's name may change.
std::string SdkMediater::GetUUID() {
    auto id = engine::Settings::Text(KDeviceId);
    if (!id.empty()) return id;
    id = engine::Device::Name() + "_" + engine::Device::UniqueId();
    engine::Settings::SetText(KDeviceId, id);
    return id;
}

}  // namespace sdk
