#pragma once

#include <optional>

#include "engine/core/Routine.h"
#include "ui/practice/PhonePage.h"

namespace ui {

// Takes some seconds, as a film would. Who leaves it before the end hasn't seen it.
class FilmPage final : public PhonePage {
 public:
    static constexpr double KLength = 6;  // real seconds
    static engine::RoutineOf<bool> Show();

    void OnCreate() override;
    void OnUpdate() override;
    void OnBack() override { _isSeen = false; }

 private:
    double _began = 0;
    std::optional<bool> _isSeen;
};

}  // namespace ui
