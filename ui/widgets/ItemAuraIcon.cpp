#include "ui/widgets/ItemAuraIcon.h"

#include <algorithm>

#include "battle/FightManager.h"
#include "config/tables/aura.pb.h"
#include "config/tables/copy.pb.h"
#include "engine/ui/Image.h"
#include "framework/Fill.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::UIManager;
using framework::XConsts;

COMPONENT(ItemAuraIcon) {}

constexpr int32_t KFirstCopy = 101;

void ItemAuraIcon::OnCreate() {
    OnClick("", [this] {
        const auto copy = battle::FightManager::instance().director->RecordCurCopy();
        if (!copy || copy->id() != KFirstCopy) OnItemClicked();
    });
}

void ItemAuraIcon::SetData(const player::AuraList& records, bool isRole) {
    std::vector<int32_t> camps(isRole ? 1 : 0, 0);  // one for each gem; 0 is the player's unit
    const auto gems = Need<Node>("Gems");
    for (auto& record : records) {
        if (camps.size() + static_cast<size_t>(record->num()) > gems->ChildCount()) break;
        camps.insert(camps.end(), static_cast<size_t>(record->num()), record->param());
    }
    for (size_t i = 0; i < gems->ChildCount(); ++i) {
        gems->Child(i)->SetActive(i < camps.size());
        if (i < camps.size())
            UIManager::SetImageSpriteFromAtlas(gems->Child(i)->Get<Image>(), XConsts::KAtlasCommon,
                                               XConsts::KCampLVSpriteName[camps[i]]);
    }
    const auto strongest =
        std::ranges::max_element(records, {}, [](const auto& record) { return record->num(); });
    Show(strongest == records.end() ? 0 : (*strongest)->param(), isRole || !records.empty());
}

void ItemAuraIcon::SetData(Msg::TCampType camp, int32_t auraLV) {
    Fill(this).Shown("Gems", false);
    Show(camp, auraLV != 0);
}

void ItemAuraIcon::Show(int32_t camp, bool isActive) {
    Fill(this)
        .Picture("CampBG", XConsts::KAtlasCommon, XConsts::KCampLVSpriteName[camp])
        .Picture("AruaBG", XConsts::KAtlasCommon, isActive ? "光环_激活框" : "光环_未激活框");
}

}  // namespace ui
