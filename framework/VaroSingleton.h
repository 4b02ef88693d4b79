#pragma once

#include "engine/core/Engine.h"
#include "engine/core/Log.h"
#include "engine/core/Scenes.h"
#include "engine/core/TypeName.h"

namespace framework {

// The base of managers of which the client needs exactly one:
//     class UIManager : public VaroSingleton<UIManager>
// It is found in the loaded scenes or made at its first use, and ends with its scene unless it lets
// its node survive (Node::SurviveSceneChanges).
template <class T>
class VaroSingleton : public engine::Component {
 public:
    static T& instance();
    static void SetInstance(T* manager) { _mInstance = manager; }
    static void DestroyOnReboot() {
        if (_mInstance) _mInstance->Remove();
    }

 protected:
    // Run once when the first use has just made the manager; not for one that a scene holds.
    virtual void Init() {}

 private:
    static inline engine::Ref<T> _mInstance;
};

template <class T>
T& VaroSingleton<T>::instance() {
    if (_mInstance) return *_mInstance;
    auto found = engine::Scenes::FindAll<T>();
    if (found.size() == 1) {
        _mInstance = found[0];
        return *_mInstance;
    }
    std::string name = engine::TypeName(typeid(T));
    if (found.size() > 1) {
        engine::Log::Error(
            "You have more than one {} in the scene. You only need 1, it's a singleton!", name);
        for (auto& manager : found) manager->Host().Destroy(0);
    }
    _mInstance = engine::Engine::Current().Root().AddChild(name)->template Add<T>();
    static_cast<VaroSingleton&>(*_mInstance).Init();
    return *_mInstance;
}

}  // namespace framework
