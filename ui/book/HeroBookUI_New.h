#pragma once

#include <array>
#include <vector>

#include "framework/BaseUIForm.h"
#include "player/Records.h"

namespace ui {

class ItemHeroForBook_New;

// The hero book: all kinds of heroes, camp by camp, and how far the whole book has come.
class HeroBookUI_New : public framework::BaseUIForm {
 public:
    HeroBookUI_New() : BaseUIForm(framework::UIType::Dialog()) {}
    void OnCreate() override;
    void OnOpen() override;

    // Where the lesson of the book points; none at other times.
    engine::Ref<ItemHeroForBook_New> ItemBookGuide;

 private:
    void ChooseCamp(int tab);
    void ListHeroes();
    void ShowPages();
    void ShowDots();
    void ShowTotal();
    void TapHero(size_t group, int index);
    engine::Routine ScrollToLesson();
    engine::Routine OpenPage(config::RecordRef<Config::heroes_Record> hero);

    void Remember();
    void TellOfChapter();

    static constexpr size_t KGroups = 3;  // legends, old hands, helpers
    std::array<player::RecordList<Config::heroes_Record>, KGroups> _heroes;
    int32_t _camp = 0;
    // The book as the player has seen it: what has risen since is told.
    int32_t _seenLevel = 0;
    player::Properties _seenBonuses;
};

}  // namespace ui
