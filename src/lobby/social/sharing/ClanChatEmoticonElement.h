#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"
#include "services/LoadAllSprite.h"

namespace Engine {
class Button;
}

namespace Social {

// A cell of the emoticon picker: an emoticon, or the icon of a category.
class ClanChatEmoticonElement final : public Engine::Component {
public:
    void Set(LoadAllSprite::Sprite sprite, Engine::Action<> onClick);
    // Of a category.
    void SetLocked(bool isLocked);
    void SetChosen(bool isChosen);

private:
    DESCRIBED_FIELDS(ClanChatEmoticonElement)

    Engine::Ref<Engine::Picture> _emoticon;
    Engine::Ref<Engine::Button> _button;
    Engine::Ref<Engine::SceneObject> _lock;
    Engine::Ref<Engine::SceneObject> _chosen;
};

}
