#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"

namespace Engine {
class Button;
class Picture;
class Text;
}

namespace Social {

// A small card of a deck that the chat shows: picture, grade and mana cost, and in battles its level.
class ShareDeckCard final : public Engine::Component {
public:
    // A monster or a skill of the tables, or 0 for an empty place. It has no level then, and takes no clicks.
    void SetCard(int id);
    int Id() const { return _id; }
    void SetLevel(int level, bool isMax, Engine::Action<> onClick);

private:
    DESCRIBED_FIELDS(ShareDeckCard)

    Engine::Ref<Engine::SceneObject> _face; // all but the socket
    Engine::Ref<Engine::Picture> _icon;
    Engine::Ref<Engine::Picture> _grade;
    Engine::Ref<Engine::SceneObject> _manaObj;
    Engine::Ref<Engine::Text> _manaText;
    // A card that never has a level lacks these.
    Engine::Ref<Engine::Text> _levelText;
    Engine::Ref<Engine::SceneObject> _max;
    Engine::Ref<Engine::Button> _button;
    int _id = 0;
};

}
