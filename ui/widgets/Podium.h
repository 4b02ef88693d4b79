#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Callback.h"
#include "framework/FormPart.h"

namespace ui {

// The best three of a ranking as living figures, on the podium of Form/Ranking.
//
//     podium->SetBest({{1, winner, "12.3K"}, {2, second, "11.9K"}});
class Podium : public framework::FormPart {
 public:
    static constexpr int KPlaces = 3;

    struct Best {
        template <class Anyone>  // whoever a message tells of
        Best(int32_t place, const Anyone& who, std::string value)
            : place(place), portrait(who.portrait()), name(who.name()), value(std::move(value)) {}
        int32_t place, portrait;
        std::string name, value;
    };
    // Whoever stands there already goes on breathing. vacant is what the slabs of the others say.
    void SetBest(const std::vector<Best>& best, std::string_view vacant = "UI_RankNobody");
    engine::Callback<int32_t> chosen;  // a place on which somebody stands

    void OnCreate() override;
};

}  // namespace ui
