/*
 * Checks that messages are written and read byte for byte as fixed here, and how they are
 * compared, hashed, logged and looked up by name. Most tests are tables: MakeFromText makes a
 * message from text, and ToHex and FromHex turn its bytes into something readable. A changed
 * expectation in the first table means a changed wire format, which the other side would notice.
 */
#include "protocol/Messages.h"

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "protocol/MessageCatalogue.h"
#include "protocol/TickDate.h"
#include "protocol/battle/ShotResult.pb.h"
#include "protocol/battle/SpeechInfo.pb.h"
#include "tests/folders/Folders.h"
#include "tests/protocol/MakeFromText.h"

#include <gmock/gmock.h>

#include <filesystem>
#include <fstream>
#include <sstream>

namespace Common::Protocol {
namespace {

// The unsigned type matters: a byte such as FF would otherwise be a negative number and not print
// as two digits.
std::string ToHex(std::string_view bytes) {
    std::string text;
    for (const unsigned char byte : bytes)
        text += fmt::format("{}{:02X}", text.empty() ? "" : " ", byte);
    return text;
}
// Reads until something is no hexadecimal number and silently stops there, so a typing error in a
// case shortens the bytes.
std::string FromHex(const std::string& text) {
    std::istringstream numbers(text);
    std::string bytes;
    for (unsigned byte; numbers >> std::hex >> byte;)
        bytes += static_cast<char>(byte);
    return bytes;
}

TEST(MessagesTest, TravelAsThePeersExpectThem) {
    // A field at its default writes nothing, as with Black or an index of 0, but an empty message
    // that is present writes its tag and a length of 0. A negative index takes ten bytes. Repeated
    // numbers are packed: CA 01 is field 25 with a length, then 01 for one byte, then 07. The key
    // 4294967303 is 2^32 + 7 and fails if it is cut to 32 bits.
    struct {
        const char* Name;
        const char* Fields;
        std::string Bytes;
    } const cases[] = {
        {"Vector2", "x: 1", "0D 00 00 80 3F"},
        {"SyncArrow", "state: 2 world_position {}", "10 02 22 00"},
        {"SyncArrow", "state: 2", "10 02"},
        {"RequestArenaInfo", "last_received_index: -1", "10 FF FF FF FF FF FF FF FF FF 01"},
        {"RequestArenaInfo", "last_received_index: 0", ""},
        {"WaitForRecovery", "", ""},
        {"TeamInfo", "team: White", "10 01"},
        {"TeamInfo", "team: Black", ""},
        {"ShotInfo", "arrived_position {} skill_ids: [3, 300]", "32 00 42 03 03 AC 02"},
        {"ShotResult", "team_black_faint_turn: 1", "80 01 01"},
        {"ShotResult", "interval_actions: 7 situations { type: 1 }", "CA 01 01 07 D2 01 02 08 01"},
        {"ShotResult", "skill_results { key: 4294967303 value {} }", "AA 01 08 08 87 80 80 80 10 12 00"},
        {"ShotResult.SlingActionExtendInfo", "position {}", "2A 00"},
        {"SkillResultInfo", "param {} position {}", "0A 00 32 00"},
        {"ToggleSkillResult", "result: 999", "18 E7 07"},
        {"EndSingleArena", "pid: 5 type: 4", "10 05 18 04"},
        {"ResetSingleArena", "client_param: ['2', '0']", "22 01 32 22 01 30"},
        {"ArenaResult", "group_league_point: 2147483648", "60 80 80 80 80 08"},
        {"PositionInfo", "speed: 1 passed_time: 1", "15 00 00 80 3F 25 00 00 80 3F"},

        {"MatchEnqueuePlayer.Request", "pid: 1 match_type: ClanWar force_with_bot: true",
         "08 01 10 06 20 01"},
        {"MatchDequeuePlayer.Response", "detail {} status: Matched", "12 00 18 03"},
        {"MatchMakeOrGet.Response", "status: Matched", "10 03"},
        {"MatchDetail", "players { pid: 7 } band: 3", "1A 02 08 07 38 03"},
        {"GetGameServerActivities.Response",
         "game_server_activities: [{ host: 'h' port: 80 is_active: true }, { port: 81 }]",
         "12 07 0A 01 68 10 50 18 01 12 02 10 51"},
        {"MarkGameServerAlive", "host: 'a' port: 1 crowdedness: 0.5", "0A 01 61 10 01 1D 00 00 00 3F"},
    };
    for (const auto& [name, fields, bytes] : cases) {
        SCOPED_TRACE(fmt::format("{} {}", name, fields));
        const auto message = MakeFromText(name, fields);
        EXPECT_EQ(ToHex(message->SerializeAsString()), bytes);
        const auto read = MakeMessage(name);
        // Reads the expected bytes rather than those just written, so an error that writing and
        // reading share can't cancel out.
        Decode(*read, FromHex(bytes));
        EXPECT_TRUE(AreEqual(*read, *message));
        EXPECT_EQ(NameOf(*read), name);
    }
}

TEST(MessagesTest, WhatANewerServerSendsIsKeptAndWrittenLast) {
    const auto read = MakeMessage("ReconnectResult");
    // Field 9 is unknown, 1 has another type than ours, and result has a value without name.
    Decode(*read, FromHex("48 05 0A 01 41 10 2A"));
    // Field 2, with the tag 10, comes first although it arrived last. Its value 2A has no name but
    // is kept, and the two unknown fields follow in the order of their arrival.
    EXPECT_EQ(ToHex(read->SerializeAsString()), "10 2A 48 05 0A 01 41");

    // C8 01 is field 25 as a single number, given twice. The unpacked form is accepted, but the
    // list is written packed: a length of 2, then 05 06.
    const auto unpacked = Decode<Battle::ShotResult>(FromHex("C8 01 05 C8 01 06"));
    EXPECT_EQ(ToHex(unpacked.SerializeAsString()), "CA 01 02 05 06");
}

TEST(MessagesTest, BytesThatAreNoMessageAreRefused) {
    // Each case is broken in one way only. The length FF FF FF 7F is 268435455 with a single byte
    // left. In the last case 200 groups are opened and properly closed again, so only the depth is
    // at fault, beyond protobuf's usual limit of 100.
    const std::pair<const char*, std::string> cases[] = {
        {"cut off in a number", FromHex("08 80")},
        {"longer than the rest", FromHex("1A FF FF FF 7F 41")},
        {"no field number", FromHex("00 01")},
        {"no UTF-8", FromHex("1A 02 C3 28")},
        {"nested too deep", std::string(200, '\x53') + std::string(200, '\x54')},
    };
    for (const auto& [what, bytes] : cases) {
        SCOPED_TRACE(what);
        EXPECT_THROW(Decode<Battle::SpeechInfo>(bytes), Engine::FormatError);
    }
}

TEST(MessagesTest, EqualWhenOfOneKindWithTheSameFields) {
    // Numbers are compared by their bits: nan equals itself and -0.0 differs from 0. The order
    // counts in a list but not in a map, and an empty message that is present differs from none.
    struct {
        const char* Name;
        const char* A;
        const char* B;
        bool Equal;
    } const cases[] = {
        {"Vector2", "x: nan", "x: nan", true},
        {"Vector2", "x: -0.0", "x: 0", false},
        {"SyncArrow", "", "world_position {}", false},
        {"ShotResult", "skill_results [{ key: 1 value {} }, { key: 2 value {} }, { key: 3 value {} }]",
         "skill_results [{ key: 3 value {} }, { key: 1 value {} }, { key: 2 value {} }]", true},
        {"ShotResult", "destroy_summons: [1, 2]", "destroy_summons: [2, 1]", false},
    };
    for (const auto& [name, a, b, equal] : cases) {
        SCOPED_TRACE(fmt::format("{}: {} and {}", name, a, b));
        const auto first = MakeFromText(name, a), second = MakeFromText(name, b);
        EXPECT_EQ(AreEqual(*first, *second), equal);
        // Different messages may share a hash code in general; these cases merely must not.
        EXPECT_EQ(HashCode(*first) == HashCode(*second), equal);
    }
    // Both are empty, so only their kind tells them apart.
    EXPECT_FALSE(AreEqual(*MakeMessage("ChannelActive"), *MakeMessage("ChannelInactive")));
}

TEST(MessagesTest, TheLogShowsTheSchemasOwnNames) {
    EXPECT_EQ(ToText(*MakeFromText("RequestArenaInfo", "pid: 5 last_received_index: 7")),
              R"({"pid":"5","LastReceivedIndex":7})");
    EXPECT_EQ(ToText(*MakeFromText("MatchDetail", "match_type: Elixir_1")), R"({"matchType":"Elixir_1"})");
}

TEST(MessagesTest, TheCatalogueHoldsEveryMessageOfTheSchemaOnce) {
    std::vector<std::string> declared, listed;
    for (const auto& file : std::filesystem::directory_iterator(SourcePath("src/protocol/battle"))) {
        std::ifstream lines(file.path());
        // Only lines that start with the word count, so nested, indented messages are left out.
        // The 8 is the length of "message " with its space: "message Ping {" gives "Ping".
        for (std::string line; std::getline(lines, line);)
            if (file.path().extension() == ".proto" && line.starts_with("message "))
                declared.push_back(line.substr(8, line.find(' ', 8) - 8));
    }
    for (const MessageInfo& info : BattleMessages()) {
        listed.emplace_back(info.Name);
        EXPECT_NE(MakeMessage(info.Name), nullptr) << info.Name;
    }
    // Compares with repetitions, so a message listed twice fails just as a missing one does.
    EXPECT_THAT(listed, testing::UnorderedElementsAreArray(declared));
    EXPECT_EQ(MakeMessage("NoSuchMessage"), nullptr);
    // A real message that MakeMessage can make, but not one of the battle messages.
    EXPECT_EQ(FindBattleMessage("MatchDetail"), nullptr);
}

TEST(MessagesTest, OnlyTheNameOfAMessageMakesOne) {
    // An empty name, an enum, a field, the entry type that protobuf makes for a map, and a name
    // with a leading dot: all have to give null.
    for (const char* name : {"", "TeamType", "Ping.serial", "ShotResult.SkillResultsEntry", ".Ping"})
        EXPECT_EQ(MakeMessage(name), nullptr) << name;
}

TEST(TickDateTest, IsTheSameTimeWhateverItsMark) {
    const Engine::DateTime time(2021, 3, 4, 5, 6, 7, 890);
    // Ticks are 100 nanoseconds long, so 7.89 seconds are the final 78900000. The number is well
    // below 2^62, which leaves bit 62 free for the mark: reading ignores it and writing sets it.
    const int64_t ticks = 637504311678900000;
    EXPECT_EQ(FromTickDate(ticks), time);
    EXPECT_EQ(FromTickDate(ticks | int64_t{1} << 62), time);
    EXPECT_EQ(ToTickDate(time), ticks | int64_t{1} << 62);
}

}
}
