/*
 * Turns a pet's talents into pairs of a property's name and its gain, in the order of the
 * properties.
 */
#include "ui/pets/PetHalo.h"

#include "config/Format.h"
#include "framework/GetString.h"
#include "framework/XConsts.h"
#include "player/MessageExtend.h"
#include "proto/Enums.pb.h"

namespace ui {

using framework::XConsts;

// Health, attack and defence are points, all else is a percentage.
std::vector<HaloGain> HaloOf(const Msg::PetInfo& pet) {
    player::Properties properties;
    player::MessageExtend::GetPetAuraProperty(pet, properties);
    std::vector<HaloGain> gains;
    for (auto& [property, amount] : properties) {
        // This rests on the order of the enum: an amount of 12 reads +12 up to DEF and +12% after
        // it.
        const bool isPoints = property <= Msg::EHeroPropertyType_DEF;
        gains.push_back({framework::GetString(XConsts::KPropertyName[property]),
                         config::Format("+{0}{1}", amount, isPoints ? "" : "%")});
    }
    return gains;
}

}  // namespace ui
