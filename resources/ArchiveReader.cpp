#include "resources/ArchiveReader.h"

#include <algorithm>

#include "engine/core/Error.h"

namespace resources {
namespace {

constexpr size_t KBufferSize = 1 << 16;
constexpr size_t KCodingBytes = 5;
// A decoder keeps as much in memory. The tool that writes archives takes 4 MB.
constexpr uint32_t KLargestDictionary = 64 << 20;

}  // namespace

ArchiveReader::ArchiveReader(std::string_view archive) : _archive(archive), _rest(archive) {
    if (archive.size() < KCodingBytes) Fail("is no archive");
    uint32_t coding = TakeNumber(1);
    _coding.lc = coding % 9;
    _coding.lp = coding / 9 % 5;
    _coding.pb = coding / 45;
    _dictionary = TakeNumber(4);
    if (_coding.pb > LZMA_PB_MAX || _dictionary > KLargestDictionary) Fail("is no archive");
    _buffer.resize(KBufferSize);
}

ArchiveReader::~ArchiveReader() {
    lzma_end(&_stream);
}

void ArchiveReader::Fail(std::string_view what) const {
    throw engine::Error("resource archive: {}{}{}", _name, _name.empty() ? "" : " ", what);
}

std::string_view ArchiveReader::Take(size_t bytes) {
    if (bytes > _rest.size()) Fail("is cut off");
    auto taken = _rest.substr(0, bytes);
    _rest.remove_prefix(bytes);
    return taken;
}

uint32_t ArchiveReader::TakeNumber(size_t bytes) {
    uint32_t number = 0;
    int shift = 0;
    for (char byte : Take(bytes)) {
        number |= static_cast<uint32_t>(static_cast<unsigned char>(byte)) << shift;
        shift += 8;
    }
    return number;
}

bool ArchiveReader::Next() {
    _counted = static_cast<int64_t>(_archive.size() - _rest.size() - KCodingBytes);
    _name.clear();
    if (_rest.size() < 2) return false;
    uint32_t length = TakeNumber(2);
    if (length == 0) return false;
    _name = Take(length);
    auto packed = Take(TakeNumber(4));
    Begin(packed, TakeNumber(4));
    return true;
}

void ArchiveReader::Begin(std::string_view packed, uint32_t size) {
    _unpacked += size;
    if (_unpacked > KMaxBytes) Fail("makes the archive too large");
    _coding.dict_size = std::min(_dictionary, size);
    _coding.ext_flags = LZMA_LZMA1EXT_ALLOW_EOPM;  // other coders put an end mark
    _coding.ext_size_low = size;
    const lzma_filter filters[] = {{LZMA_FILTER_LZMA1EXT, &_coding}, {LZMA_VLI_UNKNOWN, nullptr}};
    if (lzma_raw_decoder(&_stream, filters) != LZMA_OK) Fail("is coded in an unknown way");
    _stream.next_in = reinterpret_cast<const uint8_t*>(packed.data());
    _stream.avail_in = packed.size();
    _isAtEnd = false;
}

std::string_view ArchiveReader::Read() {
    if (_isAtEnd) return {};
    _stream.next_out = reinterpret_cast<uint8_t*>(_buffer.data());
    _stream.avail_out = _buffer.size();
    auto result = lzma_code(&_stream, LZMA_FINISH);
    _isAtEnd = result == LZMA_STREAM_END;
    bool goesOn = result == LZMA_OK && _stream.avail_out == 0;  // else it waits for more data
    if (!_isAtEnd && !goesOn) Fail("is damaged");
    return std::string_view(_buffer).substr(0, _buffer.size() - _stream.avail_out);
}

int ArchiveReader::Percentage() const {
    return static_cast<int>(_counted * 100 / static_cast<int64_t>(_archive.size()));
}

}  // namespace resources
