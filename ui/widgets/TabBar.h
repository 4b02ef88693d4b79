#pragma once

#include "engine/core/Component.h"
#include "engine/core/Signal.h"

namespace ui {

// Tabs, and the page that each of them shows: on Kit/Tabs or Kit/Counter.
//
//     <use template="Kit/Tabs" name="Tabs"><TabBar pages="Pages"/> <use template="Kit/Tab" .../>
//     </use> <box name="Pages"> <box name="Heroes"/> <box name="Bonds"/> </box>
class TabBar : public engine::Component {
 public:
    // Tells nobody.
    void Choose(int index);
    int Chosen() const { return _chosen; }

    engine::Signal<int> chosen;  // by the player

    // The first page belongs to the first tab.
    void SetPages(engine::Ref<engine::Node> pages) { _pages = pages; }
    void OnCreate() override;

 private:
    void ShowPage();

    int _chosen = 0;
    engine::Ref<engine::Node> _pages;
};

}  // namespace ui
