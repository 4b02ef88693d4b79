#pragma once

#include <vector>

#include "config/StarUp.h"
#include "engine/core/Component.h"

namespace spare {

// One slot for all heroes of a kind that a star takes, with their number. Template:
// UIForm/ItemStarUpMaterial.
class ItemStarUpMaterial : public engine::Component {
 public:
    void SetInit();  // nothing is known yet
    void SetData(const config::StarUpMaterial& wanted, int32_t count, int32_t index);
    // Those who are chosen, by their ids in the table.
    void SetSelected(const std::vector<int32_t>& heroes);
    bool IsRequirementSatisfied() const { return _chosen >= _wantedCount; }
    void SetRPShow(bool shown);
    int32_t Index() const { return _index; }

 private:
    void ShowWanted();
    void ShowHero(int32_t staticID);
    void ShowCount();
    void SetGrey(bool isGrey);

    config::StarUpMaterial _wanted;
    int32_t _wantedCount = 0, _chosen = 0, _index = 0;
};

}  // namespace spare
