#pragma once

#include "engine/routine/Routine.h"
#include "lobby/social/board/ClanAdElement.h"

namespace Social {

// Shows advertisements in turn, five seconds each. Without any, it shows the game's own words.
class ClanAdBannerView final : public Engine::Component {
public:
    void SetData(std::vector<ClanAdElement::Data> advertisements);
    void SetOnClick(const Engine::Action<int64_t>& onClick);

private:
    DESCRIBED_FIELDS(ClanAdBannerView)

    Engine::Routine Rotate(std::vector<ClanAdElement::Data> advertisements);

    std::vector<Engine::Ref<ClanAdElement>> _elementPool;
    std::vector<Engine::Ref<Engine::SceneObject>> _systemElementPool;
};

}
