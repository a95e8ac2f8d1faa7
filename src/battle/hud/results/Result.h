#pragma once

#include "battle/hud/results/MatchResultPopup.h"

namespace Engine {
class Animator;
class Text;
}

namespace Events {
struct OnArenaResultUIParam;
}

namespace UI2 {
class ResultRewardElement;
}

namespace Hud {

// The result of a match. The stars won on the enemy's gauge turn into cube pieces and, against a stronger
// deck, into gold.
class Result final : public MatchResultPopup {
public:
    void OnSetData(const Events::OnArenaResultUIParam& result,
                   Engine::Ref<Engine::SceneObject> enemyGauge) override;

protected:
    void AnimateStars() override;

private:
    DESCRIBED_FIELDS(Result)

    void ShowLevelGapBonus();
    void CashIn(int star);
    void ThrowCoin(glm::vec3 from, int coin, int total);
    void LandCoin(Engine::Ref<Engine::SceneObject> piece, int total);
    void ThrowCubePiece(glm::vec3 from, int star);
    void LandCubePiece(Engine::Ref<Engine::SceneObject> piece, int star);
    void ShowClanPoints();

    Engine::Ref<UI2::ResultRewardElement> _clanDeckPoint;
    Engine::Ref<Engine::Animator> _clanDeckPointAnim;
    Engine::Ref<Engine::SceneObject> _deckLevelGapBgLightObj;
    Engine::Ref<Engine::Text> _deckLevelGapTitle;
    Engine::Ref<UI2::ResultRewardElement> _deckLevelGapReward;
    Engine::Ref<Engine::SceneObject> _deckLevelGapRewardIconTr;

    int _cubePieceCount = 0;
    bool _doClanDeckPointAnim = false;
    int _goldForStar = 0; // 0 when none is to be had
    int _gapGold = 0;     // as the server has granted it
};

}
