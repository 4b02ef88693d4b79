#pragma once

#include <vector>

#include "config/tables/RecordRef.h"
#include "proto/Records.pb.h"

namespace Config {
class pet_Record;
}

namespace config {

// The row of the pet with its stars.
RecordRef<Config::pet_Record> PetRecordOf(const Msg::PetInfo& pet);

// A pet's next step, and what it costs. Client and server reckon alike.
struct PetStep {
    enum Kind { None, Unlock, Level, Star, Talent } kind = None;
    std::vector<Msg::LootObject> price;  // each kind once, money first
};

// Level 0 is a pet that the player hasn't got yet. None at its height.
PetStep NextPetStep(const Msg::PetInfo& pet);
// None when its talents are full, and while it has none.
PetStep NextTalentStep(const Msg::PetInfo& pet);

// The pet as the step leaves it. A full talent opens the next one.
Msg::PetInfo Grown(const Msg::PetInfo& pet, PetStep::Kind step);
// All that it was ever given.
std::vector<Msg::LootObject> PaidFor(const Msg::PetInfo& pet);

}  // namespace config
