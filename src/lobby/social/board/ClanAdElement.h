#pragma once

#include "engine/base/Action.h"
#include "engine/scene/Component.h"
#include "online/service/models/ClanModels.h"

namespace Engine {
class Button;
class Picture;
class Text;
}

namespace UI2 {
class IndexedComponent;
}

namespace Social {

// One advertisement, in a list or on the banner.
class ClanAdElement final : public Engine::Component {
public:
    enum class State { None, Normal, Deleted };
    using Data = Lobby::ClanAdPageItemModel; // one whose id is 0 has been deleted

    void SetData(const Data* data); // null empties it
    void SetOnClick(Engine::Action<int64_t> onClick) { _onClick = std::move(onClick); }

private:
    DESCRIBED_FIELDS(ClanAdElement)

    void SetState(State state);
    void Click();

    Engine::Ref<Engine::Picture> _icon;
    Engine::Ref<Engine::Text> _name;
    Engine::Ref<Engine::Text> _title;
    Engine::Ref<Engine::Text> _createdAt;
    Engine::Ref<Engine::Button> _button;
    std::vector<Engine::Ref<UI2::IndexedComponent>> _states;

    int64_t _oidAd = 0;
    Engine::Action<int64_t> _onClick;
};

}
