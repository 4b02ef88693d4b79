#pragma once

#include <string>

namespace spare {

// Counts the faces within texts that hold them as "[#emoji_3]", over all texts that it is given,
// and tells the player once there are too many.
class FaceCount {
 public:
    void GetStringCheck(const std::string& str);
    void CaheckFace();

 private:
    std::string contents;
    int time = 0;
    size_t i = 0;  // where the next text begins: behind the pieces of all before it
};

}  // namespace spare
