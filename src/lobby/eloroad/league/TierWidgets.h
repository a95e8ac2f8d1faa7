#pragma once

#include "engine/base/Signal.h"
#include "foundation/events/EventComponent.h"
#include "foundation/shared/Types.h"

namespace Engine {
class Picture;
class Text;
}

// Small things that show a tier or a league.
namespace Lobby {

// A league's badge, and a button to its reward.
class LeagueGradeElement final : public Engine::Component {
public:
    void OnSetData(Common::Types::ConsumeGrade league);

private:
    DESCRIBED_FIELDS(LeagueGradeElement)

    void OnShowRewardPopup();

    Engine::Ref<Engine::SceneObject> _markContainer;
    Common::Types::ConsumeGrade _league{};
};

// A label: a tier's number, or a league's name beside an icon.
class TierInfo final : public Engine::Component {
public:
    Engine::Signal<> OnButtonClick;

    void OnShowTier(int tier);
    void OnShowLeague(Common::Types::ConsumeGrade league);

private:
    DESCRIBED_FIELDS(TierInfo)

    void Click() { OnButtonClick(); }

    Engine::Ref<Engine::Picture> _icon;
    Engine::Ref<Engine::Text> _level;
    Engine::Ref<Engine::Text> _tierText;
};

// A picture that follows the player's tier.
class TierBackground final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

private:
    DESCRIBED_FIELDS(TierBackground)

    void OnInitPlayerInfo();

    Engine::Ref<Engine::Picture> _background;
};

}
