#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace net {

// Cuts a stream of bytes, in whatever pieces it comes, into the bodies of its frames. A frame is
// the body's length in two bytes, the low one first, and the body.
class FrameReader {
 public:
    static constexpr size_t KLargestBody = 65535;

    // Frames a body. Throws Error for one that is too large.
    static std::string Frame(std::string_view body);

    void Add(std::string_view bytes) { _bytes.append(bytes); }
    // Takes the next whole body out; false when there is none yet.
    bool Next(std::string& body);
    void Reset();

 private:
    std::string _bytes;
    size_t _done = 0;
};

}  // namespace net
