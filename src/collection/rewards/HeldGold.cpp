#include "collection/rewards/HeldGold.h"

#include "engine/tween/Tween.h"
#include "foundation/events/EventAttributeType.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/LobbyEvents.h"
#include "online/requests/Belongings.h"
#include "online/service/models/AccountModels.h"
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

void HeldGold::Release(int gold, Ref<SceneObject> from, Action<> show) {
    constexpr float delay = 0.2f;
    // The wallet is read only when the gold arrives: other gold may have come meanwhile.
    Tween::Later(delay, [gold, from, show = std::move(show)] {
        show();
        if (from)
            Events::Send(Events::EventAttributeType::OnChangeGetRewardMotionPosition,
                         Events::OnChangeGetRewardMotionPositionParam(from->Transform.WorldPosition()));
        ::Lobby::Belongings::AddToWallet(&::Lobby::NumericPlayerInfoModel::Gold, gold);
    });
}

}
