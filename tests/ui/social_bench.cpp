// What friends and the chat cost at their fullest, without drawing.
#include "engine/core/Clock.h"
#include "player/parts/Chat.h"
#include "proto/Chat.pb.h"
#include "tests/ui/support/FormBench.h"
#include "ui/chat/ChatUI.h"
#include "ui/friends/FriendUI.h"

using namespace ui;

namespace {

struct ChatBench : FormBench {
    ChatBench() {
        for (int i = 0; i < 30; ++i) Hear();
    }
    void Hear() {
        Msg::NotifyChat line;
        line.set_chatchannel(Msg::EChatChannelType_World);
        line.set_playerid(300000);
        line.set_playername("Wren");
        for (int word = 0; word < 80; ++word) line.mutable_content()->append("soup ");
        line.set_timestamp(static_cast<int32_t>(engine::Clock::UtcSeconds()));
        player().chat->AddNewChat(line);
    }
    void MeasureALine(benchmark::State& state) {
        Show<ChatUI>();
        for (auto _ : state) {
            Hear();
            Forms().Get<ChatUI>()->Redraw();
            engine.Frame(0);
        }
    }
};

void OpeningChat(benchmark::State& state) {
    ChatBench().Open<ChatUI>(state);
}

void OneMoreLine(benchmark::State& state) {
    ChatBench().MeasureALine(state);
}

}  // namespace

BENCHMARK(OpeningChat)->Unit(benchmark::kMillisecond);
BENCHMARK(OneMoreLine)->Unit(benchmark::kMillisecond);
BENCHMARK(Opening<FriendUI>)->Unit(benchmark::kMillisecond);
