#pragma once

#include "engine/base/Signal.h"
#include "engine/routine/Routine.h"
#include "engine/scene/Component.h"

namespace Engine {
class Text;
}

namespace Social {

enum class TabName { Search, Create, Chat, UnKnown };
enum class TabStyle { NotClan, Clan, UnKnown };

// Beside a button: one tab of a SocialTopTab.
class SocialTab final : public Engine::Component {
public:
    Engine::Signal<> onSelect; // by a click

    void SetName(TabName name);
    void SetSelected(bool selected);

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(SocialTab)

    Engine::Ref<Engine::SceneObject> _on;
    Engine::Ref<Engine::Text> _text;
};

// A strip of the two tabs that a player has with a clan, or without one. They are its children.
class SocialTopTab final : public Engine::Component {
public:
    Engine::Signal<> onSelect;

    // The first tab is chosen a moment later.
    void SetStyle(TabStyle style);
    void ChangeFocus(int index); // -1 is none
    TabName Focus() const;

protected:
    void Created() override;

private:
    Engine::Routine StartInit();

    std::vector<Engine::Ref<SocialTab>> _tabs;
    std::vector<TabName> _active; // at each position
    int _focus = -1;
};

}
