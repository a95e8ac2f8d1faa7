/*
 * Plays the entrance of a season's result as one routine. Created hides the text, the button and
 * the reward; OnShowAni shrinks the rows and starts Animate, which grows them in order, brings the
 * reward out of the own clan's row, lets the trophies play, and fades in the text and the button
 * at the end.
 */
#include "lobby/social/war/ranks/ClanWarBattleRankListAni.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Text.h"
#include "lobby/social/war/ranks/ClanWarBattleRankPopupElement.h"
#include "lobby/social/war/ranks/ClanWarSeasonEndResultClanTrophy.h"
#include "online/requests/clan/MyClan.h"

DESCRIBE_COMPONENT(Social::ClanWarBattleRankListAni, (), (_reward, _trophy, _descText, _okButton), ())

namespace Social {

using namespace Engine;

void ClanWarBattleRankListAni::Created() {
    _descText->SetAlpha(0);
    _okButton->SetAlpha(0);
    _reward->SetAlpha(0);
}

void ClanWarBattleRankListAni::OnShowAni(Rows rows) {
    // Done before the routine starts, because Animate first waits 0.2 seconds and the rows would
    // be seen at full size meanwhile.
    for (const auto& row : rows)
        row->Owner().Child("Ani")->Transform.SetLocalScale(0);
    StartRoutine(Animate(std::move(rows)));
}

Routine ClanWarBattleRankListAni::Animate(Rows rows) {
    co_yield Seconds(0.2f);
    Layout::Now(&Owner());
    Tween last;
    Ref<ClanWarBattleRankPopupElement> own;
    for (float delay = 0; const auto& row : rows) {
        // The delays add up, since all tweens are created at once: rows start at 0.15, 0.30, 0.45
        // seconds and so on. The last one created thus ends last, and waiting for it covers them
        // all.
        last =
            Tween::Scale(row->Owner().Child("Ani"), 1, 0.3f).SetEase(Ease::OutBack).SetDelay(delay += 0.15f);
        if (row->Info().OidClan == MyClan::Id())
            own = row;
    }
    co_yield last;
    // If the own clan is not among the rows, the reward stays invisible and the text and button
    // follow directly.
    if (own) {
        // Not waited for, so the row's pulse overlaps the start of BringReward.
        Tween::Sequence()
            .Append(Tween::Scale(own, 1.17f, 0.12f))
            .Wait(0.2f)
            .Append(Tween::Scale(own, 1, 0.3f).SetEase(Ease::OutBack));
        co_yield BringReward(&own->Owner());
        _trophy->OnShowAni(own);
        co_yield Seconds(2.5f);
    }
    Tween::Sequence().Append(Tween::Alpha(_descText, 1, 0.2f)).Append(Tween::Alpha(_okButton, 1, 0.2f));
}

Routine ClanWarBattleRankListAni::BringReward(Ref<SceneObject> ownRow) {
    Transform& place = _reward->Owner().Transform;
    place.SetLocalScale(0);
    place.SetWorldPosition(ownRow->Transform.WorldPosition());
    _reward->SetAlpha(1);
    // The reward starts at the row's world position; moving to local zero then takes it to its
    // place under its parent.
    co_yield Tween::Sequence()
        .Wait(0.35f)
        .Append(Tween::Scale(_reward, 1, 0.2f))
        .Wait(0.4f)
        .Append(Tween::LocalPosition(_reward, {0, 0, 0}, 0.2f));
}

}
