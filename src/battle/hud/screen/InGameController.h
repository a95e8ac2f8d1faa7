#pragma once

#include "battle/hud/screen/IArenaCommands.h"
#include "foundation/core/SceneSingleton.h"
#include "foundation/events/EventComponent.h"

namespace Battle {
class ArenaEntity;
}

namespace Events {
struct OnArenaMatchResultParam;
}

namespace UI2 {
class MessageBox;
}

namespace Hud {

// The hub of the battle screen, and the only way from it back to the battle: all else on the screen just
// listens to events. It also asks the player who wants to leave.
class InGameController final : public Events::WithEvents<Foundation::SceneSingleton<InGameController>> {
public:
    static void Destroy();

    // Until then, and once `arenaController` is gone, the buttons ask nothing of the battle.
    template <class Commands>
        requires std::derived_from<Commands, IArenaCommands> && std::derived_from<Commands, Engine::Object>
    void Init(Commands* arenaController, Engine::Ref<Battle::ArenaEntity> arenaEntity) {
        Bind(arenaController, arenaEntity);
    }
    IArenaCommands* ArenaController() const;
    Engine::Ref<Battle::ArenaEntity> Arena() const { return _arenaEntity; }

    bool IsEnd() const;              // the result has arrived, or there will be no battle
    bool IsEnableExitButton = false; // the exit button has had its moment to appear

    void OnPressActiveSkill(int skillId);
    void OnEmotionButtonDown(int index);
    void OnEndMission(Common::Types::EndMissionType type);
    void OnRetryMission();
    void OnSurrender();
    void OnSurrenderEnemy(int starCount);
    void OnReturnLobby();
    void OnQuit();

    // What the back key does while the battle runs.
    void OpenExitPopup();
    void OnUseBack();

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;
    void Destroyed() override;

private:
    void Bind(Engine::Object* arenaController, Engine::Ref<Battle::ArenaEntity> arenaEntity);
    void LeaveBackKey();
    void RestartStage();
    void OpenStoryExitPopup();

    void OnArenaMatchResult(Events::OnArenaMatchResultParam& match);
    void OnArenaResult();
    void OnSetCountdownFinish();
    void RequestReturnTOLobby();

    Engine::Ref<Engine::Object> _arenaController;
    Engine::Ref<Battle::ArenaEntity> _arenaEntity;
    Engine::Ref<UI2::MessageBox> _messageBox; // asks whether to give up
};

}
