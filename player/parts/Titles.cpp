/*
 * Keeps the titles, portraits and frames that a player owns, adds up what unexpired titles give to
 * the heroes, and changes what is worn. The sum is made on demand: a change to the list sets
 * _nextExpiry to 0, and TitleProperty sums again once the server's clock has reached that value.
 * What the player puts on or looks at is told to the server first, and the local state follows if
 * that could be sent. A shown title that has run out is taken off even without a connection.
 */
#include "player/parts/Titles.h"

#include <algorithm>
#include <utility>

#include "config/tables/CfgMgr.h"
#include "config/tables/title.pb.h"
#include "engine/core/Lists.h"
#include "player/Change.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/Refill.h"
#include "player/Tell.h"
#include "player/parts/ServerTime.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"
#include "proto/PlayerData.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "proto/Role.pb.h"

namespace player {
namespace {

// An end that the clock doesn't reach. It also stands in _nextExpiry when no summed title will
// end, so that TitleProperty keeps its sum until the list changes.
constexpr int64_t KNever = INT64_MAX;

// What was worn or looked at. False without a connection; then nothing has changed.
template <class Notice>
bool Tell(void (Notice::*set)(int32_t), int32_t id) {
    // The setter that is passed in decides which message goes out, since its class is deduced as
    // Notice.
    Notice notice;
    (notice.*set)(id);
    return player::Tell(notice);
}

auto RecordOf(const Msg::TitleUnit& title) {
    return config::CfgMgr::GetRecordById<Config::title>(title.id());
}

// Given at 1000 with a duration of 600, a title ends at 1600. The timestamp is widened before the
// addition, so that the sum can't overflow 32 bits.
int64_t ExpiryOf(const Msg::TitleUnit& title, const Config::title_Record& record) {
    return record.duration() == 0 ? KNever : int64_t{title.timestamp()} + record.duration();
}

// A title without a record in the table counts as invalid, and so does one in the very second of
// its end.
bool IsValid(const Msg::TitleUnit& title) {
    const auto record = RecordOf(title);
    return record &&
           PlayerData::instance().serverTime->GetCurrentTimestamp() < ExpiryOf(title, *record);
}

bool HasNew(const Flags& owned) {
    return std::ranges::any_of(owned, [](auto& entry) { return entry.second; });
}

}  // namespace

void Titles::Fill(const Msg::GetPlayerDataA& msg) {
    PortrailList = proto::ToMap(msg.portraitlist());
    FrameList = proto::ToMap(msg.framelist());
    Refill(_titleList, msg.titlelist());
    // 0 makes the next TitleProperty sum again instead of handing out the sum of the former list.
    _nextExpiry = 0;
}

void Titles::Add(const Kept<Msg::TitleUnit>& title) {
    _titleList.Set(title->id(), title);
    _nextExpiry = 0;
}

void Titles::Remove(int32_t titleID) {
    _titleList.Remove(titleID);
    _nextExpiry = 0;
}

// ---------------------------------------------------------------- bonuses

const Properties& Titles::TitleProperty() const {
    // The reference that is returned points to the kept sum, so its contents change when a later
    // call sums again.
    if (_nextExpiry != KNever &&
        PlayerData::instance().serverTime->GetCurrentTimestamp() >= _nextExpiry)
        SumTitles();
    return _titleProperty;
}

void Titles::SumTitles() const {
    _titleProperty.Clear();
    _nextExpiry = KNever;
    int64_t now = PlayerData::instance().serverTime->GetCurrentTimestamp();
    for (auto& [id, title] : _titleList) {
        auto record = RecordOf(*title);
        // An ended title must not reach the minimum below: its past end would make every call of
        // TitleProperty sum again.
        if (!record || ExpiryOf(*title, *record) <= now) continue;
        // With ends at 1600 and 2000 this becomes 1600. The first call from then on drops the
        // first title and sets 2000.
        _nextExpiry = std::min(_nextExpiry, ExpiryOf(*title, *record));
        for (auto [type, rate] : RatesOf(*record)) _titleProperty[type] += rate;
    }
}

int32_t Titles::GetValidTitleNum() const {
    return static_cast<int32_t>(
        std::ranges::count_if(_titleList, [](auto& entry) { return IsValid(*entry.second); }));
}

// 0 also comes back for a title that isn't owned or has no record, so it doesn't prove that the
// player has it.
int64_t Titles::EndOf(int32_t titleID) const {
    const auto title = _titleList.Get(titleID);
    const auto record = title ? RecordOf(*title) : nullptr;
    return record && record->duration() ? ExpiryOf(*title, *record) : 0;
}

// Types and numbers are paired by their index. A shown 5 becomes 0.05, and a type that is listed
// twice gets the sum of both.
Properties Titles::RatesOf(const Config::title_Record& title) {
    Properties rates;
    for (int i = 0; i < title.pro_type_size(); ++i)
        rates[title.pro_type(i)] += engine::ShownAt(title.pro_num(), i) / 100;
    return rates;
}

static void ShowTitle(int32_t titleID) {
    Change(PlayerData::instance().PlayerInfo).set_showtitle(titleID);
    Post(NotificationMsg::TitleChange);
}

void Titles::WearTitle(int32_t titleID) {
    if (Tell(&Msg::SyncChangeShowTitle::set_titleid, titleID)) ShowTitle(titleID);
}

void Titles::WearPortrait(int32_t portraitID) {
    if (!Tell(&Msg::SyncChangeShowPortrait::set_portraitid, portraitID)) return;
    Change(PlayerData::instance().PlayerInfo).set_showportrait(portraitID);
    Post(NotificationMsg::PlayerInfoChange);
}

void Titles::WearFrame(int32_t frameID) {
    if (!Tell(&Msg::SyncChangeShowFrame::set_frameid, frameID)) return;
    Change(PlayerData::instance().PlayerInfo).set_showframe(frameID);
    Post(NotificationMsg::PlayerInfoChange);
}

void Titles::CheckShowTitleExpire() {
    auto& player = PlayerData::instance();
    auto title = _titleList.Get(player.PlayerInfo->showtitle());
    // A shown title that isn't owned or has no record is left as it is; one that has ended is
    // taken off.
    if (!title || !RecordOf(*title) || IsValid(*title)) return;
    Tell(&Msg::SyncChangeShowTitle::set_titleid, 0);
    ShowTitle(0);  // it is over, whoever hears of it
}

// ---------------------------------------------------------------- what is new

template <class Notice>
static void See(Flags& owned, void (Notice::*set)(int32_t), int32_t id) {
    // Only an entry that is still marked new is told, so looking at it again sends nothing. If the
    // notice can't be sent, the mark stays for another try.
    auto isNew = owned.Find(id);
    if (!isNew || !*isNew || !Tell(set, id)) return;
    *isNew = false;
    Post(NotificationMsg::PlayerInfoChange);
}

void Titles::KnowNewPortrait(int32_t portraitID) {
    See(PortrailList, &Msg::SyncKnowNewPortrait::set_portraitid, portraitID);
}

void Titles::KnowNewFrame(int32_t frameID) {
    See(FrameList, &Msg::SyncKnowNewFrame::set_frameid, frameID);
}

void Titles::KnowNewTitle(int32_t titleID) {
    // For titles the mark lies in the title's own record and not in a Flags map, so See can't
    // serve here.
    auto title = _titleList.Get(titleID);
    if (!title || !title->isnew()) return;
    if (!Tell(&Msg::SyncKnowNewTitle::set_titleid, titleID)) return;
    Change(title).set_isnew(false);
}

bool Titles::CheckPortraiRP() const {
    return HasNew(PortrailList);
}

bool Titles::CheckFrameRP() const {
    return HasNew(FrameList);
}

bool Titles::CheckTitle() const {
    return std::ranges::any_of(
        _titleList, [](auto& entry) { return entry.second->isnew() && IsValid(*entry.second); });
}

}  // namespace player
