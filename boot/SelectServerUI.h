#pragma once

#include <vector>

#include "engine/ui/RecyclingList.h"
#include "framework/BaseUIForm.h"
#include "player/Records.h"

namespace boot {

// All game servers: first the player's own, then those where his account has another player, then
// the others, the newest first. A tap on another one moves him there.
class SelectServerUI : public framework::BaseUIForm {
 public:
    SelectServerUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;

 private:
    struct Server {
        int32_t id;
        player::Kept<Msg::PlayerBriefInfo> player;  // of this account there; may be none
    };
    static std::vector<Server> FindServers();
    void ShowServers();
    void FillRow(engine::Ref<engine::Node> row, int index);
    void AskToChange(int index);

    std::vector<Server> _servers;
    engine::Ref<engine::RecyclingList> _list;
};

}  // namespace boot
