#pragma once

#include <set>

#include "ui/formation/LineUpUI.h"

namespace Msg {
class FormationInfo;
}

namespace ui {

// The line-up of the campaign, the arena, the ladder, or of a fight that is about to begin.
//
//     Show<ChangeFormationUI_New>()->SetType(ChangeFormationUI_New::EFormationUIType_Select,
//                                            {this, &CopyUI::Start});
//     void CopyUI::Start(const Msg::FormationInfo& formation, int32_t petID);
class ChangeFormationUI_New : public LineUpUI {
 public:
    enum TFormationUIType {
        EFormationUIType_Normal,    // the five of the campaign; saved
        EFormationUIType_PVP,       // the arena's; saved
        EFormationUIType_Select,    // one of the five, for a fight
        EFormationUIType_Mythical,  // for a mythical copy, which keeps some camps and classes out
        EFormationUIType_Ladder,    // the ladder's; saved
    };
    // Takes a formation and the id of its pet, 0 for none. The editor stays open: a fight that
    // begins closes it.
    using OnSelectFormation = engine::Callback<const Msg::FormationInfo&, int32_t>;

    void SetType(TFormationUIType type, OnSelectFormation onSelectFormation = {},
                 int32_t MythicalCopyID = 0);
    void OnCreate() override;
    void OnCloseAsked() override;

 protected:
    bool MayJoin(const player::HeroRef& hero) override;
    void MarkCard(engine::Ref<ItemHero> card, const player::HeroRef& hero) override;
    void OnEdited() override { _isFormationChanged = true; }

 private:
    void ShowFormation(int32_t index);
    player::Formation FirstLineUp() const;
    bool IsBarred(const player::HeroData& hero) const;
    Msg::FormationInfo Edited() const;
    engine::Routine SaveOrClose(bool saves);
    engine::Routine Save();
    void Fight();

    TFormationUIType _uiType = EFormationUIType_Normal;
    int32_t _editedFormationIndex = 1;
    OnSelectFormation _onSelectFormation;
    std::set<int32_t> _hdCamp, _hdClasses;  // who may not come
    bool _isFormationChanged = false;
};

}  // namespace ui
