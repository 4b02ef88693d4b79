#pragma once

#include "framework/FormPart.h"

namespace Config {
class rookie_award_Record;
}
namespace Msg {
class LootObject;
}

namespace ui {

// One gift of a row of gifts: taken, next, or later.
class ItemLoginAward : public framework::FormPart {
 public:
    // A day of the check-ins. The first one that isn't open yet tells when it will be.
    void SetData(int32_t list, int32_t day);
    // One of the first hour's.
    void SetData(const Config::rookie_award_Record& gift);

 private:
    void Show(const Msg::LootObject& award, bool isTaken, bool isNext);
};

}  // namespace ui
