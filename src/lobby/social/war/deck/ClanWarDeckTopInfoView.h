#pragma once

#include "engine/scene/Component.h"

namespace Engine {
class Text;
}

namespace UI2 {
class Tip;
}

namespace Social {

struct ClanWarDeckData;

// The deck level and the player's deck points, over the war deck.
class ClanWarDeckTopInfoView final : public Engine::Component {
public:
    void SetData(const ClanWarDeckData& data);

private:
    DESCRIBED_FIELDS(ClanWarDeckTopInfoView)

    Engine::Ref<Engine::Text> _deckLevelText;
    Engine::Ref<Engine::Text> _clanPointText; // what is left
    Engine::Ref<Engine::Text> _totalPoint;
    Engine::Ref<Engine::Text> _consumedPoint;
    Engine::Ref<UI2::Tip> _deckTipMessage;
    Engine::Ref<UI2::Tip> _clanPointTipMessage;
};

}
