#pragma once

#include "foundation/core/SingletonComponent.h"

#include <set>

namespace Engine {
class Canvas;
}

namespace UI2 {

class BusyPanel;

// Keeps all touches away from screens and popups while somebody waits for the lobby service. Whoever does
// holds a BusyPanel.
class LoadingPanel final : public Foundation::SingletonComponent<LoadingPanel> {
public:
    bool IsShowing() const { return !_waiting.empty(); }
    // Nobody waits any more: the scenes are changed.
    void Hide();

protected:
    void Init() override;

private:
    friend BusyPanel;
    void Add(const BusyPanel& wait);
    void Remove(const BusyPanel& wait);
    void Refresh();

    Engine::Ref<Engine::Canvas> _loadingCanvas;
    std::set<const BusyPanel*> _waiting;
};

}
