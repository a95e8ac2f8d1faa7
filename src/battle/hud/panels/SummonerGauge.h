#pragma once

#include "battle/hud/panels/Star.h"
#include "battle/hud/screen/SideComponent.h"
#include "engine/routine/Routine.h"
#include "engine/tween/Tween.h"

#include <memory>
#include <vector>

namespace Engine {
class Picture;
class Text;
struct Sprite;
}

namespace Events {
struct OnActiveSummonerPreviewHpParam;
struct OnArenaMatchResultParam;
struct OnChangeSummonerHpParam;
struct OnChangeTurnParam;
struct OnInitActorParam;
struct OnRageModeParam;
struct OnShowSummonerPreviewHpParam;
struct OnSummonerFaintChangedParam;
struct OnToggleSkillResultParam;
}

namespace Hud {

class ConsumeHpMark;

// A summoner's hit points: what this turn has cost, what the aimed shot would, stun and rage, and on the
// enemy's gauge the stars to be won.
class SummonerGauge final : public SideComponent {
public:
    const std::vector<Star>& Stars() const { return stars; }

    const Events::EventHandlers& GetEventHandlers() const override;

protected:
    void Created() override;
    void FrameStep() override;

private:
    DESCRIBED_FIELDS(SummonerGauge)

    void OnArenaMatchResult(const Events::OnArenaMatchResultParam& match);
    void OnInitActor(const Events::OnInitActorParam& actor);
    void OnChangeSummonerHp(const Events::OnChangeSummonerHpParam& hp);
    void OnChangeEnemySummonerHp(const Events::OnChangeSummonerHpParam& hp);
    void OnChangeTurn(const Events::OnChangeTurnParam& turn);
    void OnArenaResultUI();
    void OnSummonerFaintChanged(const Events::OnSummonerFaintChangedParam& faint);
    void OnRageMode(const Events::OnRageModeParam& rage);
    void OnToggleSkillResult(const Events::OnToggleSkillResultParam& toggle);
    void OnInstantSkillActive();
    void OnShowSummonerPreviewHp(const Events::OnShowSummonerPreviewHpParam& preview);
    void OnActiveSummonerPreviewHp(const Events::OnActiveSummonerPreviewHpParam& preview);

    void SetUpStars();
    void OnSetProgressBar(int current, int maximum);
    void LightStars();
    Engine::Routine Trail();

    Engine::Ref<Engine::Picture> _prograssBar;
    Engine::Ref<Engine::Picture> _progressBarDelta; // trails behind until the turn ends
    Engine::Ref<Engine::Picture> _predictionBar;    // stays while the bar shows a preview
    Engine::Ref<Engine::Picture> _lightEffect;
    Engine::Ref<Engine::Picture> _stunEffect;
    Engine::Ref<Engine::SceneObject> _deadHpEffect;
    Engine::Ref<Engine::Text> _stunTextField;
    Engine::Ref<Engine::SceneObject> _stun;
    Engine::Ref<Engine::SceneObject> _rangeMode; // the mark of rage
    Engine::Ref<Engine::Text> _valueText;
    std::vector<Star> stars;
    Engine::Ref<ConsumeHpMark> _consumeHpMark;
    // The second of each is for clan wars.
    std::vector<std::shared_ptr<const Engine::Sprite>> _deactivatedStarSprite;
    std::vector<std::shared_ptr<const Engine::Sprite>> _starSprites;
    float _delayTime = 0; // before the trailing bar follows

    Engine::Tween _lightEffectMotion;
    Engine::Tween _stunEffectMotion;
    bool _isMyTurn = false;
    bool _isTrailing = false;
    int _currentHp = 0;
    int _maxHp = 0;
};

}
