/*
 * Reveals rewards in a chain in which each step's ending starts the next: the first reward fades
 * in, elixir icons fly to their places one by one, then the win reward and the OK button appear,
 * and last the quest reward. OnShowRewards starts it. No starting alpha is set here, so the groups
 * must begin transparent for the fades to be seen.
 */
#include "battle/hud/spare/ResultMotion.h"

#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "engine/tween/Tween.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Picture.h"
#include "staticdata/records/SoundInfo.h"

DESCRIBE_COMPONENT(Hud::ResultMotion, (),
                   (ElixirMotionIcon, ElixirIconsPos, _reward1, _winReward, _questReward, _okButton,
                    _elixirGauge),
                   (OnShowRewards))

namespace Hud {

using namespace Engine;
using Common::StaticData::SoundInfo;

void ResultMotion::OnShowRewards() {
    Tween::Alpha(_reward1, 1, 0.2f)
        .SetEase(Ease::InCubic)
        .OnEnd({this, &ResultMotion::OnShowGaugeElixirMotion});
}

int ResultMotion::IconCount() const {
    // Icons and places are paired by index, so the shorter list sets the count: 5 icons with 3
    // places give 3 flights.
    return static_cast<int>(std::min(ElixirMotionIcon.size(), ElixirIconsPos.size()));
}

void ResultMotion::OnShowGaugeElixirMotion() {
    // With no icon to land, nothing would reach OnSetElixir, and the OK button would never appear.
    if (IconCount() == 0)
        return OnShowWinRewards();
    for (int index = 0; index < IconCount(); ++index) {
        const Ref<Picture> icon = ElixirMotionIcon[index];
        Tween::Sequence()
            .Wait(static_cast<float>(index) * 0.15f)
            .Call([] { PlaySound(&SoundInfo::DamageBonusSfxPath); })
            .Append(Tween::Scale(icon, 2.5f, 0.15f).SetEase(Ease::OutBack))
            .Append(Tween::LocalPosition(icon, ElixirIconsPos[index]->Transform.LocalPosition(), 0.5f)
                        .SetEase(Ease::Linear))
            .Append(Tween::Scale(_elixirGauge, 1.4f, 0.05f))
            .Join(Tween::Alpha(icon, 0, 0.05f))
            .Append(Tween::Scale(_elixirGauge, 1, 0.05f))
            .Call({this, [this, index] { OnSetElixir(index); }});
    }
}

void ResultMotion::OnSetElixir(int index) {
    PlaySound(&SoundInfo::DamageBonusApplySfxPath);
    OnChangeElixirIndex(index);
    // Since all flights last equally long, the highest index lands last, and so it alone carries
    // the chain on.
    if (index == IconCount() - 1)
        OnShowWinRewards();
}

void ResultMotion::OnShowWinRewards() {
    Tween::Sequence()
        .Append(Tween::Alpha(_winReward, 1, 0.2f).SetEase(Ease::InCubic))
        .Append(Tween::Alpha(_okButton, 1, 0.2f).SetEase(Ease::InCubic))
        .Call({this, &ResultMotion::OnShowQuestReward});
}

void ResultMotion::OnShowQuestReward() {
    // A quest reward whose object is hidden is left so; the chain then simply ends.
    if (!_questReward || !_questReward->Owner().IsShown())
        return;
    _questReward->SetAlpha(1);
    // Starts five times too large and shrinks to its size in half a second, like a stamp; the
    // sound starts with the shrinking.
    _questReward->Owner().Transform.SetLocalScale(5);
    Tween::Scale(_questReward, 1, 0.5f).SetEase(Ease::InCubic);
    PlaySound(&SoundInfo::BattleQuestStarSfxPath);
}

}
