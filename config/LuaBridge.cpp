/*
 * Runs scripts in one Lua interpreter and copies values out of it into C++ types. Load and Run
 * fill the interpreter's globals; the getters read them through GetGlobal, and the Exec functions
 * call them through Call. Both fetch the global with PushGlobal and convert what they get with the
 * ReadValue overload for the wanted type. Run throws on failure, while reading and calling go on
 * with an empty value. Before the first Run there is no interpreter, and such a value comes back
 * without a log line.
 */
#include "config/LuaBridge.h"

#include <algorithm>
#include <limits>
#include <lua5.2/lua.hpp>

#include "config/LuaSandbox.h"
#include "engine/core/Error.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"

namespace config {
namespace {

constexpr size_t KMaxElements = 100;

// Puts the interpreter's stack back as it was.
class StackKeeper {
 public:
    explicit StackKeeper(lua_State* lua) : _lua(lua), _top(lua_gettop(lua)) {}
    // Runs on early returns and exceptions, too, so a function need not count what it has pushed.
    ~StackKeeper() { lua_settop(_lua, _top); }

 private:
    lua_State* _lua;
    int _top;
};

void ReadValue(lua_State* lua, int index, double& value) {
    value = lua_tonumber(lua, index);
}

void ReadValue(lua_State* lua, int index, int32_t& value) {
    constexpr double KLeast = std::numeric_limits<int32_t>::min(),
                     KMost = std::numeric_limits<int32_t>::max();
    double number = lua_tonumber(lua, index);
    // NaN is the one number unequal to itself and becomes 0. Clamping comes before the cast, as
    // casting a double outside the range of int32_t is undefined. 3.9 becomes 3, and 1e12 becomes
    // 2147483647.
    value = number == number ? static_cast<int32_t>(std::clamp(number, KLeast, KMost)) : 0;
}

void ReadValue(lua_State* lua, int index, std::string& value) {
    size_t length = 0;
    const char* text = lua_tolstring(lua, index, &length);
    // The length is passed on because a Lua string may hold zero bytes. What is neither a string
    // nor a number gives null, and so an empty text.
    value = text ? std::string(text, length) : "";
}

template <class Value>
void ReadValue(lua_State* lua, int index, std::vector<Value>& values) {
    if (!lua_istable(lua, index)) return;
    // A negative index counts from the top of the stack, so each push below would shift it.
    int table = lua_absindex(lua, index);
    for (int i = 1; values.size() < KMaxElements; ++i) {
        // Raw access runs no metamethod, which could raise an error outside a protected call. The
        // first nil ends the list: {1, 2, nil, 4} gives 1 and 2.
        lua_rawgeti(lua, table, i);
        bool isEnd = lua_isnil(lua, -1);
        if (!isEnd) ReadValue(lua, -1, values.emplace_back());
        lua_pop(lua, 1);
        if (isEnd) return;
    }
}

template <class Value>
void ReadValue(lua_State* lua, int index, std::vector<std::pair<Value, Value>>& pairs) {
    if (!lua_istable(lua, index)) return;
    int table = lua_absindex(lua, index);
    for (lua_pushnil(lua); lua_next(lua, table); lua_pop(lua, 1)) {
        auto& [key, value] = pairs.emplace_back();
        // Value must stay a number type: reading a key as a string would convert it in place and
        // confuse lua_next. The pairs come in no fixed order.
        ReadValue(lua, -2, key);
        ReadValue(lua, -1, value);
    }
}

// A script may give its globals a rule that raises errors, which outside a call end the program.
void PushGlobal(lua_State* lua, const char* name) {
    // The name comes in as an argument because a C function for Lua can have no captures.
    lua_pushcfunction(lua, [](lua_State* inside) {
        lua_getglobal(inside, lua_tostring(inside, 1));
        return 1;
    });
    lua_pushstring(lua, name);
    if (CallWithLimits(lua, 1, 1) == LUA_OK) return;
    // The error message makes way for nil, so that exactly one value is left in both cases.
    lua_pop(lua, 1);
    lua_pushnil(lua);
}

std::string Problem(lua_State* lua) {
    std::string problem;
    ReadValue(lua, -1, problem);
    return problem.empty() ? "an error without a text" : problem;
}

template <class Value>
void CheckLength(const char*, const Value&) {}

template <class Number>
requires std::is_arithmetic_v<Number>
void CheckLength(const char* name, const std::vector<Number>& list) {
    // A full list may have been cut, and one of exactly 100 elements looks the same.
    if (list.size() == KMaxElements)
        engine::Log::Error("formula script, {}: Too much element in array.", name);
}

template <class Value>
constexpr bool KIsTable = requires(Value value) {
    // Vectors have emplace_back and std::string has not, so a text counts as a plain value.
    value.emplace_back();
};

template <class Value>
Value GetGlobal(lua_State* lua, const char* name) {
    Value value{};
    if (!lua) return value;
    StackKeeper keeper(lua);
    PushGlobal(lua, name);
    if (lua_isnil(lua, -1) || (KIsTable<Value> && !lua_istable(lua, -1))) {
        engine::Log::Error("formula script: no {}", name);
    } else {
        ReadValue(lua, -1, value);
        CheckLength(name, value);
    }
    return value;
}

// Screens ask again and again, and would stand still each time.
void Forget(lua_State* lua, const char* function) {
    lua_pushglobaltable(lua);
    lua_pushstring(lua, function);
    lua_pushnil(lua);
    // Set raw, so that no rule of the script's globals can step in. The next Call finds no
    // function, logs that and returns at once.
    lua_rawset(lua, -3);
}

template <class Result, class Argument>
Result Call(lua_State* lua, const char* name, const std::vector<Argument>& arguments) {
    Result result{};
    if (!lua) return result;
    StackKeeper keeper(lua);
    PushGlobal(lua, name);
    if (!lua_isfunction(lua, -1)) {
        engine::Log::Error("formula script: no function {}", name);
        return result;
    }
    // Lua promises only 20 free slots, and the list of arguments may be longer.
    luaL_checkstack(lua, static_cast<int>(arguments.size()), name);
    for (Argument argument : arguments) lua_pushnumber(lua, argument);
    if (CallWithLimits(lua, static_cast<int>(arguments.size()), 1) == LUA_OK) {
        ReadValue(lua, -1, result);
        CheckLength(name, result);
    } else {
        // Problem reads the message from the top of the stack, so it must come before Forget
        // pushes anything.
        engine::Log::Error("formula script, {}: {}", name, Problem(lua));
        if (HasRunTooLong(lua)) Forget(lua, name);
    }
    return result;
}

}  // namespace

LuaBridge& LuaBridge::instance() {
    static LuaBridge bridge;
    return bridge;
}

std::string LuaBridge::FindFile(const std::string& name) {
    if (!engine::Files::IsSafeName(name)) return "";
    // The cache comes first, so a file there takes the place of the built-in one with the same
    // name.
    for (auto& folder : {engine::Folders::cache, engine::Folders::builtIn})
        if (engine::Files::Exists(folder + "/" + name)) return folder + "/" + name;
    return "";
}

void LuaBridge::Load(const std::string& fileName) {
    auto script = engine::Files::Read(FindFile(fileName));
    if (!script) throw engine::Error("formula script: no file {}", fileName);
    Run(fileName, *script);
}

void LuaBridge::Run(const std::string& name, std::string_view script) {
    if (!_lua) _lua = NewInterpreter();
    StackKeeper keeper(_lua);
    // A script that fails halfway leaves the globals it has set so far. Its message is read below
    // before the keeper clears the stack.
    if (LoadScript(_lua, name, script) == LUA_OK && CallWithLimits(_lua, 0, 0) == LUA_OK) return;
    throw engine::Error("formula script: {}", Problem(_lua));
}

int32_t LuaBridge::GetIntValue(const char* varName) {
    return GetGlobal<int32_t>(_lua, varName);
}

double LuaBridge::GetDoubleValue(const char* varName) {
    return GetGlobal<double>(_lua, varName);
}

std::string LuaBridge::GetStringValue(const char* varName) {
    return GetGlobal<std::string>(_lua, varName);
}

std::vector<int32_t> LuaBridge::GetIntArray(const char* varName) {
    return GetGlobal<std::vector<int32_t>>(_lua, varName);
}

std::vector<double> LuaBridge::GetDoubleArray(const char* varName) {
    return GetGlobal<std::vector<double>>(_lua, varName);
}

std::vector<std::pair<int32_t, int32_t>> LuaBridge::GetIntDict(const char* varName) {
    return GetGlobal<std::vector<std::pair<int32_t, int32_t>>>(_lua, varName);
}

std::vector<std::pair<double, double>> LuaBridge::GetDoubleDict(const char* varName) {
    return GetGlobal<std::vector<std::pair<double, double>>>(_lua, varName);
}

int32_t LuaBridge::ExecFuncRetInt(const char* funcName, const std::vector<int32_t>& args) {
    return Call<int32_t>(_lua, funcName, args);
}

double LuaBridge::ExecFuncRetDouble(const char* funcName, const std::vector<double>& args) {
    return Call<double>(_lua, funcName, args);
}

std::string LuaBridge::ExecFuncRetString(const char* funcName, const std::vector<int32_t>& args) {
    return Call<std::string>(_lua, funcName, args);
}

std::vector<int32_t> LuaBridge::ExecFuncRetIntArray(const char* funcName,
                                                    const std::vector<int32_t>& args) {
    return Call<std::vector<int32_t>>(_lua, funcName, args);
}

}  // namespace config
