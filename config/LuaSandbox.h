#pragma once

#include <string>

struct lua_State;

namespace config {

// An interpreter with the standard libraries, without what starts programs, loads machine code or
// opens files. dofile, loadfile and require find scripts in the game's two folders.
lua_State* NewInterpreter();

// Leaves the file's chunk, or a message, on the stack; answers as luaL_loadfile does.
int LoadFile(lua_State* lua, const std::string& name);

}  // namespace config
