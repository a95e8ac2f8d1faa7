#pragma once

#include "engine/scene/Component.h"

namespace Engine {
class RawPicture;
}

namespace UI2 {

// A summoner's portrait in a list of rewards.
class SummonerReward final : public Engine::Component {
public:
    void OnSetData(int id);

private:
    DESCRIBED_FIELDS(SummonerReward)

    Engine::Ref<Engine::RawPicture> _image;
};

}
