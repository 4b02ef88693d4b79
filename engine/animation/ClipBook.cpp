/*
 * Turns the text of a clip book into entries of kind and clip, and looks clips up in them. The
 * reader goes line by line and keeps the current kind; heads open a clip, and indented lines add
 * keys to the latest one. A clip's lack of keys shows only when the next clip, the next kind or
 * the end of the text closes it. Errors throw, so Parse answers a whole book or none.
 */
#include "engine/animation/ClipBook.h"

#include <algorithm>
#include <charconv>
#include <mutex>
#include <set>
#include <sstream>

#include "engine/core/Error.h"

namespace engine {
namespace {

// In the order of Move: Set takes a name's place here as the index into the moves, so "squash" at
// 4 is Move::Squash.
constexpr std::string_view KMoveNames[KMoveCount] = {"x",    "y",     "turn",  "spin", "squash",
                                                     "body", "head",  "arm",   "off",  "reach",
                                                     "prop", "leg-f", "leg-b", "wing"};

// The words of poses live as long as the program, so that poses can be copied freely.
std::string_view Kept(const std::string& word) {
    // A set never moves its elements, so views of them stay valid as it grows. The lock is for
    // books parsed on several threads.
    static std::mutex mutex;
    static std::set<std::string> words;
    std::lock_guard lock(mutex);
    return *words.insert(word).first;
}

class Reader {
 public:
    Reader(std::string_view text, std::string_view source)
        : _text(std::string(text)), _source(source) {}

    std::vector<ClipBook::Entry> Read() {
        for (std::string line; std::getline(_text, line);) {
            ++_line;
            if (line.find_first_not_of(" \r") == std::string::npos) continue;
            if (line.starts_with("## ")) {
                ReadKind(line.substr(3));
            } else if (line[0] == ' ') {
                ReadKey(line);
            } else {
                ReadHead(line);
            }
        }
        Finish();
        return std::move(_entries);
    }

 private:
    [[noreturn]] void Fail(const std::string& what) const {
        throw Error("{} line {}: {}", _source, _line, what);
    }

    float Number(const std::string& word) const {
        float value = 0;
        auto end = word.data() + word.size();
        if (std::from_chars(word.data(), end, value).ptr != end || word.empty())
            Fail("\"" + word + "\" is no number");
        return value;
    }

    void ReadKind(std::string name) {
        Finish();
        while (!name.empty() && name.back() == '\r') name.pop_back();
        // Kinds are kept in lower case and Find compares them exactly, so whoever asks must pass
        // "warrior", not "Warrior".
        std::transform(name.begin(), name.end(), name.begin(),
                       [](unsigned char c) { return static_cast<char>(std::tolower(c)); });
        _kind = name == "everybody" ? "" : name;
    }

    void ReadHead(const std::string& line) {
        Finish();
        std::istringstream words(line);
        std::string name, word;
        words >> name >> word;
        _entries.push_back({_kind, {}});
        auto& clip = _entries.back().clip;
        clip.name = name;
        clip.loops = word == "loop";
        // Without "loop" or "hold" the second word is the length already: "attack-1 640" gives .64
        // seconds and no loop.
        if (word == "loop" || word == "hold") words >> word;
        clip.length = Number(word) / 1000;
        if (!(clip.length > 0)) Fail("a clip needs a length");
    }

    void ReadKey(const std::string& line) {
        if (_entries.empty()) Fail("a key before the first clip");
        auto& clip = _entries.back().clip;
        std::istringstream words(line);
        std::string word, value;
        words >> word;
        Clip::Key key;
        key.time = Number(word) / 1000;
        // Sampling divides by the time between keys, so times must rise strictly. A loop also
        // needs time from its last key round to the first: at a length of 640 ms it refuses a key
        // at 640, which other clips may have.
        if (key.time > clip.length - (clip.loops ? .001f : 0) ||
            (!clip.keys.empty() && key.time <= clip.keys.back().time))
            Fail("the key at " + word + " is out of order");
        while (words >> word) {
            if (word[0] == '!') {
                clip.events.push_back({key.time, word.substr(1)});
                // Besides being an event, "!hit" marks the key: a clip that doesn't loop runs into
                // it at even speed, without easing.
                key.isHit |= word == "!hit";
                continue;
            }
            if (!(words >> value)) Fail("\"" + word + "\" has no value");
            Set(key.pose, word, value);
        }
        clip.keys.push_back(key);
    }

    void Set(Pose& pose, const std::string& name, const std::string& value) const {
        if (name == "face") {
            pose.face = Kept(value);
        } else if (name == "string") {
            pose.string = Kept(value);
        } else if (name == "state") {
            pose.state = Kept(value);
        } else if (name == "tint") {
            pose.tint = Kept(value);
        } else {
            auto found = std::find(std::begin(KMoveNames), std::end(KMoveNames), name);
            if (found == std::end(KMoveNames)) Fail("nothing is called \"" + name + "\"");
            pose.moves[found - std::begin(KMoveNames)] = Number(value);
        }
    }

    void Finish() const {
        // Sampling takes key indices modulo the number of keys, which must not be 0.
        if (!_entries.empty() && _entries.back().clip.keys.empty())
            Fail("clip " + _entries.back().clip.name + " has no keys");
    }

    std::istringstream _text;
    std::string_view _source;
    int _line = 0;
    std::string _kind;
    std::vector<ClipBook::Entry> _entries;
};

}  // namespace

std::shared_ptr<const ClipBook> ClipBook::Parse(std::string_view text, std::string_view source) {
    auto book = std::make_shared<ClipBook>();
    book->_entries = Reader(text, source).Read();
    return book;
}

std::shared_ptr<const Clip> ClipBook::Find(std::string_view kind, std::string_view name) const {
    const Clip* found = nullptr;
    for (auto& entry : _entries) {
        if (entry.clip.name != name) continue;
        // A clip for everybody is only noted, as one of the right kind may still follow; that one
        // ends the search.
        if (entry.kind == kind || entry.kind.empty()) found = &entry.clip;
        if (entry.kind == kind) break;
    }
    // Shares ownership of the book but points at the clip inside it, so the book must itself be
    // held by a shared_ptr.
    return found ? std::shared_ptr<const Clip>(shared_from_this(), found) : nullptr;
}

}  // namespace engine
