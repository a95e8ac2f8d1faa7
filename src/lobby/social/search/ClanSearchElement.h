#pragma once

#include "engine/scene/Component.h"

namespace Engine {
class Picture;
class Text;
}

namespace Lobby {
struct ClanModel;
}

namespace UI2 {
class IndexedComponent;
}

namespace Social {

// One clan that a search has found. A click opens its information.
class ClanSearchElement final : public Engine::Component {
public:
    void ScrollCellContent(const std::shared_ptr<Lobby::ClanModel>& clan);

private:
    DESCRIBED_FIELDS(ClanSearchElement)

    void OpenInfo();

    std::vector<Engine::Ref<UI2::IndexedComponent>> _mineLayouts; // 1 for the player's own clan
    Engine::Ref<Engine::Picture> _emblem;
    Engine::Ref<Engine::Text> _clanName;
    Engine::Ref<Engine::Text> _memberCount;
    Engine::Ref<Engine::Text> _trophyPoint;
    Engine::Ref<Engine::Text> _autoAccept;
    int _oidClan = 0;
};

}
