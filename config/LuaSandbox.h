#pragma once

#include <string>
#include <string_view>

struct lua_State;

namespace config {

// An interpreter with the standard libraries, without what starts programs, loads machine code or
// opens files. dofile, loadfile and require find scripts in the game's two folders.
lua_State* NewInterpreter();

// Leaves the chunk, or a message, on the stack; answers as luaL_loadfile does.
int LoadFile(lua_State* lua, const std::string& name);
int LoadScript(lua_State* lua, const std::string& name, std::string_view script);

// As lua_pcall, but what runs for too long or fills the memory ends with an error.
int CallWithLimits(lua_State* lua, int arguments, int results);
bool HasRunTooLong(lua_State* lua);  // the last such call

}  // namespace config
