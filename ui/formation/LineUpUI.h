#pragma once

#include "framework/BaseUIForm.h"
#include "player/Records.h"
#include "ui/formation/FormationBoard.h"
#include "ui/widgets/HeroPicker.h"

namespace ui {

// The line-up editor, on Form/Formation: a board, everybody who could come along, auras and a pet.
// What the player edits is one value; all that is seen is drawn from it. Forms derive from this
// class and say who may come, what the power is and what the main button does.
class LineUpUI : public framework::BaseUIForm {
 public:
    LineUpUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;

    const player::Formation& LineUp() const { return _lineUp; }
    int32_t PetID() const { return _petID; }                  // 0: none
    player::HeroList Fighters() const;                        // without the role
    bool HasSomeoneLike(const player::HeroData& hero) const;  // the same one, at whatever star

 protected:
    // Shows another line-up. heroes: everybody who could come, in this order.
    void Edit(const player::Formation& lineUp, int32_t petID, const player::HeroList& heroes);

    // Whether he may join those who fight; if not, it tells the player why.
    virtual bool MayJoin(const player::HeroRef& hero) = 0;
    virtual player::HeroRef HeroOf(int64_t id) const;
    virtual void FillSlab(engine::Ref<ItemFormationGrid> slab, int64_t id);
    virtual void MarkCard(engine::Ref<ItemHero> card, const player::HeroRef& hero);
    virtual int64_t Power() const;
    virtual bool LeaderFights() const { return true; }
    virtual void LeaveOutGone();
    virtual void OnEdited() {}  // not when somebody only changes his place

 private:
    bool IsTaken(int32_t place) const;
    void ShowLineUp();
    void TapCard(player::HeroRef hero);
    void TapUnit(int64_t id);
    void TakeOff(int64_t id);
    void Move(int from, int to);
    void ShowAuras();
    void ChoosePet();
    void TakePet(const framework::Event& event);

    player::Formation _lineUp;
    player::HeroList _comers;  // who could fight
    int32_t _petID = 0;
};

}  // namespace ui
