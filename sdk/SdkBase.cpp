#include "sdk/SdkBase.h"

#include "config/GameConfigManager.h"

namespace sdk {

SdkBase& SdkBase::instances() {
    const bool hasChannel = config::GameConfigManager::instance().IsLoginBySDK;
    return hasChannel ? Current() : Harmless();
}

}  // namespace sdk
