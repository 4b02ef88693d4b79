/*
 * Edits one formation at a time: one of the five teams, or that for PVP, the ladder or a mythical
 * copy. SetType has to come first, as it sets the mode, the callback and the barred camps and
 * classes before it loads a formation through ShowFormation. From there the line-up goes one of
 * two ways: Save sends it to the server, Fight hands it to the callback.
 */
#include "ui/formation/ChangeFormationUI_New.h"

#include <algorithm>

#include "config/tables/CfgMgr.h"
#include "config/tables/mythical_copy.pb.h"
#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "framework/XConsts.h"
#include "player/Ask.h"
#include "player/Guide.h"
#include "player/PlayerData.h"
#include "player/parts/Formations.h"
#include "player/parts/Heroes.h"
#include "player/parts/Pets.h"
#include "player/units/HeroData.h"
#include "proto/Campaign.pb.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"
#include "proto/Records.pb.h"
#include "ui/widgets/TabBar.h"

namespace ui {

using framework::Fill;
using framework::GetString;
using framework::TipsMgr;
using framework::XConsts;
using player::PlayerData;

COMPONENT(ChangeFormationUI_New) {}

// Formations count from 1 to KTeams, the tabs from 0; hence the steps of one between them.
constexpr int32_t KTeams = 5;

void ChangeFormationUI_New::OnCreate() {
    LineUpUI::OnCreate();
    Need<TabBar>("Teams")->chosen.Add(this, [this](int tab) { ShowFormation(tab + 1); });
    OnClick("BtnPrevious", [this] { ShowFormation(_editedFormationIndex - 1); });
    OnClick("BtnNext", [this] { ShowFormation(_editedFormationIndex + 1); });
    OnClick("BtnMain", &ChangeFormationUI_New::Save);
    OnClick("BtnBattle", &ChangeFormationUI_New::Fight);
}

void ChangeFormationUI_New::SetType(TFormationUIType type, OnSelectFormation onSelectFormation,
                                    int32_t MythicalCopyID) {
    _uiType = type;
    _onSelectFormation = std::move(onSelectFormation);
    _isFormationChanged = false;
    // The form can be set up again for another mode, and the bars of the last copy must not
    // remain. They have to be settled before ShowFormation, since FirstLineUp filters by them.
    _hdCamp.clear();
    _hdClasses.clear();
    // Normal and Select both offer the team tabs, but Normal saves and Select fights. A mythical
    // copy fights without tabs; the other modes save and show the PVP description.
    const bool isOfTeams = type == EFormationUIType_Normal || type == EFormationUIType_Select;
    const bool isMythical = type == EFormationUIType_Mythical;
    const bool isForFight = type == EFormationUIType_Select || isMythical;
    Fill(this)
        .Shown("NodeFormationTabs", isOfTeams)
        .Shown("NodePvpDesc", !isOfTeams && !isMythical)
        .Shown("BtnMain", !isForFight)
        .Shown("BtnBattle", isForFight);
    // If the copy isn't found, nothing is barred.
    if (auto copy = isMythical
                        ? config::CfgMgr::GetRecordById<Config::mythical_copy>(MythicalCopyID)
                        : nullptr) {
        _hdCamp = {copy->forbidden_camp().begin(), copy->forbidden_camp().end()};
        _hdClasses = {copy->forbidden_classes().begin(), copy->forbidden_classes().end()};
    }
    // The clamp keeps a current index outside the teams usable: 0 opens team 1, and 7 opens team
    // 5.
    ShowFormation(isOfTeams ? std::clamp(PlayerData::instance().CurrentFormationIndex(), 1, KTeams)
                  : type == EFormationUIType_PVP    ? XConsts::KPVPFormationIndex
                  : type == EFormationUIType_Ladder ? XConsts::KLadderFormationIndex
                                                    : XConsts::KMythicalFormationIndex);
}

// What was edited before is dropped.
void ChangeFormationUI_New::ShowFormation(int32_t index) {
    const auto& player = PlayerData::instance();
    _editedFormationIndex = index;
    Need<TabBar>("Teams")->Choose(index - 1);
    // Hiding the buttons at both ends is what keeps their handlers, which don't check the index,
    // within 1 to KTeams.
    Fill(this).Shown("BtnPrevious", index > 1).Shown("BtnNext", index < KTeams);
    Edit(FirstLineUp(), player.pets->PetFormation().Get(index), player.heroes->SortedHeroList());
}

// As it is saved. One for the mythical copies that nobody has arranged yet begins as the usual
// team.
player::Formation ChangeFormationUI_New::FirstLineUp() const {
    const auto& player = PlayerData::instance();
    const auto& formations = *player.formations;
    auto saved = formations.GetFormation(_editedFormationIndex);
    // A saved formation with a single entry counts as not arranged yet; the default formation is
    // then read in its place.
    if (_uiType == EFormationUIType_Mythical && saved && saved->Size() == 1)
        saved = formations.GetFormation(player.PlayerInfo->defaultformation());
    // With nothing saved, the line-up starts with the role hero alone, at place 5.
    if (!saved) return {{XConsts::KRoleHeroID, 5}};
    player::Formation lineUp;
    // Heroes who aren't found or are barred drop out. The others keep their places, so gaps may
    // remain.
    for (auto [id, place] : *saved) {
        const auto hero = player.GetHeroByID(id);
        if (hero && !IsBarred(*hero)) lineUp.Set(id, place);
    }
    return lineUp;
}

// ---------------------------------------------------------------- who may come

bool ChangeFormationUI_New::IsBarred(const player::HeroData& hero) const {
    // The role hero is exempt, whatever his camp or class. For others one match is enough: a
    // permitted class doesn't help a hero of a forbidden camp.
    return !hero.IsRoleHero() &&
           (_hdCamp.contains(hero.Camp()) || _hdClasses.contains(hero.Classes()));
}

bool ChangeFormationUI_New::MayJoin(const player::HeroRef& hero) {
    // The checks run from the hero himself to the team, and the first that fails gives the only
    // message.
    if (IsBarred(*hero)) {
        TipsMgr::ShowTips(GetString("UI_MythicalNoUseHero"));
        return false;
    }
    if (HasSomeoneLike(*hero)) {
        TipsMgr::ShowErrTips(Msg::ERR_FormationHeroRepeated);
        return false;
    }
    const int32_t room = PlayerData::instance().formations->CurFormationUnlockNum();
    // With room for 4, a hero may join 3 fighters but not 4.
    if (std::ssize(Fighters()) < room) return true;
    TipsMgr::ShowTips(GetString("UI_MaxBattle"));
    return false;
}

void ChangeFormationUI_New::MarkCard(engine::Ref<ItemHero> card, const player::HeroRef& hero) {
    LineUpUI::MarkCard(card, hero);
    // Set either way, so that a card used again for another hero loses the mark.
    card->SetIsForbidden(IsBarred(*hero));
}

// ---------------------------------------------------------------- what becomes of it

Msg::FormationInfo ChangeFormationUI_New::Edited() const {
    Msg::FormationInfo info;
    // The index travels with the line-up, so whoever receives it knows which formation it belongs
    // to.
    info.set_index(_editedFormationIndex);
    proto::FromMap(LineUp(), info.mutable_formation());
    return info;
}

engine::Routine ChangeFormationUI_New::Save() {
    const auto& info = *PlayerData::instance().PlayerInfo;
    Msg::ChangeFormationR wish;
    *wish.mutable_newformation() = Edited();
    // The request names the default and idle formations too, so the present values are sent back
    // to keep them. Only in Normal mode does the edited team become the idle one; saving a PVP
    // line-up leaves it alone.
    wish.set_defaultformation(info.defaultformation());
    wish.set_idleformation(_uiType == EFormationUIType_Normal ? _editedFormationIndex
                                                              : info.idleformation());
    wish.set_petid(PetID());
    // Closes only once the server has answered, so a failed save doesn't lose the edit.
    if (co_await player::Answer<Msg::ChangeFormationA>(wish)) CloseUIForm();
}

void ChangeFormationUI_New::Fight() {
    // Neither saves nor closes the form; what follows is left to the callback given to SetType.
    _onSelectFormation(Edited(), PetID());
}

void ChangeFormationUI_New::OnCloseAsked() {
    const auto& guide = player::GuideManager::Current();
    const bool isLesson = guide.IsGuideDoing(Msg::EGuideStep_ChangeFormation) ||
                          guide.IsGuideDoing(Msg::EGuideStep_ChangeFormation2);
    const bool isForFight =
        _uiType == EFormationUIType_Select || _uiType == EFormationUIType_Mythical;
    // The question is asked only where there is something to save: not when choosing for a fight
    // and not without changes. During the two guide steps it is left out even if there are
    // changes.
    if (isForFight || !_isFormationChanged || isLesson) return CloseUIForm();
    TipsMgr::ShowDialogPrompt(GetString("UI_Notice"), GetString("UI_ChangeLineup_Prompt"), false,
                              {this, &ChangeFormationUI_New::SaveOrClose});
}

engine::Routine ChangeFormationUI_New::SaveOrClose(bool saves) {
    // Save closes the form itself when it succeeds, so closing here as well would also shut it
    // after a failure.
    if (saves)
        co_await Save();
    else
        CloseUIForm();
}

}  // namespace ui
