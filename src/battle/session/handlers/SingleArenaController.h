#pragma once

#include "battle/ai/IAIHandler.h"
#include "battle/arena/IMissionHandler.h"
#include "battle/session/handlers/ShotSender.h"

namespace Net {

// In a single-player stage the mission's script and the computer opponent have a say too: this sends what
// they ask for, and applies the server's answers.
class SingleArenaController final : public MessageController,
                                    public ::Battle::IMissionHandler,
                                    public ::Battle::IAIHandler {
public:
    explicit SingleArenaController(ArenaSession& session);

    const MessageHandlers& GetMessageHandlers() const;

    void OnRequestReset(int stepIndex, const std::vector<std::string>& clientParam) override;
    void OnSetClientStepIndex(int stepIndex) override;
    void OnRequestEndMission(Common::Types::EndMissionType type, int stepIndex) override;
    void OnRequestSend(const Common::Protocol::Message& message) override;

    void OnUseSkill(int skillId, int targetSerial) override;
    bool OnShotReleased(const ::Battle::InputReleaseData& data, ::Battle::InputReleaseData& outData) override;
    bool OnShotInputChanged(int monsterSerial, Common::Types::SyncArrowState state,
                            glm::vec3 worldPosition) override;
    bool OnChangeShotActor(int monsterSerial) override;
    bool OnSelectActor(int serial) override { return false; }
    bool OnActiveToggledInstantSkill(int monsterSerial) override { return true; }

private:
    using Cast = std::shared_ptr<const Wire::ActiveInstanceSkill>;

    void OnArenaInit();
    // It is made again after every recovery until it is answered.
    template <class Request>
    void SendUntilAnswered(Request request);
    bool Shoot(const Wire::ShotInfo& shot, std::vector<Cast> casts);

    void OnResetSingleArenaResult(const Wire::ResetSingleArenaResult& result);
    void RebuildField(const Wire::ResetSingleArenaResult& result);
    void OnMissionRewardResult(const Wire::CompleteMission& completed);

    ShotSender _sender;
    // Of the computer opponent's next shot.
    std::vector<int> _reservedSkillIds;
    std::vector<Cast> _unheardCasts; // while the line was away; they go out ahead of it
};

}
