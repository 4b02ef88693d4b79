#pragma once

#include <curl/curl.h>

#include <atomic>
#include <cstdio>
#include <string>
#include <vector>

#include "engine/web/Web.h"

namespace engine {

struct WebOrder {
    std::string address;
    std::string file = {};  // none: the body is kept in the answer
    int64_t maxBytes = Web::KMaxBytes;
};

// One request with its answer. The worker's thread fills the answer; the main thread reads it once
// the transfer is done.
class Transfer {
 public:
    explicit Transfer(WebOrder order);
    ~Transfer();

    // ---- the worker's thread
    // The handle to run; null when the address or file is refused, and then the answer says why.
    CURL* Begin();
    void End(CURLcode result);
    void Fail(std::string_view reason);

    // ---- the main thread
    void Finish();  // tells who waits

    std::atomic<int64_t> received = 0, expected = 0;
    std::atomic<bool> isCancelled = false;
    bool isDone = false;
    WebAnswer answer;
    std::vector<Callback<const WebAnswer&>> waiting;

 private:
    static size_t OnBody(const char* bytes, size_t, size_t count, void* self);
    static size_t OnHeader(const char* bytes, size_t, size_t count, void* self);
    bool Keep(const char* bytes, size_t count);
    void OpenFile();
    void CloseFile();

    WebOrder _order;
    CURL* _handle = nullptr;
    std::FILE* _file = nullptr;
    char _problem[CURL_ERROR_SIZE] = "";
};

}  // namespace engine
