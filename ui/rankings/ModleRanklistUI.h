#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// The hall of rankings: the best three of each.
class ModleRanklistUI : public framework::BaseUIForm {
 public:
    ModleRanklistUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;

 private:
    void ShowBoards();
    void ShowGuilds(const engine::Ref<engine::Node>& row);
    engine::Routine ShowAll(int index);
    void ShowLeader(int index, int32_t place);

    // By board and place. Who stood there last stays when the server names nobody.
    std::map<std::pair<int32_t, int32_t>, int64_t> _leaders;
};

}  // namespace ui
