/*
 * Keeps the one KestovaSdk and the receiver of its answers together in an engine system, which
 * Instance gets from the current engine.
 */
#include "sdk/publisher/KestovaSdk.h"

#include "config/GameConfigManager.h"
#include "engine/core/Engine.h"
#include "sdk/publisher/KestovaSdkAndroid.h"
#include "sdk/publisher/KestovaSdkCallBack.h"
#include "sdk/publisher/KestovaSdkDefault.h"

namespace sdk {
namespace {

struct Facade : engine::System {
    std::unique_ptr<KestovaSdk> sdk = Make();
    // Stands after sdk because it refers to handlers inside it: made later, destroyed earlier.
    KestovaSdkCallBack receiver{*sdk};

    static std::unique_ptr<KestovaSdk> Make() {
        if (config::GameConfigManager::instance().IsChannelKestova())
            return std::make_unique<KestovaSdkAndroid>();
        return std::make_unique<KestovaSdkDefault>();
    }
};

}  // namespace

KestovaSdk& KestovaSdk::Instance() {
    return *engine::Engine::Current().Use<Facade>().sdk;
}

}  // namespace sdk
