#pragma once

namespace Config {
class quest_loop_Record;
class rookie_quest_Record;
}  // namespace Config

namespace Msg {
enum TGameFunction : int;
}

namespace ui {

// The way behind a quest's "go" button: leads to where the player does what it asks for, or tells
// him what opens that. Whoever calls it closes his own form first.
void GoTo(const Config::quest_loop_Record& quest);
void GoTo(const Config::rookie_quest_Record& quest);

// What has to be open for it; Null where nothing has.
Msg::TGameFunction FunctionOf(const Config::rookie_quest_Record& quest);

}  // namespace ui
