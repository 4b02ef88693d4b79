#include "battle/effects/BuffManager.h"

#include "battle/calc/Blow.h"
#include "battle/particles/ParticleBase.h"
#include "battle/units/Hero.h"
#include "proto/Enums.pb.h"

namespace battle {

static_assert(Msg::THeroPropertyType_ARRAYSIZE == 14);

bool BuffManager::addBuff(HeroBase&, int32_t) {
    return true;
}
bool BuffManager::addBuffTime(int32_t, float) {
    return false;
}
void BuffManager::removeMultiBuff(int32_t, int32_t) {}
void BuffManager::removeAllBuffs(bool) {}
void BuffManager::update() {}

float BuffManager::getDamagePassShield(float damage) {
    return damage;
}
float BuffManager::getDamagePassShareBuff(const Blow& blow) {
    return blow.amount;
}

}  // namespace battle
