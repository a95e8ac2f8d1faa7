/*
 * Keeps what the owner wants in IsShow and passes it on through signals, while the alpha of the
 * fade group decides what is seen.
 */
#include "ui/badges/Badge.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/FadeGroup.h"

DESCRIBE_COMPONENT(UI2::Badge, (), (AlwaysShow, _isDirectShow), (OnShow, OnHide, OnActive))

namespace UI2 {

void Badge::Started() {
    if (_isDirectShow)
        CanvasGroup()->SetBlocksTouches(false);
    // Starts transparent unless shown directly; after that, raising the alpha is up to the
    // manager.
    CanvasGroup()->SetAlpha(_isDirectShow ? 1 : 0);
    IsShow = AlwaysShow;
}

void Badge::AddBadge(BadgeType type) {
    _type = type;
    _isInit = true;
    // Type and flag are set before the manager is called, so it finds them ready when it looks at
    // the badge.
    IsShow = AlwaysShow;
    if (IBadgeManager::Current)
        IBadgeManager::Current->OnAddBadge(this);
}

void Badge::RemoveBadge(BadgeType) {
    if (IBadgeManager::Current)
        IBadgeManager::Current->RemoveBadge(this);
}

void Badge::OnShow() {
    // Set before the signal, so listeners that read IsShow see the new value.
    IsShow = true;
    OnShowBadge(this);
}

void Badge::OnHide() {
    IsShow = false;
    OnHideBadge(this);
}

void Badge::OnActive(bool show) {
    if (show)
        OnShow();
    else
        OnHide();
}

Engine::Ref<Engine::FadeGroup> Badge::CanvasGroup() const {
    return Owner().GetOrAdd<Engine::FadeGroup>();
}

}
