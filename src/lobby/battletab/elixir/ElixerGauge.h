#pragma once

#include "engine/base/DateTime.h"
#include "engine/routine/Routine.h"
#include "foundation/events/EventComponent.h"
#include "online/requests/RepeatedQuestion.h"

namespace Engine {
class Picture;
class Text;
}
namespace Events {
struct OnChangeMenuParam;
struct OnRefreshTimeElixirParam;
}

namespace UI2::Lobby::Battle {

// The player's time elixir, and the time until the next unit. The lobby service does the refilling: when a
// unit is due, this asks it for the count. A rise is shown by flasks that fly into a copy of the gauge.
class ElixerGauge final : public Events::EventComponent {
public:
    // Below zero once it is due.
    static Engine::TimeSpan UntilTheNextUnit();

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void FrameStep() override;
    void Destroyed() override;

private:
    DESCRIBED_FIELDS(ElixerGauge)

    void Refresh();
    void OnInitPlayerInfo();
    void OnRefreshTimeElixir(const Events::OnRefreshTimeElixirParam* change);
    void OnChangeMenu(const Events::OnChangeMenuParam& menu);

    void OnSetData(int count);
    void Draw(int count);
    void WriteTimer();
    Engine::Routine PlayAddMotion(int rise);
    void SetRevealed(bool isRevealed);

    Engine::Ref<Engine::Picture> _progressBar;
    Engine::Ref<Engine::Text> _countText, _timerText, _fullText;
    Engine::Ref<Engine::SceneObject> _elixirIcon;

    bool _isInit = false;
    bool _isRevealed = false;
    bool _isOnBattleTab = false;
    int _current = 0;
    Engine::DateTime _lastCheckTime;
    ::Lobby::RepeatedQuestion _forTheNextUnit{2};
    std::vector<Engine::Ref<Engine::SceneObject>> _motions;
};

}
