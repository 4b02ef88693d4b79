/*
 * Matches tabs to pages by their index. A toggle that goes on sets _chosen, shows its page and
 * then posts chosen; Choose does the same without the signal.
 */
#include "ui/widgets/TabBar.h"

#include "engine/ui/Toggle.h"

namespace ui {

using namespace engine;

COMPONENT(TabBar) {
    it.Links("pages", &TabBar::SetPages);
}

void TabBar::OnCreate() {
    int index = 0;
    for (auto& tab : Host().AllBelow<Toggle>()) {
        if (tab->IsOn()) _chosen = index;
        tab->changed.Add(this, [this, index](bool on) {
            // A tab that goes off must not choose its own page.
            if (!on) return;
            _chosen = index;
            ShowPage();
            chosen.Post(index);
        });
        ++index;
    }
    ShowPage();
}

void TabBar::Choose(int index) {
    auto tabs = Host().AllBelow<Toggle>();
    for (size_t i = 0; i < tabs.size(); ++i) tabs[i]->SetOnSilently(static_cast<int>(i) == index);
    _chosen = index;
    ShowPage();
}

void TabBar::ShowPage() {
    // Without pages the bar still keeps its index.
    if (!_pages) return;
    for (size_t i = 0; i < _pages->ChildCount(); ++i)
        _pages->Child(i)->SetActive(static_cast<int>(i) == _chosen);
}

}  // namespace ui
