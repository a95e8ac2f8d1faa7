/*
 * One object serves the arena as touch and gameplay handler and the battle's screen as the
 * receiver of its commands. The public overrides are the entry points, while Shoot and
 * SendUntilTheEnd hold the steps that a recovery may run again. Their callbacks in the session's
 * Resend capture this object, so they must not run once it is gone.
 */
#pragma once

#include "battle/arena/IGamePlayHandler.h"
#include "battle/hud/screen/IArenaCommands.h"
#include "battle/input/touch/ITouchHandler.h"
#include "battle/session/handlers/ShotSender.h"

namespace Net {

// Sends what the player does, in the arena and on the battle's screen. Of the touch handlers it is the last.
class PlayerActionController final : public MessageController,
                                     public ::Battle::ITouchHandler,
                                     public ::Battle::IGamePlayHandler,
                                     public Hud::IArenaCommands {
public:
    explicit PlayerActionController(ArenaSession& session);

    // A false does not mean that the shot is lost: it may still be kept for a recovery.
    bool OnShotReleased(const ::Battle::InputReleaseData& data, ::Battle::InputReleaseData& outData) override;
    bool OnShotInputChanged(int monsterSerial, Common::Types::SyncArrowState state,
                            glm::vec3 worldPosition) override;
    bool OnChangeShotActor(int monsterSerial) override;
    bool OnSelectActor(int serial) override { return false; }
    bool OnActiveToggledInstantSkill(int monsterSerial) override;

    void OnRequestDamagePreview(const Events::OnRequestDamagePreviewParam& request) override;

    void OnPressActiveSkill(int skillId) override;
    void OnEmotionButtonDown(int index) override;
    bool OnEndMission(Common::Types::EndMissionType type) override;
    void OnRetryMission() override;
    bool OnSurrender() override;
    void OnSurrenderEnemy(int starCount) override;
    void SetCountdownFinish() override;

private:
    void OnArenaInit();
    bool Shoot(const Wire::ShotInfo& shot);
    // With which the player leaves the battle.
    template <class Request>
    void SendLastWord(const Request& request);
    // Keeps a callback that calls it again, so each repeat leaves a new reservation behind.
    template <class Request>
    void SendUntilTheEnd(const Request& request);

    ShotSender _sender;
};

}
