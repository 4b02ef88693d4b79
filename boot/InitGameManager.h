#pragma once

#include "framework/VaroSingleton.h"

namespace boot {

// What happens once in a run, between the boot scene and the first login: render quality, built-in
// data, formula script, sound.
class InitGameManager : public framework::VaroSingleton<InitGameManager> {
 public:
    void StartBenchmark() { Run(Initialise()); }

    void OnCreate() override { Host().SurviveSceneChanges(); }

 private:
    engine::Routine Initialise();
    engine::Routine UnpackData();
    void SaveMemory();
};

}  // namespace boot
