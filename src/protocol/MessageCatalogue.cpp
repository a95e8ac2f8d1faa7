/*
 * Lists the messages of the battle protocol in one constant table, each with its name, its Route
 * and, for some, a control mark. BattleMessages gives out the whole table and FindBattleMessage a
 * single entry. Both refer to static storage, so what they return stays valid for the whole run
 * and is not to be freed.
 */
#include "protocol/MessageCatalogue.h"

#include <algorithm>
#include <iterator>

namespace Common::Protocol {
namespace {

using enum Route;
// Names the third value of an entry, which would otherwise read as a bare true.
constexpr bool Control = true;

// Names have to be unique: the search stops at the first match, so a second entry of the same name
// would not be found. Order does not matter to the search, but those who walk BattleMessages see
// it.
constexpr MessageInfo Catalogue[] = {
    // The session
    {"WhoAmI", ToServer},
    {"AuthResponse", ToClient, Control},
    {"Ping", BothWays, Control},
    {"SessionClosed", ToClient},
    {"ReconnectInfo", ToServer, Control},
    {"ReconnectResult", ToClient, Control},
    {"RequestArenaInfo", ToServer},
    {"StartRecovery", ToClient, Control},
    {"WaitForRecovery", ToClient, Control},
    {"PlayerSyncInfo", ToClient},
    {"PauseInfo", ToClient},
    {"ResumeInfo", ToClient},

    // The way into a battle
    {"SingleMatch", ToServer},
    {"StartSingleArena", ToServer},
    {"ReservedMatch", ToServer},
    {"WaitingArena", ToClient, Control},
    {"TeamInfo", ToClient},
    {"ArenaInfo", ToClient},
    {"ArenaReady", ToServer},

    // Turns
    {"BeginNextTurn", ToClient},
    {"ChangeShotActor", BothWays},
    {"SyncArrow", BothWays},
    {"DamagePreview", ToServer},
    {"DamagePreviewResult", ToClient},
    {"ActiveInstanceSkill", ToServer},
    {"ActiveInstanceSkillResult", ToClient},
    {"ShotInfo", ToServer},
    {"ShotResult", ToClient},
    {"SnappingResult", ToClient},
    {"ChangeHp", ToClient},
    {"ChangeMp", ToClient},
    {"AddBuffInfo", ToClient},
    {"FinishTurn", ToServer},
    {"SpeechInfo", BothWays},

    // The end, and the steps of single-player stages
    {"Surrender", BothWays},
    {"SurrenderEnemy", BothWays},
    {"ArenaResult", ToClient},
    {"SetClientStepIndex", ToServer},
    {"ResetSingleArena", ToServer},
    {"ResetSingleArenaResult", ToClient},
    {"EndSingleArena", ToServer},
    {"CompleteMission", ToClient},

    {"ArenaStart", BetweenServers},
    {"ChangeCustomDeck", BetweenServers},
    {"ChannelActive", BetweenServers},
    {"ChannelInactive", BetweenServers},
    {"DefaultResponse", BetweenServers},
    {"DiscardArenaStart", BetweenServers},
    {"Hello", BetweenServers},
    {"HelloResponse", BetweenServers},
    {"MatchResult", BetweenServers},
    {"PlayerInfo", BetweenServers},
    {"PositionInfo", BetweenServers},
    {"QuickMatch", BetweenServers},
    {"ToggleSkill", BetweenServers},
    {"ToggleSkillResult", BetweenServers},

    {"Vector2", Inside},
    {"BuffInfo", Inside},
    {"CardPellix", Inside},
    {"MissionReward", Inside},
    {"OpenCubeResult", Inside},
    {"KeyValueInfo", Inside},
    {"SkillResultInfo", Inside},
    {"SkillResultInfoList", Inside},
    {"ShotRemainTurn", Inside},
    {"ReviveRemainTurn", Inside},
    {"SerialTurnPair", Inside},
};

}

// The array converts to a span that takes its length from the type, so a new entry needs no count
// kept beside it.
std::span<const MessageInfo> BattleMessages() {
    return Catalogue;
}

// Compares whole names, case included, from the start of the table: "Ping" gives its entry, "ping"
// and an empty name give null.
const MessageInfo* FindBattleMessage(std::string_view name) {
    const auto* found = std::ranges::find(Catalogue, name, &MessageInfo::Name);
    // A failed search yields the end of the array, which must not be read, so callers get null to
    // test for instead.
    return found == std::end(Catalogue) ? nullptr : found;
}

}
