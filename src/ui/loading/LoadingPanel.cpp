#include "ui/loading/LoadingPanel.h"

#include "engine/ui/Canvas.h"
#include "ui/CreateFromAsset.h"

namespace UI2 {

void LoadingPanel::Init() {
    _loadingCanvas = CreateFromAsset<Engine::Canvas>("ui2/common:LoadingPanel");
    if (_loadingCanvas)
        _loadingCanvas->Owner().SurviveSceneLoads();
    Refresh();
}

void LoadingPanel::Add(const BusyPanel& wait) {
    _waiting.insert(&wait);
    Refresh();
}

void LoadingPanel::Remove(const BusyPanel& wait) {
    _waiting.erase(&wait);
    Refresh();
}

void LoadingPanel::Hide() {
    _waiting.clear();
    Refresh();
}

void LoadingPanel::Refresh() {
    if (_loadingCanvas)
        _loadingCanvas->Owner().SetShown(IsShowing());
}

}
