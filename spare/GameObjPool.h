#pragma once

#include <deque>
#include <map>
#include <string>

#include "framework/UIType.h"
#include "framework/VaroSingleton.h"

namespace spare {

// Keeps copies of templates that are shown and hidden again and again. A copy is named after its
// whole path, so it finds its way back.
//     auto spinner = GameObjPool::instance().Pool("UIForm/LockScreenUI", canvas);
//     GameObjPool::instance().Push(spinner);       // once for each time that it was taken
class GameObjPool : public framework::VaroSingleton<GameObjPool> {
 public:
    using Object = engine::Ref<engine::Node>;

    // The copy that has waited longest, where it lay below its last parent, or a new one.
    Object Pool(const std::string& path, const Object& parent);
    Object Pool(const std::string& path, const engine::Vec3& worldPosition, const Object& parent);
    // Plays a form's animation on it. It comes back by itself a moment later.
    Object Pool(const std::string& path, framework::AnimType animation,
                const engine::Vec3& localPosition, const Object& parent);

    // Hides it until it is taken again. It stays below its parent and is lost with it.
    void Push(const Object& object);

 protected:
    void Init() override;

 private:
    std::map<std::string, std::deque<Object>> mQue;
};

}  // namespace spare
