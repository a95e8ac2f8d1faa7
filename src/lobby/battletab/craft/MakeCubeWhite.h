#pragma once

#include "engine/base/Signal.h"
#include "engine/routine/Routine.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"
#include "foundation/shared/Types.h"

#include <vector>

namespace Engine {
class Picture;
}

namespace UI2::Lobby::Battle {

class ProbablityCubeList;

// The roulette of a crafted cube. Its six pieces flick through the colours of all grades that the cube could
// have become, slow down, feint at a wrong one, and settle on the result.
class MakeCubeWhite final : public Engine::Component {
public:
    using ConsumeGrade = Common::Types::ConsumeGrade;

    Engine::Signal<> OnFinish;

    static Engine::Colour ColourOf(ConsumeGrade grade);

    // Paints all pieces.
    void OnInit(ConsumeGrade grade);
    // With too few grades to choose from, or a result that is none of them, it finishes at once.
    void OnShow(ConsumeGrade resultGrade);
    // To the end phase, unless that has begun.
    void Skip();

private:
    DESCRIBED_FIELDS(MakeCubeWhite)

    int DrawFeint() const;
    Engine::Routine Cycle(int piece);
    Engine::Routine End(float speed);
    Engine::Routine Settle();
    // Out, taking on the candidate's colour, and back.
    Engine::Tween Flick(int piece, int candidate, float speed, float delay);

    std::vector<Engine::Ref<Engine::Picture>> _cubePieces;
    Engine::Ref<Engine::SceneObject> _cubeEffectBack;
    Engine::Ref<ProbablityCubeList> _probablityCubeList; // may be absent

    std::vector<ConsumeGrade> _candidates;
    std::vector<glm::vec3> _orgPosition;
    std::vector<Engine::Tween> _currentSequences;
    // Among the candidates: the result, the feint, and whichever of the two is shown first.
    int _resultGradeIndex = 0, _lastChangeIndex = 0, _firstIndex = 0;
    int _count = 0; // of the pieces that have stopped cycling
    bool _onEndAnimation = false;
};

}
