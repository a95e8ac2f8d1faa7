#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/Component.h"
#include "ui/badges/IBadgeManager.h"

namespace Engine {
class FadeGroup;
}

namespace UI2 {

// The red dot on a lobby button behind which something new waits. Its owner says whether it should show; the
// badge manager hears of that and decides whether it does.
class Badge final : public Engine::Component {
public:
    Engine::Signal<Engine::Ref<Badge>> OnShowBadge;
    Engine::Signal<Engine::Ref<Badge>> OnHideBadge;

    bool IsShow = false;     // what its owner wants
    bool AlwaysShow = false; // what IsShow becomes when it is registered and when it starts

    // With the badge manager.
    void AddBadge(BadgeType type);
    void RemoveBadge(BadgeType type);

    void OnShow();
    void OnHide();
    void OnActive(bool show);
    // Before it starts: it is then seen from the first frame, without the manager.
    void OnDirectShow() { _isDirectShow = true; }

    BadgeType Type() const { return _type; }
    bool IsInit() const { return _isInit; }
    Engine::Ref<Engine::FadeGroup> CanvasGroup() const;

protected:
    void Started() override;

private:
    DESCRIBED_FIELDS(Badge)

    BadgeType _type = BadgeType::ExpeditionButton;
    bool _isInit = false;
    bool _isDirectShow = false;
};

}
