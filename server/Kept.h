#pragma once

#include <google/protobuf/message.h>

#include <map>
#include <memory>
#include <source_location>
#include <string>

namespace server {

struct Player;

// What the server remembers of each player for one subject: a message of its own, empty at first
// and saved with the player below its name, [mails]. It stands with the answers of the subject:
//     inline const Kept<Msg::GetMailListA> mails("mails");
//     mails(player).add_maillist()->set_title("For you");
class KeptPart {
 public:
    using Make = std::unique_ptr<google::protobuf::Message> (*)();
    KeptPart(const char* name, Make make, const std::source_location& place);

    google::protobuf::Message& Of(Player& player) const;
    static const std::map<std::string, const KeptPart*>& All();

 private:
    const Make _make;
    const std::source_location _place;
};

template <class Message>
class Kept : public KeptPart {
 public:
    explicit Kept(const char* name,
                  const std::source_location& place = std::source_location::current())
        : KeptPart(name, &MakeEmpty, place) {}

    Message& operator()(Player& player) const { return static_cast<Message&>(Of(player)); }

 private:
    static std::unique_ptr<google::protobuf::Message> MakeEmpty() {
        return std::make_unique<Message>();
    }
};

}  // namespace server
