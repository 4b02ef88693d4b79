#pragma once

#include "engine/core/Component.h"

namespace Config {
class wonder_summon_Record;
}

namespace ui {

// One thing that the wonder summon can bring, with its chance.
class ItemWondePondDetail : public engine::Component {
 public:
    void SetData(const Config::wonder_summon_Record& entry);
};

}  // namespace ui
