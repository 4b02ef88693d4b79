#include "battle/units/Casting.h"

#include "battle/units/Hero.h"

namespace battle {

Casting::Casting(Hero& hero) : _hero(hero) {}
Casting::~Casting() = default;

void Casting::SetSkill(config::RecordRef<Config::skill_Record> record) {
    _record = std::move(record);
}
void Casting::PreloadSkillParticle() {}
void Casting::ReloadSkill() {}

void Casting::SetCasting(bool casting) {
    _isCasting = casting;
    _timer = 0;
}
void Casting::Step() {}

bool Casting::WantsToCast() const {
    return false;
}
bool Casting::CastSkill() {
    return false;
}
void Casting::PrepareSkillCast() {}
void Casting::EndCastAnimation() {}
void Casting::OnSkillChargeFrame() {}
void Casting::OnSkillKeyFrame() {}
void Casting::CastGodSkill(int32_t, const std::string&, const engine::Vec3&, bool) {}
void Casting::RefreshGodSkillTalent(const std::vector<int32_t>&) {}

}  // namespace battle
