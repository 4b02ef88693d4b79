/*
 * Draws a formation's pet as an icon on the ground of its camp, and its dot. A missing pet, one
 * with id 0 and a player without the pet function all lead to the same empty look.
 */
#include "ui/pets/ItemPet.h"

#include "config/tables/pet.pb.h"
#include "framework/Fill.h"
#include "framework/XConsts.h"
#include "player/MessageExtend.h"
#include "player/PlayerData.h"
#include "player/parts/Unlocks.h"
#include "proto/Records.pb.h"

namespace ui {

using framework::Fill;
using framework::XConsts;
using player::MessageExtend;

COMPONENT(ItemPet) {}

namespace {

bool HasPets() {
    return player::PlayerData::instance().unlocks->IsGameFunctionEnable(Msg::EGameFunction_Pet);
}

bool IsPet(const Msg::PetInfo* pet) {
    return pet && pet->id() != 0;
}

}  // namespace

void ItemPet::SetData(const Msg::PetInfo* pet) {
    // Both conditions are needed: a pet in the data stays hidden until the function is unlocked.
    const bool isThere = HasPets() && IsPet(pet);
    Fill(this).Shown("ImgIcon", isThere).Shown("ImgBg", isThere);
    if (!isThere) return;
    if (const auto record = MessageExtend::GetPetRecord(*pet))
        Fill(this)
            .Picture("ImgIcon", XConsts::KAtlasHeroIcon, record->image())
            .Picture("ImgBg", XConsts::KAtlasCommon, GroundOf(record->camp()));
}

std::string_view ItemPet::GroundOf(int32_t camp) {
    // camp is the index, so the order must stay as it is: camp 1 gives the second entry, water.
    static constexpr framework::PictureTable KGrounds{{"无", "宠物系统_龙背景水",
                                                       "宠物系统_龙背景火", "宠物系统_龙背景木",
                                                       "宠物系统_龙背景光", "宠物系统_龙背景暗"}};
    return KGrounds[camp];
}

void ItemPet::ShowDot(bool isShow) {
    Fill(this).Shown("Rp", isShow);
}

void ItemPet::ShowDot(const Msg::PetInfo* pet, bool isFormationUI) {
    // Otherwise every empty place would have a dot before the player can have a pet.
    if (!HasPets()) return ShowDot(false);
    // The order matters: the pet is read only once it is known to be there. A pet that can grow
    // has no dot when isFormationUI is false.
    ShowDot(!IsPet(pet) || (isFormationUI && MessageExtend::CanPetGrow(*pet)));
}

}  // namespace ui
