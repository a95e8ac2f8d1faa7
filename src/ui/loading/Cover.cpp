#include "ui/loading/Cover.h"

#include "services/IGameManager.h"
#include "ui/loading/LoadingPanel.h"
#include "ui/loading/LoadingWnd.h"

namespace UI2 {

bool IsScreenCovered() {
    const Engine::Ref<App::IGameManager> game = App::IGameManager::Instance();
    return (game && game->IsLoading()) || (LoadingPanel::IsInit() && LoadingPanel::Instance()->IsShowing()) ||
           (LoadingWnd::IsInit() && LoadingWnd::Instance()->IsSeen());
}

}
