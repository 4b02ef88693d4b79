/*
 * Creates the widget below the parent, then fills it through the interface; if it can't be made,
 * nothing is shown.
 */
#include "framework/ObjectIcon.h"

#include "engine/core/Assets.h"

namespace framework {

void ObjectIcon::Create(const Msg::LootObject& obj, bool isShowNum,
                        const engine::Ref<engine::Node>& parent) {
    auto widget = engine::Assets::Create("UIForm/ItemCommonObject", parent);
    if (auto icon = widget ? widget->Above<ObjectIcon>() : nullptr) icon->SetData(obj, isShowNum);
}

}  // namespace framework
