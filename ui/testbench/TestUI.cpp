/*
 * Fills two teams of six rows, heroes and foes, from the unit tables and sends the chosen fight
 * out as notifications. Prepare connects the widgets to the rows; star and class decide which
 * names OfferNames puts in a row's list. Restore brings back the saved rows, so it has to run
 * after the units are loaded and the handlers connected. Confirm posts the rows as parallel lists;
 * a frame later StartLater posts the start, saves the rows and closes the form.
 */
#include "ui/testbench/TestUI.h"

#include <fmt/format.h>

#include "config/XPlayerPrefs.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/monsters.pb.h"
#include "engine/ui/InputField.h"
#include "proto/Enums.pb.h"

namespace ui {

using namespace engine;
using config::CfgMgr;
using config::XPlayerPrefs;
using framework::EventListLong;
using framework::NotificationMsg;
using framework::UINotificationCenter;

COMPONENT(TestUI) {}

namespace {

constexpr int KMostStars = 13;

// A class is known by its place here, which is the Class dropdown's index, and by its text, which
// Restore compares with the choices. After a change of text, rows saved with the former one no
// longer find their class.
constexpr struct {
    const char* text;
    Msg::TClassesType kind;
} KClasses[] = {
    {"主角", Msg::EClassesType_Role},   {"战士", Msg::EClassesType_Warrior},
    {"刺客", Msg::EClassesType_Rogue},  {"法师", Msg::EClassesType_Mage},
    {"游侠", Msg::EClassesType_Hunter}, {"牧师", Msg::EClassesType_Priest},
};

}  // namespace

void TestUI::Units::Add(const Unit& unit) {
    const auto found = std::ranges::find(all, unit.name, &Unit::name);
    found == all.end() ? all.push_back(unit) : void(*found = unit);
}

// Gives 0 for an unknown name, and so for a row with nobody chosen, whose name is empty.
int64_t TestUI::Units::IdOf(const std::string& name) const {
    const auto found = std::ranges::find(all, name, &Unit::name);
    return found == all.end() ? 0 : found->id;
}

void TestUI::OnCreate() {
    BaseUIForm::OnCreate();
    for (auto& hero : CfgMgr::GetTable<Config::heroes>()->records())
        _heroes.units.Add({fmt::format("{}_{}", hero.star(), hero.prefab()), hero.id(), hero.star(),
                           hero.classes()});
    // The last digit of the id keeps apart monsters with the same stars and prefab: 120 adds
    // nothing, 121 adds _boss. With equal names one would replace the other in Add.
    for (auto& monster : CfgMgr::GetTable<Config::monsters>()->records())
        _foes.units.Add({fmt::format("{}_{}{}", monster.star(), monster.prefab(),
                                     monster.id() % 10 ? "_boss" : ""),
                         monster.id(), monster.star(), monster.classes()});
    for (auto team : {&_heroes, &_foes}) Prepare(*team);
    const auto& kept = XPlayerPrefs::instance();
    Restore(_heroes, kept.GetHeroData());
    Restore(_foes, kept.GetEnemyData());
    OnClick("BtnConfirm", &TestUI::Confirm);
}

template <class Widget>
Ref<Widget> TestUI::In(const Team& team, int row, std::string_view name) {
    return Need<Widget>(fmt::format("{}/Row{}/{}", team.node, row + 1, name));
}

void TestUI::Prepare(Team& team) {
    std::vector<std::string> stars, kinds;
    // The choices run from 0 without a gap, so a choice's index is the star count and the handler
    // below can store it directly.
    for (int star = 0; star <= KMostStars; ++star) stars.push_back(std::to_string(star));
    for (auto& [text, kind] : KClasses) kinds.push_back(text);

    for (int row = 0; row < KRows; ++row) {
        auto& chosen = team.rows[row];
        const auto star = In<Dropdown>(team, row, "Star");
        const auto kind = In<Dropdown>(team, row, "Class");
        const auto name = In<Dropdown>(team, row, "Name");
        star->SetChoices(stars);
        kind->SetChoices(kinds);
        star->changed.Add(this, [this, &team, row](int value) {
            team.rows[row].star = value;
            OfferNames(team, row);
        });
        kind->changed.Add(this, [this, &team, row](int) { OfferNames(team, row); });
        name->changed.Add(this, [&chosen, name](int value) {
            chosen.name = value ? name->Choices()[value] : "";
        });
        In<InputField>(team, row, "Level")->changed.Add(this, [this, &chosen](const auto& text) {
            ReadNumber(text, chosen.level);
        });
        if (&team == &_heroes)
            In<InputField>(team, row, "Tier")->changed.Add(this, [this, &chosen](const auto& text) {
                ReadNumber(text, chosen.tier);
            });
    }
}

void TestUI::ReadNumber(const std::string& text, int32_t& number) {
    // Empty text gives 0, and the row keeps its last positive number: clearing a field that held
    // 30 still means 30.
    const int32_t value = std::atoi(text.c_str());  // the field takes digits only
    if (value > 0) number = value;
}

// The first choice is nobody.
void TestUI::OfferNames(Team& team, int row) {
    auto& chosen = team.rows[row];
    const auto& kind = KClasses[In<Dropdown>(team, row, "Class")->Value()];
    chosen.kind = kind.text;
    chosen.name.clear();
    std::vector<std::string> names{""};
    for (auto& unit : team.units.all)
        if (unit.star == chosen.star && unit.kind == kind.kind) names.push_back(unit.name);
    const auto list = In<Dropdown>(team, row, "Name");
    // Index 0 fits the new choices however few they are, since they hold at least the empty name.
    // No handler is needed, as chosen.name is already cleared.
    list->SetValueSilently(0);
    list->SetChoices(names);
}

void TestUI::Restore(Team& team, const std::string& text) {
    const auto choose = [](const Ref<Dropdown>& list, const std::string& choice) {
        const auto& choices = list->Choices();
        const auto found = std::ranges::find(choices, choice);
        if (found != choices.end()) list->SetValue(static_cast<int>(found - choices.begin()));
    };
    const bool hasTier = &team == &_heroes;
    const auto rows = ReadRows(text, hasTier);
    for (int row = 0; row < std::min<int>(KRows, static_cast<int>(rows.size())); ++row) {
        if (rows[row].star == 0) continue;
        // Star and class go before the name, because OfferNames rebuilds the name list from both
        // and sets it back to nobody.
        choose(In<Dropdown>(team, row, "Star"), std::to_string(rows[row].star));
        choose(In<Dropdown>(team, row, "Class"), rows[row].kind);
        choose(In<Dropdown>(team, row, "Name"), rows[row].name);
        In<InputField>(team, row, "Level")->SetText(std::to_string(rows[row].level));
        if (hasTier) In<InputField>(team, row, "Tier")->SetText(std::to_string(rows[row].tier));
        // Written last and whole, since the handlers of the lists above can clear the name.
        team.rows[row] = rows[row];
    }
}

// ---- off to the fight

void TestUI::Confirm() {
    // Entries follow the rows, so the same index in ids, levels and tiers means the same unit.
    // Rows with nobody stay in, with id 0, to keep that match.
    const auto post = [this](NotificationMsg name, const Team& team, const auto& value) {
        EventListLong list;
        for (auto& row : team.rows) list.l.push_back(value(row));
        UINotificationCenter::Instance().PostNotification(name, this, list);
    };
    const auto level = [](const BenchRow& row) { return row.level; };
    post(NotificationMsg::SkillTestHeroStaticID, _heroes,
         [this](const BenchRow& row) { return _heroes.units.IdOf(row.name); });
    post(NotificationMsg::SkillTestHeroLevel, _heroes, level);
    post(NotificationMsg::SkillTestHeroTier, _heroes, [](const BenchRow& row) { return row.tier; });
    post(NotificationMsg::SkillTestMonsterID, _foes,
         [this](const BenchRow& row) { return _foes.units.IdOf(row.name); });
    post(NotificationMsg::SkillTestMonsterLevel, _foes, level);
    Run(StartLater());
}

Routine TestUI::StartLater() {
    co_await NextFrame();
    UINotificationCenter::Instance().PostNotification(NotificationMsg::SkillTestOnStartTest, this);
    Keep();
    CloseUIForm();
}

void TestUI::Keep() {
    auto& kept = XPlayerPrefs::instance();
    // The flag tells whether the rows have a tier and has to agree with the one Restore gives
    // ReadRows: true for heroes, false for foes.
    kept.SetHeroData(TextOf({_heroes.rows.begin(), _heroes.rows.end()}, true));
    kept.SetEnemyData(TextOf({_foes.rows.begin(), _foes.rows.end()}, false));
}

}  // namespace ui
