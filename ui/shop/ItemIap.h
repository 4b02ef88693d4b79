#pragma once

#include "config/tables/RecordRef.h"
#include "framework/FormPart.h"

namespace Config {
class iap_Record;
}

namespace ui {

// Diamonds for real money, with what the first purchase adds.
class ItemIap : public framework::FormPart {
 public:
    void SetData(const config::RecordRef<Config::iap_Record>& product);

 private:
    static int PileOf(const std::string& productID);
};

}  // namespace ui
