#pragma once

#include "engine/scene/SceneObject.h"

namespace UI2 {

// The base of every popup, on its root object. A popup opens by being created and closes by destroying that
// object; there is no manager. This gives it its place among the open popups, a drawing order above the
// earlier ones, and its scale-in. Most popups are a ClosablePopup, or a SinglePopup.
class PopupController : public Engine::Component {
public:
    static constexpr int TopOrder = 10000;

    // The one that is drawn above all others and takes the back key; none while none is shown.
    static Engine::Ref<PopupController> Topmost();

    // The back key, while it is the topmost. One without an answer keeps the key from what lies below.
    virtual void Back() {}
    virtual bool TakesBackKey() const { return true; }

    // Moves it above the other popups.
    void OnSetOrder();
    void OnShowAnimation();
    // For errors and questions that must cover everything.
    void FloatOnTop();
    bool FloatsOnTop() const;

protected:
    void Created() override;
    void Destroyed() override;

private:
    DESCRIBED_FIELDS(PopupController)

    void SetCanvasOrder(int order);

    Engine::Ref<Engine::SceneObject> _container; // what scales in; may be absent
};

}
