#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/core/Routine.h"
#include "ui/practice/PhonePage.h"

namespace ui {

// A question of the phone's own, in English:
//     const int answer = co_await Sheet::Ask("Store", "Gems: $4.99", {"Pay", "Cancel"});
class Sheet final : public PhonePage {
 public:
    // The number of the answer, the last one for the back key.
    static engine::RoutineOf<int> Ask(std::string title, std::string text,
                                      std::vector<std::string> answers);

    void OnCreate() override;
    void OnBack() override { _answer = _answers - 1; }

 private:
    void SetData(const std::string& title, const std::string& text,
                 const std::vector<std::string>& answers);

    std::optional<int> _answer;
    int _answers = 0;
};

}  // namespace ui
