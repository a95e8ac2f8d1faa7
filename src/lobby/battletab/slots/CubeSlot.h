#pragma once

#include "engine/base/Signal.h"
#include "engine/math/Colour.h"
#include "engine/routine/Routine.h"
#include "engine/scene/Component.h"
#include "online/service/models/CubeModels.h"

#include <vector>

namespace Engine {
class FadeGroup;
class Picture;
class Text;
}
namespace UI2 {
class IndexedComponent;
}

namespace UI2::Lobby::Battle {

class CubePiece;

// One place in the row of cubes. It collects pieces, or holds a cube that waits, counts down or is ready. It
// only shows; CubeSlotsView feeds it and hears its taps.
class CubeSlot final : public Engine::Component {
public:
    // Also the index of its look.
    enum class State {
        Unknown = -1,
        Collecting,
        PendingMaking,     // it has the pieces for a cube
        PendingActivating, // its timer can be started
        CanNotActivate,    // another one runs
        Activating,
        Done,
        PendingActivating_OtherSlotActivated,                 // never entered
        PendingActivating_OtherSlotActivated_CanActivateCost, // another one runs, but the elixir would open
                                                              // it
    };

    Engine::Signal<> OnClick;

    // "3h", and below an hour "15m".
    static std::string TimeToOpenText(const ::Lobby::CubeSlotModel& slot);

    void Set(const ::Lobby::CubeSlotModel& slot, int cubePieceCount);
    // Follows the clock and the player's elixir.
    void Tick();
    State CurrentState() const { return _currentState; }
    const ::Lobby::CubeSlotModel& Model() const { return _model; }
    int CubePieceCount() const { return _cubePieceCount; }

    // Pieces melt into a Bronze cube in a light, which stays until DoneChangeGrade.
    Engine::Routine ChangeGradeToBronze();
    void DoneChangeGrade();
    // The cube's picture is left out while a model flies to its place.
    void EnableCubeImage(bool enable);
    Engine::Ref<Engine::SceneObject> CubeImage() const;

private:
    DESCRIBED_FIELDS(CubeSlot)

    void Click() { OnClick(); }
    State StateNow(bool elixirSuffices) const;

    std::vector<Engine::Ref<IndexedComponent>> _indexedStates;
    Engine::Ref<Engine::FadeGroup> _content;
    Engine::Ref<Engine::SceneObject> _frame; // larger while the timer runs
    Engine::Ref<Engine::Picture> _cubeImage;
    Engine::Ref<CubePiece> _pieces;
    Engine::Ref<Engine::Text> _cubePieceCountText, _levelText, _timeToOpenText, _timerText, _costText;

    Engine::Ref<Engine::SceneObject> _light;
    Engine::Ref<Engine::Picture> _piecesToAnimate, _cubeToAnimate;
    float _anim_time_0 = 1.25f;

    ::Lobby::CubeSlotModel _model{.SlotIndex = -1};
    int _cubePieceCount = 0;
    State _currentState = State::Unknown;
};

}
