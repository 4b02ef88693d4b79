/*
 * Shows one config record as an icon on a coloured cell with a level badge, and keeps that record
 * for whoever asks. The hero and the pet setters look up their record and hand its picture, colour
 * and level to Show. A tap reaches TellMore, which opens the details only if tellsMore is set and
 * a skill or talent is held.
 */
#include "ui/widgets/ItemSkill.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/pet_skill.pb.h"
#include "config/tables/skill.pb.h"
#include "config/tables/talent.pb.h"
#include "engine/ui/Button.h"
#include "framework/Fill.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "ui/heroes/HeroSkillInfoUI.h"

namespace ui {

using config::CfgMgr;
using framework::Fill;
using framework::XConsts;

COMPONENT(ItemSkill) {
    it.Has("tellsMore", &ItemSkill::SetTellsMore);
}

void ItemSkill::OnCreate() {
    Need<engine::Button>("")->clicked.Add(this, &ItemSkill::TellMore);
}

void ItemSkill::SetDataHeroSkill(TItemSkillType type, int32_t id, int32_t heroStaticID) {
    _type = type;
    _heroStaticID = heroStaticID;
    // Set back for each new record, so SetUnlockTier has to be called after this method.
    _unlockTier = 0;
    // Both are cleared first, so at most one is set afterwards. TellMore relies on that, and does
    // nothing if the id had no record.
    _skill = nullptr;
    _talent = nullptr;
    constexpr int32_t KFirstLevel = 2;  // that is worth a badge
    if (type == TItemSkillType::Skill) {
        _skill = CfgMgr::GetRecordById<Config::skill>(id);
        if (_skill)
            Show(XConsts::KAtlasSkill, _skill->image(), "orange", _skill->level(), KFirstLevel);
    } else {
        _talent = CfgMgr::GetRecordById<Config::talent>(id);
        if (_talent)
            Show(XConsts::KAtlasTalent, _talent->image(), "purple", _talent->level(), KFirstLevel);
    }
}

void ItemSkill::SetDataPetSkill(int32_t petSkillID, int32_t level) {
    _petSkill = CfgMgr::GetRecordById<Config::pet_skill>(petSkillID);
    _petSkillLevel = level;
    // A pet's skill has its badge from level 1 on, where a hero's starts at 2.
    if (_petSkill) Show(XConsts::KAtlasSkill, _petSkill->image(), "blue", level, 1);
}

void ItemSkill::Show(std::string_view atlas, const std::string& picture, std::string_view quality,
                     int32_t level, int32_t firstLevel) {
    Fill(this)
        .Picture("ImgIcon", atlas, picture)
        .Picture("ImgBg", "Kit", "cell-" + std::string(quality))
        .Shown("ObjSkillLevel", level >= firstLevel)
        .Text("ObjSkillLevel/Text", std::to_string(level));
}

void ItemSkill::SetGrey(bool isGrey) {
    Need<engine::Button>("")->SetGrey(isGrey);
}

void ItemSkill::SetFocus(bool isFocus) {
    Fill(this).Shown("ImgFocus", isFocus);
}

void ItemSkill::TellMore() {
    // A pet's skill sets neither of these two, so it has no details to open here.
    if (!_tellsMore || (!_skill && !_talent)) return;
    // The id comes from the record that is set, and _type was stored along with it, so the two
    // agree.
    framework::UIManager::instance().Show<HeroSkillInfoUI>()->SetDataHeroSkill(
        _type, _skill ? _skill->id() : _talent->id(), _unlockTier, &Host(), _heroStaticID);
}

}  // namespace ui
