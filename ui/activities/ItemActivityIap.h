#pragma once

#include "framework/FormPart.h"

namespace Config {
class iap_Record;
}

namespace ui {

// A pack that can be bought a few times.
class ItemActivityIap : public framework::FormPart {
 public:
    void SetData(const Config::iap_Record& pack);
};

}  // namespace ui
