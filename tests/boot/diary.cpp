// First evenings as a person plays them, by taps only: one is told minute by minute, many in
// numbers.
//     build/tests/diary [EVENINGS] [MINUTES] [FIRST SEED] [HABIT...]
// Habits: guided (does only what guide and dots say), calm (taps no skills in fights), bookless
// (leaves the heroes' book alone), rude (taps anywhere but where the guide points).
// With PICTURES=FOLDER it saves each page as it is first seen.
#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <map>
#include <set>

#include "battle/FightManager.h"
#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "engine/window/Window.h"
#include "framework/UIManager.h"
#include "player/PlayerData.h"
#include "player/parts/Formations.h"
#include "player/parts/Unlocks.h"
#include "player/units/HeroData.h"
#include "proto/Player.pb.h"
#include "tests/boot/diary/Person.h"
#include "tests/boot/diary/Sight.h"
#include "tests/boot/support/Evenings.h"
#include "tests/boot/support/LoginTest.h"
#include "ui/guide/GuideUI.h"

using engine::Clock;
using evenings::KNever;
using framework::UIManager;
using player::PlayerData;

namespace {

// One evening of one player. Play() lets the person act frame by frame, and after each frame the
// Note functions compare the game with what they have stored and record what changed. The same
// bookkeeping runs whether or not the evening is told, as the numbers at the end are drawn from
// it.
struct Diary : LoginTest {
    Diary(Person::Habits habits, bool isTold) : person(habits), isTold(isTold) {
        hasLessons = true;
        // The fights draw their seed from engine::Random, so they repeat when that one does.
        battle::FightManager::instance().dice = engine::Dice(engine::Random::Below(1 << 30));
        // The function holds this, so a Diary must stay where it was made.
        person.tells = [this](auto& what) { Note("      " + what); };
    }
    void TestBody() override {}

    evenings::Row Play(double minutes);

 private:
    // Counted from the main screen, since Play() sets begin there; the login takes no part.
    double Minute() const { return (Clock::RealTime() - begin) / 60; }
    static int32_t Stage() { return PlayerData::instance().PlayerInfo->copy().copyid(); }
    void Note(const std::string& what) const;
    void NoteStage();
    void NoteGuide();
    void NoteWhatIsNew();
    void NoteDefeat();
    void TakePicture(const std::string& name);

