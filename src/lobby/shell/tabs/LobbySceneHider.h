#pragma once

#include "engine/scene/Component.h"

#include <map>

namespace Engine {
class FadeGroup;
}

namespace UI2::Lobby {

class BottomMenu;
enum class SceneName : int;

// On the lobby's root: keeps one tab seen and touchable, and those that the camera passes while it slides.
class LobbySceneHider final : public Engine::Component {
public:
    // The tabs are its children now.
    void OnInit();

    void ToggleOnly(SceneName scene);
    // A slide begins, and ends. Slides may overlap.
    void Move(SceneName from, SceneName to);
    void OnMoveEnded(SceneName scene);

    // One tab, whatever the others do. Its controls stay as usable as they were.
    void OnShow(SceneName scene) { SetSeen(scene, true); }
    void OnHide(SceneName scene) { SetSeen(scene, false); }

private:
    DESCRIBED_FIELDS(LobbySceneHider)

    void SetSeen(SceneName scene, bool isSeen);
    void OpenOnly(SceneName first, SceneName last);

    Engine::Ref<BottomMenu> _bottomMenu;
    std::map<SceneName, Engine::Ref<Engine::FadeGroup>> _menus;
    int _moveStackCount = 0;
};

}
