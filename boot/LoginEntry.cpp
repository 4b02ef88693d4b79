// From the player's data to the main scene.
#include "battle/FightManager.h"
#include "boot/LoginAttempt.h"
#include "boot/LoginForms.h"
#include "boot/LoginReports.h"
#include "config/XPlayerPrefs.h"
#include "engine/core/Assets.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "framework/UIManager.h"
#include "player/PlayerData.h"

namespace boot {

using battle::FightManager;
using namespace engine;
using framework::UIManager;
using player::PlayerData;

namespace {

constexpr const char* KStory = "UIForm/SynopsisUI";
constexpr const char* KCity = "City3D/City3D_新";
constexpr const char* KGuildHall = "City3D/Guild3D";

// Loaded once and kept, with camera and buildings hidden until the hub opens it.
void Preload(Ref<Node>& place, const char* asset, std::initializer_list<const char*> hidden) {
    // The callers pass members of UIManager as place, so it is still filled at the next login and
    // nothing is loaded twice. Without the asset's file it stays as it was, empty.
    if (place || !Assets::Read(std::string(asset) + ".xml")) return;
    double start = Clock::RealTime();
    place = Assets::Create(asset, &Engine::Current().Root());
    if (!place) return;
    place->SurviveSceneChanges();
    // A name that isn't found is passed over.
    for (auto name : hidden)
        if (auto part = place->Find(name)) part->SetActive(false);
    Log::Info("loaded {} in {} seconds", asset, Clock::RealTime() - start);
}

}  // namespace

Routine LoginAttempt::EnterGame() {
    auto& forms = UIManager::instance();
    bool isCached = false;
    // isCached lives in this routine, which stays suspended until it is set, so the reference
    // holds.
    forms.CacheAllUIForm(LoginForms(), {this, [&isCached] { isCached = true; }});
    co_await Until([&isCached] { return isCached; });
    co_await ShowStory();

    auto& player = PlayerData::instance();
    player.InitDataWhenEnterGame();
    LoginReports::Entered();
    player.TarnQuickSdkEnterGame();
    // Each Preload runs to its end without a pause; the waits around them, 1.1 real seconds in
    // all, let frames pass in between.
    co_await RealSeconds(0.1);
    forms.ui_Loading->LoadingMax = 72;
    Preload(forms.city3D, KCity, {"cityCamera", "cityBuildings"});
    co_await RealSeconds(0.5);
    forms.ui_Loading->LoadingMax = 73;
    Preload(forms.guild3D, KGuildHall, {"guildCamera", "guildBuildings"});
    co_await RealSeconds(0.5);
    FightManager::instance().journeys.LoadMainMapForStage();
    LoginReports::Reached(player::KTypeLoadScene);
}

// Once on each device; the form of the story tells when it is over.
Routine LoginAttempt::ShowStory() {
    auto& settings = config::XPlayerPrefs::instance();
    // Without the asset the mark isn't set, so a build that has it can still show the story on
    // this device.
    if (settings.IsStoryWatched || !Assets::Read(std::string(KStory) + ".xml")) co_return;
    auto& forms = UIManager::instance();
    _story = Assets::Create(KStory, forms.trans_Cavans);
    if (!_story) co_return;
    forms.ui_Loading->Host().SetActive(false);
    // Marked as soon as it begins: whoever loses the connection in the middle doesn't see it
    // again.
    settings.IsStoryWatched = true;
    LoginReports::StoryBegins();
    // OnStoryOver sets the flag; the attempt itself removes the story's node only in OnDestroy.
    co_await Until([this] { return _isStoryOver; });
    forms.ui_Loading->Host().SetActive(true);
}

}  // namespace boot
