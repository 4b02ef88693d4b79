#pragma once

#include <memory>
#include <string>

#include "engine/core/Tracked.h"
#include "engine/draw/Changes.h"
#include "engine/draw/TargetReader.h"
#include "engine/gl/Renderer.h"
#include "engine/window/DeviceEvents.h"

struct SDL_Window;

namespace engine {

// Where the program shows itself: a window, or a picture in memory where there is no display. While
// it is open, each frame of the engine is drawn into it, unless nobody would see a difference.
// Without one the program runs headless.
class Window final : public Tracked, private TargetReader {
 public:
    struct Options {
        std::string title;
        int width = 540, height = 960;  // of the window; off screen: of the picture
        bool isOffscreen = false;
    };
    // Without a display it says so and draws off screen. Throws Error where that isn't possible
    // either.
    explicit Window(const Options& options);
    ~Window() override;

    // Frames until the engine quits.
    void Run();
    // Handles what the devices tell and draws one frame that took so long.
    void Frame(double realSeconds);

    bool IsOffscreen() const { return _isOffscreen; }
    // Minimised, or not shown at all.
    bool IsHidden() const;
    Renderer& GetRenderer() { return *_renderer; }
    // The last frame: from the upper left, four bytes for each pixel.
    std::vector<uint8_t> Picture();
    // The same as PNG. Throws Error naming the file.
    void SavePicture(const std::string& path);

 private:
    void Open(const Options& options);
    bool Start(Options options, bool offscreen);
    bool MakeContext(const Options& options, int samples);
    void TakeSize();
    void HandleEvents();
    void StartAnew();
    bool Draw();
    bool KeepScenes();
    bool Await();
    void DrawAtOnce();
    std::vector<uint8_t> Read(const TextureRef& target) override;

    SDL_Window* _window = nullptr;
    void* _context = nullptr;
    bool _isOffscreen = false;
    std::unique_ptr<Renderer> _renderer;
    std::unique_ptr<DeviceEvents> _events;
    Changes _changes;
    uint32_t _shownList = 0;
    bool _isDrawn = false;    // and waits to be shown
    bool _isAwaited = false;  // what it shows is still on its way to the graphics card
};

}  // namespace engine
