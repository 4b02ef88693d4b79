/*
 * Shows one trail_buff record: its name, quality, description and sign. SetData draws the card and
 * leaves the sign to ShowSign, which looks the record up again by id because it can also be called
 * on a node without a card. Both pass the quality through QualityOf before using it.
 */
#include "ui/copies/trial/ItemTrailBuff.h"

#include <algorithm>

#include "config/MessageExtend.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/trail_buff.pb.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/XConsts.h"

namespace ui {

using namespace engine;
using config::CfgMgr;
using framework::Fill;
using framework::GetString;
using framework::Hex;
using framework::XConsts;

COMPONENT(ItemTrailBuff) {}

namespace {

constexpr framework::ColorTable KQualityColors{
    {Hex(0xFFFFFF), Hex(0x00E5FF), Hex(0xF79BFA), Hex(0xFE8300)}};
constexpr Color KValueColor{55 / 255.f, 161 / 255.f, 1 / 255.f, 1};

// Quality picks a colour, a text key and a sprite name, so it is held to 1 to 3: 0 becomes 1 and 7
// becomes 3. Entry 0 of KQualityColors is therefore never read.
int32_t QualityOf(const Config::trail_buff_Record& buff) {
    return std::clamp(buff.quality(), 1, 3);
}

}  // namespace

void ItemTrailBuff::SetData(int32_t buff) {
    const auto row = CfgMgr::GetRecordById<Config::trail_buff>(buff);
    if (!row) return;
    ShowSign(Need<Node>("Sign"), buff);
    const int32_t quality = QualityOf(*row);
    Fill(this)
        .Text("BuffName/Text", GetString(row->name()))
        .Color("BuffName/Text", KQualityColors[quality])
        .Text("BuffQuality", GetString("UI_TrialBuffQuality" + std::to_string(quality)))
        .Text("TextDesc", config::MessageExtend::GetBuffDesc(*row, KValueColor));
}

void ItemTrailBuff::ShowSign(const Ref<Node>& sign, int32_t buff) {
    const auto row = CfgMgr::GetRecordById<Config::trail_buff>(buff);
    if (!row) return;
    Fill(sign)
        .Picture("Quality", XConsts::KAtlasCommon,
                 "buff_品质标志" + std::to_string(QualityOf(*row)))
        .Picture("Icon", XConsts::KAtlasTalent, row->image());
}

}  // namespace ui
