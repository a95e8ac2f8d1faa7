#pragma once

#include "engine/scene/Component.h"

namespace Social {

// The base of the pages of the Social tab. A page's root has a fade group; the SocialManager shows it.
class AbstractClanView : public Engine::Component {
public:
    // When the player's data are there, and when the tab ends.
    virtual void Init() {}
    virtual void Release() {}

    // Not while a lesson has yet to open the tab.
    void Active();
    void Deactive();
    bool Actived() const { return _actived; }

protected:
    virtual void OnActive() = 0;
    virtual void OnDeactive() {}

private:
    bool _actived = false;
};

}
