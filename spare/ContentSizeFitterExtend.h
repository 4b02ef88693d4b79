#pragma once

#include "engine/ui/Fitter.h"

namespace spare {

// Gives a panel the size of its content, within bounds: at first exactly 560 wide and at least 50
// high.
class ContentSizeFitterExtend : public engine::Fitter {
 public:
    // Until it is enabled again.
    void SetMaxWidth(float value);
    void OnEnable() override;

 private:
    static constexpr float KWidth = 560, KLeastHeight = 50;
};

}  // namespace spare
