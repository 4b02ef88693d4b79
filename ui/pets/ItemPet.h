#pragma once

#include <string_view>

#include "engine/core/Component.h"

namespace Msg {
class PetInfo;
}

namespace ui {

// The pet of a formation, or its empty place. A tap on it is heard as on any button.
class ItemPet : public engine::Component {
 public:
    // None and one with id 0 are the same: no pet.
    void SetData(const Msg::PetInfo* pet);
    void ShowDot(bool isShow);
    // A dot for an empty place; for a pet that can grow only where it can be raised.
    void ShowDot(const Msg::PetInfo* pet, bool isFormationUI);
    static std::string_view GroundOf(int32_t camp);  // the picture behind a pet
};

}  // namespace ui
