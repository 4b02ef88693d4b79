// What friends, boards and the chat cost at their fullest, without drawing.
#include "engine/core/Clock.h"
#include "player/parts/Chat.h"
#include "player/parts/Rankings.h"
#include "proto/Chat.pb.h"
#include "proto/Ranking.pb.h"
#include "tests/ui/support/FormBench.h"
#include "ui/chat/ChatUI.h"
#include "ui/friends/FriendUI.h"
#include "ui/rankings/RanklistUI.h"

using namespace ui;

namespace {

struct ChatBench : FormBench {
    // The chat is filled before any timing starts, so these thirty lines are not part of what is
    // measured.
    ChatBench() {
        for (int i = 0; i < 30; ++i) Hear();
    }
    void Hear() {
        Msg::NotifyChat line;
        line.set_chatchannel(Msg::EChatChannelType_World);
        line.set_playerid(300000);
        line.set_playername("Wren");
        // Eighty times five characters make a line of 400.
        for (int word = 0; word < 80; ++word) line.mutable_content()->append("soup ");
        line.set_timestamp(static_cast<int32_t>(engine::Clock::UtcSeconds()));
        player().chat->AddNewChat(line);
    }
    // The form is shown before the loop, so a round costs one new line, one redraw and one frame,
    // but not the opening. Each round adds its line to those heard before.
    void MeasureALine(benchmark::State& state) {
        Show<ChatUI>();
        for (auto _ : state) {
            Hear();
            Forms().Get<ChatUI>()->Redraw();
            // Inside the loop, so that what the redraw leaves for the frame is counted too.
            engine.Frame(0);
        }
    }
};

struct BoardBench : FormBench {
    // The hundred places are built and stored once, before the loop. A round then only shows the
    // form, sets the board and runs a frame.
    void MeasureABoard(benchmark::State& state) {
        auto board = std::make_shared<player::Rankings::Board>();
        for (int place = 1; place <= 100; ++place) board->add_rankplayerlist()->set_rank(place);
        player().rankings->Boards.Set(Msg::ERankingType_Fighting, board);
        for (auto _ : state) {
            Show<RanklistUI>()->SetBoard(Msg::ERankingType_Fighting);
            engine.Frame(0);
        }
    }
};

void OpeningChat(benchmark::State& state) {
    // The temporary bench lives until the end of this statement, so its player and forms last
    // through the whole measurement.
    ChatBench().Open<ChatUI>(state);
}

void OneMoreLine(benchmark::State& state) {
    ChatBench().MeasureALine(state);
}

void OpeningBoard(benchmark::State& state) {
    BoardBench().MeasureABoard(state);
}

}  // namespace

BENCHMARK(OpeningChat)->Unit(benchmark::kMillisecond);
BENCHMARK(OneMoreLine)->Unit(benchmark::kMillisecond);
BENCHMARK(Opening<FriendUI>)->Unit(benchmark::kMillisecond);
BENCHMARK(OpeningBoard)->Unit(benchmark::kMillisecond);
