#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"
#include "services/LoadAllSprite.h"

namespace Engine {
class Button;
class Text;
}

namespace Social {

// A clan's emblem, name and number of members, as a button at the head of a page.
class TopClanInfoView final : public Engine::Component {
public:
    void SetOnClick(Engine::Action<> action);
    void SetClanName(std::string name);
    void SetMemberCount(int current, int max);
    void SetBadgeIcon(LoadAllSprite::Sprite sprite); // none shows the default

private:
    DESCRIBED_FIELDS(TopClanInfoView)

    Engine::Ref<Engine::Button> _button;
    Engine::Ref<Engine::Text> _clanName;
    Engine::Ref<Engine::Text> _memberCount;
    Engine::Ref<Engine::Picture> _badgeIcon;
    LoadAllSprite::Sprite _defaultBadge;
};

}
