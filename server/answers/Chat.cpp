// Talk in four channels. The others talk by themselves, and answer the player; what they say stands
// in content/practice/talk.txt.
#include "server/answers/Chat.h"

#include <algorithm>

#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "engine/core/Clock.h"
#include "net/FrameReader.h"
#include "server/Answers.h"
#include "server/Chores.h"
#include "server/Guilds.h"
#include "server/OwnGuild.h"
#include "server/People.h"
#include "server/PracticeServer.h"
#include "server/Unlocks.h"
#include "server/answers/Friends.h"

namespace server {
namespace {

// Keeps a log of chat for each player and fills it with his own lines and those of others.
// Whatever is said goes through Say, which pushes the line, stores it and trims the log. One beat
// lets others talk, at times made up for after an absence; another answers the player when his
// line is the last. SyncChat checks what he sends before it reaches Say. Texts for the others come
// from TalkAbout, by key and language.
constexpr int KKept = 200, KLongestLine = 400, KMostInAMinute = 20, KFaces = 24;
constexpr const char* KBlocked[] = {"damn", "idiot", "傻瓜", "バカ", "바보"};

// What is said, apart from who says it and when. With isFace set, content is the name of a face,
// such as emoji7, and not text.
struct Line {
    Msg::TChatChannelType channel;
    std::string content;
    bool isFace = false;
};

void Say(Player& player, const Person& who, const Line& said, int64_t time) {
    Msg::NotifyChat line;
    line.set_chatchannel(said.channel);
    line.set_content(said.content);
    line.set_isface(said.isFace);
    line.set_playerid(who.id);
    line.set_playername(who.name);
    line.set_playerlevel(who.level);
    line.set_playerstar(who.star);
    line.set_playerportrait(who.portrait);
    line.set_showportrait(who.showPortrait);
    line.set_showframe(who.showFrame);
    line.set_timestamp(static_cast<int32_t>(time));
    // Only a recruiting line carries a guild. For the player's own line he must be in one, which
    // MayTalkIn has made sure of.
    if (said.channel == Msg::EChatChannelType_Recruit)
        *line.mutable_guild()->mutable_baseinfo() =
            who.id == player.info.id() ? OwnGuild(player).Base() : GuildOf(player, who.id);
    player.Push(line);
    auto& kept = chat(player);
    *kept.add_chatlist() = line;
    // GetCacheChatList sends the whole log in one answer, so it has to fit into one frame. Long
    // lines can reach this limit well before there are 200 of them.
    auto fits = [&] { return kept.ByteSizeLong() < net::FrameReader::KLargestBody - 2; };  // its id
    // The new line is already in the log and counts too; the oldest ones make way.
    while (kept.chatlist_size() > KKept || !fits())
        kept.mutable_chatlist()->erase(kept.chatlist().begin());
}

// ---------------------------------------------------------------- what the others say

std::string ShownHero(const Player& player, uint32_t choice) {
    const auto& heroes = config::CfgMgr::GetTable<Config::heroes>()->records();
    // The remainder is taken unsigned, since a large choice cast to int first could give a
    // negative index.
    const auto& hero = heroes[static_cast<int>(choice % static_cast<uint32_t>(heroes.size()))];
    return fmt::format("<a href={}-{}-{}>[{}]</a>", hero.id(), choice % 4,
                       std::max(1, player.info.level()), hero.name());
}

// Somebody who is there now and may talk in this channel; 0 for nobody.
int64_t Speaker(Player& player, Msg::TChatChannelType channel, uint32_t choice) {
    std::vector<int64_t> all;
    if (channel == Msg::EChatChannelType_Guild) {
        if (!OwnGuild::Exists(player)) return 0;
        const OwnGuild own(player);
        for (auto& member : own.Members())
            if (member.role_id() != player.info.id()) all.push_back(member.role_id());
    } else {
        // Twenty draws, which may name the same person twice. If none of them is there, the
        // channel stays silent this time.
        for (uint32_t i = 0; i < 20; ++i)
            all.push_back(PersonAt(static_cast<int>(TraitOf(KFirstPerson, choice + i) % KPeople)));
    }
    // The first who fits is taken, so in a guild it is the earliest member in the list who is
    // there now. A lastLogout of 0 means that he is.
    for (int64_t id : all) {
        const bool isThere = PersonOf(player, id).lastLogout == 0;
        const bool mayTalk =
            channel != Msg::EChatChannelType_Recruit || GuildOf(player, id).id() != 0;
        if (isThere && mayTalk) return id;
    }
    return 0;
}

// Looks back for the channel's latest line only. It compares beginnings because a recruiting line
// gets the link to its guild after this check.
bool WasSaidLast(Player& player, const Line& line) {
    const auto& lines = chat(player).chatlist();
    const auto last = std::find_if(lines.rbegin(), lines.rend(),
                                   [&](auto& said) { return said.chatchannel() == line.channel; });
    return last != lines.rend() && last->content().starts_with(line.content);
}

void LetSomebodyTalk(Player& player, int64_t time) {
    // World stands here twice and so gets two of the five places.
    constexpr std::pair<Msg::TChatChannelType, const char*> KChannels[] = {
        {Msg::EChatChannelType_World, "TALK_World"},
        {Msg::EChatChannelType_Language, "TALK_Local"},
        {Msg::EChatChannelType_World, "TALK_World"},
        {Msg::EChatChannelType_Guild, "TALK_Guild"},
        {Msg::EChatChannelType_Recruit, "TALK_Recruit"}};
    const uint32_t choice = TraitOf(KFirstPerson, static_cast<uint32_t>(time));
    auto [channel, topic] = KChannels[choice % std::size(KChannels)];
    const int64_t id = Speaker(player, channel, choice);
    if (id == 0) return;
    Line line{channel, TalkAbout(player, topic, choice / 7)};
    // Moves on to the next text under the topic. If there is only one, the remainder in TalkAbout
    // leads back to it.
    if (WasSaidLast(player, line)) line.content = TalkAbout(player, topic, choice / 7 + 1);
    if (channel == Msg::EChatChannelType_Recruit) {
        const auto guild = GuildOf(player, id);
        line.content += fmt::format("<a href={}>[{}]</a>", guild.id(), guild.name());
    } else if (choice % 7 == 0) {
        // A choice of 77 gives place 77 % 5 = 2, World, and face 77 / 7 % 24 = 11. It divides by
        // 11 too, but the face is asked first. A choice of 22 shows a hero instead.
        line = {channel, fmt::format("emoji{}", choice / 7 % KFaces), true};
    } else if (choice % 11 == 0 && channel != Msg::EChatChannelType_Language) {
        line.content = ShownHero(player, choice / 11);
    }
    // Content is empty when there is no text under the topic.
    if (!line.content.empty()) Say(player, PersonOf(player, id), line, time);
}

// ---------------------------------------------------------------- what the player may say

bool IsFace(const std::string& name) {
    for (int i = 0; i < KFaces; ++i)
        if (name == fmt::format("emoji{}", i)) return true;
    return false;
}

// The channel comes from the client, so a value not listed here is refused.
bool MayTalkIn(const Player& player, Msg::TChatChannelType channel) {
    switch (channel) {
        case Msg::EChatChannelType_World:
        case Msg::EChatChannelType_Language:
            return true;
        case Msg::EChatChannelType_Guild:
        case Msg::EChatChannelType_Recruit:
            return OwnGuild::Exists(player);
        default:
            return false;
    }
}

// Counts what is still in the log. With 20 lines of his in the last 60 seconds, the next one is
// dropped.
bool TalksTooMuch(Player& player) {
    const int64_t aMinuteAgo = engine::Clock::UtcSeconds() - 60;
    return std::ranges::count_if(chat(player).chatlist(), [&](auto& line) {
               return line.playerid() == player.info.id() && line.timestamp() > aMinuteAgo;
           }) >= KMostInAMinute;
}

// Matches inside longer words and minds the case: "damned" becomes "*ed", while "Damn" stays. The
// search goes on from the star, which is in none of the words, so it comes to an end.
std::string WithoutBlockedWords(std::string text) {
    for (std::string word : KBlocked)
        for (size_t at = text.find(word); at != text.npos; at = text.find(word, at))
            text.replace(at, word.size(), "*");
    return text;
}

}  // namespace

// The texts are sorted by key, so those that share a beginning stand side by side from lower_bound
// on. A full key finds its own text first, which is why GetCacheChatList passes a choice of 0.
std::string TalkAbout(Player& player, const std::string& key, uint32_t choice) {
    const auto& texts = player.connection->server.texts;
    std::vector<const Msg::DyncLanguageA*> lines;
    for (auto text = texts.lower_bound(key); text != texts.end() && text->first.starts_with(key);
         ++text)
        lines.push_back(&text->second);
    if (lines.empty()) return "";
    const auto& line = *lines[choice % lines.size()];
    // In the order of the language numbers: 0 and 1 are both English, and numbers outside 0 to 5
    // take the nearest end.
    const std::string* said[] = {&line.en(), &line.en(), &line.cn(),
                                 &line.tw(), &line.ja(), &line.kr()};
    return *said[std::clamp(language(player).value(), 0, 5)];
}

constexpr int64_t KBeat = 45;

BEAT(Chatter, KBeat) {
    constexpr int KMissed = 20;  // of what was said while he was away
    if (!IsOpen(player, Msg::EGameFunction_Chat)) return;
    const int64_t now = engine::Clock::UtcSeconds();
    // Oldest first, so that the log stays in order of time. Three beats give lines from 90 and 45
    // seconds ago and from now; at the most 20 the oldest is 855 seconds old.
    for (int i = std::min(spans, KMissed) - 1; i >= 0; --i)
        LetSomebodyTalk(player, now - i * KBeat);
}

// Whoever speaks last to nobody gets an answer.
BEAT(AnswerHisLine, 7) {
    const auto& lines = chat(player).chatlist();
    // The answer becomes the last line itself, which keeps this beat quiet until the player speaks
    // again.
    if (lines.empty() || lines.rbegin()->playerid() != player.info.id()) return;
    const auto channel = lines.rbegin()->chatchannel();
    const int64_t now = engine::Clock::UtcSeconds();
    const uint32_t choice = TraitOf(KFirstPerson, static_cast<uint32_t>(now));
    // Recruiting lines get no answer; an id of 0 stops it below.
    const int64_t id =
        channel == Msg::EChatChannelType_Recruit ? 0 : Speaker(player, channel, choice);
    const auto text = TalkAbout(player, "TALK_Answer", choice);
    if (id && !text.empty()) Say(player, PersonOf(player, id), {channel, text}, now);
}

ANSWER(GetCacheChatListR, GetCacheChatListA) {
    // A player's first file names what was said; he hears it in his language.
    for (auto& line : *chat(player).mutable_chatlist())
        if (line.content().starts_with("TALK_"))
            line.set_content(TalkAbout(player, line.content(), 0));
    answer = chat(player);
}

// Who says something reads it among the others' lines. What isn't allowed never comes back.
NOTICE(SyncChat) {
    const auto channel = notice.chatchannel();
    const bool isFaceKnown = !notice.isface() || IsFace(notice.content());
    // The size is in bytes. A Chinese character mostly takes three in UTF-8, so about 133 of them
    // fit into 400.
    const bool isRightLength = !notice.content().empty() && notice.content().size() <= KLongestLine;
    if (!isFaceKnown || !isRightLength || !MayTalkIn(player, channel) || TalksTooMuch(player))
        return;
    const int64_t now = engine::Clock::UtcSeconds();
    // Set only once the line has passed all checks, among them that he has a guild.
    if (channel == Msg::EChatChannelType_Recruit) OwnGuild(player).Info().set_zhaomutime(now);
    Say(player, Self(player), {channel, WithoutBlockedWords(notice.content()), notice.isface()},
        now);
}

NOTICE(SyncAddBlockChatList) {
    auto& blocked = *friends(player).mutable_chatblocklist();
    const int64_t id = PersonOf(player, notice.playerid()).id;
    // Keeps each id on the list once, however often the client sends it.
    if (!std::ranges::count(blocked, id)) blocked.Add(id);
}

NOTICE(SyncRemoveBlockChatList) {
    auto& blocked = *friends(player).mutable_chatblocklist();
    // An id that isn't on the list changes nothing.
    blocked.erase(std::remove(blocked.begin(), blocked.end(), notice.playerid()), blocked.end());
}

}  // namespace server
