#pragma once

#include "foundation/core/SingletonComponent.h"

namespace Engine {
class Canvas;
}

namespace UI2 {

// Keeps all touches away from screens and popups while one of them waits for the lobby service.
class LoadingPanel final : public Foundation::SingletonComponent<LoadingPanel> {
public:
    void Show() { SetShowing(true); }
    void Hide() { SetShowing(false); }
    bool IsShowing() const { return _isShowing; }

protected:
    void Init() override;

private:
    void SetShowing(bool showing);

    Engine::Ref<Engine::Canvas> _loadingCanvas;
    bool _isShowing = false;
};

}
