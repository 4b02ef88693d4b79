/*
 * Holds the running tweens, plays them once a frame and keeps the real-time clock. Frame plays the
 * known runs and drops those that are over; BeginLateOnes gives runs added since then their first
 * step. It also hands out the ShakenPlace that shakes of one node and kind share.
 */
#include "engine/tween/Tweens.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "engine/tween/TweenRun.h"

namespace engine {

Tweens::Tweens() {
    auto& engine = Engine::Current();
    engine.At(Stage::Input, this, [this] { _realNow += Clock::UnscaledDelta(); });
    engine.At(Stage::Tweens, this, [this] { Frame(); });
    engine.At(Stage::LateUpdate, this, [this] { BeginLateOnes(); });
}

double Tweens::GameNow() const {
    return Clock::GameTime();
}

void Tweens::Add(std::shared_ptr<TweenRun> run) {
    auto known = std::find(_runs.begin(), _runs.end(), run);
    if (known == _runs.end()) _runs.push_back(std::move(run));
}

void Tweens::Frame() {
    _seen = _runs.size();
    // Callbacks may add runs and make the vector reallocate, hence the index, the fixed count and
    // the copy that keeps the run alive during its own frame.
    for (size_t i = 0; i < _seen; ++i) std::shared_ptr(_runs[i])->Frame();

    auto firstNew = _runs.begin() + static_cast<std::ptrdiff_t>(_seen);
    // Steps go too, since their sequence keeps their time. Only the part already played is swept:
    // if one of three is over and a fourth was added meanwhile, _seen becomes 2 and the new run
    // stands at index 2.
    auto over = std::remove_if(_runs.begin(), firstNew,
                               [](const auto& run) { return !run->IsRunning() || run->IsStep(); });
    _seen = static_cast<size_t>(over - _runs.begin());
    _runs.erase(over, firstNew);
}

// What clip events and late updates have started shows its first value before the frame is drawn.
void Tweens::BeginLateOnes() {
    for (size_t i = _seen, count = _runs.size(); i < count; ++i) std::shared_ptr(_runs[i])->Frame();
}

std::vector<std::shared_ptr<TweenRun>> Tweens::With(std::string_view id) const {
    std::vector<std::shared_ptr<TweenRun>> found;
    if (id.empty()) return found;  // not all those without one
    for (auto& run : _runs)
        if (run->id == id && run->IsRunning() && !run->IsStep()) found.push_back(run);
    return found;
}

void Tweens::Stop(std::string_view id) {
    // With returns a list of its own, so stopping doesn't depend on _runs staying unchanged.
    for (auto& run : With(id)) run->Stop();
}

std::shared_ptr<ShakenPlace> Tweens::Shaken(const Ref<Node>& node, ShakenPlace::Kind kind) {
    // The map holds weak pointers only, so a place lives as long as some shake holds it; dead
    // entries are cleared here.
    std::erase_if(_shaken, [](const auto& entry) { return entry.second.expired(); });
    auto life = node->GetLife();
    // Position and rotation have separate places, so both kinds of shake can run on one node.
    auto& known = _shaken[{life.slot, life.serial, kind}];
    auto place = known.lock();
    if (!place) known = place = std::make_shared<ShakenPlace>(node, kind);
    return place;
}

}  // namespace engine
