#pragma once

#include <memory>
#include <vector>

#include "boot/ItemSelectSever.h"
#include "framework/BaseUIForm.h"

namespace boot {

// All game servers: first the player's own, then those where his account has another player, then
// the others, the newest first.
class SelectServerUI : public framework::BaseUIForm {
 public:
    SelectServerUI() : BaseUIForm(framework::UIType::PopUp()) {}
    const ServerRow& Row(int index) const { return _rows.at(static_cast<size_t>(index)); }

    void OnOpen() override;

 private:
    void RefreshData();

    std::vector<ServerRow> _rows;
};

}  // namespace boot
