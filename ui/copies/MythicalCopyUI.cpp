/*
 * Lists the mythical copies with their stars, their locks and a mark for waiting chests. OnOpen
 * picks the row to begin with, ShowCopies sets the number of rows, and FillRow draws each from the
 * player's copy data. List indexes count from 0 and copies from 1, so each crossing between the
 * two adds or takes away one. A tap on a row hands its copy to the form with the stages.
 */
#include "ui/copies/MythicalCopyUI.h"

#include "config/LanguageManager.h"
#include "config/LuaFunc.h"
#include "engine/core/Lists.h"
#include "engine/ui/Image.h"
#include "engine/ui/RecyclingList.h"
#include "framework/Fill.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "player/PlayerData.h"
#include "player/parts/Copies.h"
#include "player/parts/Unlocks.h"
#include "proto/Enums.pb.h"
#include "ui/copies/MythicalCopyCustomsUI.h"
#include "ui/widgets/Inks.h"

namespace ui {

using namespace engine;
using config::LuaFunc;
using framework::Fill;
using framework::GetString;
using framework::XConsts;
using player::Copies;
using player::PlayerData;

COMPONENT(MythicalCopyUI) {}

namespace {

const Copies& TheCopies() {
    return *PlayerData::instance().copies;
}

// The unlock table sets how many copies there are: one entry for each, with copy 1 at index 0.
int32_t CopyCount() {
    return static_cast<int32_t>(LuaFunc::instance().KMythicalCopyUnlockLevel.size());
}

// The first one with a chest to open, else the one behind those that have brought all stars.
int FirstOfInterest() {
    // Holds a list index, not a copy number. A waiting chest in copy 2 returns 1 at once. With no
    // chest waiting and copies 1 and 2 complete, it ends as 2, which is the row of copy 3.
    int first = 0;
    for (int32_t copy = 1; copy <= CopyCount(); ++copy) {
        if (TheCopies().HasWaitingChest(copy)) return copy - 1;
        const int32_t all = Copies::AllMythicalStars(copy);
        // A copy without stars to win has 0 of 0; the test for all > 0 keeps it from counting as
        // complete. The copy number itself is the index of the row behind it.
        if (all > 0 && TheCopies().MythicalStars(copy) == all) first = copy;
    }
    return first;
}

// Meant for a closed copy: a lock other than Stars is explained by the entry of the unlock table,
// so None must not come here. FillRow asks only when the copy is closed.
std::string ReasonOf(Copies::MythicalLock lock, int32_t copy) {
    if (lock == Copies::MythicalLock::Stars) return std::string(GetString("UI_HalfTheStarsBefore"));
    const int32_t opening = ShownAt(LuaFunc::instance().KMythicalCopyUnlockLevel, copy - 1);
    return config::Format(GetString("UI_CustomsUnlock"),
                          config::LanguageManager::instance().StringCopyShort(opening));
}

}  // namespace

void MythicalCopyUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<RecyclingList>("Copies")->filled.Add(this, &MythicalCopyUI::FillRow);
    OnRowClick("Copies", "", &MythicalCopyUI::OpenStages);
    Draw(&MythicalCopyUI::ShowCopies);
}

void MythicalCopyUI::OnOpen() {
    BaseUIForm::OnOpen();
    // Worked out anew at each opening, as stars and chests may have changed since the last one.
    Need<RecyclingList>("Copies")->BeginWith(FirstOfInterest());
    PlayerData::instance().unlocks->KnowNewFunction(Msg::EGameFunction_MythicalCopy);
}

void MythicalCopyUI::ShowCopies() {
    Need<RecyclingList>("Copies")->SetCount(CopyCount());
}

void MythicalCopyUI::FillRow(Ref<Node> row, int index) {
    const int32_t copy = index + 1;
    const int32_t stars = TheCopies().MythicalStars(copy), all = Copies::AllMythicalStars(copy);
    const auto lock = TheCopies().LockOfMythicalCopy(copy);
    const bool isOpen = lock == Copies::MythicalLock::None;
    // The count turns to the good colour only when all stars are won; 0 of 0 stays plain.
    const Color& color = all > 0 && stars == all ? inks::KGood : inks::KPlain;
    Fill(row)
        .Text("TextCopyName",
              config::Format("{0}.{1}", copy,
                             GetString("DATA_MythicalCopyName" + std::to_string(copy))))
        .Picture("Bg", XConsts::KAtlasBackGround, MythicalCopyCustomsUI::PictureOf(copy))
        .Text("PlanTextCon", std::to_string(stars))
        .Text("PlanTextCon1", "/" + std::to_string(all))
        .Color("PlanTextCon", color)
        .Color("PlanTextCon1", color)
        .Text("TipsText", isOpen ? "" : ReasonOf(lock, copy))
        .Shown("Customs", isOpen)
        .Shown("Shield", !isOpen)
        .Shown("Rp", TheCopies().HasWaitingChest(copy))
        .Usable("", isOpen);
    row->Need<Image>("Bg")->SetGrey(!isOpen);
}

void MythicalCopyUI::OpenStages(int index) {
    // SetData must follow Show: on opening, the form goes back to the copy it held before, and
    // this call replaces it with the tapped one.
    framework::UIManager::instance().Show<MythicalCopyCustomsUI>()->SetData(index + 1);
}

}  // namespace ui
