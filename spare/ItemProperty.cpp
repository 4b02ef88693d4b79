/*
 * Writes a property's name and its bonus into two text fields.
 */
#include "spare/ItemProperty.h"

#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/XConsts.h"

namespace spare {

COMPONENT(ItemProperty) {}

// Exactly 1 is still a fraction and gives "+100.00%"; 0.125 gives "+12.50%", and 35.7 is cut to
// "+35".
void ItemProperty::SetData(int type, float bonus) {
    framework::Fill(this)
        .Text("TextProName", framework::GetString(framework::XConsts::KPropertyName[type]))
        .Text("TextProNum", bonus > 1 ? fmt::format("+{}", static_cast<int64_t>(bonus))
                                      : fmt::format("+{:.2f}%", bonus * 100));
}

}  // namespace spare
