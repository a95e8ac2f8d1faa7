/*
 * Runs a repeating preview in which one card at a time appears, flies to the cube and makes it
 * shake. Init gathers the cards that may be shown, and Play then starts the Preview routine, which
 * picks a card each period and hands it to ShowCard and ShakeCube. Their tweens are collected in
 * _tweens so that Stop can finish them. After Release the card lists are empty, and Init has to
 * run again before Play can show anything.
 */
#include "collection/cubes/CubePreviewAnim.h"

#include "engine/math/Random.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RawPicture.h"
#include "engine/world/ParticleSystem.h"
#include "foundation/util/FormatText.h"
#include "services/LoadAllSprite.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/records/battle/skills/SkillInfo.h"
#include "staticdata/records/lobby/OrbInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/UIStaticInfo.h"

DESCRIBE_RECORD(UI2::CubePreviewAnim, (),
                (_cardPreviewStartPosTrs, _skillPreviewImage, _monsterPreviewImage, _cardPreviewParticle,
                 _destinationTr, _cubeImageRt, _cubeShakeAnim_duration, _cubeShakeAnim_vibrato,
                 _cubeShakeAnim_randomness, _cubeShakeAnim_fadeOut, _cubeShakeAnim_strength_scale,
                 _cubeShakeAnim_strength_rotation))

