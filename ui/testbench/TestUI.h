#pragma once

#include <array>
#include <vector>

#include "engine/ui/Dropdown.h"
#include "framework/BaseUIForm.h"
#include "ui/testbench/BenchRow.h"

namespace ui {

// Chooses who fights on the test bench: six of each side, by stars, class and name. The rows are
// kept on the device.
class TestUI : public framework::BaseUIForm {
 public:
    TestUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;

 private:
    static constexpr int KRows = 6;

    // A table's units by the names under which they are offered, in its order.
    struct Units {
        struct Unit {
            std::string name;
            int32_t id, star, kind;
        };
        std::vector<Unit> all;
        void Add(const Unit& unit);  // a later one of the same name takes its place
        int64_t IdOf(const std::string& name) const;
    };
    struct Team {
        std::string node;
        Units units;
        std::array<BenchRow, KRows> rows;
    };

    void Prepare(Team& team);
    void Restore(Team& team, const std::string& text);
    void OfferNames(Team& team, int row);
    template <class Widget>
    engine::Ref<Widget> In(const Team& team, int row, std::string_view name);
    void ReadNumber(const std::string& text, int32_t& number);

    void Confirm();
    engine::Routine StartLater();
    void Keep();

    Team _heroes{"Heroes", {}, {}}, _foes{"Foes", {}, {}};
};

}  // namespace ui
