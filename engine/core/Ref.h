#pragma once

#include <string>
#include <type_traits>
#include <typeinfo>

#include "engine/core/Tracked.h"

namespace engine {

[[noreturn]] void ThrowEmptyRef(const std::type_info& type);

// A reference to a game object that knows whether its target still lives. Test it like a pointer;
// using an empty one throws Error. Copies are cheap. Keep a Ref, never a plain pointer, across
// frames.
template <class T>
class Ref {
 public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T* target) : _target(target) {
        if (target) _life = static_cast<const Tracked*>(target)->GetLife();
    }
    template <class U>
    requires(std::is_convertible_v<U*, T*> && !std::is_same_v<U, T>) Ref(const Ref<U>& other)
        : _target(other._target), _life(other._life) {}

    explicit operator bool() const { return !_life.IsOver(); }
    T* Get() const { return _life.IsOver() ? nullptr : _target; }
    T* operator->() const {
        if (_life.IsOver()) ThrowEmptyRef(typeid(T));
        return _target;
    }
    T& operator*() const { return *operator->(); }

    template <class U>
    bool operator==(const Ref<U>& other) const {
        return Get() == other.Get();
    }
    bool operator==(const T* other) const { return Get() == other; }
    bool operator==(std::nullptr_t) const { return !*this; }

 private:
    template <class U>
    friend class Ref;

    T* _target = nullptr;
    Tracked::Life _life;
};

}  // namespace engine
