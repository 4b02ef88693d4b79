/*
 * Lets an address through by its scheme and host: https to anywhere, http only to a loopback host.
 * CheckAddress parses it with libcurl, reads the parts through PartOf and has IsLoopback judge the
 * host.
 */
#include "engine/web/Address.h"

#include <arpa/inet.h>
#include <curl/curl.h>

#include <memory>
#include <string_view>

#include "engine/core/Error.h"

namespace engine {
namespace {

std::string PartOf(CURLU* address, CURLUPart part) {
    char* text = nullptr;
    if (curl_url_get(address, part, &text, 0) != CURLUE_OK) return {};
    // The text belongs to curl's allocator, so it is copied and then given back with curl_free.
    std::string copy = text;
    curl_free(text);
    return copy;
}

bool IsLoopback(const std::string& host) {
    in_addr address{};
    // The whole 127 block counts, as only the first of the four bytes decides.
    if (inet_pton(AF_INET, host.c_str(), &address) == 1)
        return (ntohl(address.s_addr) >> 24) == 127;
    return host == "localhost" || host == "[::1]";
}

}  // namespace

bool CheckAddress(const std::string& address) {
    std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> parsed(curl_url(), curl_url_cleanup);
    if (curl_url_set(parsed.get(), CURLUPART_URL, address.c_str(), 0) != CURLUE_OK)
        throw Error("no web address");
    bool isLoopback = IsLoopback(PartOf(parsed.get(), CURLUPART_HOST));
    std::string scheme = PartOf(parsed.get(), CURLUPART_SCHEME);
    if (scheme == "https" || (scheme == "http" && isLoopback)) return isLoopback;
    throw Error("only https is allowed");
}

}  // namespace engine
