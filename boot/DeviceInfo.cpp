#include "boot/DeviceInfo.h"

#include "config/GameConfigManager.h"
#include "engine/device/Device.h"

namespace boot {

using engine::Device;

DeviceInfo::DeviceInfo()
    : cpu(Device::Processor()),
      SystemNumber(Device::System()),
      ModelType(Device::Model()),
      IsTruePhone(cpu.empty() ? "0" : "1") {
    auto& build = config::GameConfigManager::instance();
    Version = std::to_string(build.MainVersion) + "." + std::to_string(build.MinorVersion) + "." +
              std::to_string(build.BuildVersion);
}

// Only Android has one.
std::string DeviceInfo::GetAndroidId() {
    return "";
}

std::string DeviceInfo::GetCountryCode() {
    return Device::Country();
}

}  // namespace boot
