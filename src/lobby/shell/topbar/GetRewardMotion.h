#pragma once

#include "engine/routine/Routine.h"
#include "foundation/events/EventComponent.h"
#include "foundation/events/lobby/ClanWarEvents.h"
#include "foundation/events/lobby/PlayerEvents.h"

#include <optional>

namespace UI2::Lobby {

class TopInfo;

// Shows the player's gains: icons burst out where the player touched last and fly into their counter, which
// counts up. Gold and jewels fly at once; experience and clan deck points wait for OnShowPrivateCDP, which
// comes when the popup that paid them has closed. It lies on an overlay, so places are pixels.
class GetRewardMotion final : public Events::EventComponent {
public:
    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;
    void FrameStep() override;

private:
    DESCRIBED_FIELDS(GetRewardMotion)

    using Counter = Engine::Ref<::Lobby::NumericPlayerInfoElement>;
    using Icon = Engine::Ref<Engine::SceneObject>;
    struct Kind;
    struct Change {
        int Old = 0;
        int New = 0;
        int Gain() const;
    };

    void OnChangeGetRewardMotionPosition(const Events::OnChangeGetRewardMotionPositionParam& place);
    void OnChangeNumericPlayerInfo(const Events::OnChangeNumericPlayerInfoParam& changes);
    void OnChangeCDP(const Events::OnChangeCDPParam& change);
    void OnShowPrivateCDP();

    Engine::Routine ShowLater(RewardMotionType type, Change change, float delay, bool isLast);
    void Show(RewardMotionType type, Change change);
    Counter StandIn(Counter counter);
    std::vector<Icon> Burst(const Kind& kind, int count);
    Engine::Routine Fly(RewardMotionType type, Change change, std::vector<Icon> icons, Counter copy);
    void Land(RewardMotionType type, Counter copy);
    static Engine::Routine CountUp(Counter copy, Change change);
    static Engine::Routine CountUpXp(Counter copy, Change change);
    Counter CounterOf(RewardMotionType type) const;

    Engine::Routine ShowCDP();
    static Engine::Routine Jump(Icon icon, Counter target, float delay, Engine::Action<> done);

    Engine::Ref<TopInfo> _topInfo;
    Engine::Ref<Engine::SceneObject> _blank; // takes all touches while experience flies

    glm::vec2 _clickPoint{0};
    std::map<RewardMotionType, int> _flights; // a counter is hidden until its last copy has gone
    std::map<RewardMotionType, int> _waiting; // the sums from before a battle, until its gains have flown
    std::optional<Change> _pendingXp;
    std::optional<Change> _pendingCdp;
};

}
