#pragma once

#include "ui/city/TownUI.h"

namespace ui {

// The town behind the hub's middle button.
class UI_City3D : public TownUI {
 public:
    void OnCreate() override;

 private:
    engine::Ref<City3D> Town() const override;
    const std::vector<Building>& Buildings() const override;
};

}  // namespace ui
