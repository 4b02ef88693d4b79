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
#include "ui/widgets/PropertyIcon.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::GetString;

namespace {

struct Labels {
    const char *ofOne, *ofSum;
};

Labels LabelsOf(int32_t property) {
    switch (property) {
        case Msg::EHeroPropertyType_HP:
            return {"UI_HeroBookTotalHP2", "UI_HeroBookTotalHP1"};
        case Msg::EHeroPropertyType_ATK:
            return {"UI_HeroBookTotalATK2", "UI_HeroBookTotalATK1"};
        case Msg::EHeroPropertyType_DEF:
            return {"UI_HeroBookTotalDEF2", "UI_HeroBookTotalDEF1"};
        default:
            return {"", ""};
    }
}

std::string LabelOf(const BookBonus& bonus) {
    const Labels labels = LabelsOf(bonus.property);
    const char* label = bonus.isSum ? labels.ofSum : labels.ofOne;
    return *label ? GetString(label) : "";
}

}  // namespace

void ShowBonuses(const Ref<Node>& parent, const std::vector<BookBonus>& bonuses) {
    framework::FillRows(parent, "Form/CardRow", bonuses, [](Ref<Node> row, const BookBonus& bonus) {
        Fill(row)
            .Picture("Icon", "Icons", PropertyIcon(bonus.property))
            .Text("Label", LabelOf(bonus))
            .Text("Text", bonus.value)
            .Text("Gain", bonus.gain);
    });
}

void ShowGains(const Ref<Node>& parent, const std::vector<BookBonus>& bonuses) {
    framework::FillRows(parent, "UIForm/BookGain", bonuses,
                        [](Ref<Node> row, const BookBonus& bonus) {
                            Fill(row).Text("Text", LabelOf(bonus) + " " + bonus.gain);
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
