/*
 * Gathers the device's facts once, at construction; the build's settings have to be loaded before.
 */
#include "boot/DeviceInfo.h"

#include "config/GameConfigManager.h"
#include "engine/device/Device.h"

namespace boot {

using engine::Device;

// cpu is declared before IsTruePhone, so it is set when that one reads it.
DeviceInfo::DeviceInfo()
    : cpu(Device::Processor()),
      SystemNumber(Device::System()),
      Version(config::GameConfigManager::instance().Version()),
      ModelType(Device::Model()),
      IsTruePhone(cpu.empty() ? "0" : "1") {}

// Only Android has one.
std::string DeviceInfo::GetAndroidId() {
    return "";
}

std::string DeviceInfo::GetCountryCode() {
    return Device::Country();
}

}  // namespace boot
