#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

// Which clip a figure plays, and what leads from one to the next. As text:
//
//     bool Attack Die                   parameters by type: bool, int, float, trigger
//     float Speed
//     layer Base Layer                  states below are "Base Layer.Idle"; the first one is the
//     start state Idle idle                   a name and its clip
//       Attack -> Attack                parameters that lead on, and where to
//       Speed > 0.1 -> Run 0.2          ... cross-fading in so many seconds
//     state Attack attack-1
//       ended -> Idle                   once its clip has played to the end
//     any                               from every state but the one it leads to
//       Die -> Die 0
//
// Conditions are "Name", "!Name", "Name = 2", "Name > 0.1", "Name < 0.1" or "ended", and "&" joins
// them. The first way whose conditions hold is taken.
struct StateMachine {
    static constexpr float KFade = .1f;  // seconds, where a way names none

    enum class Type { Bool, Int, Float, Trigger };
    struct Parameter {
        std::string name;
        Type type;
    };
    struct Condition {
        enum class Test { IsSet, IsNotSet, Equals, Above, Below, Ended } test;
        int parameter = -1;
        float value = 0;
    };
    struct Way {
        std::vector<Condition> conditions;
        int to = -1;
        float fade = KFade;
    };
    struct State {
        std::string path;  // "Base Layer.Idle"
        std::string clip;
        std::vector<Way> ways;
    };

    std::vector<Parameter> parameters;
    std::vector<State> states;
    std::vector<Way> fromAny;

    // Throws Error naming the source and the line.
    static std::shared_ptr<const StateMachine> Parse(std::string_view text,
                                                     std::string_view source);

    // By full path, or by name alone; -1 when there is none.
    int FindState(std::string_view pathOrName) const;
    int FindParameter(std::string_view name) const;
};

}  // namespace engine
