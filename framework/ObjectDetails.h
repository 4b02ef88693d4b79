#pragma once

namespace Msg {
class LootObject;
}

namespace framework {

// A form that tells about one thing: what opens when its icon is tapped anywhere. The form
// implements this beside BaseUIForm.
class ObjectDetails {
 public:
    virtual ~ObjectDetails() = default;
    virtual void ShowObject(const Msg::LootObject& object) = 0;
};

}  // namespace framework
