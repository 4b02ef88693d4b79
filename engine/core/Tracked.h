#pragma once

#include <cstdint>

namespace engine {

// Something that references know the life of: see Ref. It ends when it expires, which may be long
// before its memory is freed. Main thread only.
class Tracked {
 public:
    Tracked();
    Tracked(const Tracked&) = delete;
    Tracked& operator=(const Tracked&) = delete;
    virtual ~Tracked();

    bool IsAlive() const { return LifeOf(_slot) == _serial; }

    // What a reference keeps beside the pointer.
    struct Life {
        uint32_t slot = 0, serial = 0;
        bool IsOver() const { return LifeOf(slot) != serial; }
        bool operator==(const Life&) const = default;
    };
    Life GetLife() const { return {_slot, _serial}; }

 protected:
    // From now on every reference to this reads as none.
    void Expire();

 private:
    static uint32_t LifeOf(uint32_t slot) { return _lives[slot]; }
    static uint32_t* _lives;

    uint32_t _slot, _serial;
};

}  // namespace engine
