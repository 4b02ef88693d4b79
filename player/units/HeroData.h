#pragma once

#include <array>

#include "engine/core/Math.h"
#include "engine/core/Ref.h"
#include "player/units/BaseData.h"
#include "player/units/PlayerBase.h"

namespace player {

// One hero of somebody, or his role unit. The record of the server is shared: growth is written
// into it. Bonuses are summed when somebody asks after a change.
class HeroData final : public BaseData {
 public:
    using EquipList =
        engine::OrderedMap<int32_t, config::RecordRef<Config::equip_Record>>;  // by location
    static const std::array<Msg::TEquipLocationType, 4> KGearPlaces;  // as screens show them

    // Without an owner he belongs to the player.
    explicit HeroData(Kept<Msg::HeroInfo> info, PlayerBase* owner = nullptr);
    // Role units: the player's, an opponent's, one of a replay.
    explicit HeroData(const Msg::PlayerInfo& player);
    HeroData(const Msg::PVPOpponentInfo& opponent, PlayerBase* owner);
    HeroData(const Msg::PVPPlayerInfo& player, PlayerBase* owner);
    // For screens that show him before and after a step: level, tier and record are his own,
    // equipment and crystal those of the other.
    HeroData(const HeroData& hero, PlayerBase* owner);
    HeroData(const HeroData&) = delete;

    // ---- who he is
    Kept<Msg::HeroInfo> HeroInfo() const { return _heroInfo; }
    void SetHeroInfo(Kept<Msg::HeroInfo> info);
    config::RecordRef<Config::heroes_Record> Record() const { return _record; }
    void SetRecord(config::RecordRef<Config::heroes_Record> record);
    config::RecordRef<Config::skill_Record> RecordSkill() const override { return _recordSkill; }
    PlayerBase* Owner() const override { return _owner.Get(); }
    void SetOwner(PlayerBase* owner) override;

    int32_t StaticID() const override;
    int64_t DyncID() const override;
    Msg::TCampType Camp() const override;
    Msg::TClassesType Classes() const override;
    int32_t Star() const override;
    std::string ImageIcon() const override;
    int32_t ArmorID() const override;
    bool IsRoleHero() const;
    bool IsOrangeQuality() const override;
    bool IsInColloge() const;
    // In the college a hero has its level and tier, as far as his stars allow.
    int32_t Level() const override;
    void SetLevel(int32_t level) override;
    int32_t Tier() const;
    void SetTier(int32_t tier);

    // Static ids are GSSNNNN: group, two digits of star, number. The book's id has no star.
    static int32_t GetHeroBookID(int32_t staticID);
    static int32_t GetHeroStar(int32_t staticID);

    // ---- what is told of him
    std::string GetName() const;
    std::string GetSkillName() const;
    std::string GetSkillDesc(const engine::Color& color) const;
    std::string GetAnalyticsString() const;
    int32_t GetSkillID() const;
    int32_t GetTalentID(int32_t index) const;
    bool IsTalentActive(int32_t index) const;
    TalentList GetActiveTalent() const override;

    // ---- what he wears
    const EquipList& EquipOnList() const { return *_equipOnList; }
    // One piece, in place of what he wears there; nothing takes it off. What he wore comes back.
    config::RecordRef<Config::equip_Record> Wear(
        int32_t location, const config::RecordRef<Config::equip_Record>& equip);
    // The pieces of the bag that make him strongest, each better by itself than what he wears
    // there. None when he can only lose.
    EquipList BestGear() const { return FindGear(false); }
    const Counts& SuitActiveList() const { return _suitActiveList; }
    const Properties& CrystalPropertyList() const { return *_crystalPropertyList; }
    int32_t CrystalLevel() const { return _crystalLevel; }
    std::string GetStringCrystalProperty() const;

    // ---- figures
    float GetMaxHP(bool isAura) const override;
    float GetATK(bool isAura) const override;
    float GetDEF(bool isAura) const override;
    float GetSpeed(bool isAura) const override;
    float GetHit(bool isAura) const override;
    float GetCrit(bool isAura) const override;
    float GetCritDamage(bool isAura) const override;
    float GetDEFBreak(bool isAura) const override;
    float GetDodge(bool isAura) const override;
    float GetReduceDamage(bool isAura) const override;
    float GetSkillEffect(bool isAura) const override;
    float GetCampDamage(bool isAura) const override;
    float GetHealEffect(bool isAura) const override;
    float GetSkillSpeed(bool isAura) const override;
    float GetRange() const override;
    float getRatioAtkDef() const override;
    std::string GetPrepareAttackParticleName() const override;
    std::string GetNormalAttackParticleName() const override;

    void SetCrystalInfo(int32_t level, const std::vector<int32_t>& proList);

    // ---- limits, and whether a step is possible now
    static int32_t GetMaxTierByStar(int32_t star);
    static int32_t GetMaxLevel(int32_t star);
    int32_t GetMaxTier() const { return GetMaxTierByStar(Star()); }
    int32_t GetMaxLevel() const;
    bool IsMaxLevel() const { return Level() >= GetMaxLevel(); }
    bool IsMaxTier() const;
    bool IsCanLevelUp() const;
    bool IsCanTierUp() const;
    bool checkBetterEquip() const { return !FindGear(true).IsEmpty(); }
    bool checkCrystal() const;
    bool CheckRP() const;

    // ---- growth, once the server has confirmed it
    void StarUp();
    void ClassesExchange(int32_t newStaticID);
    void HeroReset();
    void ChangeArmorID(int32_t armorID);               // role units only
    void FollowPlayer(const Msg::PlayerInfo& player);  // the role unit, after a new login

 private:
    HeroData(int32_t level, int32_t armorID, int32_t star, PlayerBase* owner);
    static config::RecordRef<Config::heroes_Record> RoleRecord(int32_t armorID, int32_t star);
    void Become(int32_t staticID);
    void TakeWhatHeHas();                      // equipment and crystal, from the server's record
    const Config::heroes_Record& Row() const;  // an empty one when he has none
    void NoteChange();                         // of what sums are built on, his owner's, too
    EquipList FindGear(bool isAnyEnough) const;
    void SumWornEquip();
    void SumForgedArmor() const;
    void SumTalents() const;
    void SumWhatHasChanged(const PlayerBase* owner) const;
    float Amount(int32_t proType, float base, float growth, bool isAura) const;
    float Raised(int32_t proType, float start, bool isAura) const;

    Kept<Msg::HeroInfo> _heroInfo;
    config::RecordRef<Config::heroes_Record> _record;
    config::RecordRef<Config::skill_Record> _recordSkill;
    engine::Ref<PlayerBase> _owner;
    std::shared_ptr<EquipList> _equipOnList;
    std::shared_ptr<Properties> _crystalPropertyList;
    int32_t _crystalLevel = 0;
    Counts _suitActiveList;
    mutable Properties _equipPropertyList, _suitPropertyList, _talentSkillPropertyList;
    static constexpr int32_t KNotSummed = -1;
    mutable int32_t _talentsUpTo = KNotSummed, _forged = KNotSummed;
    mutable int64_t _lookedAt = KNotSummed;  // PlayerBase::Changes
};

}  // namespace player