    Person person;
    const bool isTold;
    double begin = 0, lastDefeat = -1e9, firstDefeat = KNever;
    int defeats = 0, stageOfDefeat = 0;
    std::vector<std::pair<int32_t, double>> stages;  // from which minute on
    std::set<std::string> seen;
    std::set<int> opened;
    std::string speech;
};

// Prints for a told evening and does nothing otherwise. Minute 3.5 is 210 seconds and is printed
// as 3:30, followed by the stage.
void Diary::Note(const std::string& what) const {
    const int seconds = static_cast<int>(60 * Minute());
    if (isTold) std::printf("%3d:%02d %d %s\n", seconds / 60, seconds % 60, Stage(), what.c_str());
}

void Diary::NoteStage() {
    // Called after each frame, but a stage is entered when it differs from the last one. A return
    // to an earlier stage makes an entry of its own.
    if (!stages.empty() && stages.back().first == Stage()) return;
    stages.emplace_back(Stage(), Minute());
    const auto& info = *PlayerData::instance().PlayerInfo;
    const auto& formations = *PlayerData::instance().formations;
    std::string team;
    // Writes a hero as stars*level, so 3*40 is one with three stars at level 40.
    for (auto& hero : formations.HeroesOf(info.defaultformation()))
        team += fmt::format(" {}*{}", hero->Star(), hero->Level());
    Note(fmt::format(
        "==== level {}, power {:.0f}, gold {}, points {}, diamonds {}, scrolls {}, team{}",
        info.level(), formations.GetTeamFighting(info.defaultformation()), info.money(),
        info.heroupgradeexp(), info.vrmb(), info.heroicsummonscroll(), team));
}

void Diary::NoteGuide() {
    const auto guide = ui::GuideUI::Get();
    if (!guide || !guide->Host().IsShown() || guide->IsWaiting()) return;
    const auto now = guide->Target() ? "points at " + guide->Target()->Name()
                                     : "says " + sight::TextsOf(guide->Host());
    // exchange() stores the new words and returns the old ones, so a hint that stays on the screen
    // is told once.
    if (now == std::exchange(speech, now)) return;
    Note("   the guide " + now);
    TakePicture("guide");
}

void Diary::NoteWhatIsNew() {
    const auto& forms = UIManager::instance();
    for (auto& layer :
         {forms.trans_Normal, forms.trans_Fixed, forms.trans_PopUp, forms.trans_Label})
        for (auto& node : layer->Children()) {
            const auto form = node->Get<framework::BaseUIForm>();
            // The insertion comes last on purpose: a form that is hidden or still opening isn't
            // marked as seen, and gets its note and picture in a later frame when it is ready.
            if (!form || !node->IsShown() || form->IsOpening() ||
                !seen.insert(form->FormName()).second)
                continue;
            Note("  first sees " + form->FormName());
            TakePicture(form->FormName());
        }
    for (int function = 1; function < Msg::TGameFunction_ARRAYSIZE; ++function) {
        const auto one = static_cast<Msg::TGameFunction>(function);
        // Here too the insertion waits for the condition, so a function is noted in the first
        // frame in which it is enabled.
        if (PlayerData::instance().unlocks->IsGameFunctionEnable(one) &&
            opened.insert(function).second)
            Note("  opens: " + Msg::TGameFunction_Name(one));
    }
}

void Diary::NoteDefeat() {
    // The person keeps the time of the last defeat, and a change of it counts as one more. The
    // copy here starts at -1e9; a person who began with another value would be counted as defeated
    // in the first frame.
    if (person.lastDefeat == std::exchange(lastDefeat, person.lastDefeat)) return;
    ++defeats;
    if (firstDefeat == KNever) firstDefeat = Minute(), stageOfDefeat = Stage();
}

void Diary::TakePicture(const std::string& name) {
    const char* folder = std::getenv("PICTURES");
    if (!folder || !isTold) return;
    engine::Window window({"Diary", 540, 960, true});
    window.Frame(0);
    // The minute is filled up with zeros to five places, as in 007.5, so the files sort by time.
    window.SavePicture(fmt::format("{}/{:05.1f}-{}.png", folder, Minute(), name));
}

evenings::Row Diary::Play(double minutes) {
    client->Start();
    WaitUntil("the main screen", [&] { return IsPlaying(); });
    begin = Clock::RealTime();
    while (Minute() < minutes && !engine.IsQuitting()) {
        Step();
        // The person and the notes read the player's data, so a frame without it is passed over.
        if (!PlayerData::instance().PlayerInfo) continue;
        person.Act();
        NoteStage();
        NoteGuide();
        NoteWhatIsNew();
        NoteDefeat();
        for (auto& line : log.Take()) Note("LOG " + line);
    }
    constexpr double KTwoHours = 120;
    double stay = 0, since = 0, early = 0;
    int stageOfStay = 0;
    for (size_t i = 0; i < stages.size(); ++i) {
        const auto [stage, from] = stages[i];
        if (from > KTwoHours) break;
        // A stay lasts until the next entry, or until now for the last one. Entries at minutes 0,
        // 10 and 40 in an evening of 60 give stays of 10, 30 and 20; the longest is 30, since
        // minute 10. A stay that began within the two hours counts whole, even where it runs past
        // them.
        const double to = i + 1 < stages.size() ? stages[i + 1].second : Minute();
        const double whole = to - from;
        if (whole > stay) stay = whole, since = from, stageOfStay = stage;
        // Stages below 300 are the first two regions, the "up to 2-14" among the names.
        if (stage < 300) early = std::max(early, whole);
    }
    auto arrives = [&](int32_t stage) {
        // Finds the first arrival, even if the player came back to the stage later; KNever stands
        // for a stage he didn't reach.
        const auto at = std::ranges::find(stages, stage, &std::pair<int32_t, double>::first);
        return at == stages.end() ? KNever : at->second;
    };
    // The order has to match KNumbers, which names these twelve values by their position alone.
    return {arrives(104),    arrives(201),
            arrives(301),    arrives(401),
            early,           stay,
            since,           double(stageOfStay),
            firstDefeat,     double(stageOfDefeat),
            double(defeats), double(stages.back().first)};
}

const std::vector<std::string> KNumbers = {
    "minute at 1-4", "at 2-1",      "at 3-1",   "at 4-1",       "longest stay up to 2-14",
    "longest stay",  "from minute", "at stage", "first defeat", "at stage",
    "defeats",       "last stage"};

}  // namespace

int main(int count, char** words) {
    const int evenings = count > 1 ? std::atoi(words[1]) : 1;
    const double minutes = count > 2 ? std::atof(words[2]) : 60;
    const int first = count > 3 ? std::atoi(words[3]) : 1;
    // The habits are the words from the fourth on. min() keeps the start from passing the end:
    // with two words in all, both point behind the last and the set is empty.
    const std::set<std::string> habits(words + std::min(count, 4), words + count);
    const auto rows = evenings::Play(evenings, first, [&] {
        // A habit named on the command line switches something off, so without any the person does
        // everything.
        return Diary({.usesAll = !habits.contains("guided"),
                      .tapsSkill = !habits.contains("calm"),
                      .readsBook = !habits.contains("bookless"),
                      .isPolite = !habits.contains("rude")},
                     evenings == 1)
            .Play(minutes);
    });
    evenings::Print(KNumbers, rows);
    for (auto& one : rows)
        if (one[6] > 12)
            std::printf("(%.0f) %.0f min from %.0f at %.0f; ", one[0], one[6], one[7], one[8]);
    std::printf("\n");
    // Fewer rows than evenings make the program end with 1, so a script notices.
    return rows.size() == static_cast<size_t>(evenings) ? 0 : 1;
}
