#pragma once

#include "engine/core/Engine.h"
#include "engine/ui/WidgetPart.h"

namespace engine {

// Gives its own widget or those below it their places and sizes: once a frame when something about
// them has changed, or at once by Rebuild. Between changes the widgets may be moved freely.
class Layout : public WidgetPart {
 public:
    // Brings all layouts from here down in order now, also hidden ones.
    static void Rebuild(const Node& top);

    void SetChanged();

    // The room that the widgets below take, for fitters; none when this layout doesn't place them.
    virtual std::optional<Vec2> ContentSize() { return std::nullopt; }

    void OnParentChanged() override;
    void OnEnable() override { SetChanged(); }
    void OnDestroy() override;

 protected:
    virtual void Arrange() = 0;

 private:
    friend class Layouts;
    void Run();

    bool _isChanged = true, _isWaiting = false, _isArranging = false;
};

// The layouts that wait for their turn.
class Layouts final : public System {
 public:
    Layouts();
    void Add(Layout* layout) { _waiting.push_back(layout); }
    void RunAll();

 private:
    friend class Layout;
    // Inner ones first; sizes that change bring up others again.
    static void Settle(std::vector<Ref<Layout>> layouts);

    std::vector<Ref<Layout>> _waiting;
    uint32_t _languageVersion = 0;
};

}  // namespace engine
