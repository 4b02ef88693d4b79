#pragma once

#include <memory>

#include "engine/core/Ref.h"

namespace engine {

// A std::shared_ptr that tells where it is used while it is empty: that throws Error, as with Ref.
template <class T>
class Shared : public std::shared_ptr<T> {
 public:
    using std::shared_ptr<T>::shared_ptr;
    Shared() = default;
    Shared(std::shared_ptr<T> other) : std::shared_ptr<T>(std::move(other)) {}

    T* operator->() const { return &**this; }
    T& operator*() const {
        if (T* target = this->get()) return *target;
        ThrowEmptyRef(typeid(T*));  // T may only be declared here
    }
};

}  // namespace engine
