/*
 * Shows an amount of one kind of thing next to its icon: a price, what the player owns, or both as
 * a cost. The setters go through Show, which stores what to display and calls Refresh; that counts
 * the bag and writes the text. OnUpdate compares the bag with the count last shown, and refreshes
 * when it differs.
 */
#include "ui/widgets/PriceLabel.h"

#include "config/ThingKinds.h"
#include "engine/ui/Text.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/XConsts.h"
#include "player/PlayerData.h"
#include "player/parts/Bag.h"
#include "proto/Enums.pb.h"
#include "ui/widgets/Inks.h"

namespace ui {

using namespace engine;
using config::ThingKind;
using framework::XConsts;

COMPONENT(PriceLabel) {
    it.Has("exact", &PriceLabel::exact);
}

void PriceLabel::SetPrice(Msg::TObjectType kind, int64_t number, bool isAllNeeded) {
    _isAllNeeded = isAllNeeded;
    Show(Shows::Price, kind, number);
}

void PriceLabel::SetCost(Msg::TObjectType kind, int64_t number) {
    Show(Shows::Cost, kind, number);
}

void PriceLabel::SetOwned(Msg::TObjectType kind) {
    Show(Shows::Owned, kind, 0);
}

void PriceLabel::Show(Shows what, Msg::TObjectType kind, int64_t number) {
    _shows = what;
    _kind = kind;
    _number = number;
    framework::Fill(this).Picture("Icon", XConsts::KAtlasCommon, ThingKind::Of(kind).picture);
    Refresh();
}

void PriceLabel::OnEnable() {
    // Before the first setter there is no kind to count, so nothing is refreshed.
    if (_shows != Shows::Nothing) Refresh();
}

// Most kinds of money change without an event.
void PriceLabel::OnUpdate() {
    if (_shows != Shows::Nothing && player::PlayerData::instance().bag->CountOf(_kind) != _owned)
        Refresh();
}

bool PriceLabel::CanPay(HowToTell how) const {
    // The prefix ui:: is needed, as the method's own name hides the free function.
    return !_isAllNeeded || ui::CanPay(_kind, _number, how);
}

void PriceLabel::Refresh() {
    _owned = player::PlayerData::instance().bag->CountOf(_kind);
    // Owning exactly the number is enough: 80 of 80 isn't short, 79 is.
    _isShort = _isAllNeeded && _shows != Shows::Owned && _owned < _number;
    const auto owned = exact ? std::to_string(_owned) : framework::Number(_owned),
               number = framework::Number(_number);
    if (auto well = Host().Find("TooLittle")) well->SetActive(_isShort);
    auto text = Host().Below<Text>();
    // A cost reads "50/80", and the tag colours just the 50. exact applies to what is owned; the
    // number is always formatted.
    if (_shows == Shows::Cost)
        return text->SetText((_isShort ? "<color=#FF8A74>" + owned + "</color>" : owned) + "/" +
                             number);
    text->SetText(_shows == Shows::Price ? number : owned);
    // Here the whole text takes the colour, and gets the default back once there is enough.
    text->SetColor(_isShort ? inks::KTooLittleOnDark : Color());
}

}  // namespace ui
