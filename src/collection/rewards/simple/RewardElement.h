#pragma once

#include "collection/rewards/RewardElement.h"

// The entries of the compact RewardList.
namespace UI::Common::Rewards {

class RewardElement : public Engine::Component {
protected:
    Engine::Ref<Engine::Picture> _icon;
    Engine::Ref<Engine::Text> _countField;

private:
    DESCRIBED_FIELDS(RewardElement)
};

class RewardNumericElement final : public RewardElement {
public:
    using RewardType = UI2::RewardElement::RewardType;

    void OnSetData(RewardType type, int count);

private:
    DESCRIBED_FIELDS(RewardNumericElement)

    Engine::Ref<Engine::Picture> _smallIcon;
};

// A tap on its Button, if it has one, opens the cube's tooltip.
class RewardCubeElement final : public RewardElement {
public:
    void OnSetData(::Common::Types::ConsumeGrade grade, int tier, int fixedCubeId);

private:
    DESCRIBED_FIELDS(RewardCubeElement)

    void ShowClanWarBadge(int fixedCubeId);

    // Either may be absent.
    Engine::Ref<Engine::Picture> _clanWarBadge;
    Engine::Ref<Engine::ParticleSystem> _particleSystem;
};

}
