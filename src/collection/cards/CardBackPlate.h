#pragma once

#include "engine/scene/Component.h"
#include "foundation/shared/Types.h"

#include <vector>

namespace Engine {
class Picture;
class Text;
}

namespace UI2 {

class ObjectHolder;

// Cards of one grade, face down, in a list of rewards: fixed ones, or ones that the player picks.
class CardBackPlate final : public Engine::Component {
public:
    // `cardNumber` is how many cards are pictured, `count` how many there are.
    void Init(int cardNumber, Common::Types::MonsterGrade grade, bool isFixed, int count);

private:
    DESCRIBED_FIELDS(CardBackPlate)

    // Any of these may be absent.
    Engine::Ref<Engine::SceneObject> _selectCardRoot;
    Engine::Ref<Engine::SceneObject> _fixedCardRoot;
    std::vector<Engine::Ref<Engine::SceneObject>> _selectCards; // the first pictures one card
    std::vector<Engine::Ref<Engine::SceneObject>> _fixedCards;
    std::vector<Engine::Ref<Engine::Picture>> _glows;
    Engine::Ref<ObjectHolder> _EffectRare;
    Engine::Ref<ObjectHolder> _EffectEpic;
    Engine::Ref<ObjectHolder> _EffectLegendary;
    Engine::Ref<Engine::Text> _count;
};

}
