/*
 * Lists pets and acts on the button in a pet's row. SetData stores the mode and redraws; ShowPets
 * then fills and sorts _pets, and both the filling of rows and the presses use their index into
 * that same vector. StateOf alone decides what a button means, when a row is drawn and again when
 * it is pressed. A press unlocks the pet, opens its growth or posts it as the choice, and that
 * post closes this form too.
 */
#include "ui/pets/PetMainUI.h"

#include <algorithm>

#include "config/PetGrowth.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/pet.pb.h"
#include "engine/ui/RecyclingList.h"
#include "framework/Confirmed.h"
#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/parts/Pets.h"
#include "player/parts/Unlocks.h"
#include "proto/Role.pb.h"
#include "ui/pets/PetCultureUI.h"
#include "ui/pets/PetStarUpRetUI.h"
#include "ui/widgets/CanPay.h"
#include "ui/widgets/PriceLabel.h"

namespace ui {

using namespace engine;
using namespace framework;
using player::PlayerData;
using Pet = player::Kept<Msg::PetInfo>;

COMPONENT(PetMainUI) {}

namespace {

std::vector<Pet> MyPets() {
    std::vector<Pet> pets;
    for (auto& [id, pet] : PlayerData::instance().pets->Owned())
        if (pet->level() > 0) pets.push_back(pet);
    return pets;
}

// Those that the player hasn't got yet, too: at level 0.
std::vector<Pet> AllPets() {
    constexpr int32_t KRowsOfAPet = 100;  // one for each star
    std::vector<Pet> pets;
    const auto table = config::CfgMgr::GetTable<Config::pet>();
    for (auto& row : table->records()) {
        // A row's id is the pet's id times 100 plus the star, so only the rows of star 0 count:
        // 1200 gives pet 12, while 1203 is passed over.
        if (row.id() % KRowsOfAPet != 0) continue;
        auto pet = PlayerData::instance().pets->Owned().Get(row.id() / KRowsOfAPet);
        if (!pet) {
            // Only the id is set; level and star keep their default of 0, which StateOf takes as
            // locked.
            auto egg = std::make_shared<Msg::PetInfo>();
            egg->set_id(row.id() / KRowsOfAPet);
            pet = egg;
        }
        pets.push_back(pet);
    }
    return pets;
}

}  // namespace

void PetMainUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<RecyclingList>("GridPets")->filled.Add(this, [this](Ref<Node> row, int index) {
        row->Need<ItemPetUI>("")->SetData(*_pets[index], StateOf(*_pets[index]));
    });
    OnRowClick("GridPets", "BtnSet", &PetMainUI::Press);
    OnRowClick("GridPets", "BtnInfo", [this](int index) {
        UIManager::instance().Show<PetCultureUI>()->SetData(_pets[index], PetCultureUI::Info);
    });
    Draw(&PetMainUI::ShowPets);
    Listen(NotificationMsg::RefreshPetSelect, &PetMainUI::CloseUIForm);
    Need<PriceLabel>("PetExp")->SetOwned(Msg::EObject_PetExp);
    Need<PriceLabel>("PetStone")->SetOwned(Msg::EObject_PetStone);
}

void PetMainUI::OnOpen() {
    BaseUIForm::OnOpen();
    PlayerData::instance().unlocks->KnowNewFunction(Msg::EGameFunction_Pet);
}

void PetMainUI::SetData(OpenType openType, int32_t deployedPetID) {
    _openType = openType;
    _formationPetId = deployedPetID;
    Need<RecyclingList>("GridPets")->Rewind();
    Redraw();
}

void PetMainUI::ShowPets() {
    _pets = _openType == Main ? AllPets() : MyPets();
    // Highest level first, then highest star, then lowest id; the minus signs turn the order
    // round. A pet at level 30 with 1 star comes before one at level 10 with 3, and pets at level
    // 0 come last.
    std::ranges::stable_sort(
        _pets, {}, [](auto& pet) { return std::tuple(-pet->level(), -pet->star(), pet->id()); });
    Need<RecyclingList>("GridPets")->SetCount(_pets.size());
    Fill(this).Shown("Text_NoPetTips", _pets.empty());
}

ItemPetUI::BtnSetState PetMainUI::StateOf(const Msg::PetInfo& pet) const {
    if (_openType == Main) return pet.level() > 0 ? ItemPetUI::Culture : ItemPetUI::Unlock;
    return pet.id() == _formationPetId ? ItemPetUI::Battle : ItemPetUI::UnBattle;
}

// ---------------------------------------------------------------- what its button does

void PetMainUI::Press(int index) {
    // Holds the pet itself, since _pets is built anew with each redraw and Unlock goes on after
    // this returns.
    const auto pet = _pets[index];
    switch (StateOf(*pet)) {
        case ItemPetUI::Unlock:
            return void(Run(Unlock(pet)));
        case ItemPetUI::Culture:
            return UIManager::instance().Show<PetCultureUI>()->SetData(pet, PetCultureUI::Culture);
        case ItemPetUI::Battle:
        // Both send just the id, so the message doesn't tell whether the pet goes in or out.
        case ItemPetUI::UnBattle: {
            EventPetID chosen;
            chosen.petID = pet->id();
            return player::Post(NotificationMsg::RefreshPetSelect, chosen);
        }
    }
}

Routine PetMainUI::Unlock(Pet pet) {
    const auto step = config::NextPetStep(*pet);
    if (!CanPay(step.price)) co_return;
    // An empty price means free; otherwise the question names the amount of the first item in it.
    const auto question = step.price.empty()
                              ? GetString("UI_UnlockFreePetTips")
                              : GetString("UI_UnlockPetTips", step.price.front().num());
    if (!co_await Confirmed(question)) co_return;
    Msg::PetUnlockR wish;
    wish.set_id(pet->id());
    if (!co_await player::Answer<Msg::PetUnlockA>(wish)) co_return;
    // A line of text would cover its face.
    if (!IsStillOpen()) co_return TipsMgr::ShowTips(GetString("UI_UnlockPetSuccess"));
    // Fetched again by its id, as the pet passed in may be one that AllPets made, which isn't
    // among the owned ones.
    UIManager::instance().Show<PetStarUpRetUI>()->SetData(
        PlayerData::instance().pets->Owned().Get(wish.id()));
}

}  // namespace ui
