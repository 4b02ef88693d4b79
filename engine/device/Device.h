#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// What the program knows of the machine under it, and what it may ask of it.
class Device {
 public:
    // ---- facts, each empty when the platform doesn't tell
    static std::string Name();  // given by its owner
    static std::string Model();
    static std::string System();
    static std::string Processor();
    static int MemoryMegabytes();
    // "English", "ChineseSimplified", "ChineseTraditional", "Japanese", "Korean"; for any other
    // language its two letters.
    static std::string Language();
    static std::string Country();  // two letters
    // The same at every start of this installation, and known to nobody else. It opens the player's
    // account: send it to the game server only, and never write it to a log.
    static std::string UniqueId();

    // Whether something at its edges takes a part of the screen's height.
    static bool IsNotchScreen();
    // What is left, in pixels: for whoever builds for a phone. Until then it is all of the screen.
    static void SetSafeHeight(float pixels);

    // ---- requests
    // Shows an address outside the program. Anything but https, http and the schemes of the build's
    // app stores is refused. False when it was not opened.
    static bool OpenAddress(std::string_view address);
    static void SetStoreSchemes(std::vector<std::string> schemes);  // "market"
    static void SetAddressOpener(
        std::function<bool(const std::string&)> opener);  // none: the system's

    // Frames a second that the main loop aims at.
    static int FrameRate();
    static void SetFrameRate(int framesPerSecond);
    static void KeepAwake(bool keepAwake);
};

}  // namespace engine
