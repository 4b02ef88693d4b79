#pragma once

#include <unordered_set>
#include <vector>

#include "engine/core/Routine.h"
#include "framework/BaseUIForm.h"
#include "ui/heroes/stars/StarUpPlans.h"

namespace ui {

class HeroPicker;
class HeroSlot;
class ItemHero;

// The star hall: a hero, and the others whom he takes for one more star. Without a hero it offers
// to do all at once that can be done.
class HeroStarUpNewUI : public framework::BaseUIForm {
 public:
    HeroStarUpNewUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;

 private:
    // ---- what it shows
    void ShowHeroes();
    player::HeroList HeroesToChoose() const;
    void FillCard(engine::Ref<ItemHero> card, player::HeroRef hero);
    void ShowSelected();
    void ShowMaterials();
    void ShowPlan();
    bool IsChosen(const player::HeroRef& hero) const;
    bool CheckSatifsyStarUp() const;

    // ---- what the player does
    void SetEmpty();
    void Tap(player::HeroRef hero);
    void SetSelected(const player::HeroRef& hero);
    void ToggleMaterial(const player::HeroRef& hero);
    void StartMaterialAnimation(const player::HeroRef& hero);
    void TakeBack(int slot);
    void OnOneButtonCheckUpStar();
    engine::Routine StarUp();

    player::HeroRef _selectedHero;
    std::vector<int64_t> _materials;  // in the order of choosing, which is that of the slots
    engine::Ref<HeroSlot> _arriving;  // of the last one
    std::unordered_set<int64_t> _ready;
    StarUpPlan _plan;
    bool _isPlanWise = false;
    engine::Ref<HeroPicker> _picker;
};

}  // namespace ui
