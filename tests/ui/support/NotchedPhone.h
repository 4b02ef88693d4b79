#pragma once

#include "config/PlayerSource.h"
#include "engine/draw/Screen.h"

// A tall phone that takes room at its upper and lower edge.
struct NotchedPhone : config::PlayerSource {
    NotchedPhone() {
        SetCurrent(this);
        engine::Screen::SetSize({1080, 2400});
    }
    bool IsNotchScreen() const override { return true; }
    float NotchOffsetTop() const override { return 88; }
    float NotchOffsetBottom() const override { return 60; }
};
