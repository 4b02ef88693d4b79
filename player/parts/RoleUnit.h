#pragma once

#include <optional>
#include <string>

#include "config/RoleStar.h"
#include "player/Records.h"

namespace player {

// What concerns the player's own unit: its skills, stars and armour, and the camp skill that the
// formation's make-up gives it.
class RoleUnit {
 public:
    Records<int32_t, Msg::RoleSkillInfo> SkillList;
    bool IsShowGodSkillRP = false;
    // That of mixed formations; one for each camp follows.
    static constexpr int32_t KFirstCampSkill = 200;
    static constexpr int32_t KFirstCampTalent = 200;

    void Fill(const Msg::GetPlayerDataA& msg);  // at each login
    int32_t GodSkill() const { return CampSkillNow().skill; }
    const std::vector<int32_t>& GodTalents() const { return CampSkillNow().talents; }
    void TellOfGodSkill();  // once another formation is in use
    // Names of its effects and pictures.
    std::string GodSkillParticle() const;
    std::string GodSkillUltimateParticle() const;
    std::string GodSkillIcon() const;
    std::string GodSkillSlider() const;
    std::string GodSkillFull() const;

    bool CheckRole() const { return CheckRoleStarUpRp() || CheckRoleArmorLevelUpRp(); }
    // The next star, and what of its conditions is met; none at the top.
    struct NextStar {
        config::RoleStar needs;
        config::RoleStar::Met met;
    };
    std::optional<NextStar> StarAhead() const;
    bool CheckRoleStarUpRp() const;
    bool IsArmorUnlocked(int32_t armorID) const;
    bool CheckRoleArmorLevelUpRp() const;

    // The idle buff: seconds since it began to gather, and the hours of it that count.
    int64_t SecondsOfIdleBuff() const;
    int32_t GetIdleBuffStack() const;

 private:
    struct CampSkill {
        int32_t skill = 0;
        std::vector<int32_t> talents;
    };
    const CampSkill& CampSkillNow() const;

    mutable CampSkill _campSkill;
    mutable int64_t _campSkillFoundAt = -1;  // PlayerBase::Changes
};

}  // namespace player
