#pragma once

#include "battle/arena/IMission.h"
#include "battle/session/handlers/ArenaEndSequencer.h"
#include "battle/session/handlers/MessageController.h"
#include "engine/routine/Routine.h"
#include "staticdata/records/lobby/DeckLevelGapCareInfo.h"

#include <map>

namespace Net {

// The battle as a whole: builds it from the server's word, leads it through the versus display to the first
// turn, and ends it with the result.
class ArenaController final : public MessageController {
public:
    using GapInfo = Common::StaticData::DeckLevelGapCareInfo::GapInfo;

    ArenaController(ArenaSession& session, ::Battle::MissionMaker makeMission)
        : MessageController(session), _makeMission(std::move(makeMission)) {}

    const MessageHandlers& GetMessageHandlers() const;
    // Every frame, after the messages.
    void Update();

    // What the player gets for facing a stronger deck in a rated match.
    static GapInfo GetGapInfo(const Wire::ArenaInfo_TeamContext& mine,
                              const Wire::ArenaInfo_TeamContext& enemy);

private:
    void OnTeamInfo(const Wire::TeamInfo& info);
    void OnArenaInit(const std::shared_ptr<const Wire::ArenaInfo>& info);
    bool BuildArena(const Wire::ArenaInfo& info);
    Engine::Routine ArenaInitRoutine(std::shared_ptr<const Wire::ArenaInfo> info);
    void ShowVersus(const Wire::ArenaInfo& info);
    void OnWaitingArena(const Wire::WaitingArena& waiting);

    void OnDamagePreviewResult(const Wire::DamagePreviewResult& result);
    void OnSnappingResult(const Wire::SnappingResult& result);
    void OnSpeech(const std::shared_ptr<const Wire::SpeechInfo>& info);
    void ShowEmotions();

    void Onsurrender(const Wire::Surrender& surrender);
    void OnSurrenderEnemy(const Wire::SurrenderEnemy& surrender);
    void OnArenaResult(const std::shared_ptr<const Wire::ArenaResult>& result);
    void DeliverResult(const std::shared_ptr<const Wire::ArenaResult>& result);
    Engine::Routine ShowEnd(std::shared_ptr<const Wire::ArenaResult> result);

    ::Battle::MissionMaker _makeMission;
    ArenaEndSequencer _arenaEndSequencer;
    bool _isCameraTurned = false;
    std::map<Common::Types::TeamType, std::shared_ptr<const Wire::SpeechInfo>> _emotions; // not shown yet
};

}