namespace UI2 {

using namespace Engine;
using Foundation::FormatText;

// A card takes 0.5 + 1.5 + 0.5 = 2.5 seconds and the default shake 0.5 more, which leaves 5 of the
// 8 seconds quiet. The period has to stay longer than the animation, since the next ShowCard may
// use the same objects.
constexpr float appearSeconds = 0.5f, holdSeconds = 1.5f, flightSeconds = 0.5f, periodSeconds = 8;

void CubePreviewAnim::Init(const Common::StaticData::OrbInfo& orbInfo) {
    Stop();
    // This is the upper bound for the cards below: a cube with a legendary rate previews Epic and
    // Legendary ones, a cube with only an epic rate just Epic ones.
    _startGrade = orbInfo.LegendaryRate > 0 ? MonsterGrade::Legendary
                  : orbInfo.EpicRate > 0    ? MonsterGrade::Epic
                                            : MonsterGrade::Unknown;
    _previewShownCount = 0;
    _shownIds.clear();
    _cardPreviewIds.clear();
    // Lists are created only by adding a card, so no grade has an empty one and PickCard can pick
    // from whichever it finds. For a cube of arena 3, a card with MinimumArena 4 is left out.
    const auto consider = [&](const auto& card, MonsterGrade grade) {
        if (!card.IsHide && card.IsUsable && card.Id > 100 && card.MinimumArena <= orbInfo.Arena &&
            grade >= MonsterGrade::Epic && grade <= _startGrade)
            _cardPreviewIds[grade].push_back(card.Id);
    };
    const auto& tables = Common::StaticInfo::StaticInfoManager::Instance();
    for (const auto& monster : tables.ActorInfos().GetList())
        consider(*monster, monster->MonsterGrade);
    for (const auto& skill : tables.SkillInfos().GetList())
        consider(*skill, skill->SkillGrade);
}

void CubePreviewAnim::Play() {
    // Ends an earlier Preview first, so that two loops never run side by side.
    Stop();
    _skillPreviewImage->StartRoutine(Preview()); // so it ends with the screen
}

void CubePreviewAnim::Release() {
    Stop();
    _cardPreviewIds.clear();
}

void CubePreviewAnim::Stop() {
    // The routine goes before the tweens, so that it can't add another card once they are
    // finished.
    if (_skillPreviewImage)
        _skillPreviewImage->StopRoutines();
    // The exchange empties _tweens before the loop, so the member isn't being walked while Finish
    // runs.
    for (Tween& tween : std::exchange(_tweens, {}))
        tween.Finish();
}

Routine CubePreviewAnim::Preview() {
    co_yield Seconds{1};
    while (!_cardPreviewIds.empty()) {
        const auto [grade, id] = PickCard();
        _tweens.clear();
        ShowCard(grade, id);
        ShakeCube();
        co_yield Seconds{periodSeconds};
    }
}

// No card comes twice before all have come.
std::pair<CubePreviewAnim::MonsterGrade, int> CubePreviewAnim::PickCard() {
    std::map<MonsterGrade, std::vector<int>> fresh;
    for (const auto& [grade, ids] : _cardPreviewIds)
        for (const int id : ids)
            if (!_shownIds.contains(id))
                fresh[grade].push_back(id);
    // A new round begins once all cards have been shown. Its first card may be the last one of the
    // old round, as _shownIds has just been emptied.
    if (fresh.empty()) {
        _shownIds.clear();
        fresh = _cardPreviewIds;
    }
    auto picked = fresh.begin();
    // The first card after Init comes from the best grade if that has one. Later the grade is
    // drawn first and the card second, so with 2 Legendary and 20 Epic cards left, both grades are
    // equally likely.
    if (_previewShownCount++ > 0)
        std::advance(picked, Random::Int(0, static_cast<int>(fresh.size())));
    else if (fresh.contains(_startGrade))
        picked = fresh.find(_startGrade);
    const auto& [grade, ids] = *picked;
    const int id = Random::Pick(ids);
    _shownIds.insert(id);
    return {grade, id};
}

// Another one than last time, where there is another.
glm::vec3 CubePreviewAnim::PickStart() {
    const int count = static_cast<int>(_cardPreviewStartPosTrs.size());
    if (count == 0)
        return _destinationTr->Transform.WorldPosition();
    // Stepping on by 1 to count - 1 can't lead back to the same place: of 4 places, index 2 plus 3
    // gives 5 % 4 = 1. A single place gives 0 each time.
    _prevPosIndex = (_prevPosIndex + Random::Int(1, count)) % count;
    return _cardPreviewStartPosTrs[static_cast<size_t>(_prevPosIndex)]->Transform.WorldPosition();
}

void CubePreviewAnim::ShowCard(MonsterGrade grade, int id) {
    const bool isSkill = UIStaticInfo::IsSkill(id);
    if (isSkill)
        _skillPreviewImage->SetSprite(
            LoadAllSprite::Instance().GetCardAtlas(FormatText("CardAtlas_{0}", id)));
    else
        _monsterPreviewImage->SetTexture(
            LoadAllSprite::Instance().GetMonsterTexture(FormatText("Monster_{0}", id)));
    const Ref<Graphic> card = isSkill ? Ref<Graphic>(_skillPreviewImage) : Ref<Graphic>(_monsterPreviewImage);
    _cardPreviewParticle->StartColour =
        grade == MonsterGrade::Legendary ? Colour::FromBytes(255, 247, 105) : Colour::FromBytes(160, 0, 255);
    // Picked once for both objects, because each call of PickStart moves on to another place and
    // would part the particles from the card.
    const glm::vec3 start = PickStart();
    Fly(&card->Owner(), start);
    Fly(&_cardPreviewParticle->Owner(), start);
    card->SetAlpha(0);
    _tweens.push_back(Tween::Sequence()
                          .Append(Tween::Alpha(card, 1, appearSeconds))
                          .Wait(holdSeconds)
                          .Append(Tween::Alpha(card, 0, flightSeconds)));
}

void CubePreviewAnim::Fly(Ref<SceneObject> object, glm::vec3 start) {
    // The present scale is taken as the full size, so an earlier flight must have run putAway
    // before this. Otherwise a half-shrunk scale would be kept as the size to return to.
    const glm::vec3 scale = object->Transform.LocalScale();
    const auto putAway = [object, scale] {
        object->SetShown(false);
        object->Transform.SetLocalScale(scale);
    };
    object->SetShown(true);
    object->Transform.SetWorldPosition(start);
    object->Transform.SetLocalScale(0);
    // The shrinking and the move to the cube share the last 0.5 seconds. The destination is read
    // now, so the flight doesn't follow it if it moves later.
    _tweens.push_back(
        Tween::Sequence()
            .Append(Tween::Scale(object, scale, appearSeconds))
            .Wait(holdSeconds)
            .Append(Tween::Scale(object, 0, flightSeconds))
            .Join(Tween::WorldPosition(object, _destinationTr->Transform.WorldPosition(), flightSeconds))
            .Call({object.Get(), putAway}));
}

void CubePreviewAnim::ShakeCube() {
    const auto shake = [&](float strength) {
        return Tween::Shake{.Strength = strength,
                            .Vibrato = _cubeShakeAnim_vibrato,
                            .Randomness = _cubeShakeAnim_randomness,
                            .FadeOut = _cubeShakeAnim_fadeOut};
    };
    const float seconds = _cubeShakeAnim_duration;
    // Waits out the 2.5 seconds of the flight, so that the cube shakes just as the card reaches
    // it. Scale and rotation shake for the same time, each with its own strength.
    _tweens.push_back(
        Tween::Sequence()
            .Wait(appearSeconds + holdSeconds + flightSeconds)
            .Append(Tween::ShakeScale(_cubeImageRt, seconds, shake(_cubeShakeAnim_strength_scale)))
            .Join(Tween::ShakeRotation(_cubeImageRt, seconds, shake(_cubeShakeAnim_strength_rotation))));
}

}
