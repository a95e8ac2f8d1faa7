#pragma once

#include "engine/scene/Component.h"

#include <memory>
#include <string>

namespace Lobby {
struct ReplayModel;
}

namespace UI2::Lobby::Battle {

class ReplayDeckInfo;

// One recorded battle. Who won stays a secret until the player has watched it or asked.
class ReplayPopupElement final : public Engine::Component {
public:
    void OnSetData(std::shared_ptr<::Lobby::ReplayModel> replay, std::string keyPostfix);
    void OnShowWinner(bool isBlackWin, bool animate);

private:
    DESCRIBED_FIELDS(ReplayPopupElement)

    void Play();
    void ShowResult();

    Engine::Ref<ReplayDeckInfo> _blueDeckInfo, _redDeckInfo; // the first player, and the second
    Engine::Ref<Engine::SceneObject> _playButton, _showResultButton, _watched, _doNotReplay;

    std::shared_ptr<::Lobby::ReplayModel> _replay;
    std::string _keyPostfix;
};

}
