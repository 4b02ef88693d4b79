#pragma once

#include <string>
#include <string_view>

#include "engine/core/FromAbove.h"
#include "player/Records.h"

namespace Msg {
enum TErrorCode : int;
}

namespace player {

// The few screens that the player state opens itself. Tests listen here.
class Screens : public engine::FromAbove<Screens> {
 public:
    virtual void Show(std::string_view form);
    virtual void Close(std::string_view form);
    virtual void ShowErrDialog(Msg::TErrorCode err);
    virtual void ShowTips(const std::string& text);
    // What the player has just got, one thing or many. The floor of the screens fills it.
    virtual void ShowGained(const std::vector<Msg::LootObject>& objects);
    template <class Objects>
    void ShowGained(const Objects& objects) {  // as answers list them
        ShowGained(std::vector<Msg::LootObject>(objects.begin(), objects.end()));
    }
};

}  // namespace player
