/*
 * Puts a length before each outgoing body and cuts incoming bytes back into bodies. After each
 * Add, call Next until it answers false, as one piece may hold several frames.
 */
#include "net/FrameReader.h"

#include <utility>

#include "engine/core/Error.h"

namespace net {

constexpr size_t KLengthBytes = 2;

std::string FrameReader::Frame(std::string_view body) {
    if (body.size() > KLargestBody)
        throw engine::Error("消息大小超限：{}/{}", body.size(), KLargestBody);
    std::string frame;
    frame.reserve(KLengthBytes + body.size());
    frame += static_cast<char>(body.size() & 0xFF);
    frame += static_cast<char>(body.size() >> 8);
    frame += body;
    return frame;
}

bool FrameReader::Next(std::string& body) {
    std::string_view rest = std::string_view(_bytes).substr(_done);
    if (rest.size() < KLengthBytes) return false;
    // The bytes 0x2C 0x01 give 44 + 256 = 300. The casts keep bytes from 0x80 on from turning
    // negative.
    size_t length = static_cast<uint8_t>(rest[0]) | static_cast<uint8_t>(rest[1]) << 8;
    if (rest.size() < KLengthBytes + length) {
        // Moving the bytes only here spares a shift for each body taken.
        _bytes.erase(0, std::exchange(_done, 0));  // what was read makes room for the rest
        return false;
    }
    body.assign(rest.substr(KLengthBytes, length));
    _done += KLengthBytes + length;
    if (_done == _bytes.size()) Reset();
    return true;
}

void FrameReader::Reset() {
    _bytes.clear();
    _done = 0;
}

}  // namespace net
