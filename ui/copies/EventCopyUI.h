#pragma once

#include <vector>

#include "config/tables/RecordRef.h"
#include "engine/core/Routine.h"
#include "framework/BaseUIForm.h"

namespace Config {
class event_copy_Record;
}
namespace Msg {
class EventCopyInfo;
}

namespace ui {

// Short fights for gold, points, fragments or the workshop, a few of each kind a day. Those that
// were won before pay without a fight.
class EventCopyUI : public framework::BaseUIForm {
 public:
    EventCopyUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;

 private:
    using Copy = config::RecordRef<Config::event_copy_Record>;

    int32_t Kind() const;  // Msg::TEventCopyType
    const Msg::EventCopyInfo& Info() const;
    int32_t LeftTimes() const;
    void ChooseKind(int tab);
    void ShowTimes();
    void ShowCopies();
    void FillRow(engine::Ref<engine::Node> row, int index);
    engine::Routine StartCopy(int index);
    engine::Routine AddTimes();

    std::vector<Copy> _copies;
};

}  // namespace ui
