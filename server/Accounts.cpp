/*
 * Keeps one token per account in memory: each sign-in overwrites the former one, so only the
 * latest passes the check, and an unknown account fails it.
 */
#include "server/Accounts.h"

#include <random>

#include "config/Format.h"

namespace server {

std::string Accounts::SignIn(const std::string& account) {
    std::random_device chance;
    auto& token = _tokens[account];
    token.clear();
    for (int i = 0; i < 4; ++i) token += config::Format("{0:X8}", chance());
    return token;
}

bool Accounts::IsValid(const std::string& account, const std::string& token) const {
    const auto found = _tokens.find(account);
    return found != _tokens.end() && found->second == token;
}

}  // namespace server
