#pragma once

#include "engine/core/Component.h"

namespace spare {

// A property and what is added to it.
class ItemProperty : public engine::Component {
 public:
    // type: a Msg::THeroPropertyType. Up to 1 the bonus is a fraction.
    void SetData(int type, float bonus);
};

}  // namespace spare
