#pragma once

#include "framework/FormPart.h"
#include "player/Records.h"

namespace ui {

// A hero becomes another one of his camp: the player chooses, pays for a proposal, and takes it or
// not.
class ClassExchange : public framework::FormPart {
 public:
    void Open();
    bool HasProposal() const { return _converted != nullptr; }
    void Choose(const player::HeroRef& hero);
    // Asks the player whether the proposal shall go, and tells the answer.
    void AskToDrop(std::function<void(bool)> then = {});

    void OnCreate() override;

 private:
    void Show();
    void ShowHero(const std::string& place, const player::HeroRef& hero);
    void Tap(player::HeroRef hero);
    engine::Routine Convert();
    engine::Routine Confirm();

    player::HeroRef _selected;
    player::HeroRef _converted;  // what he would be
};

}  // namespace ui
