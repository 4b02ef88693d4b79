/*
 * Switches effects off at low quality and restores them at high quality. OnCreate notes the state
 * of each particle source and visual below its node, and each change combines that note with the
 * new quality.
 */
#include "scenes/RenderQualityChangeListener.h"

#include "scenes/RenderQualityMgr.h"

namespace scenes {

using namespace engine;

COMPONENT(RenderQualityChangeListener) {}

void RenderQualityChangeListener::OnCreate() {
    // The notes must be taken before anything is switched off, since they are what high quality
    // restores.
    for (auto& particles : Host().AllBelow<Particles>())
        _sources.push_back({particles, particles->IsEmitting()});
    for (auto& visual : Host().AllBelow<Visual>())
        _renderers.push_back({visual, visual->IsEnabled()});
    RenderQualityMgr::Changed().Add(this, &RenderQualityChangeListener::OnChangeQualityLevel);
}

// What was hidden during a change catches up.
void RenderQualityChangeListener::OnEnable() {
    if (!RenderQualityMgr::IsHigh()) OnChangeQualityLevel(false);
}

void RenderQualityChangeListener::OnChangeQualityLevel(bool isHigh) {
    for (auto& [particles, wasEmitting] : _sources) {
        if (!particles) continue;
        // A source that didn't emit at creation stays silent at high quality too.
        particles->SetEmitting(isHigh && wasEmitting);
        if (!isHigh) particles->Stop(true, true);
        if (isHigh && wasEmitting) particles->Play();
    }
    for (auto& [visual, wasEnabled] : _renderers)
        if (visual) visual->SetEnabled(isHigh && wasEnabled);
}

}  // namespace scenes
