#pragma once

#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/PlaceSign.h"

namespace ui {

// What some places of a ranking bring, as a row of a list.
class AwardBand : public engine::Component {
 public:
    // As PlaceSign::SetPlaces; any awards that an AwardGrid takes.
    template <class Objects>
    void SetData(int32_t first, int32_t last, const Objects& awards) {
        Need<PlaceSign>("Place")->SetPlaces(first, last);
        Need<AwardGrid>("Awards")->SetData(awards);
    }
};

}  // namespace ui
