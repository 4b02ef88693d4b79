/*
 * On the first boot it loads BootScene in the background under a bar and lets it in when it is
 * ready; on later boots it loads BootScene at once.
 */
#include "boot/DecompressScene.h"

#include "config/XPlayerPrefs.h"
#include "engine/core/Scenes.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "framework/GetString.h"

namespace boot {

using namespace engine;

COMPONENT(DecompressScene) {}

void DecompressScene::OnStart() {
    auto& settings = config::XPlayerPrefs::instance();
    Need<Node>("NodeDecompress")->SetActive(settings.IsFirstBoot);
    if (settings.IsFirstBoot)
        Run(EnterBootScene());
    else
        Scenes::Load("BootScene");
}

Routine DecompressScene::EnterBootScene() {
    auto bar = Need<Slider>("Bar");
    auto text = Need<Text>("TextProgress");
    co_await NextFrame();
    auto load = Scenes::LoadInBackground("BootScene", false);
    while (!load->IsDone()) {
        // From 0.9 on the load counts as complete: 0.5 shows 50, 0.9 shows 100. The bar is full
        // before Allow, and the loop goes on until IsDone.
        const bool isLoaded = load->Progress() >= 0.9f;
        const float shown = isLoaded ? 1 : load->Progress();
        bar->SetValue(shown);
        text->SetText(framework::GetString("UI_DecompressResource", static_cast<int>(shown * 100)));
        if (isLoaded) load->Allow();
        co_await NextFrame();
    }
}

}  // namespace boot
