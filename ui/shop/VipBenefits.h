#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace ui {

// What a VIP level brings: the key of its text is "UI_VipBenefit" and its number.
struct VipBenefit {
    int type = 0;       // Msg::TVipBenefitType
    std::string value;  // "+10%"; empty: the text says it all
    bool isNew = false;
};

// Of this level: first what the one before it didn't have.
std::vector<VipBenefit> VipBenefitsOf(int32_t level);

}  // namespace ui
