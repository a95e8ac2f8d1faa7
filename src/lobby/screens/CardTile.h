#pragma once

#include "engine/math/Colour.h"
#include "engine/scene/SceneObject.h"
#include "foundation/shared/Types.h"

#include <map>

namespace Engine {
class Picture;
class Text;
}

namespace UI2::Lobby {

// A card to look at: its picture and name in the colour of its grade, and a number on it.
class CardTile final : public Engine::Component {
public:
    // A summoner, a monster or a skill. One that the game data do not know hides the tile.
    void SetCard(int id);
    void SetGrade(Common::Types::MonsterGrade grade);
    // An empty one is not shown.
    void SetNote(std::string note);

private:
    DESCRIBED_FIELDS(CardTile)

    Engine::Ref<Engine::Picture> _icon;
    Engine::Ref<Engine::Text> _name;
    Engine::Ref<Engine::Text> _note;
    std::vector<Engine::Ref<Engine::Picture>> _inGradeColour;
    std::map<Common::Types::MonsterGrade, Engine::Colour> _gradeColours;
};

}
