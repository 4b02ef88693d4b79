#pragma once

#include <future>

#include "engine/core/Tracked.h"

namespace config {

// Keeps the texts that the server writes for later starts. They come in crowds: their table is
// written a second after the first, on a thread of its own.
class TextKeeper final : public engine::Tracked {
 public:
    ~TextKeeper() override;  // what still waits is written now
    void OnTextsChanged();

 private:
    void Write();

    bool _isWaiting = false;
    std::future<void> _writing;
};

}  // namespace config
