#include "app/dev/virtualspace/VirtualSpaceManager.h"

#include "app/dev/virtualspace/SpaceContext.h"
#include "ui/CreateFromAsset.h"
#include "ui/Widgets.h"

namespace VirtualSpace {

Engine::Ref<SpaceContext> VirtualSpaceManager::ShowContext(const std::string& kind) {
    Hide();
    Engine::Ref<SpaceContext>& context = _contexts[kind];
    if (!context)
        context = UI2::CreateFromAsset<SpaceContext>("prefab:" + kind);
    UI2::Show(context, true);
    return _currentContext = context;
}

void VirtualSpaceManager::Hide() {
    if (const auto context = std::exchange(_currentContext, nullptr)) {
        context->Clear();
        UI2::Show(context, false);
    }
}

}
