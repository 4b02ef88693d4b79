#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "engine/core/Routine.h"
#include "framework/FormPart.h"

namespace Msg {
class FriendRequest;
}

namespace ui {

// Whom the player might ask to be a friend: recommended ones, or whom he has searched for.
class FriendFinder : public framework::FormPart {
 public:
    void OnCreate() override;
    void OnEnable() override;

 private:
    void ShowPeople();
    engine::Routine Search();
    void Request(int index);

    using Somebody = std::shared_ptr<const Msg::FriendRequest>;
    std::vector<Somebody> _people;
    std::optional<std::vector<Somebody>> _found;  // by a search, until somebody is asked
};

}  // namespace ui
