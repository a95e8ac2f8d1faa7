#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/Component.h"

namespace Engine {
class Toggle;
}

namespace UI2 {

// Beside a toggle group: its tabs by their number. The label "Text" of the chosen one stands out.
class TabRow final : public Engine::Component {
public:
    Engine::Signal<int> Chosen; // by the player or by Choose

    // Also tells of one that was on already.
    void Choose(int index);
    void ShowTab(int index, bool shown);

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(TabRow)

    void OnChange(bool isOn);

    std::vector<Engine::Ref<Engine::Toggle>> _tabs;
};

}
