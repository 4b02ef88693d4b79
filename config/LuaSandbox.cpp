#include "config/LuaSandbox.h"

#include <algorithm>
#include <cstdlib>
#include <lua5.2/lua.hpp>

#include "config/LuaBridge.h"
#include "engine/core/Files.h"

namespace config {
namespace {

constexpr int KStepsBetweenLooks = 1000;
constexpr int KMostLooks = 20000;                 // a few tenths of a second
constexpr size_t KMostBytes = 128 * 1024 * 1024;  // more than before the call

// What the running call may still take. Nothing is limited between calls, where an error would end
// the program.
struct Limits {
    size_t bytes = 0, mostBytes = SIZE_MAX;
    int looksLeft = 0;
};

Limits& LimitsOf(lua_State* lua) {
    void* limits;
    lua_getallocf(lua, &limits);
    return *static_cast<Limits*>(limits);
}

void* Allocate(void* data, void* block, size_t oldSize, size_t newSize) {
    auto& limits = *static_cast<Limits*>(data);
    if (!block) oldSize = 0;  // it tells the kind of object
    size_t bytes = limits.bytes - oldSize + newSize;
    if (newSize > oldSize && bytes > limits.mostBytes) return nullptr;
    void* moved = newSize ? std::realloc(block, newSize) : (std::free(block), nullptr);
    if (moved || !newSize) limits.bytes = bytes;
    return moved;
}

// Once it has run for too long, each further step fails: no pcall of the script's own goes on.
void Look(lua_State* lua, lua_Debug*) {
    if (--LimitsOf(lua).looksLeft > 0) return;
    lua_sethook(lua, Look, LUA_MASKCOUNT, 1);
    luaL_error(lua, "runs for too long");
}

constexpr std::pair<const char*, const char*> KRemoved[] = {
    {"io", "open"},         {"io", "popen"},     {"io", "lines"},   {"io", "input"},
    {"io", "output"},       {"io", "tmpfile"},   {"os", "execute"}, {"os", "exit"},
    {"os", "remove"},       {"os", "rename"},    {"os", "tmpname"}, {"os", "getenv"},
    {"package", "loadlib"}, {"debug", "sethook"}};

// loadfile(name): the chunk, or nil and a message.
int ScriptLoadFile(lua_State* lua) {
    if (LoadFile(lua, luaL_checkstring(lua, 1)) == LUA_OK) return 1;
    lua_pushnil(lua);
    lua_insert(lua, -2);
    return 2;
}

// dofile(name): what the chunk returns.
int ScriptDoFile(lua_State* lua) {
    int before = lua_gettop(lua);
    if (LoadFile(lua, luaL_checkstring(lua, 1)) != LUA_OK) return lua_error(lua);
    lua_call(lua, 0, LUA_MULTRET);
    return lua_gettop(lua) - before;
}

// For require: "battle" is the file battle.lua.
int SearchScript(lua_State* lua) {
    const char* name = luaL_checkstring(lua, 1);
    if (LoadFile(lua, std::string(name) + ".lua") != LUA_OK) return 1;
    lua_pushstring(lua, name);
    return 2;
}

void RemoveUnsafe(lua_State* lua) {
    for (auto [library, function] : KRemoved) {
        lua_getglobal(lua, library);
        lua_pushnil(lua);
        lua_setfield(lua, -2, function);
        lua_pop(lua, 1);
    }
}

// Keeps the searcher of preloaded modules, replaces the one of files and drops those of libraries.
void ReplaceSearchers(lua_State* lua) {
    lua_getglobal(lua, "package");
    lua_getfield(lua, -1, "searchers");
    lua_pushcfunction(lua, SearchScript);
    lua_rawseti(lua, -2, 2);
    for (int i = 3; i <= 4; ++i) {
        lua_pushnil(lua);
        lua_rawseti(lua, -2, i);
    }
    lua_pop(lua, 2);
}

// The interpreter's own reader skips a byte-order mark and a first line that begins with "#".
std::string_view Chunk(std::string_view content) {
    if (content.starts_with("\xEF\xBB\xBF")) content.remove_prefix(3);
    if (content.starts_with("#"))
        content.remove_prefix(std::min(content.find('\n'), content.size()));
    return content;
}

}  // namespace

lua_State* NewInterpreter() {
    lua_State* lua = lua_newstate(Allocate, new Limits);  // kept for the life of the program
    luaL_openlibs(lua);
    RemoveUnsafe(lua);
    ReplaceSearchers(lua);
    lua_register(lua, "loadfile", ScriptLoadFile);
    lua_register(lua, "dofile", ScriptDoFile);
    return lua;
}

int LoadFile(lua_State* lua, const std::string& name) {
    if (auto script = engine::Files::Read(LuaBridge::FindFile(name)))
        return LoadScript(lua, name, *script);
    lua_pushfstring(lua, "no file %s", name.c_str());
    return LUA_ERRFILE;
}

int LoadScript(lua_State* lua, const std::string& name, std::string_view script) {
    auto chunk = Chunk(script);
    return luaL_loadbuffer(lua, chunk.data(), chunk.size(), ("@" + name).c_str());
}

int CallWithLimits(lua_State* lua, int arguments, int results) {
    auto& limits = LimitsOf(lua);
    limits.looksLeft = KMostLooks;
    limits.mostBytes = limits.bytes + KMostBytes;
    lua_sethook(lua, Look, LUA_MASKCOUNT, KStepsBetweenLooks);
    int result = lua_pcall(lua, arguments, results, 0);
    lua_sethook(lua, nullptr, 0, 0);
    limits.mostBytes = SIZE_MAX;
    return result;
}

bool HasRunTooLong(lua_State* lua) {
    return LimitsOf(lua).looksLeft <= 0;
}

}  // namespace config
