#pragma once

#include <string>
#include <string_view>

#include "engine/core/Component.h"

namespace ui {

// A living figure in a form.
class ShownFigure : public engine::Component {
 public:
    // Plays a pose of its state machine once: "Attack", "Skill". "Victory" lasts until the next
    // one.
    void Play(std::string_view pose);
    std::string prefab;
    int32_t stars = 0;
};

// Shows living heroes, monsters and pets in forms, by the prefab of the table's row. The figure
// stands in the middle of the node's lower edge, as high as the node. One that is there already
// goes on; another one goes. None when there is no such figure.
class UIModelManager {
 public:
    // A hero, an opponent or the leader. stars: 0 as born.
    static engine::Ref<ShownFigure> ShowHero(std::string_view prefab,
                                             const engine::Ref<engine::Node>& node,
                                             int32_t stars = 0);
    static engine::Ref<ShownFigure> ShowPet(std::string_view prefab,
                                            const engine::Ref<engine::Node>& node);
};

}  // namespace ui
