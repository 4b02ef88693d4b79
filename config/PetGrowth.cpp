/*
 * Works out a pet's next step and its price, the pet after that step, and the sum of its steps so
 * far. NextPetStep and NextTalentStep only choose and price; Grown changes a copy and doesn't ask
 * whether the step is allowed or paid. PaidFor runs them in turn on a fresh pet, so a change to
 * either side also changes its sum.
 */
#include "config/PetGrowth.h"

#include <algorithm>

#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/pet.pb.h"
#include "config/tables/upgrade_exp.pb.h"
#include "engine/core/Lists.h"

namespace config {
namespace {

using Price = std::vector<Msg::LootObject>;

void Add(Price& price, Msg::TObjectType kind, int32_t num) {
    if (num <= 0) return;
    auto known = std::ranges::find(price, kind, &Msg::LootObject::objtype);
    if (known == price.end()) {
        price.emplace_back().set_objtype(kind);
        // Adding may have moved the list, which makes the old iterator invalid.
        known = price.end() - 1;
    }
    known->set_num(known->num() + num);
}

PetStep Step(PetStep::Kind kind, int32_t money, Msg::TObjectType food, int32_t num) {
    PetStep step{kind, {}};
    Add(step.price, Msg::EObject_Money, money);
    Add(step.price, food, num);
    return step;
}

int32_t TopTalentLevel(const Msg::PetInfo& pet) {
    const auto record = PetRecordOf(pet);
    return record ? record->talent_id_size() * LuaFunc::instance().KPetSkillMaxLevel : 0;
}

}  // namespace

RecordRef<Config::pet_Record> PetRecordOf(const Msg::PetInfo& pet) {
    // Pet 3 with 2 stars is row 302. The sum is made in 64 bits so that it can't overflow, and one
    // too big for an id is looked up as 0.
    const int64_t id = int64_t{pet.id()} * 100 + pet.star();
    return CfgMgr::GetRecordById<Config::pet>(
        id == static_cast<int32_t>(id) ? static_cast<int32_t>(id) : 0);
}

PetStep NextPetStep(const Msg::PetInfo& pet) {
    const auto record = PetRecordOf(pet);
    if (!record) return {};
    if (pet.level() < 1) return Step(PetStep::Unlock, 0, Msg::EObject_PetExp, record->unlock_exp());
    auto& caps = LuaFunc::instance().KPetMaxLevel;
    const auto top = static_cast<int32_t>(caps.size()) - 1;
    // An empty list makes top -1, so a pet with 0 stars stops here, before the list is read.
    if (pet.star() > top) return {};
    // With caps 10 and 20, a pet without stars rises to level 10, gets a star, rises to 20 and is
    // done.
    if (pet.level() >= engine::ShownAt(caps, pet.star()))
        return pet.star() == top ? PetStep{}
                                 : Step(PetStep::Star, record->starup_money(), Msg::EObject_PetExp,
                                        record->starup_exp());
    const auto level = CfgMgr::GetRecordById<Config::upgrade_exp>(pet.level());
    if (!level) return {};
    return Step(PetStep::Level, level->pet_money(), Msg::EObject_PetExp, level->pet_exp());
}

PetStep NextTalentStep(const Msg::PetInfo& pet) {
    const int32_t full = LuaFunc::instance().KPetSkillMaxLevel, learnt = pet.skilllevel();
    // Full is checked first because the last test divides by it.
    if (full < 1 || learnt < 1 || learnt >= TopTalentLevel(pet) || learnt % full == 0) return {};
    const auto level = CfgMgr::GetRecordById<Config::upgrade_exp>(learnt);
    if (!level) return {};
    return Step(PetStep::Talent, level->pet_skill_money(), Msg::EObject_PetStone,
                level->pet_skill_exp());
}

Msg::PetInfo Grown(const Msg::PetInfo& pet, PetStep::Kind step) {
    Msg::PetInfo grown = pet;
    switch (step) {
        case PetStep::None:
            break;
        case PetStep::Unlock:
            grown.set_level(1);
            grown.set_skilllevel(1);
            break;
        case PetStep::Level:
            grown.set_level(pet.level() + 1);
            break;
        case PetStep::Star:
            grown.set_star(pet.star() + 1);
            break;
        case PetStep::Talent: {
            // With 3 talents of 10 levels, 9 goes past 10 straight to 11, the start of the second
            // talent, while 29 goes to 30, the top, and stays there.
            const int32_t learnt = pet.skilllevel() + 1;
            const bool opensNext =
                learnt % LuaFunc::instance().KPetSkillMaxLevel == 0 && learnt < TopTalentLevel(pet);
            grown.set_skilllevel(learnt + (opensNext ? 1 : 0));
            break;
        }
    }
    return grown;
}

// It grows up once more, and each step is noted.
std::vector<Msg::LootObject> PaidFor(const Msg::PetInfo& pet) {
    Price paid;
    Msg::PetInfo child;
    child.set_id(pet.id());
    auto grow = [&](PetStep (*next)(const Msg::PetInfo&), auto isThere) {
        while (!isThere()) {
            const auto step = next(child);
            // Ends the loop when the tables allow no further step, though the pet's level isn't
            // reached; what was added up until then is returned.
            if (step.kind == PetStep::None) return;
            for (auto& part : step.price) Add(paid, part.objtype(), part.num());
            child = Grown(child, step.kind);
        }
    };
    grow(&NextPetStep, [&] { return child.level() >= pet.level() && child.star() >= pet.star(); });
    // Talents come second: unlocking in the first run gives them level 1, and their top is read
    // from the row of the stars reached.
    grow(&NextTalentStep, [&] { return child.skilllevel() >= pet.skilllevel(); });
    return paid;
}

}  // namespace config
