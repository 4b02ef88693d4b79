#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

struct lua_State;

namespace config {

// The one door to the script interpreter: runs a file, reads globals, calls functions. What is
// missing or fails is one line in the log and reads as 0, an empty text or an empty list. A
// function that never ends is stopped after a moment, and is missing from then on.
class LuaBridge {
 public:
    static LuaBridge& instance();

    // Runs a file among the globals that earlier files left. Throws Error with the interpreter's
    // message. Files are looked up by FindFile, also those that the script loads itself.
    void Load(const std::string& fileName);
    // The same for a script that lies in no file yet.
    void Run(const std::string& name, std::string_view script);

    // The cache folder's file of that name, else the built-in one; empty when there is neither.
    static std::string FindFile(const std::string& name);

    // Numbers become integers by dropping the fraction; what is too large is the largest.
    int32_t GetIntValue(const char* varName);
    double GetDoubleValue(const char* varName);
    std::string GetStringValue(const char* varName);
    std::vector<int32_t> GetIntArray(const char* varName);  // the first 100 elements
    std::vector<double> GetDoubleArray(const char* varName);
    std::vector<std::pair<int32_t, int32_t>> GetIntDict(const char* varName);
    std::vector<std::pair<double, double>> GetDoubleDict(const char* varName);

    int32_t ExecFuncRetInt(const char* funcName, const std::vector<int32_t>& args);
    double ExecFuncRetDouble(const char* funcName, const std::vector<double>& args);
    std::string ExecFuncRetString(const char* funcName, const std::vector<int32_t>& args);
    std::vector<int32_t> ExecFuncRetIntArray(const char* funcName,
                                             const std::vector<int32_t>& args);

 private:
    lua_State* _lua = nullptr;  // made by the first Load, kept for the life of the program
};

}  // namespace config
