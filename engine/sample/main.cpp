// The engine's sample scene: widgets, figures, and text in five languages.
//     sample                          in a window
//     sample FOLDER [WIDTH HEIGHT]    saves each page as a picture
#include <cstdlib>
#include <iostream>

#include "engine/core/Assets.h"
#include "engine/core/Engine.h"
#include "engine/sample/Pages.h"
#include "engine/ui/Canvas.h"
#include "engine/window/Window.h"

using namespace engine;

namespace {

constexpr double KFrame = 1 / 60.0;
constexpr int KFramesBefore = 20;  // until figures are in the middle of their clips

void SavePages(Window& window, Pages& pages, const std::string& folder) {
    for (auto& name : Pages::Names()) {
        pages.Show(name);
        for (int frame = 0; frame < KFramesBefore; ++frame) window.Frame(KFrame);
        window.SavePicture(folder + "/" + name + ".png");
    }
}

}  // namespace

int main(int count, char** arguments) {
    try {
        Assets::AddSource(FolderSource(ASSETS));
        Engine engine;
        Window::Options options{"Sample"};
        options.isOffscreen = count > 1;
        if (count > 3) {
            options.width = std::atoi(arguments[2]);
            options.height = std::atoi(arguments[3]);
        }
        Window window(options);
        auto canvas = engine.Root().AddChild("Canvas");
        canvas->Add<Canvas>();
        auto pages = canvas->Add<Pages>();
        if (count > 1) {
            SavePages(window, *pages, arguments[1]);
        } else {
            pages->Show(Pages::Names().front());
            window.Run();
        }
        return 0;
    } catch (const std::exception& error) {
        std::cerr << "sample: " << error.what() << '\n';
        return 1;
    }
}
