#pragma once

#include "framework/FormPart.h"

namespace ui {

// What the phone shows by itself lies above the whole game, and the back key is its.
class PhonePage : public framework::FormPart {
 public:
    static bool IsAnyShown() { return _shown > 0; }

    void OnCreate() override;
    void OnDestroy() override { --_shown; }
    virtual void OnBack() = 0;

 private:
    static inline int _shown = 0;
};

}  // namespace ui
