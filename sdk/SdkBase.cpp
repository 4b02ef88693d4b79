#include "sdk/SdkBase.h"

#include "config/GameConfigManager.h"
#include "engine/core/Ref.h"

namespace sdk {
namespace {

engine::Ref<SdkBase> theMediator;

}  // namespace

SdkBase& SdkBase::instances() {
    static SdkBase plain;
    bool hasChannel = config::GameConfigManager::instance().IsLoginBySDK;
    return hasChannel && theMediator ? *theMediator : plain;
}

void SdkBase::SetInstance(SdkBase* mediator) {
    theMediator = mediator;
}

}  // namespace sdk
