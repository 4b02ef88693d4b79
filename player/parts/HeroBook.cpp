/*
 * Keeps a page for each kind of hero and works out from the pages' levels what the book gives:
 * points, a book level and two sets of properties. Fill and SetPage store what the server sent and
 * then call Sum, which rebuilds all of these numbers. AddHeroBook touches only a page's top star
 * and leaves the numbers alone. The remaining methods judge from a page what the player can do
 * with it, and count nothing until the function is unlocked, except WaitsFor, which looks at the
 * page alone.
 */
#include "player/parts/HeroBook.h"

#include <algorithm>

#include "config/tables/CfgMgr.h"
#include "config/tables/book_hero_property.pb.h"
#include "config/tables/book_total_property.pb.h"
#include "engine/core/Lists.h"
#include "player/Change.h"
#include "player/MessageExtend.h"
#include "player/Numbers.h"
#include "player/PlayerData.h"
#include "player/Pushes.h"
#include "player/Refill.h"
#include "player/parts/Bag.h"
#include "player/parts/Unlocks.h"
#include "player/units/HeroData.h"
#include "proto/Enums.pb.h"
#include "proto/Heroes.pb.h"
#include "proto/PlayerRecords.pb.h"

using config::CfgMgr;
using engine::ShownAt;

namespace player {
namespace {

constexpr int32_t KStoryStar = 3;

bool IsOpen() {
    return PlayerData::instance().unlocks->IsGameFunctionEnable(Msg::EGameFunction_HeroBook);
}

}  // namespace

void HeroBook::Fill(const Msg::GetHeroListA& msg) {
    Refill(_pages, msg.herobookinfo());
    Sum();
}

void HeroBook::AddHeroBook(int32_t heroStaticID) {
    int32_t id = HeroData::GetHeroBookID(heroStaticID), star = HeroData::GetHeroStar(heroStaticID);
    auto unit = _pages.Get(id);
    if (!unit) {
        // A new page gets only its id, so its level is 0 and WaitsFor answers ForOpening.
        auto first = std::make_shared<Msg::HeroBookUnit>();
        first->set_herobookid(id);
        _pages.Set(id, unit = first);
    }
    // The top star never falls: a page at 5 stays at 5 when a hero of 3 stars joins, and a page at
    // 3 rises to 5.
    Change(unit).set_curtopstar(std::max(unit->curtopstar(), star));
}

void HeroBook::SetPage(const Msg::HeroBookUnit& page) {
    if (!_pages.Has(page.herobookid())) return;
    _pages.Set(page.herobookid(), Share(page));
    Sum();
}

void HeroBook::Sum() {
    // Everything is added up from nothing, so without clearing first a second call would count
    // each page twice.
    _heroBookPropertyByHero.Clear();
    _heroBookPropertyByBook.Clear();
    _heroBookLevel = _heroBookPoint = 0;
    for (auto& [id, unit] : _pages) {
        // The points are the sum of the pages' levels. A page without a row of properties still
        // counts here, and only the loop below skips it.
        _heroBookPoint = Counted(_heroBookPoint, unit->level());
        auto row = CfgMgr::GetRecordById<Config::book_hero_property>(
            MessageExtend::GetHeroPropertyStaticID(*unit));
        for (int i = 0; row && i < row->pro_type_size(); ++i) {
            auto& sum = _heroBookPropertyByHero[row->pro_type(i)];
            sum = Counted(sum, ShownAt(row->pro_num(), i));
        }
    }
    // Only the level that is reached counts, not those below it.
    config::RecordRef<Config::book_total_property_Record> reached;
    auto levels = CfgMgr::GetTable<Config::book_total_property>();
    for (auto& level : levels->records())
        if (level.req_point() <= _heroBookPoint && level.id() > _heroBookLevel) {
            // The highest id within reach wins, whatever the order of the rows. If levels 1, 2 and
            // 3 need 10, 30 and 60 points, 45 points give level 2, while 5 points leave level 0
            // and no properties by book.
            _heroBookLevel = level.id();
            reached = {levels, &level};
        }
    for (int i = 0; reached && i < reached->hero_pro_type_size(); ++i)
        _heroBookPropertyByBook[reached->hero_pro_type(i)] +=
            ShownAt(reached->hero_pro_num(), i) / 100;
}

static bool HasStory(const Msg::HeroBookUnit& page) {
    return !page.isgetaward() && page.curtopstar() >= KStoryStar;
}

// The order decides when several things are possible: a page that can level up and also has a
// story says ForLevelUp. IsHeroStoryRP asks HasStory directly, so it still sees that story.
HeroBook::Waits HeroBook::WaitsFor(const Msg::HeroBookUnit& page) {
    if (page.level() == 0) return Waits::ForOpening;
    if (MessageExtend::IsCanLevelUp(page)) return Waits::ForLevelUp;
    return HasStory(page) ? Waits::ForStory : Waits::ForNothing;
}

bool HeroBook::IsHeroStoryRP() const {
    return IsOpen() &&
           std::ranges::any_of(_pages, [](auto& entry) { return HasStory(*entry.second); });
}

bool HeroBook::IsHeroBookActiveOrLevelUp() const {
    return IsOpen() && std::ranges::any_of(_pages, [](auto& entry) {
               const auto waits = WaitsFor(*entry.second);
               return waits == Waits::ForOpening || waits == Waits::ForLevelUp;
           });
}

// ---------------------------------------------------------------- what the server has granted

static void Follow(const Msg::HeroBookUnit& page) {
    // Both answers carry the whole page, so it replaces the old one and the sums are made again.
    PlayerData::instance().heroBook->SetPage(page);
}

ACCEPTED(HeroBookActiveA) {
    Follow(msg.hbu());
}

ACCEPTED(HeroBookLevelUpA) {
    Follow(msg.hbu());
}

ACCEPTED(GetHeroBookAwardA) {
    auto& player = PlayerData::instance();
    player.bag->AddVrmb(msg.vrmb(), Msg::EVRmbAddType_HeroBookAward, true);
    // The answer names a hero, not a page, so the page is found by his book id. Marking it as
    // taken makes HasStory false.
    if (auto page = player.heroBook->HeroBookMap().Get(HeroData::GetHeroBookID(msg.herostaticid())))
        Change(page).set_isgetaward(true);
}

}  // namespace player
