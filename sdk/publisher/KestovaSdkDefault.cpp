/*
 * Answers login and payment with the texts set in the game config and logout with a fixed one,
 * calling the handler before returning.
 */
#include "sdk/publisher/KestovaSdkDefault.h"

#include "config/GameConfigManager.h"

namespace sdk {

void KestovaSdkDefault::Login(Handler answered) {
    answered(config::GameConfigManager::instance().KestovaLoginAnswer);
}

void KestovaSdkDefault::Pay(const std::string&, Handler answered) {
    answered(config::GameConfigManager::instance().KestovaPayAnswer);
}

void KestovaSdkDefault::Logout(Handler answered) {
    answered(R"({"status":"1"})");
}

}  // namespace sdk
