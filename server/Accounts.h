#pragma once

#include <map>
#include <string>

namespace server {

// Who has signed in at the practice store, as long as the server runs.
class Accounts {
 public:
    // A new token, with which a client shows that this account is his.
    std::string SignIn(const std::string& account);
    bool IsValid(const std::string& account, const std::string& token) const;

 private:
    std::map<std::string, std::string> _tokens;
};

}  // namespace server
