#pragma once

namespace Events {
struct OnRequestDamagePreviewParam;
}

namespace Battle {

// Asks the server what the arena wants to know while the player aims.
class IGamePlayHandler {
public:
    virtual ~IGamePlayHandler() = default;

    virtual void OnRequestDamagePreview(const Events::OnRequestDamagePreviewParam& request) = 0;
};

}
