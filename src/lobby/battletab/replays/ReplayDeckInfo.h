#pragma once

#include "engine/scene/Component.h"

#include <vector>

namespace Engine {
class Picture;
class RawPicture;
class Text;
}
namespace Lobby {
struct UserModel;
}

namespace UI2::Lobby::Battle {

// A card of a recorded deck. A tap opens its tooltip at that level.
class ReplayCard final : public Engine::Component {
public:
    void OnSetData(int id, int level);

private:
    DESCRIBED_FIELDS(ReplayCard)

    void OpenTooltip();

    Engine::Ref<Engine::Picture> _icon, _gradeOutLine;
    Engine::Ref<Engine::Text> _levelText;
    Engine::Ref<Engine::SceneObject> _max;
    Engine::Ref<Engine::SceneObject> _outLine; // of a summoner's own skill
    int _id = 0, _level = 0;
};

// One player's half of a recorded battle's row.
class ReplayDeckInfo final : public Engine::Component {
public:
    // The deck begins with its summoner. Cards that are unknown, or that find no slot, are left out.
    void OnSetData(const ::Lobby::UserModel& user);
    void OnShowWinner(bool animate);

private:
    DESCRIBED_FIELDS(ReplayDeckInfo)

    void ShowCards(const ::Lobby::UserModel& user);

    std::vector<Engine::Ref<ReplayCard>> _monsterElements, _skillElements;
    Engine::Ref<Engine::SceneObject> _winner;
    Engine::Ref<Engine::Picture> _flag, _clanMark;
    Engine::Ref<Engine::Text> _nickName, _clanName;
    Engine::Ref<Engine::RawPicture> _character;
};

}
