#include "resources/LZMA.h"

#include <lzma.h>

#include <algorithm>
#include <filesystem>
#include <fstream>

#include "engine/core/Error.h"
#include "engine/core/Log.h"
#include "engine/core/MappedFile.h"
#include "resources/Unpacking.h"

namespace resources {

namespace fs = std::filesystem;
using engine::Error;

namespace {

class ArchiveWriter {
 public:
    explicit ArchiveWriter(const std::string& path) : _path(path), _out(path, std::ios::binary) {
        lzma_lzma_preset(&_coding, LZMA_PRESET_DEFAULT);
        _coding.dict_size = 4 << 20;
        _coding.nice_len = 32;
        _coding.mf = LZMA_MF_BT4;
        Number((_coding.pb * 5 + _coding.lp) * 9 + _coding.lc, 1);
        Number(_coding.dict_size, 4);
    }
    ~ArchiveWriter() { lzma_end(&_stream); }

    void CompressDir(const std::string& relativePath, const fs::path& folder) {
        std::vector<fs::path> files, folders;
        for (auto& entry : fs::directory_iterator(folder))
            (entry.is_directory() ? folders : files).push_back(entry.path());
        std::sort(files.begin(), files.end());
        std::sort(folders.begin(), folders.end());
        auto name = [&](const fs::path& path) {
            return relativePath + "/" + path.filename().string();
        };
        for (auto& path : files) CompressFile(name(path), path);
        for (auto& path : folders) CompressDir(name(path), path);
    }

    void CompressFile(const std::string& relativePath, const fs::path& path) {
        engine::MappedFile file(path.string());
        if (relativePath.size() > UINT16_MAX)
            throw Error("{}: its path is too long", path.string());
        if (file.Bytes().size() > UINT32_MAX) TooLarge(path);
        Number(relativePath.size(), 2);
        _out << relativePath;
        auto place = _out.tellp();
        Number(0, 4);  // known once it is packed
        uint64_t packed = Pack(file.Bytes());
        if (packed > UINT32_MAX) TooLarge(path);
        _out.seekp(place);
        Number(packed, 4);
        _out.seekp(0, std::ios::end);
        Number(file.Bytes().size(), 4);
    }

    void Close() {
        _out.close();
        if (!_out) throw Error("{} can't be written", _path);
    }

 private:
    [[noreturn]] static void TooLarge(const fs::path& path) {
        throw Error("{}: it is too large for an archive", path.string());
    }

    void Number(uint64_t value, int bytes) {
        for (; bytes > 0; --bytes, value >>= 8) _out.put(static_cast<char>(value));
    }

    uint64_t Pack(std::string_view bytes) {
        const lzma_filter filters[] = {{LZMA_FILTER_LZMA1EXT, &_coding},
                                       {LZMA_VLI_UNKNOWN, nullptr}};
        if (lzma_raw_encoder(&_stream, filters) != LZMA_OK) throw Error("LZMA can't pack");
        _stream.next_in = reinterpret_cast<const uint8_t*>(bytes.data());
        _stream.avail_in = bytes.size();
        char buffer[1 << 16];
        for (lzma_ret result = LZMA_OK; result != LZMA_STREAM_END;) {
            _stream.next_out = reinterpret_cast<uint8_t*>(buffer);
            _stream.avail_out = sizeof buffer;
            result = lzma_code(&_stream, LZMA_FINISH);
            if (result != LZMA_OK && result != LZMA_STREAM_END) throw Error("LZMA can't pack");
            _out.write(buffer, static_cast<std::streamsize>(sizeof buffer - _stream.avail_out));
        }
        return _stream.total_out;
    }

    std::string _path;
    std::ofstream _out;
    lzma_options_lzma _coding = {};
    lzma_stream _stream = LZMA_STREAM_INIT;
};

}  // namespace

void LZMA::Compress(const std::vector<std::string>& inPaths, const std::string& outFile) {
    auto beside = outFile + ".new";
    ArchiveWriter archive(beside);
    try {
        for (auto& inPath : inPaths) {
            auto path = fs::absolute(inPath).lexically_normal();
            if (!path.has_filename()) path = path.parent_path();  // "folder/"
            if (fs::is_directory(path))
                archive.CompressDir(path.filename().string(), path);
            else if (fs::exists(path))
                archive.CompressFile(path.filename().string(), path);
            else
                engine::Log::Error("{} isn't there, and left out", inPath);
        }
        archive.Close();
        fs::rename(beside, outFile);
    } catch (...) {
        fs::remove(beside);
        throw;
    }
}

void LZMA::Decompress(const std::string& inFile, const std::string& outDir) {
    engine::MappedFile archive(inFile);
    Unpacking unpacking(archive.Bytes(), outDir);
    while (unpacking.Step()) {
    }
}

}  // namespace resources
