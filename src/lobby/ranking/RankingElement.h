#pragma once

#include "engine/scene/Component.h"

namespace Engine {
class Picture;
class Text;
}

namespace UI2 {
class IndexedComponent;
}

namespace Ranking {

// A player's place in a ranking, or a clan's.
struct RankingRow {
    int Rank = 0; // from 1
    bool IsMine = false;
    std::string Name;
    std::string Country;
    std::string Point;
    int64_t Id = 0;     // of the account or the clan
    int BadgeIndex = 0; // a clan's emblem
};

// One row of a ranking. A click opens the player's profile.
class RankingElement : public Engine::Component {
public:
    virtual void ScrollCellContent(const RankingRow& row);
    void EnableArenaPoint(bool isShown);

protected:
    virtual void Open();

    int64_t _id = 0;

private:
    DESCRIBED_FIELDS(RankingElement)

    Engine::Ref<Engine::Text> _playerName;
    Engine::Ref<Engine::Text> _arenaPoint;
    // These may be absent.
    Engine::Ref<Engine::Text> _rankField;
    Engine::Ref<Engine::Picture> _flag;
    Engine::Ref<Engine::Picture> _rankIcon;                       // the medal of the first two
    std::vector<Engine::Ref<UI2::IndexedComponent>> _mineLayouts; // 1 for the player's own row
};

// One that opens a clan's information instead.
class ClanRankingElement final : public RankingElement {
public:
    void ScrollCellContent(const RankingRow& row) override;

private:
    DESCRIBED_FIELDS(ClanRankingElement)

    void Open() override;

    Engine::Ref<Engine::Picture> _emblem;
};

}
