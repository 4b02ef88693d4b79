#include "engine/window/Window.h"

#include <SDL2/SDL.h>

#include <algorithm>
#include <chrono>
#include <thread>

#include "engine/core/Engine.h"
#include "engine/core/Log.h"
#include "engine/device/Device.h"
#include "engine/draw/Cameras.h"
#include "engine/draw/Font.h"
#include "engine/draw/Quality.h"
#include "engine/draw/Screen.h"
#include "engine/gl/FillTest.h"
#include "engine/ui/Painter.h"

namespace engine {
namespace {

// Drawing without a graphics card promises smooth edges and doesn't keep it.
bool IsSoftware() {
    std::string_view device = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    return device.starts_with("llvmpipe") || device.starts_with("softpipe");
}

// A window that is too large for the display shrinks, and leaves room for its title bar.
void FitToDisplay(Window::Options& window) {
    constexpr int KTitleBar = 40;
    SDL_Rect room;
    if (SDL_GetDisplayUsableBounds(0, &room)) return;
    const double scale = std::min({1.0, static_cast<double>(room.w) / window.width,
                                   static_cast<double>(room.h - KTitleBar) / window.height});
    window.width = static_cast<int>(window.width * scale);
    window.height = static_cast<int>(window.height * scale);
}

// The clock counts no frame as more than 0.1 seconds: what goes on by itself loses none this way.
constexpr double KHiddenFrame = 0.09;

}  // namespace

Window::Window(const Options& options) {
    Open(options);
    TakeSize();
    _renderer = std::make_unique<Renderer>(!IsSoftware());
    Quality::SetFiller(&MeasureFilling);
    TargetReader::SetCurrent(this);
    _events = std::make_unique<DeviceEvents>();
    Engine::Current().At(Stage::Draw, this, [this] {
        if (IsHidden() || !Draw()) _renderer->FreeUnused();
    });
}

Window::~Window() {
    Quality::SetFiller({});
    _renderer.reset();
    if (_context) SDL_GL_DeleteContext(_context);
    if (_window) SDL_DestroyWindow(_window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Window::Open(const Options& options) {
    if (!options.isOffscreen && Start(options, false)) return;
    if (!options.isOffscreen) Log::Warning("no display ({}): drawing off screen", SDL_GetError());
    if (!Start(options, true)) throw Error("drawing doesn't start: {}", SDL_GetError());
    _isOffscreen = true;
}

bool Window::Start(Options options, bool offscreen) {
    SDL_SetHint(SDL_HINT_VIDEODRIVER, offscreen ? "offscreen" : "");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO)) return false;
    if (!offscreen && SDL_GetCurrentVideoDriver() == std::string_view("offscreen")) {
        SDL_QuitSubSystem(SDL_INIT_VIDEO);  // its last resort
        SDL_SetError("none found");
        return false;
    }
    if (!offscreen) FitToDisplay(options);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    // The edges of facets are smoothed by the window, or by the renderer where that has no samples.
    _context = nullptr;
    for (int samples : {4, 0}) {
        if (offscreen && samples) continue;
        if (MakeContext(options, samples)) break;
    }
    if (!_context) {
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        return false;
    }
    SDL_GL_SetSwapInterval(offscreen ? 0 : 1);
    return true;
}

bool Window::MakeContext(const Options& options, int samples) {
    SDL_GL_SetAttribute(SDL_GL_MULTISAMPLEBUFFERS, samples ? 1 : 0);
    SDL_GL_SetAttribute(SDL_GL_MULTISAMPLESAMPLES, samples);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, samples ? 24 : 0);  // scenes then have their own
    _window = SDL_CreateWindow(options.title.c_str(), SDL_WINDOWPOS_CENTERED,
                               SDL_WINDOWPOS_CENTERED, options.width, options.height,
                               SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
    _context = _window ? SDL_GL_CreateContext(_window) : nullptr;
    if (_context && !(samples && IsSoftware())) return true;
    if (_context) SDL_GL_DeleteContext(_context);
    if (_window) SDL_DestroyWindow(_window);
    _context = nullptr;
    _window = nullptr;
    return false;
}

void Window::TakeSize() {
    int width = 0, height = 0;
    SDL_GL_GetDrawableSize(_window, &width, &height);
    Screen::SetSize({width, height});
}

void Window::Run() {
    using Time = std::chrono::steady_clock;
    using Seconds = std::chrono::duration<double>;
    auto last = Time::now();
    while (!Engine::Current().IsQuitting()) {
        auto now = Time::now();
        Frame(Seconds(now - last).count());
        last = now;
        if (_isAwaited) continue;
        const double frame = IsHidden() ? KHiddenFrame : 1.0 / Device::FrameRate();
        std::this_thread::sleep_until(now + Seconds(frame));
    }
}

void Window::Frame(double realSeconds) {
    _isAwaited = false;
    // The last frame is shown only now, so that it could be saved until here.
    if (std::exchange(_isDrawn, false)) {
        SDL_GL_SwapWindow(_window);
        // Where nothing shows it, the driver would put off the work of many frames.
        if (_isOffscreen) glFinish();
    }
    HandleEvents();
    Engine::Current().Frame(realSeconds);
}

void Window::HandleEvents() {
    int width = 0, height = 0;
    SDL_GetWindowSize(_window, &width, &height);
    for (SDL_Event event; SDL_PollEvent(&event);) {
        if (event.type == SDL_WINDOWEVENT && event.window.event == SDL_WINDOWEVENT_SIZE_CHANGED)
            TakeSize();
        // Whatever it tells of the window, its picture may be lost.
        if (event.type == SDL_WINDOWEVENT) _changes.Forget();
        if (event.type == SDL_RENDER_DEVICE_RESET) StartAnew();
        Guard("input", [&] { _events->Handle(event, {width, height}); });
    }
}

// A phone has taken all that the graphics card had, while another program was in front.
void Window::StartAnew() {
    _context = SDL_GL_GetCurrentContext();
    _renderer.reset();  // only now do pictures and meshes know that they aren't there any more
    _renderer = std::make_unique<Renderer>(!IsSoftware());
    _shownList = 0;
    _isDrawn = false;
    _changes.Forget();
}

bool Window::IsHidden() const {
    return SDL_GetWindowFlags(_window) & (SDL_WINDOW_HIDDEN | SDL_WINDOW_MINIMIZED);
}

// What cameras see now, with its signs. False while pictures for it are missing.
bool Window::KeepScenes() {
    auto& scenes = Engine::Current().Use<Cameras>();
    auto& interface = Engine::Current().Use<Painter>();
    const auto cameras = scenes.Paint(false);
    const auto signs = scenes.Signs() ? interface.ListOf(*scenes.Signs()) : DrawList();
    if (!_renderer->Prepare(cameras, signs, interface.List())) return false;
    auto& still = _renderer->Still();
    // Where a bar moves away, more is uncovered in each frame: once is enough.
    const Rect screen{0, 0, Screen::Size().x, Screen::Size().y};
    const Rect rows = still.IsKept() ? screen : interface.Opening();
    _renderer->Begin();
    _renderer->Draw(cameras, rows);
    _renderer->Draw(signs, true);
    still.Keep(scenes.OfScreen(), rows);
    _shownList = 0;
    return true;
}

// The last picture stays until what the next one shows has come to the graphics card.
bool Window::Await() {
    _changes.Forget();
    _isAwaited = true;
    return false;
}

// False where the last picture still holds.
//
// A held place becomes a still picture in two frames: one keeps what it shows together with its
// signs, and before the next one whoever holds it hides these. Where more of the place is uncovered
// later, the signs are shown again for one frame, and the following one keeps all anew.
bool Window::Draw() {
    auto& engine = Engine::Current();
    // Forms come first, as they claim what they show of scenes.
    auto& interface = engine.Use<Painter>();
    const uint32_t version = interface.Version();
    auto& scenes = engine.Use<Cameras>();
    auto& still = _renderer->Still();
    const bool isStill = scenes.AreHeld() && !interface.CoversAll();
    if (isStill && !still.IsOf(scenes.OfScreen(), interface.Opening())) {
        // Before what lies above it needs room. Signs that an older one has are hidden yet.
        scenes.SetKept(!scenes.AreKept() && KeepScenes());
        return Await();
    }
    const auto cameras = scenes.Paint(interface.CoversAll() || isStill);
    if (!_changes.Find(cameras, interface.List(), version)) return false;
    if (!_renderer->Prepare(cameras, interface.List())) return Await();

    _renderer->Begin();
    _renderer->Draw(cameras, interface.Opening());
    if (isStill) {
        _renderer->DrawStill();
    } else {
        still.Forget();
        scenes.SetKept(false);
    }
    _renderer->Draw(interface.List(), std::exchange(_shownList, version) != version);
    _isDrawn = true;
    Fonts::FreeMemory();
    return true;
}

// For whoever reads it. Once a picture is shown, nothing is left of it.
void Window::DrawAtOnce() {
    while (!_isDrawn) {
        _changes.Forget();
        Draw();
    }
}

std::vector<uint8_t> Window::Read(const TextureRef& target) {
    DrawAtOnce();
    return _renderer->Read(target);
}

std::vector<uint8_t> Window::Picture() {
    DrawAtOnce();
    return _renderer->ReadScreen();
}

void Window::SavePicture(const std::string& path) {
    SavePng(path, static_cast<int>(Screen::Size().x), static_cast<int>(Screen::Size().y),
            Picture());
}

}  // namespace engine
