/*
 * Puts translations in place of the "#{...}" marks of a key, then looks the result up in a table
 * of functions. A match returns the function's text; otherwise the replaced key itself is the
 * answer.
 */
#include "spare/CustomKeyParser.h"

namespace spare {

CustomKeyParser::CustomKeyParser(Translate translate) : _translate(std::move(translate)) {
    m_parserCallBackDict["CustomKey"] = [](auto&, auto&) { return "HelloWorld"; };
    m_parserCallBackDict["TEST_FORMAT"] = [](auto&, auto&) { return "PARSED_KEY_FOR_TEST_FORMAT"; };
}

std::string CustomKeyParser::DoParse(const std::string& customKey,
                                     const std::vector<std::string>& values) const {
    auto word = FindKeyWordInKey(customKey);
    auto known = m_parserCallBackDict.find(word);
    return known == m_parserCallBackDict.end() ? word : known->second(word, values);
}

std::string CustomKeyParser::FindKeyWordInKey(std::string key) const {
    for (size_t done = 0;;) {
        size_t begin = key.find("#{", done), end = key.find('}', done);
        // Also ends at a brace that closes before a mark opens: "a}#{b}" comes back unchanged.
        if (begin == key.npos || end == key.npos || end < begin) return key;
        auto marked = key.substr(begin, end + 1 - begin);
        // For "Hero#{Name}" the mark has 7 characters; without "#{" and "}" the 4 of "Name"
        // remain.
        auto text = _translate(marked.substr(2, marked.size() - 3));
        // Replaces equal marks in one go. Going on behind the inserted text keeps this loop from
        // running forever when a translation contains its own mark.
        for (size_t at = begin; at != key.npos; at = key.find(marked, at + text.size()))
            key.replace(at, marked.size(), text);
        // An empty translation ends the search, so different marks further on stay as they are.
        if (text.empty()) return key;
        done = begin + text.size();
    }
}

}  // namespace spare
