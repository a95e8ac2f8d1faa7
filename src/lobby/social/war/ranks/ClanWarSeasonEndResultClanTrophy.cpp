/*
 * Animates the change in the clan's trophies as two gains, one for its place and one for its
 * stars. OnSetData must come first, because it stores the earlier count and the difference that
 * the routines work from. Animate then flies the gains to the counter one after the other, and
 * SumUp moves the collected sum into the total.
 */
#include "lobby/social/war/ranks/ClanWarSeasonEndResultClanTrophy.h"

#include "engine/reflect/Describe.h"
#include "engine/scene/Clone.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Text.h"
#include "lobby/social/war/ranks/ClanWarBattleRankPopupElement.h"
#include "online/service/models/ClanWarModels.h"
#include "staticdata/records/lobby/ClanWarInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

#include <fmt/format.h>

DESCRIBE_COMPONENT(Social::ClanWarSeasonEndResultClanTrophy, (), (_value, _addValue), ())

namespace Social {

using namespace Engine;
using Common::StaticInfo::StaticInfoManager;
using UI2::SetLabel;

namespace {

// A label that has shown a loss stays red.
std::string Signed(int value, Text& label) {
    if (value < 0)
        label.SetColour({1, 0, 0, label.Alpha()});
    // The format writes a sign for zero and gains too: 5 gives "+5", 0 gives "+0" and -3 gives
    // "-3".
    return fmt::format("{:+}", value);
}

Ref<Text> CopyOnto(SceneObject& row, Text& original, glm::vec2 place, int value) {
    const Ref<SceneObject> copy = Clone(&original.Owner(), &row);
    const Ref<Text> label = copy->Get<Text>();
    // The copy stays hidden until Fly shows it, so the second gain does not appear while the first
    // is in the air.
    copy->SetShown(false);
    copy->Transform.SetAnchoredPosition(place);
    label->SetText(Signed(value, *label));
    return label;
}

}

void ClanWarSeasonEndResultClanTrophy::OnSetData(int trophies, int trophiesBefore) {
    _prevValue = trophiesBefore;
    _deltaValue = trophies - trophiesBefore;
    SetLabel(_value, _prevValue);
}

void ClanWarSeasonEndResultClanTrophy::OnShowAni(Ref<ClanWarBattleRankPopupElement> ownRow) {
    StartRoutine(Animate(ownRow));
}

Routine ClanWarSeasonEndResultClanTrophy::Animate(Ref<ClanWarBattleRankPopupElement> ownRow) {
    const float rate = StaticInfoManager::Instance().GetClanWarTrophyPointInfo()->CombatPointRate;
    // The stars' part is cut to a whole number and the place gets the rest, so the two parts add
    // up to the difference. With a rate of 0.5, 25 stars and a difference of 30, the stars give 12
    // and the place 18.
    const int ofStars = int(rate * float(ownRow->Info().CombatPoint)), ofPlace = _deltaValue - ofStars;
    const Ref<Text> first = CopyOnto(ownRow->Owner(), *_addValue, {-280, 35}, ofPlace);
    const Ref<Text> second = CopyOnto(ownRow->Owner(), *_addValue, {275, 35}, ofStars);
    co_yield Fly(first, ofPlace);
    // The second argument is the sum after landing, not the gain itself: in the example above the
    // counter reads +18, then +30.
    co_yield Fly(second, _deltaValue);
    co_yield SumUp();
}

Routine ClanWarSeasonEndResultClanTrophy::Fly(Ref<Text> gain, int sum) {
    gain->Owner().SetShown(true);
    co_yield Tween::Sequence().Append(Tween::LocalY(gain, 85, 0.3f)).Join(Tween::Scale(gain, 2.5f, 0.15f));
    // From here the label belongs to the counter's object, so the local target of the next tween
    // is measured from there and not from the row.
    gain->Owner().SetParent(&Owner());
    co_yield Tween::LocalPosition(gain, {0, 100, 0}, 0.3f).SetEase(Ease::OutExpo).SetDelay(0.25f);
    co_yield Tween::Sequence()
        .Append(Tween::Alpha(gain, 0, 0.05f))
        .Join(Tween::Scale(gain, 1, 0.05f))
        .Join(Tween::Text(_addValue, Signed(sum, *_addValue), 0.1f))
        .Join(Tween::Scale(_addValue, 1.2f, 0.1f))
        .Append(Tween::Scale(_addValue, 1, 0.05f));
    gain->Owner().SetShown(false);
}

Routine ClanWarSeasonEndResultClanTrophy::SumUp() {
    const auto count = [this](float share) {
        // Both labels use the same cut number, so together they show the final count at each step.
        // From 100 with a gain of 30, a share of 0.5 reads 115 and +15.
        const int taken = int(share * float(_deltaValue));
        SetLabel(_value, _prevValue + taken);
        SetLabel(_addValue, Signed(_deltaValue - taken, *_addValue));
    };
    // This tween is not waited for; it runs beside the sequence below, whose opening wait lasts
    // the same 0.3 seconds.
    Tween::Value(0, 1, 0.3f, {this, count}).SetEase(Ease::Linear);
    co_yield Tween::Sequence()
        .Wait(0.3f)
        .Append(Tween::LocalY(_value, 22, 0.2f))
        .Join(Tween::LocalY(_addValue, 22, 0.2f))
        .Join(Tween::Alpha(_addValue, 0, 0.2f));
    // Writes the exact end value, whatever share the tween reported last.
    SetLabel(_value, _prevValue + _deltaValue);
}

}
