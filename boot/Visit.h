#pragma once

#include <string>
#include <string_view>

#include "engine/core/Routine.h"
#include "engine/window/Window.h"

namespace boot {

// Uses the client as told, without a person: steps parted by semicolons.
//     wait 2             so many seconds
//     wait MailUI        until this node is shown
//     click BtnNotice    as a finger would; the topmost form that shows such a node is meant
//     tap 350 500        the same at a point of the picture
//     drag Row1 Row5     the finger goes from one node to the other
//     follow 30          for so many seconds, only what the guide points at
//     write Field Willa  puts a text into an input field
//     back               the back key
//     key P              a letter of the keyboard
//     enter MailUI       opens a form, wherever its button is
//     go HeroMissionUI   the same through the door of its building in the town
//     shut MailUI        closes a form
//     lose               the connection to the server
//     picture main       saves what is shown as main.png
//     film hit 6 2       six pictures of the next two seconds side by side, as hit.png
//     held               writes which pictures the graphics card holds, the largest first
//     names              writes what can be tapped now, and where
//     tree MailUI        writes each node with its place, components, text, and who takes its taps
//     texts MailUI       writes each shown text, how high its lines are, and whether it fits
// What fails is told, and the next step follows. The client ends after the last one.
//
// Seconds are the game's, which pass here as fast as frames can be drawn. Countdowns to a date go
// by the wall clock: after "wait 60" one of a minute still stands almost where it stood.
class Visit : public engine::Tracked {
 public:
    Visit(engine::Window& window, std::string folder)
        : _window(window), _folder(std::move(folder)) {}
    void Begin(std::string_view steps);
    bool HasFailed() const { return _hasFailed; }  // a step of it

 private:
    engine::Routine Go(std::string steps);
    engine::Routine Do(std::string step);
    static engine::Routine Wait(std::string what);
    static engine::Routine FollowGuide(double seconds);
    engine::Routine SavePicture(std::string name);
    engine::Routine SaveFilm(std::string name, int count, double seconds);
    std::string FileOf(const std::string& name) const;

    engine::Window& _window;
    std::string _folder;
    bool _hasFailed = false;
};

}  // namespace boot
