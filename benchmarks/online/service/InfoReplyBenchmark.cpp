/*
 * Builds one large login reply from the static data tables and times how long it takes to become a
 * LoginInfoModel, next to a bare JSON parse of the same string. The tables have to be loaded
 * before the reply is built, since its cards and missions are read out of them. The reply is made
 * once, outside the timed work.
 */
#include "benchmarks/support/CompareWithParsing.h"
#include "engine/base/Log.h"
#include "online/service/models/PlayerModels.h"
#include "online/service/web/HttpMessageDispatcher.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/records/mission/MissionRewardInfo.h"
#include "tests/support/GameData.h"

#include <nlohmann/json.hpp>

namespace Lobby {
namespace {

// A player who owns every card and has done every mission.
std::string VeteransInfo() {
    const auto& tables = Common::StaticInfo::StaticInfoManager::Instance();
    // A fixed time keeps the text, and so the byte count, the same from run to run while the
    // tables stay the same.
    const Engine::DateTime now(2024, 5, 17, 12, 30, 15);
    LoginInfoModel info;
    info.PlayerInfo = std::make_shared<PlayerInfoModel>(
        "Summoner1234", 1, 1, 9, "KR", std::make_shared<NumericPlayerInfoModel>(12, 3400, 250000, 1800), 7, 3,
        "Wild Flingers");
    info.DynamicInfo = std::make_shared<DynamicInfoModel>(now);
    info.DailyRewardInfo =
        std::make_shared<DailyRewardInfoModel>(DailyRewardInfoModel{.dtmUpdatedDaily = now});
    info.Achievement = std::make_shared<AchievementModel>(12, 3400);
    info.TimeElixir = std::make_shared<TimeElixirModel>(40, 60, now);
    for (const auto& actor : tables.ActorInfos().GetList())
        info.MonsterList.push_back(std::make_shared<MonsterPellixModel>(actor->Id, 11, 480));
    for (const auto& skill : tables.SkillInfos().GetList())
        info.MonsterList.push_back(std::make_shared<MonsterPellixModel>(skill->Id, 11, 480));
    for (const auto& reward : tables.MissionRewardInfos().GetList())
        info.CompletedMissions[reward->Id] = true;
    for (int number = 1; number <= 3; ++number) {
        DeckInfo deck{.DeckNo = number, .MonsterIds = {1, 908, 910, 911, 916, 90001, 90002, 90003, 90017}};
        // Slots are handed out in the order of MonsterIds: card 1 gets StartSlot, card 908 the one
        // after it, and so on for all nine.
        for (int slot = Deck::StartSlot; const int card : deck.MonsterIds)
            deck.SlotData[slot++] = card;
        info.DeckList.push_back(std::make_shared<DeckInfo>(deck));
        info.CubeSlots.push_back(std::make_shared<CubeSlotModel>(1, number, 2, 5, now, now));
    }
    return Common::Utility::ToJson(info);
}

// As the dispatcher reads it, against the library's bare parsing; the ratio should stay below 2.
void ReadingTheInfoReply(benchmark::State& state) {
    Engine::Log::SetConsoleLevel(Engine::Log::Level::Warning);
    LoadGameData();
    const std::string reply = VeteransInfo();
    CompareWithParsing(
        state, [&] { benchmark::DoNotOptimize(ParseReply<LoginInfoModel>(reply)); },
        [&] { benchmark::DoNotOptimize(nlohmann::json::parse(reply)); });
    state.counters["bytes"] = static_cast<double>(reply.size());
}
// CompareWithParsing sets each iteration's time itself. Without the manual time, the bare parsing
// would be counted in as well.
BENCHMARK(ReadingTheInfoReply)->UseManualTime()->Unit(benchmark::kMicrosecond);

}
}
