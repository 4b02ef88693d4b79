#include "ui/widgets/ItemAuraIcon.h"

#include <algorithm>

#include "battle/FightManager.h"
#include "config/tables/aura.pb.h"
#include "config/tables/copy.pb.h"
#include "framework/Fill.h"
#include "framework/XConsts.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::XConsts;

COMPONENT(ItemAuraIcon) {}

constexpr int32_t KFirstCopy = 101;
constexpr std::string_view KNothing = "无";

void ItemAuraIcon::OnCreate() {
    OnClick("", [this] {
        const auto copy = battle::FightManager::instance().director->RecordCurCopy();
        if (!copy || copy->id() != KFirstCopy) OnItemClicked();
    });
}

void ItemAuraIcon::SetData(const player::AuraList& records, bool isRole) {
    auto auras = records;
    std::ranges::stable_sort(auras, std::ranges::greater(), [](auto& aura) { return aura->num(); });
    const auto signOf = [&](size_t place) {
        return place < auras.size() ? XConsts::KCampSpriteName[auras[place]->param()] : KNothing;
    };
    Show(auras.empty() && isRole ? XConsts::KCampLVSpriteName[0] : signOf(0), signOf(1),
         isRole || !auras.empty());
}

void ItemAuraIcon::SetData(Msg::TCampType camp, int32_t auraLV) {
    Show(XConsts::KCampSpriteName[camp], KNothing, auraLV != 0);
}

void ItemAuraIcon::Show(std::string_view sign, std::string_view second, bool isActive) {
    Fill(this)
        .Picture("CampBG", XConsts::KAtlasCommon, sign)
        .Picture("Second", XConsts::KAtlasCommon, second)
        .Picture("AruaBG", XConsts::KAtlasCommon, isActive ? "光环_激活框" : "光环_未激活框");
}

}  // namespace ui
