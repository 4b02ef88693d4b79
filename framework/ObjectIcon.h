#pragma once

#include "engine/core/Node.h"

namespace Msg {
class LootObject;
}

namespace framework {

// Shows a reward or a cost by its icon. The widget "UIForm/ItemCommonObject" implements it; who may
// not know that widget makes one here.
class ObjectIcon {
 public:
    virtual ~ObjectIcon() = default;
    virtual void SetData(const Msg::LootObject& obj, bool isShowNum) = 0;

    static void Create(const Msg::LootObject& obj, bool isShowNum,
                       const engine::Ref<engine::Node>& parent);
};

}  // namespace framework
