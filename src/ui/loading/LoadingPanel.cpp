#include "ui/loading/LoadingPanel.h"

#include "engine/ui/Canvas.h"
#include "ui/CreateFromAsset.h"

namespace UI2 {

void LoadingPanel::Init() {
    _loadingCanvas = CreateFromAsset<Engine::Canvas>("ui2/common:LoadingPanel");
    if (_loadingCanvas)
        _loadingCanvas->Owner().SurviveSceneLoads();
    Hide();
}

void LoadingPanel::SetShowing(bool showing) {
    _isShowing = showing;
    if (_loadingCanvas)
        _loadingCanvas->Owner().SetShown(showing);
}

}
