#pragma once

#include "engine/core/Component.h"
#include "player/Records.h"

namespace ui {

// A hero's card: head, quality, camp, stars and level. Monsters and heroes that are still to be
// drawn by lot have one, too. The marks are the screen's: in a list that reuses its cards it sets
// all that it uses each time. SetData clears them.
class ItemHero : public engine::Component {
 public:
    // Someone of the table heroes. FromId: whose quality he keeps; 0: his own. Level 0 isn't shown.
    void SetData(int32_t level, int32_t staticID, int32_t FromId = 0);
    // With needCollege he has the level that the college gives him.
    void SetData(const player::HeroRef& hd, bool needCollege = false);
    void SetDataMonster(int32_t staticID);
    void SetDataGuildMonster(int32_t staticID);
    // Any hero of a camp; 0: of any.
    void SetRandomHero(int32_t camp, int32_t star, int32_t level);
    void SetStar(int32_t starLV);

    void SetIsSelected(bool selected);  // with a tick
    void SetIsFocus(bool focus);
    void SetIsMask(bool masked);  // darker
    void SetIsLocked(bool locked);
    void SetIsForbidden(bool forbidden);
    void SetIsRp(bool shown);
    void SetIsShowClasses(bool shown);
    void SetIsStar(bool shown);
    void SetShiny(bool shiny);
    void SetGrey(bool isGrey);
    void SetIsDead(bool isDead) { SetGrey(isDead); }
    // Lights up once, after so many seconds.
    void Showflash(float time = 0);

    bool IsItemLocked() const;
    int32_t Level() const { return _level; }
    const player::HeroRef& HeroData() const { return _heroData; }

 private:
    void Show(const Config::heroes_Record& row, int32_t level, int32_t FromId);
    template <class Record>
    void ShowMonster(int32_t staticID);
    template <class Record>
    void ShowUnit(const Record& row);
    void ShowLevel(int32_t level);
    void ClearMarks();
    void Mark(std::string_view name, bool shown);

    int32_t _level = 0;
    player::HeroRef _heroData;
};

}  // namespace ui
