// One fight in pictures, without a login:
//     show_fight FIGHT "rusk-3 lv 20, pell-3 lv 20 | capling boss lv 20" FOLDER [options]
//         --place FrostPass   --size 1080x1920   --at "0 2 2.2"   --speed 2.5   --seed 7
//         --camera 1 (from behind)   --turn 90 (degrees)   --closeup 1 (of the first foe)
//         --cast 2 (the first unit's skill, in seconds)   --effect NAME (on it, every 3 seconds)
// Saves FOLDER/FIGHT-1.png and so on, one for each time in seconds. How teams are written stands in
// battle/testbench/Teams.h, which fights there are in Occasions.cpp.
#include <cstdio>
#include <iostream>
#include <map>
#include <sstream>

#include "battle/FightManager.h"
#include "battle/testbench/Occasions.h"
#include "battle/testbench/Teams.h"
#include "config/GameConfigManager.h"
#include "config/LuaFunc.h"
#include "engine/core/Assets.h"
#include "engine/core/Engine.h"
#include "engine/core/Files.h"
#include "engine/window/Window.h"
#include "framework/UIManager.h"
#include "ui/battle/units/OverUnits.h"

using namespace engine;

namespace {

// A fixed step for each frame, so the times of the pictures depend on the count of frames and not
// on how fast they are drawn.
constexpr double KFrame = 1 / 30.0;

struct Bars : battle::FightView {
    std::unique_ptr<battle::UnitView> ViewOf(battle::HeroBase& unit) override {
        return ui::OverUnits::Current().ViewOf(unit);
    }
};

// Holds what one run needs. The members are made in the order they are declared, so the engine is
// there before the window and the fight, and they go in reverse, so the fight is gone before the
// bars its view points to.
class Show {
 public:
    // Keeps a reference to the options, which must outlive it, and expects the keys to be there: a
    // missing seed would be an empty string, on which stoull throws.
    explicit Show(std::map<std::string, std::string>& options)
        : _options(options),
          _window(WindowOf(options["size"])),
          _fight(std::stoull(options["seed"])) {
        battle::FightManager::SetInstance(&_fight);
        _fight.view = &_bars;
        Assets::Create("UIForm/MainCanvas", &_engine.Root());
        Assets::Create("Place/" + options["place"], &_engine.Root());
        Assets::Create("Camera/CameraController", &_engine.Root());
    }
    ~Show() { battle::FightManager::SetInstance(nullptr); }

    void Run(const std::string& name, const std::string& teams, const std::string& folder) {
        // _fight.cc is used from the next line on and not set in this class, so it must be in
        // place after this first frame.
        _engine.Frame(KFrame);
        if (_options["camera"] != "0") _fight.cc->SetView(battle::CameraMode::FollowBehind);
        battle::Begin(_fight, battle::OccasionNamed(name), battle::ParseTeams(teams));
        _fight.pace.SetBattleSpeed(std::stof(_options["speed"]));
        if (_options["closeup"] != "0") {
            _fight.CampaignHeadingToBoss();
            // Needs at least one foe, as front() of an empty side is undefined.
            _fight.cc->CloseUp(*_fight.right.Units().front(), [this] { _fight.StartBossFight(); });
        }
        if (const float turn = std::stof(_options["turn"]))
            _engine.Root().Find("cameraRoot")->SetLocalAngles({0, turn, 0});
        std::istringstream times(_options["at"]);
        double now = 0;
        int picture = 0;
        for (double time; times >> time;) {
            // Draws at least one frame for each picture, so time 0 shows the fight after 1/30
            // second. now runs on from picture to picture: "0 2" takes one frame, then about 59
            // more, and a time earlier than the last gets the very next frame.
            do {
                Load(now);
                ShowEffect(now);
                _window.Frame(KFrame);
                now += KFrame;
            } while (now < time);
            const auto path = folder + "/" + name + "-" + std::to_string(++picture) + ".png";
            Files::Write(path, "");  // makes the folder
            _window.SavePicture(path);
            std::cout << path << std::endl;
        }
    }

 private:
    // Load asks for it in each frame, even with cast 0, so the left side must not be empty.
    battle::Hero& FirstUnit() { return *_fight.left.Units().front(); }

    void Load(double now) {
        auto& energy = FirstUnit().energy;
        const double cast = std::stod(_options["cast"]);
        // True in the one frame whose span holds the time: cast 0.05 is met when now is 0.033, as
        // the next frame begins at 0.067.
        if (cast > 0 && now <= cast && cast < now + KFrame) energy.SetCurPower(energy.fullEnergy());
    }

    void ShowEffect(double now) {
        if (_options["effect"].empty() || now < _nextEffect) return;
        _nextEffect = now + 3;
        _fight.flights.CreateParticle(_options["effect"], FirstUnit(), &FirstUnit());
    }

    static Window::Options WindowOf(const std::string& size) {
        Window::Options options{"Fight"};
        options.isOffscreen = true;
        // 800x600 sets both; what sscanf can't read keeps the default of Window::Options.
        std::sscanf(size.c_str(), "%dx%d", &options.width, &options.height);
        return options;
    }

    std::map<std::string, std::string>& _options;
    Engine _engine;
    Window _window;
    Bars _bars;
    battle::FightManager _fight;
    double _nextEffect = 0;
};

}  // namespace

int main(int count, char** words) {
    try {
        if (count < 4)
            throw Error("show_fight FIGHT TEAMS FOLDER, see ui/battle/testbench/main.cpp");
        std::map<std::string, std::string> options{{"place", "LanternWood"},
                                                   {"size", "1080x1920"},
                                                   {"at", "0 2"},
                                                   {"speed", "1"},
                                                   {"seed", "1"},
                                                   {"camera", "0"},
                                                   {"turn", "0"},
                                                   {"closeup", "0"},
                                                   {"cast", "0"},
                                                   {"effect", ""}};
        for (int i = 4; i + 1 < count; i += 2) {
            const std::string name = words[i];
            // The defaults above are also the list of known options, so a new one has to be
            // entered there.
            if (!name.starts_with("--") || !options.contains(name.substr(2)))
                throw Error("no such option: {}", name);
            options[name.substr(2)] = words[i + 1];
        }
        // Show creates assets in its constructor, so the folder and the source have to be set
        // before it, and builtIn before the settings are loaded from it.
        Folders::builtIn = ASSETS;
        Assets::AddSource(FolderSource(ASSETS));
        config::GameConfigManager::instance().Load(Folders::builtIn + "/game.settings");
        config::LuaFunc::instance().Reload();
        Show(options).Run(words[1], words[2], words[3]);
        return 0;
    } catch (const std::exception& error) {
        std::cerr << "show_fight: " << error.what() << '\n';
        return 1;
    }
}
