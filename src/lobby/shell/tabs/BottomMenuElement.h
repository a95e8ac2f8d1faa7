#pragma once

#include "engine/scene/Component.h"
#include "ui/badges/IBadgeManager.h"

namespace Engine {
class FadeGroup;
class Picture;
class Text;
}

namespace UI2::Lobby {

// The button of one tab, with its lock, its red dot and a light that says that something is done there.
class BottomMenuElement final : public Engine::Component {
public:
    void OnSelect();
    void Deselect();
    // A locked button has no dot.
    void OnSetLock(bool isShow);
    bool IsLocked() const { return _isLocked; }
    void OnSetBackground(bool isShow);
    void OnSetBadge(BadgeType badgeType, bool isAdd);

protected:
    void Created() override { OnSetLock(false); }

private:
    DESCRIBED_FIELDS(BottomMenuElement)

    void FadeBackground(float alpha);
    void SetIconTextColor();

    // All but _select may be absent.
    Engine::Ref<Engine::FadeGroup> _background;
    Engine::Ref<Engine::FadeGroup> _select;
    Engine::Ref<Engine::Picture> _icon;
    Engine::Ref<Engine::Text> _textField;
    Engine::Ref<Engine::SceneObject> _lock;
    Engine::Ref<Badge> _badge;

    BadgeType _badgeType = BadgeType::ExpeditionButton;
    bool _isActiveBackground = false;
    bool _isSelected = false;
    bool _isLocked = false;
};

}
