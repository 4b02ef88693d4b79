/*
 * Carries out one web request with a curl easy handle. Begin checks the address, opens the file if
 * one is wanted and sets up the handle. While curl runs, OnHeader and OnBody fill the answer or
 * the file; then End or Fail settles the result, and Finish calls those who wait. A download is
 * written under a name ending in .part and takes its real name only when complete.
 */
#include "engine/web/Transfer.h"

#include <unistd.h>

#include <cctype>
#include <cerrno>
#include <cstring>
#include <filesystem>
#include <memory>
#include <string>

#include "engine/core/Error.h"
#include "engine/web/Address.h"

namespace engine {
namespace {

// These are long because curl_easy_setopt takes numbers as variable arguments, which are not
// converted to the type it reads.
constexpr long KConnectSeconds = 20, KSilentSeconds = 60, KRedirects = 5;

std::string PartOf(const std::string& file) {
    return file + ".part";
}

}  // namespace

Transfer::Transfer(WebOrder order) : _order(std::move(order)) {}

Transfer::~Transfer() {
    CloseFile();
    curl_easy_cleanup(_handle);
}

// What CheckAddress or OpenFile throws becomes the answer's error and a null handle.
CURL* Transfer::Begin() try {
    bool isLoopback = CheckAddress(_order.address);
    OpenFile();
    _handle = curl_easy_init();
    auto set = [this](CURLoption option, auto value) { curl_easy_setopt(_handle, option, value); };
    set(CURLOPT_URL, _order.address.c_str());
    set(CURLOPT_PROTOCOLS_STR, isLoopback ? "http,https" : "https");
    set(CURLOPT_REDIR_PROTOCOLS_STR, "https");
    if (isLoopback) set(CURLOPT_PROXY, "");
    set(CURLOPT_SSL_VERIFYPEER, 1L);
    set(CURLOPT_SSL_VERIFYHOST, 2L);
    set(CURLOPT_FOLLOWLOCATION, 1L);
    set(CURLOPT_MAXREDIRS, KRedirects);
    set(CURLOPT_FAILONERROR, 1L);
    set(CURLOPT_NOSIGNAL, 1L);
    set(CURLOPT_CONNECTTIMEOUT, KConnectSeconds);
    set(CURLOPT_LOW_SPEED_LIMIT, 1L);
    set(CURLOPT_LOW_SPEED_TIME, KSilentSeconds);
    set(CURLOPT_ERRORBUFFER, _problem);
    set(CURLOPT_WRITEFUNCTION, &Transfer::OnBody);
    set(CURLOPT_WRITEDATA, this);
    set(CURLOPT_HEADERFUNCTION, &Transfer::OnHeader);
    set(CURLOPT_HEADERDATA, this);
    return _handle;
} catch (const std::exception& problem) {
    Fail(problem.what());
    return nullptr;
}

void Transfer::End(CURLcode result) {
    long status = 0;
    curl_easy_getinfo(_handle, CURLINFO_RESPONSE_CODE, &status);
    answer.status = static_cast<int>(status);
    // Keep sets this when it refuses bytes. It goes first, because curl's own result would speak
    // only of a failed write.
    if (!answer.error.empty()) return Fail(std::string(answer.error));
    if (result == CURLE_HTTP_RETURNED_ERROR) return Fail("HTTP " + std::to_string(status));
    if (result != CURLE_OK) return Fail(*_problem ? _problem : curl_easy_strerror(result));
    if (!_file) return;
    // The bytes must be on the disk before the rename, or a crash could leave an incomplete file
    // under the final name.
    bool isWritten = std::fflush(_file) == 0 && ::fsync(::fileno(_file)) == 0;
    CloseFile();
    if (!isWritten || std::rename(PartOf(_order.file).c_str(), _order.file.c_str()) != 0)
        Fail(_order.file + ": " + std::strerror(errno));
}

void Transfer::Fail(std::string_view reason) {
    // Names the address without its query. With no question mark, find gives npos and substr keeps
    // it all.
    answer.error = _order.address.substr(0, _order.address.find('?')) + ": " + std::string(reason);
    answer.body.clear();
    if (!_file) return;
    CloseFile();
    std::remove(PartOf(_order.file).c_str());
}

void Transfer::Finish() {
    // Set first, so that a callback which calls Then is answered at once instead of joining a list
    // that was already taken.
    isDone = true;
    for (auto& callback : std::exchange(waiting, {})) callback(answer);
}

size_t Transfer::OnBody(const char* bytes, size_t, size_t count, void* self) {
    // A count other than the given one makes curl stop the transfer.
    return static_cast<Transfer*>(self)->Keep(bytes, count) ? count : 0;
}

bool Transfer::Keep(const char* bytes, size_t count) {
    curl_off_t total = 0;
    curl_easy_getinfo(_handle, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &total);
    // This is -1 while the length is unknown, which Progress shows as 0.
    expected = total;
    received += static_cast<int64_t>(count);
    // With a limit of 100 and 90 received, 20 more are refused whole; exactly 100 still pass.
    if (received > _order.maxBytes) {
        answer.error = "more than " + std::to_string(_order.maxBytes) + " bytes";
        return false;
    }
    if (!_file) {
        answer.body.append(bytes, count);
        return true;
    }
    if (std::fwrite(bytes, 1, count, _file) == count) return true;
    answer.error = _order.file + ": " + std::strerror(errno);
    return false;
}

size_t Transfer::OnHeader(const char* bytes, size_t, size_t count, void* self) {
    auto& headers = static_cast<Transfer*>(self)->answer.headers;
    std::string_view line(bytes, count);
    if (line.starts_with("HTTP/")) headers.clear();  // after a redirect
    size_t colon = line.find(':');
    if (colon == line.npos) return count;
    std::string name(line.substr(0, colon));
    for (char& letter : name)
        letter = static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
    // When only blanks stand between the colon and the line end, last is the colon itself and lies
    // before first, so the value is empty.
    size_t first = line.find_first_not_of(" \t", colon + 1), last = line.find_last_not_of("\r\n ");
    headers[name] = first == line.npos || last < first ? "" : line.substr(first, last - first + 1);
    return count;
}

void Transfer::OpenFile() {
    if (_order.file.empty()) return;
    std::error_code ignored;
    // A failure here shows up again when fopen fails.
    std::filesystem::create_directories(std::filesystem::path(_order.file).parent_path(), ignored);
    _file = std::fopen(PartOf(_order.file).c_str(), "wbe");
    if (!_file) throw Error("{}: {}", _order.file, std::strerror(errno));
}

void Transfer::CloseFile() {
    if (_file) std::fclose(_file);
    _file = nullptr;
}

}  // namespace engine
