/*
 * Draws one widget in either of two ways: a ring with a sign for each counted hero, or the picture
 * of a single camp. Both SetData overloads set the visibility of ItemBG, Ring and CampBG, so
 * either can follow the other on the same widget. Both end in ShowFrame, which picks the active or
 * inactive frame. Taps reach OnItemClicked through the handler that OnCreate adds.
 */
#include "ui/widgets/ItemAuraIcon.h"

#include "battle/FightManager.h"
#include "config/StagePlace.h"
#include "config/tables/aura.pb.h"
#include "config/tables/copy.pb.h"
#include "framework/Fill.h"
#include "framework/XConsts.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::XConsts;

COMPONENT(ItemAuraIcon) {}

namespace {

// By camp; a sign of the leader comes first.
constexpr framework::PictureTable KSigns{
    {"光环_骑士", "光环_水", "光环_火", "光环_木", "光环_光", "光环_暗"}};
constexpr framework::PictureTable KGrounds{
    {"无", "光环_水", "光环_火", "光环_木", "光环_光", "光环_暗"}};

}  // namespace

void ItemAuraIcon::OnCreate() {
    OnClick("", [this] {
        // Without a current copy the tap goes through; only a copy with the ID KFirstStage
        // swallows it.
        const auto copy = battle::FightManager::instance().director->RecordCurCopy();
        if (!copy || copy->id() != config::KFirstStage) OnItemClicked();
    });
}

void ItemAuraIcon::SetData(const player::AuraList& records, bool isRole) {
    const auto pieces = Need<Node>("ItemBG")->Children();
    std::vector<std::string_view> signs;
    if (isRole) signs.push_back(KSigns[0]);
    for (auto& aura : records) {
        // An aura is shown whole or not at all, and the first that doesn't fit ends the list. With
        // 6 pieces, a leader and two auras of 3, the first makes 1 + 3 = 4 signs; 4 + 3 = 7 is too
        // many, so two pieces stay dark.
        if (signs.size() + aura->num() > pieces.size()) break;
        signs.insert(signs.end(), aura->num(), KSigns[aura->param()]);
    }
    for (size_t i = 0; i < pieces.size(); ++i) {
        pieces[i]->SetActive(i < signs.size());
        if (i < signs.size()) Fill(pieces[i]).Picture("", XConsts::KAtlasCommon, signs[i]);
    }
    Fill(this).Shown("CampBG", false).Shown("Ring", true).Shown("ItemBG", !signs.empty());
    ShowFrame(!signs.empty());
}

void ItemAuraIcon::SetData(Msg::TCampType campType, int32_t auraLV) {
    Fill(this)
        .Shown("ItemBG", false)
        .Shown("Ring", false)
        .Shown("CampBG", true)
        .Picture("CampBG", XConsts::KAtlasCommon, KGrounds[campType]);
    ShowFrame(auraLV != 0);
}

void ItemAuraIcon::ShowFrame(bool isActive) {
    Fill(this).Picture("AruaBG", XConsts::KAtlasCommon, isActive ? "光环_激活框" : "光环_未激活框");
}

}  // namespace ui
