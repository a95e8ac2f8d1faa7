#pragma once

#include "engine/scene/SceneObject.h"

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
    void SetRecordedPlayer(const Lobby::UserModel& user);
    void ShowRank(int rank); // 0 has none
    void ShowElo(bool shown);
    // Who moves second gets more mana.
    void SetMovesFirst(bool isFirst);
    // An empty one hides the line.
    void SetGrade(std::string text);
    void FinishSummonerMotion();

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
