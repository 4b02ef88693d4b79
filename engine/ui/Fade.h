#pragma once

#include "engine/ui/WidgetPart.h"

namespace engine {

// Makes everything below more or less transparent, and can let taps pass through it.
class Fade : public WidgetPart {
 public:
    float Alpha() const { return _alpha; }
    void SetAlpha(float alpha) { _alpha = alpha; }
    bool TakesHits() const { return _takesHits; }
    void SetTakesHits(bool takes) { _takesHits = takes; }

    void OnEnable() override { GetWidget()._fade = this; }
    void OnDisable() override { GetWidget()._fade = nullptr; }

 private:
    float _alpha = 1;
    bool _takesHits = true;
};

}  // namespace engine
