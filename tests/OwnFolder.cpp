// Gives this run a temporary folder of its own, so that several runs at a time don't meet.
#include <cstdlib>
#include <filesystem>
#include <string>

namespace {

struct OwnFolder {
    std::string path = std::filesystem::temp_directory_path() / "test-XXXXXX";

    OwnFolder() {
        if (mkdtemp(path.data())) setenv("TEST_TMPDIR", (path + "/").c_str(), 1);
    }
    ~OwnFolder() {
        std::error_code ignored;
        std::filesystem::remove_all(path, ignored);
    }
};

// Before all other globals, some of which ask for the folder.
[[gnu::init_priority(101)]] OwnFolder theFolder;

}  // namespace
