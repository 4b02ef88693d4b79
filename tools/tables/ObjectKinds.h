#pragma once

#include <string>

// The words for kinds of objects in award cells; a kind without a word is written as its number.
int ObjectKind(const std::string& word);  // -1: no such kind
std::string ObjectWord(int kind);
bool HasParameters(int kind);  // which hero, which equipment ...
