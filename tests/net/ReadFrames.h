#pragma once

#include <cstdlib>
#include <string>
#include <string_view>
#include <vector>

#include "net/FrameReader.h"

namespace net {

// The input's first byte is the size of the pieces in which the rest comes. Ends the program when
// the pieces change what is read.
inline void ReadFrames(std::string_view input) {
    if (input.empty()) return;
    const size_t size = static_cast<unsigned char>(input[0]) + 1u;
    auto stream = input.substr(1);

    auto read = [](FrameReader& reader, std::string_view bytes, std::vector<std::string>& bodies) {
        reader.Add(bytes);
        for (std::string body; reader.Next(body);) bodies.push_back(body);
    };
    FrameReader whole, cut;
    std::vector<std::string> atOnce, inPieces;
    read(whole, stream, atOnce);
    for (size_t at = 0; at < stream.size(); at += size)
        read(cut, stream.substr(at, size), inPieces);
    if (atOnce != inPieces) std::abort();

    std::string again;  // what was read is what was sent, but for the frame that isn't complete
    for (auto& body : atOnce) again += FrameReader::Frame(body);
    if (!stream.starts_with(again)) std::abort();
}

}  // namespace net
