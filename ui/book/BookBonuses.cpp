#include "ui/book/BookBonuses.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/book_hero_property.pb.h"
#include "engine/core/Lists.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/GetString.h"
#include "player/MessageExtend.h"
#include "proto/Enums.pb.h"
#include "proto/PlayerRecords.pb.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::GetString;

namespace {

struct Look {
    const char *icon, *label;
};

Look LookOf(int32_t property) {
    switch (property) {
        case Msg::EHeroPropertyType_HP:
            return {"heart-small", "UI_HeroBookTotalHP2"};
        case Msg::EHeroPropertyType_ATK:
            return {"sword-small", "UI_HeroBookTotalATK2"};
        case Msg::EHeroPropertyType_DEF:
            return {"shield-small", "UI_HeroBookTotalDEF2"};
        default:
            return {"star-small", ""};
    }
}

std::string LabelOf(int32_t property) {
    const Look look = LookOf(property);
    return *look.label ? GetString(look.label) : "";
}

}  // namespace

void ShowBonuses(const Ref<Node>& parent, const std::vector<BookBonus>& bonuses) {
    framework::FillRows(parent, "Form/CardRow", bonuses, [](Ref<Node> row, const BookBonus& bonus) {
        Fill(row)
            .Picture("Icon", "Icons", LookOf(bonus.property).icon)
            .Text("Label", LabelOf(bonus.property))
            .Text("Text", bonus.value)
            .Text("Gain", bonus.gain);
    });
}

void ShowGains(const Ref<Node>& parent, const std::vector<BookBonus>& bonuses) {
    framework::FillRows(parent, "UIForm/BookGain", bonuses,
                        [](Ref<Node> row, const BookBonus& bonus) {
                            Fill(row).Text("Text", LabelOf(bonus.property) + " " + bonus.gain);
                        });
}

player::Counts BonusesOf(const Msg::HeroBookUnit& page) {
    player::Counts amounts;
    const auto row = config::CfgMgr::GetRecordById<Config::book_hero_property>(
        player::MessageExtend::GetHeroPropertyStaticID(page));
    for (int i = 0; row && i < row->pro_type_size(); ++i)
        amounts.Set(row->pro_type(i), ShownAt(row->pro_num(), i));
    return amounts;
}

std::string PercentText(float fraction) {
    return config::Format("+{0:F1}%", fraction * 100);
}

}  // namespace ui
