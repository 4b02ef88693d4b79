/*
 * Picks the channel's object and native class name by the build's settings.
 */
#include "sdk/SdkBase.h"

#include "config/GameConfigManager.h"
#include "engine/device/Device.h"

namespace sdk {

SdkBase& SdkBase::instances() {
    const bool hasChannel = config::GameConfigManager::instance().IsLoginBySDK;
    // Without login by SDK the harmless one answers, even if a mediator is set.
    return hasChannel ? Current() : Harmless();
}

std::string SdkBase::AarName() {
    auto& build = config::GameConfigManager::instance();
    // An Identifier of a.b gives a.b.AarActivity.
    return (build.IsChannelTarn() ? "com.tarn.quorvel" : build.Identifier) + ".AarActivity";
}

void SdkBase::CallHelper() {
    engine::Device::OpenAddress(config::GameConfigManager::instance().HelpAddress);
}

}  // namespace sdk
