/*
 * Answers questions about the machine from system files, system calls and SDL, and passes requests
 * on. What can be configured lives in the static variables at the top, which the setters replace
 * and other methods read at each call. Addresses pass MayOpen first, then go to the opener that
 * was set or else to OpenWithSystem.
 */
#include "engine/device/Device.h"

#include <SDL2/SDL.h>
#include <sys/utsname.h>
#include <unistd.h>

#include <algorithm>
#include <optional>
#include <random>

#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/device/Settings.h"
#include "engine/draw/Screen.h"

namespace engine {
namespace {

int theFrameRate = 60;
std::vector<std::string> theStoreSchemes;
// Empty until SetSafeHeight is called; until then IsNotchScreen answers false.
std::optional<float> theSafeHeight;
std::function<bool(const std::string&)> theOpener;

std::string FirstLine(const std::string& path) {
    std::string text = Files::Read(path).value_or("");
    return text.substr(0, text.find('\n'));
}

struct Locale {
    std::string language, country;
};

// SDL lists locales by preference, and only the first is used. The list or its country may be
// null, which leaves the fields empty. The strings are copied before the list is freed.
Locale PreferredLocale() {
    Locale locale;
    SDL_Locale* list = SDL_GetPreferredLocales();
    if (list && list->language) locale.language = list->language;
    if (list && list->country) locale.country = list->country;
    SDL_free(list);
    return locale;
}

// The scheme is compared as written, so "HTTPS:" is refused. Spaces and control characters are
// refused anywhere; where char is signed, so are bytes from 0x80 up, which count as negative.
bool MayOpen(std::string_view address) {
    size_t end = address.find(':');
    if (end == address.npos) return false;
    if (std::ranges::any_of(address, [](char c) { return c <= ' ' || c == 0x7f; })) return false;
    auto scheme = address.substr(0, end);
    return scheme == "https" || scheme == "http" ||
           std::ranges::find(theStoreSchemes, scheme) != theStoreSchemes.end();
}

bool OpenWithSystem(const std::string& address) {
    if (!SDL_WasInit(SDL_INIT_VIDEO)) return false;  // nobody would see it
    return SDL_OpenURL(address.c_str()) == 0;        // starts the browser itself, without a shell
}

// 32 digits of 4 bits each make 128 random bits.
std::string RandomId() {
    std::random_device source;
    std::string id;
    for (int i = 0; i < 32; ++i) id += "0123456789abcdef"[source() % 16];
    return id;
}

}  // namespace

std::string Device::Name() {
    char name[256] = "";
    // One byte less than the array, so the zero at its end stays even when a long name is cut.
    gethostname(name, sizeof name - 1);
    return name;
}

std::string Device::Model() {
    return FirstLine("/sys/devices/virtual/dmi/id/product_name");
}

std::string Device::System() {
    utsname system{};
    return uname(&system) == 0 ? std::string(system.sysname) + " " + system.release : "";
}

std::string Device::Processor() {
    std::string facts = Files::Read("/proc/cpuinfo").value_or("");
    size_t name = facts.find("model name");
    if (name == facts.npos) return "";
    size_t first = facts.find(": ", name) + 2;
    return facts.substr(first, facts.find('\n', first) - first);
}

int Device::MemoryMegabytes() {
    return SDL_GetSystemRAM();
}

std::string Device::Language() {
    auto [language, country] = PreferredLocale();
    if (language == "en") return "English";
    if (language == "ja") return "Japanese";
    if (language == "ko") return "Korean";
    if (language != "zh") return language;
    // The country decides the script; "zh" without one counts as simplified.
    bool isTraditional = country == "TW" || country == "HK" || country == "MO";
    return isTraditional ? "ChineseTraditional" : "ChineseSimplified";
}

std::string Device::Country() {
    return PreferredLocale().country;
}

std::string Device::UniqueId() {
    constexpr auto KKey = "unique_id";
    // The id is made at the first call and kept in Settings; if that entry were lost, the next
    // call would make a new one.
    if (!Settings::Has(KKey)) Settings::SetText(KKey, RandomId());
    return Settings::Text(KKey);
}

bool Device::IsNotchScreen() {
    return theSafeHeight && *theSafeHeight < Screen::Size().y;
}

void Device::SetSafeHeight(float pixels) {
    theSafeHeight = pixels;
}

bool Device::OpenAddress(std::string_view address) {
    // Comes before the choice of opener, so one that was set gets only addresses that passed.
    if (!MayOpen(address)) {
        Log::Error("an address that may not be opened");
        return false;
    }
    return theOpener ? theOpener(std::string(address)) : OpenWithSystem(std::string(address));
}

void Device::SetStoreSchemes(std::vector<std::string> schemes) {
    theStoreSchemes = std::move(schemes);
}

void Device::SetAddressOpener(std::function<bool(const std::string&)> opener) {
    theOpener = std::move(opener);
}

int Device::FrameRate() {
    return theFrameRate;
}

void Device::SetFrameRate(int framesPerSecond) {
    // Zero or less becomes 1, so readers of the rate can divide by it.
    theFrameRate = std::max(framesPerSecond, 1);
}

void Device::KeepAwake(bool keepAwake) {
    if (keepAwake) {
        SDL_DisableScreenSaver();
    } else {
        SDL_EnableScreenSaver();
    }
}

}  // namespace engine
