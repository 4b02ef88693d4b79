/*
 * Explains a skill or a talent level by level, above the node that was tapped. SetDataHeroSkill
 * keeps what it is given and asks for a redraw; ShowLevels then has LinesOf build the lines from
 * the config tables and gives each of them a row. Skills and talents go through the same
 * templates, with DescOf overloaded for the two kinds of record. Colour tells what the hero has:
 * reached levels are bright, the others have the ink KOff.
 */
#include "ui/heroes/HeroSkillInfoUI.h"

#include "config/MessageExtend.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/skill.pb.h"
#include "config/tables/talent.pb.h"
#include "engine/ui/Text.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "ui/widgets/Inks.h"
#include "ui/widgets/PlaceAbove.h"

namespace ui {

using namespace engine;
using config::CfgMgr;
using config::MessageExtend;
using framework::Fill;
using framework::GetString;

COMPONENT(HeroSkillInfoUI) {}

namespace {

// Of a skill or a talent, whose records have all this in common.
std::string DescOf(const Config::skill::Record& skill, const Color& color) {
    return MessageExtend::GetSkillDesc(skill, color);
}
std::string DescOf(const Config::talent::Record& talent, const Color& color) {
    return MessageExtend::GetTalentDesc(talent, color);
}

struct Line {
    std::string text;
    Color color;
};

// The line's own colour is for the text as a whole, while keyWords goes into the description. A
// condition that isn't empty is added in brackets and in red.
template <class Record>
Line LineOf(const Record& record, const Color& color, const Color& keyWords,
            const std::string& condition = "") {
    auto text = GetString("UI_LevelShort", record.level()) + ": " + DescOf(record, keyWords);
    if (!condition.empty()) text += " <color=#C03A2B>(" + condition + ")</color>";
    return {text, color};
}

// The last digit of an id is the level.
int32_t FirstLevelOf(int32_t id) {
    return id / 10 * 10 + 1;
}

// The first level, then what the next ones add.
template <class Table>
std::vector<Line> LinesOf(int32_t id, int32_t unlockTier, const std::string& unlock, int32_t more) {
    const int32_t first = FirstLevelOf(id);
    std::vector<Line> lines;
    if (auto record = CfgMgr::GetRecordById<Table>(first))
        lines.push_back(unlockTier ? LineOf(*record, inks::KOff, inks::KOff, unlock)
                                   : LineOf(*record, inks::KPlain, inks::KGood));
    for (int32_t next = first + 1; next <= first + more; ++next) {
        auto record = CfgMgr::GetRecordById<Table>(next);
        // A missing record ends the list, so a skill with fewer levels than more asks for simply
        // has fewer lines.
        if (!record) break;
        // While a talent is locked no next level names its stars, as the first line already says
        // what is needed.
        const bool isReached = next <= id, isNext = next == id + 1 && !unlockTier;
        const auto condition = isNext ? GetString("UI_UnlockBySarts", record->unlock_star()) : "";
        lines.push_back(isReached ? LineOf(*record, inks::KGood, inks::KGood)
                                  : LineOf(*record, inks::KOff, inks::KOff, condition));
    }
    return lines;
}

template <class Table>
std::string NameOf(int32_t id) {
    auto record = CfgMgr::GetRecordById<Table>(FirstLevelOf(id));
    return record ? GetString(record->name()) : "";
}

// How many levels are told of after the first.
int32_t LevelsToAdd(int32_t heroStaticID) {
    constexpr int32_t KOwnUnit = 20;  // ids below are those of the player's own unit
    if (heroStaticID < KOwnUnit) return 3;
    auto hero = CfgMgr::GetRecordById<Config::heroes>(heroStaticID);
    const int32_t star = hero ? hero->star() : 0;
    return star < 3 ? 1 : star <= 4 ? 2 : 3;
}

}  // namespace

void HeroSkillInfoUI::OnCreate() {
    BaseUIForm::OnCreate();
    Draw(&HeroSkillInfoUI::ShowLevels);
}

void HeroSkillInfoUI::SetDataHeroSkill(TItemSkillType skillType, int32_t skillID,
                                       int32_t unlockTier, Ref<Node> descObj,
                                       int32_t heroStaticID) {
    _type = skillType;
    _id = skillID;
    // Only talents can be shown as locked; for a skill the value is dropped.
    _unlockTier = skillType == TItemSkillType::Talent ? unlockTier : 0;
    _heroStaticID = heroStaticID;
    _tapped = std::move(descObj);
    Redraw();
}

void HeroSkillInfoUI::ShowLevels() {
    // Nothing to stand above until SetDataHeroSkill has brought a node.
    if (!_tapped) return;
    constexpr int32_t KFirstHero = 10000;
    const bool isSkill = _type == TItemSkillType::Skill;
    // For ids from 10000 on, unlockTier is told as a tier, below that as a level. When it is 0 the
    // text is made all the same, but LinesOf doesn't use it.
    const auto unlock = GetString(
        _heroStaticID >= KFirstHero ? "UI_UnlockByTier" : "UI_LevelToUnlock", _unlockTier);
    const int32_t more = LevelsToAdd(_heroStaticID);
    const auto lines = isSkill ? LinesOf<Config::skill>(_id, 0, "", more)
                               : LinesOf<Config::talent>(_id, _unlockTier, unlock, more);
    // The sign in the head is that of the first level, as is the name below, whatever level the
    // hero has reached.
    Need<ItemSkill>("Head/NodeSkill")->SetDataHeroSkill(_type, FirstLevelOf(_id), _heroStaticID);
    Fill(this)
        .Text("Head/TextUnlock", GetString(isSkill ? "UI_ActiveSkill" : "UI_PassiveSkill"))
        .Text("Head/TextSkillName",
              isSkill ? NameOf<Config::skill>(_id) : NameOf<Config::talent>(_id));
    framework::FillRows(Need<Node>("Levels"), "UIForm/SkillDottom", lines,
                        [](const Ref<Node>& row, const Line& line) {
                            auto text = row->Need<Text>("");
                            text->SetText(line.text);
                            text->SetColor(line.color);
                        });
    PlaceAbove(*_tapped, Need<Node>("ObjectBg"), Need<Node>("AnglePos"));
}

}  // namespace ui
