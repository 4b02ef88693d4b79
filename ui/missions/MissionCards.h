#pragma once

#include <functional>

#include "config/Errands.h"
#include "engine/core/Node.h"
#include "player/Records.h"

namespace ui {

// What choosing a team and looking at one have in common.

// What an errand wants, each with a tick once it is met.
void ShowRequirements(const engine::Ref<engine::Node>& parent,
                      const Config::hero_mission_Record& errand,
                      const std::function<bool(const config::MissionRequirement&)>& isMet);

// A place for each; none stands for a free one.
void ShowTeam(const engine::Ref<engine::Node>& parent, const player::HeroList& team);

}  // namespace ui
