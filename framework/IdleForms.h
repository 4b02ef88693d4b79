#pragma once

#include <vector>

#include "framework/BaseUIForm.h"

namespace framework {

// Lets go of forms that nobody has opened for some minutes, one at a time: the next one who asks
// for such a form gets a new one. Those in which something is written, or chosen from a list, stay.
class IdleForms : public engine::Component {
 public:
    static constexpr double KMinutes = 5;

    void OnCreate() override;

 private:
    void LookAround();

    struct Hidden {
        engine::Ref<BaseUIForm> form;
        double since;  // in seconds of the game
    };
    std::vector<Hidden> _hidden;
};

}  // namespace framework
