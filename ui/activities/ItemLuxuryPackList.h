#pragma once

#include "framework/FormPart.h"

namespace Config {
class iap_Record;
}

namespace ui {

// A pack that brings a hero; it stays in its list once it is bought.
class ItemLuxuryPackList : public framework::FormPart {
 public:
    void SetData(const Config::iap_Record& pack);
};

}  // namespace ui
