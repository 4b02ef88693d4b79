/*
 * Times how fast two large messages are read and written, by Packer and by protobuf's own calls.
 * Each benchmark is a template over a message type and the function that makes the message; that
 * function runs once before the timed loop, so building the message is not measured.
 */
#include <benchmark/benchmark.h>

#include "proto/Heroes.pb.h"
#include "proto/Packer.h"
#include "proto/PlayerData.pb.h"
#include "tests/proto/support/Schema.h"

// The largest answers of a login, packed and unpacked here and by protobuf alone.

static Msg::GetHeroListA HeroList() {
    Msg::GetHeroListA answer;
    for (int i = 0; i < 300; ++i) {
        auto hero = answer.add_herolist();
        hero->set_id(100000 + i);
        // The 300 heroes share 60 static ids, so each id comes five times.
        hero->set_staticid(5051001 + i % 60);
        hero->set_level(120);
        hero->set_tier(5);
        for (int equip = 1; equip <= 4; ++equip) hero->add_equiponlist(equip + 20);
        hero->mutable_crystal()->set_level(3);
    }
    return answer;
}

static Msg::GetPlayerDataA PlayerData() {
    Msg::GetPlayerDataA answer;
    auto type = SchemaFile("msg.proto")->FindMessageTypeByName("GetPlayerDataA");
    // Merging appends to repeated fields, so the answer can grow over the 50 rounds, which pass 1,
    // 3 and so on up to 99.
    for (int i = 0; i < 50; ++i) answer.MergeFromString(FullEncoding(type, i * 2 + 1));
    return answer;
}

template <class Message, Message (*make)()>
static void Unpack(benchmark::State& state) {
    auto body = proto::Packer::PackMsg(make());
    // DoNotOptimize keeps the result in use; without it the work could be optimized away.
    for (auto _ : state) benchmark::DoNotOptimize(proto::Packer::UnpackMsg<Message>(body));
}

template <class Message, Message (*make)()>
static void ProtobufRead(benchmark::State& state) {
    auto bytes = make().SerializeAsString();
    for (auto _ : state) {
        // The message is made anew in each round, as UnpackMsg also returns a new one.
        Message message;
        benchmark::DoNotOptimize(message.ParseFromString(bytes));
    }
}

template <class Message, Message (*make)()>
static void Pack(benchmark::State& state) {
    auto message = make();
    for (auto _ : state) benchmark::DoNotOptimize(proto::Packer::PackMsg(message));
}

template <class Message, Message (*make)()>
static void ProtobufWrite(benchmark::State& state) {
    auto message = make();
    for (auto _ : state) benchmark::DoNotOptimize(message.SerializeAsString());
}

BENCHMARK(Unpack<Msg::GetHeroListA, HeroList>);
BENCHMARK(ProtobufRead<Msg::GetHeroListA, HeroList>);
BENCHMARK(Pack<Msg::GetHeroListA, HeroList>);
BENCHMARK(ProtobufWrite<Msg::GetHeroListA, HeroList>);
BENCHMARK(Unpack<Msg::GetPlayerDataA, PlayerData>);
BENCHMARK(ProtobufRead<Msg::GetPlayerDataA, PlayerData>);
BENCHMARK(Pack<Msg::GetPlayerDataA, PlayerData>);
BENCHMARK(ProtobufWrite<Msg::GetPlayerDataA, PlayerData>);
