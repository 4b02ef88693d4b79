/*
 * Parses the text of a state machine and looks up its states and parameters by name. The reader
 * goes line by line: unindented heads set the layer, add states and parameters or choose where
 * ways belong, and indented lines add ways there. Parameters must be declared above the ways that
 * test them, while target states may come later: their names are noted, and a second pass over the
 * notes fills in the indices. Errors throw, so no half-read machine gets out.
 */
#include "engine/animation/StateMachine.h"

#include <sstream>

#include "engine/core/Error.h"
#include "engine/core/Values.h"

namespace engine {
namespace {

using Words = std::vector<std::string>;

class Reader {
 public:
    Reader(std::string_view text, std::string_view source)
        : _text(std::string(text)), _source(source) {}

    StateMachine Read() {
        for (std::string line; std::getline(_text, line);) {
            ++_line;
            std::istringstream in(line.substr(0, line.find('#')));
            Words words;
            for (std::string word; in >> word;) words.push_back(word);
            if (words.empty()) continue;
            // The line has a word, so it isn't empty here. A space decides, not a tab: a way
            // indented by a tab would be read as a head.
            if (line[0] == ' ') {
                ReadWay(words);
            } else {
                ReadHead(words);
            }
        }
        if (_machine.states.empty()) Fail("there are no states");
        // States may be named before they are described.
        for (auto& target : _targets) {
            // Puts back the line of the way, so that Fail names it and not the end of the text.
            _line = target.line;
            auto& ways = target.state < 0 ? _machine.fromAny : _machine.states[target.state].ways;
            ways[target.way].to = _machine.FindState(target.name);
            if (ways[target.way].to < 0) Fail("no state is called " + target.name);
        }
        return std::move(_machine);
    }

 private:
    [[noreturn]] void Fail(const std::string& what) const {
        throw Error("{} line {}: {}", _source, _line, what);
    }

    float Number(const std::string& word) const {
        try {
            return ParseValue<float>(word);
        } catch (const Error& error) {
            Fail(error.what());
        }
    }

    void ReadHead(const Words& words) {
        using Type = StateMachine::Type;
        auto& kind = words[0];
        if (kind == "layer") {
            // "layer Base Layer" becomes "Base Layer.", ready to stand before state names; "layer"
            // alone empties the prefix.
            _layer.clear();
            for (size_t i = 1; i < words.size(); ++i)
                _layer += words[i] + (i + 1 < words.size() ? " " : ".");
        } else if (kind == "state" && words.size() == 3) {
            _machine.states.push_back({_layer + words[1], words[2], {}});
            _state = static_cast<int>(_machine.states.size()) - 1;
        } else if (kind == "any") {
            _state = -1;
        } else if (kind == "bool" || kind == "int" || kind == "float" || kind == "trigger") {
            auto type = kind == "bool"    ? Type::Bool
                        : kind == "int"   ? Type::Int
                        : kind == "float" ? Type::Float
                                          : Type::Trigger;
            for (size_t i = 1; i < words.size(); ++i)
                _machine.parameters.push_back({words[i], type});
        } else {
            Fail("\"" + kind + "\" begins nothing that is known here");
        }
    }

    // Conditions, "->", the state, perhaps the seconds.
    void ReadWay(const Words& words) {
        if (_state == -2) Fail("a way before the first state");
        size_t arrow = 0;
        while (arrow < words.size() && words[arrow] != "->") ++arrow;
        if (arrow == 0 || arrow + 1 >= words.size()) Fail("a way is: conditions -> state");
        StateMachine::Way way;
        // In "Speed > 0.1 & Attack -> Run 0.2" the arrow is at 5: the first call reads from 0 and
        // answers 4, past the "&"; the second answers 6 and ends the loop. The 0.2 at 7 is the
        // fade.
        for (size_t i = 0; i < arrow;) i = ReadCondition(words, i, arrow, way);
        if (arrow + 2 < words.size()) way.fade = Number(words[arrow + 2]);
        auto& ways = _state < 0 ? _machine.fromAny : _machine.states[_state].ways;
        // Noted by indices, since the vectors may still move as they grow. The size is taken
        // before the push, so it is this way's index.
        _targets.push_back({_state, ways.size(), words[arrow + 1], _line});
        ways.push_back(way);
    }

    size_t ReadCondition(const Words& words, size_t at, size_t end, StateMachine::Way& way) const {
        using Test = StateMachine::Condition::Test;
        std::string name = words[at++];
        StateMachine::Condition condition{Test::IsSet};
        if (name == "ended") {
            condition.test = Test::Ended;
        } else {
            if (name[0] == '!') {
                condition.test = Test::IsNotSet;
                name.erase(0, 1);
            }
            condition.parameter = _machine.FindParameter(name);
            if (condition.parameter < 0) Fail("no parameter is called " + name);
            // A comparison needs two more words before the arrow, the sign and the number; a
            // single leftover word fails at the "&" test below.
            if (at + 1 < end && words[at] != "&") {
                auto& sign = words[at];
                if (sign != "=" && sign != ">" && sign != "<")
                    Fail("\"" + sign + "\" compares nothing");
                condition.test = sign == "="   ? Test::Equals
                                 : sign == ">" ? Test::Above
                                               : Test::Below;
                condition.value = Number(words[at + 1]);
                at += 2;
            }
        }
        way.conditions.push_back(condition);
        if (at < end && words[at] != "&") Fail("\"&\" joins conditions");
        return at + 1;
    }

    struct Target {
        int state;
        size_t way;
        std::string name;
        int line;
    };

    std::istringstream _text;
    std::string_view _source;
    int _line = 0;
    std::string _layer;
    // Stays -2 until the first "state" or "any", so that ReadWay can refuse a way above both.
    int _state = -2;  // -1: any
    std::vector<Target> _targets;
    StateMachine _machine;
};

}  // namespace

std::shared_ptr<const StateMachine> StateMachine::Parse(std::string_view text,
                                                        std::string_view source) {
    return std::make_shared<StateMachine>(Reader(text, source).Read());
}

int StateMachine::FindState(std::string_view pathOrName) const {
    for (size_t i = 0; i < states.size(); ++i) {
        // Without a dot rfind answers npos, and npos + 1 is 0, so the whole path is the name. When
        // layers share a name, the first state in the text wins.
        std::string_view path = states[i].path;
        if (path == pathOrName || path.substr(path.rfind('.') + 1) == pathOrName)
            return static_cast<int>(i);
    }
    return -1;
}

int StateMachine::FindParameter(std::string_view name) const {
    for (size_t i = 0; i < parameters.size(); ++i)
        if (parameters[i].name == name) return static_cast<int>(i);
    return -1;
}

}  // namespace engine
