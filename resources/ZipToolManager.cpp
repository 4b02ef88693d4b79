/*
 * Packs and unpacks gzip in memory with zlib, and extracts ZIP files in a routine that handles one
 * entry a frame. The string methods put base64 around the byte methods. The ZIP side leans on
 * ZipFile, whose Errors end in the log and in a false for the callback.
 */
#include "resources/ZipToolManager.h"

#include <zlib.h>

#include "engine/core/Base64.h"
#include "engine/core/Error.h"
#include "engine/core/Files.h"
#include "resources/ZipFile.h"

namespace resources {

using namespace engine;

COMPONENT(ZipToolManager) {}

namespace {

constexpr int KGzip = 15 + 16;  // the largest window, with gzip's head and end
constexpr size_t KChunk = 60000;

// zlib's input pointer isn't const, though it only reads there. Output goes only to local strings,
// which may be written.
Bytef* Bytes(std::string_view text) {
    return reinterpret_cast<Bytef*>(const_cast<char*>(text.data()));
}

}  // namespace

std::string ZipToolManager::CompressByteToByte(std::string_view bytes) {
    z_stream stream = {};
    if (deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, KGzip, 8, Z_DEFAULT_STRATEGY))
        throw Error("gzip can't begin");
    // deflateBound is the worst case for this input, so a single deflate with Z_FINISH has room
    // for all; total_out then cuts off the unused rest.
    std::string packed(deflateBound(&stream, bytes.size()), '\0');
    stream.next_in = Bytes(bytes);
    stream.avail_in = static_cast<uInt>(bytes.size());
    stream.next_out = Bytes(packed);
    stream.avail_out = static_cast<uInt>(packed.size());
    deflate(&stream, Z_FINISH);
    packed.resize(stream.total_out);
    deflateEnd(&stream);
    return packed;
}

std::string ZipToolManager::DecompressByteToByte(std::string_view bytes, size_t maxBytes) {
    z_stream stream = {};
    if (inflateInit2(&stream, KGzip)) throw Error("gzip can't begin");
    stream.next_in = Bytes(bytes);
    stream.avail_in = static_cast<uInt>(bytes.size());
    std::string content, chunk(KChunk, '\0');
    int result = Z_OK;
    // Each round appends what inflate wrote, KChunk less the room left. With a maxBytes of 100000
    // the content grows to 60000, then 120000, and the loop ends, so it passes the limit by one
    // chunk at most. Input that breaks off gives Z_BUF_ERROR, which ends the loop too.
    while (result == Z_OK && content.size() <= maxBytes) {
        stream.next_out = Bytes(chunk);
        stream.avail_out = KChunk;
        result = inflate(&stream, Z_NO_FLUSH);
        content.append(chunk, 0, KChunk - stream.avail_out);
    }
    inflateEnd(&stream);
    // The size is asked first: a loop stopped by the limit can leave Z_OK, which the next check
    // would call damaged.
    if (content.size() > maxBytes) throw Error("gzip data is too large");
    if (result != Z_STREAM_END) throw Error("gzip data is damaged");
    return content;
}

std::string ZipToolManager::CompressStringToString(std::string_view text) {
    return ToBase64(CompressByteToByte(text));
}

std::string ZipToolManager::DecompressStringToString(std::string_view text) {
    return DecompressByteToByte(FromBase64(text));
}

void ZipToolManager::DecompressionZIP(std::string path, std::string dirPath,
                                      Callback<bool> callback) {
    Run(UnzipWithPath(std::move(path), std::move(dirPath), std::move(callback)));
}

// The parameters are values, so they live in the routine's own frame across the waits.
Routine ZipToolManager::UnzipWithPath(std::string path, std::string dirPath,
                                      Callback<bool> callback) {
    try {
        // The archive is closed when the try block ends, before Files::Remove deletes it. After a
        // failure the file stays.
        ZipFile zip(path);
        while (zip.Next()) {
            zip.ExtractTo(dirPath);
            co_await EndOfFrame();
        }
    } catch (const Error& error) {
        Log::Error(error.what());
        callback(false);
        co_return;
    }
    callback(true);
    Files::Remove(path);
}

}  // namespace resources
