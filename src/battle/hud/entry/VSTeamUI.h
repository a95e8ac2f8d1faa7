#pragma once

#include "engine/base/Action.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Ease.h"
#include "foundation/events/battle/MatchEvents.h"

#include <string>

namespace Engine {
class Picture;
class RawPicture;
class Text;
}

namespace Lobby {
struct UserModel;
}

namespace Hud {

// One player's panel, before a battle and after a replay. A layout may leave out any of its widgets.
class VSTeamUI final : public Engine::Component {
public:
    // Rank and Elo are hidden until they are asked for.
    void SetPlayer(const std::string& name, int summonerId, const std::string& country, int arenaPoint);
    // Who moves second gets more mana.
    void SetMatchedPlayer(const Events::OnArenaMatchResultParam::TeamInfo& player, bool movesFirst);
    void SetRecordedPlayer(const Lobby::UserModel& user);
    void ShowRank(int rank); // 0 has none
    void ShowElo(bool shown);
    // An empty one hides the line.
    void SetGrade(std::string text);
    // After a moment it flies to its place from so far beside it. `then` comes so many seconds after the
    // start of that flight.
    void FlyIn(glm::vec3 offset, Engine::Ease ease, float seconds, Engine::Action<> then);

private:
    DESCRIBED_FIELDS(VSTeamUI)

    Engine::Ref<Engine::Text> NickName;
    Engine::Ref<Engine::Text> ArenaPoint;
    Engine::Ref<Engine::Text> TurnText;
    Engine::Ref<Engine::Text> ClanName;
    Engine::Ref<Engine::Picture> ClanIcon;
    Engine::Ref<Engine::Picture> Flag;
    Engine::Ref<Engine::Picture> ArenaIcon;
    Engine::Ref<Engine::RawPicture> Character;
    Engine::Ref<Engine::Text> Rank;
    Engine::Ref<Engine::SceneObject> Mana;
    Engine::Ref<Engine::Text> PlayerGradeText; // its parent is the line
};

}
