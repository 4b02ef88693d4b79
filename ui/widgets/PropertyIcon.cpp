/*
 * Maps the number of a property to the name of a small picture; HP, ATK and DEF have their own,
 * the rest share the star.
 */
#include "ui/widgets/PropertyIcon.h"

#include "proto/Enums.pb.h"

namespace ui {

const char* PropertyIcon(int32_t property) {
    switch (property) {
        case Msg::EHeroPropertyType_HP:
            return "heart-small";
        case Msg::EHeroPropertyType_ATK:
            return "sword-small";
        case Msg::EHeroPropertyType_DEF:
            return "shield-small";
        default:
            return "star-small";
    }
}

}  // namespace ui
