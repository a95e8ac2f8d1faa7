/*
 * Starts, follows and ends plays, each an entry in _effects under a serial counted up from 1. A
 * start takes a serial, hangs the halves on the given parent or on a holder object made for the
 * place, and registers the finish callbacks. When a half finishes, its callback leads to EndHalf,
 * which destroys that half's object and drops the entry once both are gone. Clear ends all plays
 * and then empties the pools.
 */
#include "presentation/effects/EffectManager.h"

#include "engine/scene/Time.h"
#include "foundation/core/CoroutineManager.h"
#include "presentation/effects/EffectController.h"
#include "presentation/sound/AudioController.h"
#include "presentation/sound/BgmManager.h"
#include "ui/sound/UISound.h"

namespace Presentation {

using namespace Engine;

namespace {

Routine WaitDestroy(Ref<EffectEntity> entity, float seconds) {
    co_yield Seconds{seconds};
    if (entity)
        entity->Detach();
}

float EffectSoundSpeed() {
    const auto music = BgmManager::Instance();
    return music ? music->GetSFXPlaySpeed() : 1;
}

}

void EffectManager::Init() {
    _unmanagedParent = SceneObject::Create("unmanagedEffectParent");
    _unmanagedParent->SurviveSceneLoads();
    // A player that is already set is left alone. The installed one captures this object, so
    // Destroyed must clear it, but only if it was installed here.
    _playsUISounds = !UI2::UISound::Player;
    if (_playsUISounds)
        UI2::UISound::Player = [this](const std::string& path) { return PlayUISound(path); };
}

void EffectManager::Destroyed() {
    if (_playsUISounds)
        UI2::UISound::Player = nullptr;
    SingletonComponent::Destroyed();
}

// Starting

int EffectManager::Attach(ObjectRef parent, const VAHeader& effect) {
    return effect.Key.empty() ? 0 : Attach(parent, effect.GetValue());
}

int EffectManager::Attach(ObjectRef parent, const VAPathInfo& paths) {
    if (!parent)
        return 0;
    const int serial = ++_currentSerial;
    _effects[serial].Parent = parent.Identity();
    StartHalves(serial, parent, paths);
    // The picture is looked up by serial, because the paths may have given none or it may have
    // ended already.
    if (const auto effect = GetController(serial))
        effect->ApplyTeamColor(parent, false);
    return serial;
}

int EffectManager::Attach(ObjectRef owner, glm::vec3 position, const VAHeader& effect) {
    return effect.Key.empty() ? 0 : Attach(owner, position, effect.GetValue());
}

// The entry's Parent stays 0 here, so SetSpeed and DetachAll do not reach this play, not even
// through its owner.
int EffectManager::Attach(ObjectRef owner, glm::vec3 position, const VAPathInfo& paths) {
    const int serial = ++_currentSerial;
    StartHalves(serial, MakeHolder(serial, "effectParent", position), paths);
    TryApplyTeamColor(serial, owner);
    return serial;
}

int EffectManager::Attach(const EffectAttachInfo& info) {
    if (!info.Parent)
        return 0;
    // Without an offset the effect follows the parent. With one, the place is worked out once and
    // stays: a parent at (2, 0, 1) with offset (0, 1, 0) plays at (2, 1, 1) even after the parent
    // has moved on.
    if (info.Offset == glm::vec3(0))
        return Attach(info.Parent, info.EffectPath);
    return Attach(info.Parent, info.Parent->Transform.WorldPosition() + info.Offset, info.EffectPath);
}

int EffectManager::AttachVisualOnly(glm::vec3 position, Ref<EffectController> effect) {
    if (!effect)
        return 0;
    const int serial = ++_currentSerial;
    const ObjectRef holder = MakeHolder(serial, "effectParent", position);
    _effects[serial].Parent = holder.Identity();
    StartVisual(serial, effect, holder);
    return serial;
}

int EffectManager::AttachAudioOnly(glm::vec3 position, Ref<AudioController> audio) {
    if (!audio)
        return 0;
    const int serial = ++_currentSerial;
    const ObjectRef holder = MakeHolder(serial, "audioParent", position);
    _effects[serial].Parent = holder.Identity();
    StartAudio(serial, audio, holder);
    return serial;
}

int EffectManager::PlayUISound(const std::string& path) {
    const int serial = ++_currentSerial;
    const auto audio = _pool.Take<AudioController>(path, &Owner());
    if (!audio)
        return 0;
    if (audio->IsBareClip()) // whoever keeps the serial of an interface sound wants to cut it short
        audio->DetachWhenFinish = false;
    StartAudio(serial, audio, MakeHolder(serial, "audioParent", {}));
    audio->SetSpeed(EffectSoundSpeed());
    return serial;
}

EffectManager::ObjectRef EffectManager::MakeHolder(int serial, const char* name, glm::vec3 position) {
    const ObjectRef holder = SceneObject::Create(name, _unmanagedParent);
    holder->Transform.SetWorldPosition(position);
    return _effects[serial].Holder = holder;
}

// The halves are independent: a missing picture does not hold back the sound, and a sound refused
// by the duplication check leaves the picture playing.
void EffectManager::StartHalves(int serial, ObjectRef target, const VAPathInfo& paths) {
    if (const auto effect = _pool.Take<EffectController>(paths.Visual, &Owner()))
        StartVisual(serial, effect, target);
    if (!_audioDuplicationManager.CanPlay(paths.Audio))
        return;
    if (const auto audio = _pool.Take<AudioController>(paths.Audio, &Owner())) {
        StartAudio(serial, audio, target);
        audio->SetSpeed(EffectSoundSpeed());
        _audioDuplicationManager.AddPlayingController(paths.Audio, audio);
    }
}

// The serial must be set first, because OnFinishEffect finds the entry by it. Callback and entry
// come before Attach, so that a picture which ends while attaching is still cleaned up.
void EffectManager::StartVisual(int serial, Ref<EffectController> effect, ObjectRef target) {
    effect->InitEffect(&_effectPool, serial);
    effect->OnFinishEffect.Add({this, &EffectManager::OnFinishEffect});
    _effects[serial].Effect = effect;
    effect->Attach(target);
}

void EffectManager::StartAudio(int serial, Ref<AudioController> audio, ObjectRef target) {
    audio->InitAudio(serial);
    audio->OnFinishAudio.Add({this, &EffectManager::OnFinishAudio});
    _effects[serial].Audio = audio;
    audio->Attach(target);
}

RoutineHandle EffectManager::StartWaitDestroy(Ref<EffectEntity> entity, float seconds) {
    return Foundation::CoroutineManager::StartCoroutine(WaitDestroy(entity, seconds));
}

int EffectManager::Preload(const VAPathInfo& paths) {
    _pool.Preload(paths.Visual);
    _pool.Preload(paths.Audio);
    return _pool.ObjectCount();
}

// While they play

std::vector<int> EffectManager::SerialsOn(ObjectRef parent) const {
    // A copy, since callers such as DetachAll may remove entries while they walk it. Identity 0
    // must match nothing, because plays started at a place for an owner carry 0 as their Parent.
    std::vector<int> serials;
    if (parent.Identity() != 0)
        for (const auto& [serial, play] : _effects)
            if (play.Parent == parent.Identity())
                serials.push_back(serial);
    return serials;
}

void EffectManager::SetSpeed(ObjectRef parent, float speed) {
    for (const int serial : SerialsOn(parent))
        if (const auto effect = GetController(serial))
            effect->SetSpeed(speed);
}

void EffectManager::TryApplyTeamColor(int serial, ObjectRef member) {
    if (const auto effect = GetController(serial); effect && member)
        effect->ApplyTeamColor(member, true);
}

void EffectManager::UpdateControllers() {
    std::vector<Ref<Effect::IController>> controllers; // a step may end any of them
    for (const auto& [serial, play] : _effects)
        controllers.insert(controllers.end(), {play.Effect, play.Audio});
    for (const auto& controller : controllers)
        if (controller)
            controller->UpdateByTime(Time::FrameSeconds());
}

// Ending

void EffectManager::Detach(int serial) {
    // Each half is looked up afresh, because ending the picture can remove the whole entry. Serial
    // 0 and serials already gone find nothing. A sound with DetachWhenFinish keeps its entry until
    // it finishes by itself.
    if (const auto effect = GetController(serial))
        effect->FinishEffect();
    if (const auto audio = GetController<AudioController>(serial); audio && !audio->DetachWhenFinish)
        audio->FinishAudio();
}

void EffectManager::DetachAll(ObjectRef parent) {
    for (const int serial : SerialsOn(parent))
        Detach(serial);
}

void EffectManager::OnFinishEffect(EffectController& effect) {
    EndHalf(effect.Serial(), &VaContext::Effect);
}

void EffectManager::OnFinishAudio(AudioController& audio) {
    EndHalf(audio.Serial(), &VaContext::Audio);
}

template <class Half>
void EffectManager::EndHalf(int serial, Ref<Half> VaContext::* half) {
    const auto found = _effects.find(serial);
    if (found == _effects.end())
        return;
    VaContext& play = found->second;
    if (play.*half)
        SceneObject::Destroy(&(play.*half)->Owner());
    // Relies on a Ref reading as empty once its object is destroyed. A play with one half is
    // removed at once, one with two when the second half ends.
    if (!play.Effect && !play.Audio)
        Remove(serial);
}

void EffectManager::Remove(int serial) {
    // The entry leaves the map before its holder is destroyed, so whatever that sets off finds no
    // such serial.
    if (const auto play = _effects.extract(serial))
        SceneObject::Destroy(play.mapped().Holder);
}

void EffectManager::Clear() {
    while (!_effects.empty()) {
        const int serial = _effects.begin()->first;
        Detach(serial);
        // Detach spares sounds that should play out, so they are ended here. Remove then makes
        // sure that the loop advances even if a half left the entry standing.
        if (const auto audio = GetController<AudioController>(serial))
            audio->FinishAudio();
        Remove(serial);
    }
    _pool.Clear();
    _effectPool.Clear();
}

}
