// Pets hatch, grow, and become eggs again.
#include <algorithm>

#include "config/PetGrowth.h"
#include "proto/Role.pb.h"
#include "server/Answers.h"
#include "server/PracticeServer.h"
#include "server/Purse.h"
#include "server/Unlocks.h"

using config::PetStep;

namespace server {
namespace {

// Lets pets hatch, grow and turn back into what was paid for them. Unlocking, levels, stars and
// talents all go through Grow, which asks the config for the next step, takes its price and writes
// the grown pet to the pet it was given and to the answer. A pet is found by its id in the
// player's own list, and a request for one that he doesn't have is refused.
auto FindPet(Player& player, int32_t id) {
    return std::ranges::find(*player.data.mutable_pets(), id, &Msg::PetInfo::id);
}

// The reference points into the player's list, so it must not be used after that pet is erased.
Msg::PetInfo& PetOf(Player& player, int32_t id) {
    const auto pet = FindPet(player, id);
    if (pet == player.data.mutable_pets()->end()) throw Refusal(Msg::ERR_LogicErr);
    return *pet;
}

template <class Answer>
void Grow(Player& player, Msg::PetInfo& pet, PetStep::Kind wanted, Answer& answer) {
    const auto step =
        wanted == PetStep::Talent ? config::NextTalentStep(pet) : config::NextPetStep(pet);
    // The config alone says what comes next: a request for a star is refused while the next step
    // is a level.
    if (step.kind != wanted) throw Refusal(Msg::ERR_LogicErr);
    Purse(player).Take(step.price, answer.mutable_consumelist());
    pet = config::Grown(pet, wanted);
    *answer.mutable_pet() = pet;
}

}  // namespace

ANSWER(PetUnlockR, PetUnlockA) {
    NeedOpen(player, Msg::EGameFunction_Pet);
    if (FindPet(player, request.id()) != player.data.mutable_pets()->end())
        throw Refusal(Msg::ERR_LogicErr);
    // Built aside and added only after Grow returns, so a refused unlock leaves no pet in the
    // list.
    Msg::PetInfo pet;
    pet.set_id(request.id());
    Grow(player, pet, PetStep::Unlock, answer);
    *player.data.add_pets() = pet;
}

ANSWER(PetUpgradeR, PetUpgradeA) {
    Grow(player, PetOf(player, request.id()), PetStep::Level, answer);
}

ANSWER(PetStarUpR, PetStarUpA) {
    Grow(player, PetOf(player, request.id()), PetStep::Star, answer);
}

ANSWER(PetSkillUpR, PetSkillUpA) {
    Grow(player, PetOf(player, request.petid()), PetStep::Talent, answer);
}

ANSWER(PetResetR, PetResetA) {
    // A copy, because the entry is erased before its cost is counted and its id is answered.
    const Msg::PetInfo pet = PetOf(player, request.petid());
    player.data.mutable_pets()->erase(FindPet(player, request.petid()));
    Purse(player).Give(config::PaidFor(pet), answer.mutable_objlist());
    answer.set_petid(pet.id());
}

ANSWER(GetNewPetFreeR, GetNewPetFreeA) {
    if (player.info.isgetnewpetfree()) throw Refusal(Msg::ERR_LogicErr);
    player.info.set_isgetnewpetfree(true);
    Purse(player).Give(player.connection->server.settings.newpetfree(), answer.mutable_awardlist());
}

}  // namespace server
