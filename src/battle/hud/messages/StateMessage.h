#pragma once

#include "engine/base/Action.h"
#include "engine/routine/Routine.h"
#include "foundation/events/EventComponent.h"
#include "foundation/shared/Types.h"

#include <map>
#include <string>

namespace Events {
struct OnChangeTeamDamageRate;
struct OnChangeTurnParam;
struct OnChangeTurnRemainTimeParam;
struct OnEnableChangeTurnMessageParam;
struct OnShowChangeTurnMessageParam;
struct OnShowErrorMessageParam;
struct OnToggleSkillResultParam;
struct OnTurnTimeOverParam;
}

namespace Hud {

// The banners of a live battle: whose turn it is, the last seconds, refusals. The end of a turn's banner is
// sent as OnFinishChangeTurnAnim, which the skill bar and the stages wait for. Replays have StateMessge.
class StateMessage final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(StateMessage)

    void OnChangeTurnToSetFirstTurn();
    void OnEnableChangeTurnMessage(const Events::OnEnableChangeTurnMessageParam& display);
    void OnChangeTurn(const Events::OnChangeTurnParam& turn);
    void OnShowChangeTurnMessage(const Events::OnShowChangeTurnMessageParam& banner);
    void OnTurnTimeOver(const Events::OnTurnTimeOverParam& over);
    void OnChangeTurnRemainTime(const Events::OnChangeTurnRemainTimeParam& time);
    void OnShowErrorMessage(const Events::OnShowErrorMessageParam& error);
    void OnMonsterNotSelected();
    void OnToggleSkillResult(const Events::OnToggleSkillResultParam& toggle);
    void OnDamageRate(const Events::OnChangeTeamDamageRate& change);

    void ShowFor(Engine::Ref<Engine::SceneObject> notice, float seconds, Engine::Action<> then);
    Engine::Routine Showing(Engine::Ref<Engine::SceneObject> notice, float seconds, Engine::Action<> then);
    void ShowTurnBanner(Common::Types::TeamType team);
    void ShowError(std::string text);

    Engine::Ref<Engine::SceneObject> _myTurn;
    Engine::Ref<Engine::SceneObject> _enemyTurn;
    Engine::Ref<Engine::SceneObject> _timeOver;
    Engine::Ref<Engine::SceneObject> _timeOverEnemy;
    Engine::Ref<Engine::SceneObject> _errorMessage;
    Engine::Ref<Engine::SceneObject> _timeMessage;
    Engine::Ref<Engine::SceneObject> _damageRateMessage;
    float _damgeRateMessageShowDuration = 1.8f;
    Engine::Ref<Engine::SceneObject> _skipTurnMessage;

    std::map<uint64_t, int> _showings; // how often each notice was shown: only its latest showing hides it
    bool _enableChangeTurnMessage = true;
    int _damagRateTurnCount = 0;
    bool _isMyTurn = false;
    int _disableTurnCount = 0; // so many turns begin in silence
};

}
