/*
 * Enables the first children up to the level: 3 lights places 0, 1 and 2.
 */
#include "spare/ItemSkillLevel.h"

#include "engine/ui/Image.h"

namespace spare {

COMPONENT(ItemSkillLevel) {}

void ItemSkillLevel::SetLevel(int level) {
    int place = 0;
    for (auto& light : Host().Children())
        light->Need<engine::Image>("")->SetEnabled(place++ < level);
}

}  // namespace spare
