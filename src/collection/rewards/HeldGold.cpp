#include "collection/rewards/HeldGold.h"

#include "engine/tween/Tween.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/lobby/PlayerEvents.h"
#include "online/requests/Belongings.h"
#include "staticdata/records/GameLogicInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

namespace UI2 {

using namespace Engine;

HeldGold::Claim::Claim() : _walletsTaken(::Lobby::Belongings::WalletsTaken()) {}

int HeldGold::Claim::StillOwed(int gold) const {
    return _walletsTaken == ::Lobby::Belongings::WalletsTaken() ? gold : 0;
}

int HeldGold::ForOverflow(Common::Types::MonsterGrade grade, int overCount) {
    const auto& numerics = Common::StaticInfo::StaticInfoManager::Instance().GameLogicInfo()->Numerics;
    return ::Lobby::Belongings::Sum(int64_t{numerics->GetExchangeByGrade(grade)} * overCount, 0);
}

void HeldGold::Release(Claim claim, int gold, Ref<SceneObject> from, Action<> show) {
    constexpr float delay = 0.2f;
    // Claim and wallet are read only when the gold arrives: a newer wallet may have come meanwhile.
    Tween::Later(delay, [claim, gold, from, show = std::move(show)] {
        show();
        if (from)
            Events::Send(Events::EventAttributeType::OnChangeGetRewardMotionPosition,
                         Events::OnChangeGetRewardMotionPositionParam(from->Transform.WorldPosition()));
        ::Lobby::Belongings::AddGold(claim.StillOwed(gold));
    });
}

}
