/*
 * Fills the card of one pet: model, camp, name, skill and button. The pet's level tells whether
 * the player has it, and this changes the look of the card and of the skill; the state, which the
 * caller chooses, decides the button, the mark and the dot. SetData finds the record first and
 * then calls ShowSkill and ShowButtons.
 */
#include "ui/pets/ItemPetUI.h"

#include <algorithm>

#include "config/tables/pet.pb.h"
#include "config/tables/pet_skill.pb.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/XConsts.h"
#include "player/MessageExtend.h"
#include "proto/Records.pb.h"
#include "ui/pets/ItemPet.h"
#include "ui/widgets/Inks.h"
#include "ui/widgets/ItemSkill.h"
#include "ui/widgets/PriceLabel.h"
#include "ui/widgets/UIModelManager.h"

namespace ui {

using engine::Node;
using framework::Fill;
using framework::GetString;
using framework::XConsts;
using player::MessageExtend;

COMPONENT(ItemPetUI) {}

void ItemPetUI::SetData(const Msg::PetInfo& pet, BtnSetState state) {
    const auto record = MessageExtend::GetPetRecord(pet);
    // ShowButtons relies on this return: it reads the record again without a test.
    if (!record) return;
    // Level 0 means that the player doesn't have the pet: the mask covers it, and camp picture and
    // level are hidden.
    const bool isMine = pet.level() > 0;
    UIModelManager::ShowPet(record->prefab(), Need<Node>("PetModel"));
    // The camp is the index into two tables, one for the ground and one for the camp's sign, so
    // both must have the same order.
    Fill(this)
        .Picture("PetBg", XConsts::KAtlasCommon, ItemPet::GroundOf(record->camp()))
        .Picture("PetCampImg", XConsts::KAtlasCommon, XConsts::KCampSpriteName[record->camp()])
        .Shown("PetCampImg", isMine)
        .Text("PetName", GetString(record->name()))
        .Shown("TextLV", isMine)
        .Text("TextLV/Text", GetString("UI_LevelShort", pet.level()))
        .Shown("MaskImg", !isMine)
        .Shown("PetSelectedBG", state == Battle)
        .Shown("RP", state == Culture && MessageExtend::CanPetGrow(pet));
    ShowSkill(pet);
    ShowButtons(pet, state);
}

void ItemPetUI::ShowSkill(const Msg::PetInfo& pet) {
    const auto skill = MessageExtend::GetPetSkillRecord(pet);
    // A pet without a skill record still gets its buttons, as only this method ends here.
    if (!skill) return;
    const bool isMine = pet.level() > 0;
    Need<ItemSkill>("SkillPos")->SetDataPetSkill(skill->id(), 0);
    // A pet that isn't owned shows its skill as at level 1, in soft ink: level 0 is read as 1,
    // level 7 stays 7.
    Fill(this)
        .Text("TextSkillName", GetString(skill->name()))
        .Color("TextSkillName", isMine ? inks::KPlain : inks::KSoft)
        .Text("TextSkillContent",
              MessageExtend::GetPetSkillDesc(*skill, std::max(pet.level(), 1),
                                             isMine ? inks::KGood : inks::KSoft));
}

void ItemPetUI::ShowButtons(const Msg::PetInfo& pet, BtnSetState state) {
    // The state is the index, so the labels must follow the order of the values of BtnSetState.
    static constexpr const char* KLabels[] = {"UI_UnlockPet", "UI_CulturePet", "UI_BattlePet",
                                              "UI_UnBattlePet"};
    // Only the unlock state has a price. In the others it is 0, which hides UnlockObj, as does a
    // pet that costs nothing to unlock.
    const int32_t price = state == Unlock ? MessageExtend::GetPetRecord(pet)->unlock_exp() : 0;
    Need<PriceLabel>("UnlockObj")->SetPrice(Msg::EObject_PetExp, price);
    Fill(this).Text("BtnSet/Label", GetString(KLabels[state])).Shown("UnlockObj", price > 0);
}

}  // namespace ui
