#include "battle/calc/TargetChoice.h"

#include <algorithm>

#include "battle/FightManager.h"
#include "config/tables/pet_skill.pb.h"
#include "config/tables/skill.pb.h"
#include "engine/core/Lists.h"
#include "proto/Enums.pb.h"

namespace battle {

Reach ReachOf(const Config::skill_Record& skill) {
    return {static_cast<Msg::TSkillTargetType>(skill.target_type()), skill.target_number(),
            static_cast<float>(engine::ShownAt(skill.range(), 0)),
            static_cast<float>(engine::ShownAt(skill.range(), 1))};
}

Reach ReachOf(const Config::pet_skill_Record& skill) {
    return {static_cast<Msg::TSkillTargetType>(skill.target_type()), skill.target_number(),
            static_cast<float>(skill.range())};
}

Heroes GetSkillParticleTargets(HeroBase&, const Reach&) {
    return {};
}
Heroes GetSkillEffectTargets(HeroBase&, const Reach&) {
    return {};
}

Heroes GetLowestHealthFraction(Heroes list, int32_t num) {
    std::stable_sort(list.begin(), list.end(), [](const Hero* a, const Hero* b) {
        return a->health.CurrentHpPct() < b->health.CurrentHpPct();
    });
    if (list.size() > static_cast<size_t>(std::max(num, 0))) list.resize(std::max(num, 0));
    return list;
}

Heroes PickRandom(HeroBase& caster, Heroes list, int32_t num) {
    Heroes picked;
    while (static_cast<int32_t>(picked.size()) < num && !list.empty()) {
        const auto place = list.begin() + caster.fight.dice.Below(static_cast<int>(list.size()));
        picked.push_back(*place);
        list.erase(place);
    }
    return picked;
}

Hero* GetNearestEnemy(const HeroBase& caster) {
    const Heroes foes = caster.foes.GetValidTargets();
    const auto distance = [&](const Hero* foe) {
        return glm::distance(foe->body.Position(), caster.body.Position());
    };
    const auto nearest =
        std::min_element(foes.begin(), foes.end(),
                         [&](const Hero* a, const Hero* b) { return distance(a) < distance(b); });
    return nearest == foes.end() ? nullptr : *nearest;
}

}  // namespace battle
