/*
 * Writes place, name and value into a row. SetOwn passes the player's own message to the same
 * SetData as anybody else's, which sets the portrait and then calls Show.
 */
#include "ui/widgets/RankedRow.h"

#include "framework/Fill.h"
#include "framework/Plain.h"
#include "player/PlayerData.h"
#include "proto/Player.pb.h"
#include "ui/widgets/PlaceSign.h"

namespace ui {

COMPONENT(RankedRow) {}

void RankedRow::SetOwn(int32_t place, std::string_view value) {
    SetData(place, *player::PlayerData::instance().PlayerInfo, value);
}

void RankedRow::Show(int32_t place, std::string_view name, std::string_view value) {
    Need<PlaceSign>("Place")->SetPlace(place);
    framework::Fill(this)
        .Text("Name", framework::Plain(name, framework::KLongestName))
        .Text("Value/Text", value);
}

}  // namespace ui
