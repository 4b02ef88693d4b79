/*
 * IsOffered alone decides both the button's text and what a tap does, so the two can't differ.
 */
#include "boot/CustomerService.h"

#include "config/GameConfigManager.h"
#include "engine/core/Engine.h"
#include "framework/GetString.h"
#include "sdk/SdkBase.h"

namespace boot {

bool CustomerService::IsOffered() {
    auto& build = config::GameConfigManager::instance();
    // Both are needed: with an empty HelpAddress even this channel's button quits.
    return build.IsChannelKestova() && !build.HelpAddress.empty();
}

std::string CustomerService::ButtonText() {
    return framework::GetString(IsOffered() ? "UI_CustomerService" : "UI_QuitGame");
}

void CustomerService::Open() {
    if (IsOffered())
        sdk::SdkBase::instances().CallHelper();
    else
        engine::Engine::Current().Quit();
}

}  // namespace boot
