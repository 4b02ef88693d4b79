#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "engine/core/Callback.h"
#include "framework/FormPart.h"

namespace ui {

// The best three of a ranking as living figures, on the podium of Form/Ranking.
//
//     podium->Clear();
//     for (auto& player : bestThree) podium->SetPlace(player.rank(), player, "12.3K");
class Podium : public framework::FormPart {
 public:
    static constexpr int KPlaces = 3;

    // Nobody stands on it; vacant is what each slab says then, instead of just that.
    void Clear(std::string vacant = "");
    // Whoever a message tells of. Places that the podium lacks are left out.
    template <class Anyone>
    void SetPlace(int32_t place, const Anyone& who, std::string_view value) {
        Show(place, who.portrait(), who.name(), value);
    }
    engine::Callback<int32_t> chosen;  // a place on which somebody stands

    void OnCreate() override;

 private:
    void Show(int32_t place, int32_t portrait, std::string_view name, std::string_view value);
};

}  // namespace ui
