#pragma once

#include "lobby/eloroad/Tiers.h"

namespace Engine {
class Text;
}

namespace Lobby {

class LeagueGradeElement;

// A row of the orb's page: a tier with the cards that it unlocks, or a league with its badge.
class LevelInfoElement final : public Engine::Component {
public:
    // Either, and once.
    void OnSetData(int level, int elo);
    void OnSetData(Tiers::ConsumeGrade league, int elo);

    glm::vec2 GetPosToIndex(int index, glm::vec2 cardSize, float firstLineY) const;
    // Marks a row that has a gift for a player who has never come so far.
    bool OnSetTierRewardInfo(float y, Tiers::ConsumeGrade league);

    int ArenaPoint() const { return _arenaPoint; } // at which it begins
    float ListSizeY() const { return _listSizeY; }

private:
    DESCRIBED_FIELDS(LevelInfoElement)

    void ShowHead(int level, int elo, std::string title);
    // Gives the last line's y.
    float AddCards(const std::vector<Tiers::Card>& cards, glm::vec2 cardSize, float firstLineY);
    void OnCubeInfoButtonClick();

    Engine::Ref<Engine::Text> _levelText;
    Engine::Ref<Engine::Text> _eloText;
    Engine::Ref<Engine::SceneObject> _unLock;
    Engine::Ref<Engine::SceneObject> _card; // the template
    Engine::Ref<LeagueGradeElement> _leagueGrade;
    float _startX = 110;
    float _spacingX = 55;
    float _spacingY = 60;
    float _listButtomSpacing = 50;
    glm::vec2 _skillElementSize{120, 130};
    glm::vec2 _monsterElementSize{120, 130};

    int _level = 0;
    int _arenaPoint = 0;
    Tiers::ConsumeGrade _league = Tiers::ConsumeGrade::Unknown;
    float _listSizeY = 0;
};

}
