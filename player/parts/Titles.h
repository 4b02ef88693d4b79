#pragma once

#include <vector>

#include "player/Records.h"

namespace Config {
class title_Record;
}

namespace player {

// Titles, which strengthen the player's heroes until they expire, and portraits and frames.
class Titles {
 public:
    Flags PortrailList, FrameList;  // owned: whether it is new

    void Fill(const Msg::GetPlayerDataA& msg);  // at each login
    const Records<int32_t, Msg::TitleUnit>& TitleList() const { return _titleList; }
    void Add(const Kept<Msg::TitleUnit>& title);
    void Remove(int32_t titleID);
    const Properties& TitleProperty() const;  // fractions
    void CheckShowTitleExpire();
    int32_t GetValidTitleNum() const;
    int64_t EndOf(int32_t titleID) const;  // by the server's clock; 0: it lasts for ever
    static Properties RatesOf(const Config::title_Record& title);
    // What others see; 0: none.
    void WearTitle(int32_t titleID);
    void WearPortrait(int32_t portraitID);
    void WearFrame(int32_t frameID);

    void KnowNewPortrait(int32_t portraitID);
    void KnowNewFrame(int32_t frameID);
    void KnowNewTitle(int32_t titleID);
    bool CheckPortraiRP() const;
    bool CheckFrameRP() const;
    bool CheckTitle() const;

 private:
    void SumTitles() const;

    Records<int32_t, Msg::TitleUnit> _titleList;
    mutable Properties _titleProperty;
    mutable int64_t _nextExpiry = 0;  // of the titles that are in the sum; 0: it is out of date
};

}  // namespace player
