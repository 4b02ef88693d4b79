#pragma once

#include "ui/city/TownUI.h"

namespace ui {

// What lies over the guild's hall: its buildings' signs, and the book to sign in once a day.
class UI_Guild3D : public TownUI {
 public:
    void OnCreate() override;
    void OnOpen() override;
    void OnLateUpdate() override;

 private:
    engine::Ref<City3D> Town() const override;
    const std::vector<Building>& Buildings() const override;
    std::string SignOf(const Building& building) const override;
    void Enter(const Building& building) override;

    void ShowHall();
    engine::Routine SignIn();
};

}  // namespace ui
