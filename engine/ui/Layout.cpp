/*
 * Collects changed layouts and runs them at the layout stage, the deepest first, until none is
 * marked or the rounds are used up. SetChanged queues a layout with Layouts, RunAll empties the
 * queue, and Settle calls Run on those still marked. Rebuild goes past the queue and settles a
 * subtree at once.
 */
#include "engine/ui/Layout.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/ui/Language.h"

namespace engine {

void Layout::SetChanged() {
    // Changes that Arrange itself brings about end here; otherwise a layout would mark itself
    // again with each run.
    if (_isArranging) return;
    _isChanged = true;
    if (_isWaiting || !IsRunning()) return;
    _isWaiting = true;
    Engine::Current().Use<Layouts>().Add(this);
}

void Layout::OnParentChanged() {
    auto& all = GetWidget()._layouts;
    if (std::find(all.begin(), all.end(), this) == all.end()) all.push_back(this);
    SetChanged();
}

void Layout::OnDestroy() {
    std::erase(GetWidget()._layouts, this);
}

void Layout::Run() {
    if (!_isChanged || !IsEnabled()) return;
    _isChanged = false;
    _isArranging = true;
    Guard("layout", [this] { Arrange(); });
    _isArranging = false;
}

void Layout::Rebuild(const Node& top) {
    auto layouts = top.AllBelow<Layout>();
    for (auto& layout : layouts) layout->_isChanged = true;
    Layouts::Settle(std::move(layouts));
}

Layouts::Layouts() {
    Engine::Current().At(Stage::Layout, this, [this] { RunAll(); });
}

void Layouts::RunAll() {
    if (_languageVersion != Language::Version()) {
        _languageVersion = Language::Version();
        for (auto& layout : Engine::Current().Root().AllBelow<Layout>(Search::ShownOnly))
            layout->SetChanged();
    }
    constexpr int KMostRounds = 8;
    for (int round = 0; round < KMostRounds && !_waiting.empty(); ++round) {
        // The queue is taken out first, since arranging may add layouts to `_waiting`; those have
        // their turn in the next round.
        auto waiting = std::exchange(_waiting, {});
        for (auto& layout : waiting)
            if (layout) layout->_isWaiting = false;
        Settle(std::move(waiting));
    }
}

void Layouts::Settle(std::vector<Ref<Layout>> layouts) {
    std::erase_if(layouts, [](const Ref<Layout>& layout) { return !layout; });
    auto depth = [](const Ref<Layout>& layout) {
        int depth = 0;
        for (Ref<Node> node = &layout->Host(); node; node = node->Parent()) ++depth;
        return depth;
    };
    std::vector<std::pair<int, Ref<Layout>>> sorted;
    // The negated depth sorts the deepest first: depth 5 gives -5 and comes before -3, so outer
    // layouts find the inner sizes done.
    for (auto& layout : layouts) sorted.emplace_back(-depth(layout), layout);
    std::stable_sort(sorted.begin(), sorted.end(),
                     [](auto& one, auto& other) { return one.first < other.first; });
    constexpr int KMostRounds = 8;
    for (int round = 0; round < KMostRounds; ++round) {
        bool isSettled = true;
        for (auto& [order, layout] : sorted) {
            if (!layout || !layout->_isChanged) continue;
            isSettled = false;
            layout->Run();
        }
        if (isSettled) return;
    }
}

}  // namespace engine
