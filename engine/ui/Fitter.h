#pragma once

#include "engine/ui/Layout.h"

namespace engine {

// Gives its widget the size of what is inside: of the layout on the same node, of what is scrolled
// there, else of its text or picture.
class Fitter : public Layout {
 public:
    enum class Side { Height, Width, Both };
    void SetFits(Side side);
    void SetLeast(Vec2 size);
    void SetMost(Vec2 size);
    // This one above gets higher or lower instead: a dialog around the list that stretches with it.
    void SetFrame(Ref<Node> frame);

 protected:
    void Arrange() override;
    Vec2 Wanted() const;

 private:
    Side _side = Side::Height;
    Ref<Node> _frame;
    Vec2 _least{0}, _most{1e9f};
};

}  // namespace engine
