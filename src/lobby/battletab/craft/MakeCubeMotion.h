#pragma once

#include "engine/base/Signal.h"
#include "engine/routine/Routine.h"
#include "engine/scene/Component.h"
#include "foundation/shared/Types.h"

namespace Engine {
class Picture;
}

namespace UI2::Lobby::Battle {

class MakeCubeWhite;

// Shows that a crafted cube has turned out better: it waits for a tap, runs through the roulette, and goes in
// a flash of light. A second tap hurries the roulette.
class MakeCubeMotion final : public Engine::Component {
public:
    using ConsumeGrade = Common::Types::ConsumeGrade;

    Engine::Signal<> OnComplete; // it destroys itself afterwards

    // Nothing happens when either is Unknown.
    void Show(ConsumeGrade consumeGrade, ConsumeGrade resultGrade);

protected:
    void Destroyed() override;

private:
    DESCRIBED_FIELDS(MakeCubeMotion)

    void Tap();
    void StartAnimation();
    Engine::Routine EndAnimation();

    Engine::Ref<MakeCubeWhite> _makeCubeWhite;
    Engine::Ref<Engine::SceneObject> _bigCubeContainer, _hint;
    Engine::Ref<Engine::Picture> _lightBackground;

    ConsumeGrade _consumeGrade{}, _resultGrade{};
    bool _isStarted = false;
};

}
