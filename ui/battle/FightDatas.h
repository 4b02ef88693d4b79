#pragma once

#include "battle/director/StatisticsUnit.h"
#include "engine/core/Component.h"

namespace ui {

// One unit of the statistics, or the place of nobody.
class FightDatas : public engine::Component {
 public:
    // Bars are full where it has done as much as `most`.
    void SetData(const battle::StatisticsUnit& unit, const battle::StatisticsUnit& most,
                 bool isMine);
    void NoneDataSet(bool isMine);

 private:
    void ShowSide(bool isMine, bool isThere);
    void ShowHead(const battle::StatisticsUnit& unit);
    void ShowValue(std::string_view bar, std::string_view text, int32_t value, int32_t most);
};

}  // namespace ui
