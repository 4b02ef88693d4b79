#pragma once

#include "engine/core/Signal.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/WidgetPart.h"

namespace engine {

// Moves a larger widget below it behind its own rectangle. The content is the first widget below,
// unless another is named; it may also be moved by anything else.
class ScrollView : public WidgetPart, public TouchHandler {
 public:
    Signal<> scrolled;  // the content has moved or changed its size

    void SetContent(Ref<Node> content) { _content = content; }
    Widget* Content() const;
    // "vertical" unless told otherwise.
    void SetMoves(Vec2 axes) { _axes = axes; }
    // Whether it can be pulled a little too far.
    void SetElastic(bool elastic) { _isElastic = elastic; }

    // Where the view stands on the content, from 0 (left, bottom) to 1 (right, top).
    Vec2 Position() const;
    void SetPosition(Vec2 position);
    // Back to its beginning: forms open so.
    virtual void Rewind() { SetPosition({0, 1}); }
    // Scrolls no further than needed to show a widget of the content.
    void Show(const Widget& widget);
    void Stop() { _speed = Vec2(0); }

    unsigned Hears() const override { return Drags | Wheel; }
    void OnBeginDrag(const Touch& touch) override;
    void OnDrag(const Touch& touch) override;
    void OnEndDrag(const Touch& touch) override;
    void OnWheel(const Touch& touch, Vec2 steps) override;

    void OnCreate() override;
    void OnLateUpdate() override;
    void OnDisable() override;

 protected:
    // The content lies elsewhere now.
    virtual void OnScrolled() { scrolled.Post(); }
    void MoveContent(Vec2 way);
    Rect ContentArea() const;  // in this widget's units
    bool IsHorizontal() const { return _axes.y == 0; }

 private:
    Vec2 Glide(float seconds);
    Vec2 Excess() const;  // the way back to where the content may lie

    Ref<Node> _content;
    Vec2 _axes{0, 1}, _speed{0};
    bool _isElastic = true, _isDragged = false;
    bool _isReturning = false;  // from beyond an edge, where a hand left it
    Vec2 _dragFrom{0}, _contentFrom{0};
    Vec2 _lastPlace{0};  // of the last frame
    Rect _lastArea;
};

}  // namespace engine
