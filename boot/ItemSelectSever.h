#pragma once

#include <memory>

#include "engine/core/Component.h"
#include "engine/ui/RecyclingList.h"

namespace Msg {
class PlayerBriefInfo;
}

namespace boot {

struct ServerRow {
    int32_t serverID;
    std::shared_ptr<Msg::PlayerBriefInfo> player;  // of this account there; may be none
    bool isCurrent;
};

// A server in the list; a tap on another one than the player's moves him there.
class ItemSelectSever : public engine::Component, public engine::ListRow {
 public:
    void OnCreate() override;
    void ShowIndex(int index) override;

 private:
    void OnButtonClick();

    int32_t _serverID = 0;
    bool _isCurrent = false;
};

}  // namespace boot
