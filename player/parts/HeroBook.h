#pragma once

#include "player/Records.h"

namespace player {

// The book of all kinds of heroes that the player ever had, which strengthens every hero of his.
class HeroBook {
 public:
    void Fill(const Msg::GetHeroListA& msg);  // at a login
    void AddHeroBook(int32_t heroStaticID);
    // Levels are the server's alone. A page that isn't there stays away.
    void SetPage(const Msg::HeroBookUnit& page);

    // By HeroData::GetHeroBookID.
    const Records<int32_t, Msg::HeroBookUnit>& HeroBookMap() const { return _pages; }
    const Counts& HeroBookPropertyByHero() const { return _heroBookPropertyByHero; }
    const Properties& HeroBookPropertyByBook() const { return _heroBookPropertyByBook; }
    int32_t HeroBookLevel() const { return _heroBookLevel; }
    int32_t HeroBookPoint() const { return _heroBookPoint; }

    // What the player can do with a page next.
    enum class Waits { ForNothing, ForOpening, ForLevelUp, ForStory };
    static Waits WaitsFor(const Msg::HeroBookUnit& page);
    bool IsHeroStoryRP() const;
    bool IsHeroBookActiveOrLevelUp() const;

 private:
    void Sum();

    Records<int32_t, Msg::HeroBookUnit> _pages;
    Counts _heroBookPropertyByHero;      // amounts
    Properties _heroBookPropertyByBook;  // fractions
    int32_t _heroBookLevel = 0, _heroBookPoint = 0;
};

}  // namespace player
