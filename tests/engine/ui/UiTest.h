/*
 * Gives UI tests an engine, a canvas and short ways to build and find what they check. A test
 * describes nodes in XML for Make, then looks them up by name with The or AreaOf. TestTemplates
 * serves named templates as assets, and IsRect and PrintTo compare and show areas.
 */
#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <map>

#include "engine/core/Assets.h"
#include "engine/core/Engine.h"
#include "engine/core/Template.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Finger.h"
#include "engine/ui/Widget.h"

namespace engine {

// Templates that a test writes down.
struct TestTemplates : AssetSource {
    explicit TestTemplates(std::map<std::string, std::string> templates)
        : templates(std::move(templates)) {}
    std::optional<std::string> Read(std::string_view path) override {
        // The ending is cut off, so "Arrow.xml" finds "Arrow"; a path without a dot stays whole.
        auto found = templates.find(std::string(path.substr(0, path.rfind('.'))));
        if (found == templates.end()) return std::nullopt;
        return "<template>" + found->second + "</template>";
    }
    std::map<std::string, std::string> templates;
};

// An empty canvas on a screen of 1080 by 1920.
struct UiTest : testing::Test {
    UiTest() {
        Screen::SetSize({1080, 1920});
        canvas = engine.Root().AddChild("Canvas");
        canvas->Add<Canvas>();
    }

    // The sources don't belong to the fixture, so those of one test must be cleared before the
    // next.
    ~UiTest() override { Assets::ClearSources(); }

    // Makes the node that the XML describes.
    Ref<Node> Make(const std::string& xml) {
        return Template::Parse("<template>" + xml + "</template>", "test")->Create(canvas, "");
    }
    // Gives null if the canvas has no node of that name.
    template <class T>
    Ref<T> The(std::string_view name) {
        auto node = canvas->Find(name);
        if constexpr (std::is_same_v<T, Widget>)
            return node ? Widget::Of(*node) : nullptr;
        else
            return node ? node->Get<T>() : nullptr;
    }
    // The name must belong to a widget, for the result of The is used without a check.
    Rect AreaOf(std::string_view name) { return The<Widget>(name)->ScreenArea(); }

    Engine engine;
    Ref<Node> canvas;
};

inline testing::Matcher<Rect> IsRect(float x, float y, float width, float height) {
    return testing::AllOf(testing::Field(&Rect::x, testing::FloatNear(x, 0.01f)),
                          testing::Field(&Rect::y, testing::FloatNear(y, 0.01f)),
                          testing::Field(&Rect::width, testing::FloatNear(width, 0.01f)),
                          testing::Field(&Rect::height, testing::FloatNear(height, 0.01f)));
}

// googletest finds this through the namespace of Rect, so it has to stay in engine for failures to
// show readable numbers.
inline void PrintTo(const Rect& rect, std::ostream* out) {
    *out << rect.x << " " << rect.y << " " << rect.width << " x " << rect.height;
}

}  // namespace engine
