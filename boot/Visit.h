#pragma once

#include <string>
#include <string_view>

#include "engine/core/Routine.h"
#include "engine/window/Window.h"

namespace boot {

// Uses the client as told, without a person: steps parted by semicolons.
//     wait 2             so many seconds
//     wait MailUI        until this node is shown
//     click BtnNotice    as a finger would
//     tap 350 500        the same at a point of the picture
//     drag Row1 Row5     the finger goes from one node to the other
//     follow 30          for so many seconds, only what the guide points at
//     write Field Willa  puts a text into an input field
//     back               the back key
//     picture main       saves what is shown as main.png
//     tree MailUI        writes each node with its place, components, text, and who takes its taps
// The client ends after the last one.
class Visit : public engine::Tracked {
 public:
    Visit(engine::Window& window, std::string folder)
        : _window(window), _folder(std::move(folder)) {}
    void Begin(std::string_view steps);
    // A node didn't come, or couldn't be clicked.
    bool HasFailed() const { return _hasFailed; }

 private:
    engine::Routine Go(std::string steps);
    engine::Routine Wait(std::string what);
    static engine::Routine FollowGuide(double seconds);
    void SavePicture(const std::string& name) const;

    engine::Window& _window;
    std::string _folder;
    bool _hasFailed = false;
};

}  // namespace boot
