#pragma once

#include <string>

namespace boot {

// What the login tells the server of the device. A fact that the platform doesn't give is empty.
struct DeviceInfo {
    DeviceInfo();

    std::string cpu, SystemNumber, Version, ModelType;
    std::string IsTruePhone;  // "1" when the processor is known, else "0"

    static std::string GetAndroidId();
    static std::string GetCountryCode();
};

}  // namespace boot
