#include "engine/core/Tracked.h"

#include <vector>

namespace engine {
namespace {

// Slot 0 belongs to the empty reference: its life is 1 and its references hold serial 0.
std::vector<uint32_t>& Lives() {
    static auto& lives = *new std::vector<uint32_t>{1};  // outlives every static object
    return lives;
}

std::vector<uint32_t>& FreeSlots() {
    static auto& slots = *new std::vector<uint32_t>;
    return slots;
}

uint32_t theEmptySlot = 1;

}  // namespace

uint32_t* Tracked::_lives = &theEmptySlot;

Tracked::Tracked() {
    if (FreeSlots().empty()) {
        FreeSlots().push_back(static_cast<uint32_t>(Lives().size()));
        Lives().push_back(1);
        _lives = Lives().data();
    }
    _slot = FreeSlots().back();
    FreeSlots().pop_back();
    _serial = Lives()[_slot];
}

Tracked::~Tracked() {
    Expire();
}

void Tracked::Expire() {
    if (!IsAlive()) return;
    ++Lives()[_slot];
    FreeSlots().push_back(_slot);
}

}  // namespace engine
