/*
 * Plays one clip at a time and remembers what each moved value was before. Start binds the tracks;
 * Advance moves the time, shows the pose and then makes the calls that are due. Values stay listed
 * from clip to clip, so those that the next clip does not move return to their original. Writing a
 * value or making a call can run other code, and a counter raised by Start tells the running
 * method to stop.
 */
#include "engine/animation/ClipPlayback.h"

#include "engine/assets/ComponentClasses.h"
#include "engine/base/Log.h"
#include "engine/reflect/TypeDescription.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {

// In one frame. Only a length or a speed that is a slip of the pen gets here, and it must not stop the game.
constexpr float MostPasses = 1000;

}

void ClipPlayback::Start(std::shared_ptr<const AnimationClip> clip, float fadeSeconds) {
    ++_era;
    _clip = std::move(clip);
    _time = 0;
    _nextCall = 0;
    _hasEnded = false;
    _fade = fadeSeconds;
    _fadeTime = 0;
    std::erase_if(_moved, [](const Moved& moved) { return !moved.Value.IsThere(); });
    // The curves belong to the old clip, so no pointer to them may stay. What is there now becomes
    // the start of the fade.
    for (Moved& moved : _moved) {
        moved.Values = nullptr;
        moved.IsSettled = false;
        moved.From = moved.Value.Get();
    }
    if (_clip != nullptr)
        for (const AnimationClip::Track& track : _clip->Tracks)
            Bind(track);
}

void ClipPlayback::Bind(const AnimationClip::Track& track) {
    const Ref<SceneObject> object = _player.Owner().Find(track.Path);
    const std::optional<AnimatedValue> value =
        object ? AnimatedValue::Find(*object, track.Property) : std::nullopt;
    if (!value) {
        Log::WarnOnce(fmt::format("An animation of {} moves \"{}\" of \"{}\", which is not there",
                                  _player.Owner().Path(), track.Property, track.Path));
        return;
    }
    // A value already listed keeps its first Original. If two tracks move the same value, the
    // later one wins.
    const auto found = std::ranges::find(_moved, *value, &Moved::Value);
    if (found != _moved.end()) {
        found->Values = &track.Values;
        return;
    }
    const float present = value->Get();
    _moved.push_back({.Value = *value, .Original = present, .Values = &track.Values, .From = present});
}

void ClipPlayback::Show() {
    const float time = _clip != nullptr ? std::min(_time, _clip->Length) : 0;
    // Halfway through a fade of 0.2 seconds this is 0.5, and a value on its way from 0 to 4 stands
    // at 2. A fade of 0 gives 1 without dividing.
    const float part = _fadeTime < _fade ? _fadeTime / _fade : 1;
    const int era = _era; // showing an object may run code that starts another clip
    for (size_t i = 0; i < _moved.size() && era == _era; ++i) {
        Moved& moved = _moved[i];
        const float target = moved.Values != nullptr ? (*moved.Values)(time) : moved.Original;
        const float value = part < 1 ? moved.From + (target - moved.From) * part : target;
        if ((moved.IsSettled && value == moved.Last) || !moved.Value.IsThere())
            continue;
        // Noted before Set, because code run by it may change the list and leave `moved` dangling.
        moved.Last = value;
        moved.IsSettled = true;
        moved.Value.Set(value);
    }
}

// Marks values that something else has changed, so that the next Show writes them even if the
// curve stands still.
void ClipPlayback::Insist() {
    for (Moved& moved : _moved)
        if (moved.Values != nullptr && moved.Value.IsThere() && moved.Value.Get() != moved.Last)
            moved.IsSettled = false;
}

bool ClipPlayback::Advance(float seconds) {
    if (_clip == nullptr)
        return true;
    // Keeps the clip alive when a call starts another one.
    const std::shared_ptr<const AnimationClip> clip = _clip;
    _fadeTime += seconds;
    float time = std::max(0.f, _time + seconds);
    int passes = 0;
    if (clip->Loops && clip->Length > 0 && time >= clip->Length) {
        // With a length of 2, a time of 5 makes two passes and leaves 1. The calls of both passes
        // and those up to 1 are then made, but only the last pose is shown.
        passes = static_cast<int>(std::min(MostPasses, time / clip->Length));
        time = std::clamp(time - static_cast<float>(passes) * clip->Length, 0.f, clip->Length);
    }
    _time = time;
    const int era = _era;
    Show();
    if (era != _era)
        return false;

    // The calls come after the pose, each once in every pass.
    constexpr float rounding = 1e-4f;
    for (int pass = 0; pass <= passes; ++pass) {
        const float until = pass < passes ? clip->Length : time;
        // Call is asked first: after false the playback may be gone along with its player, and
        // _era must not be read.
        while (_nextCall < clip->Calls.size() && clip->Calls[_nextCall].Time <= until + rounding)
            if (!Call(clip->Calls[_nextCall++]) || era != _era)
                return false;
        if (pass < passes)
            _nextCall = 0;
    }
    // Stays true until the next Start, also while a loop goes on.
    _hasEnded = _hasEnded || passes > 0 || time + rounding >= clip->Length;
    return era == _era;
}

// False when the player is gone afterwards.
bool ClipPlayback::Call(const AnimationClip::Call& call) {
    // The operation may destroy the player, so this reference is what gets tested afterwards.
    const Ref<Component> player = &_player;
    const Ref<SceneObject> object = _player.Owner().Find(call.Path);
    if (!object || !CallByName(*object, call.Operation, call.Text))
        Log::WarnOnce(fmt::format("An animation of {} calls {}, which nothing there has",
                                  _player.Owner().Path(), call.Operation));
    return player && player->IsRunning();
}

// The originals go back before Start, which binds anew and takes the present values for the
// originals.
void ClipPlayback::Reset() {
    for (Moved& moved : std::exchange(_moved, {}))
        if (moved.Value.IsThere())
            moved.Value.Set(moved.Original);
    Start(_clip);
}

// Clip and time stay as they are, and the next Show writes the pose again.
void ClipPlayback::ShowOriginal() {
    for (size_t i = 0; i < _moved.size(); ++i) {
        _moved[i].IsSettled = false;
        if (_moved[i].Value.IsThere())
            _moved[i].Value.Set(_moved[i].Original);
    }
}

bool CallByName(SceneObject& object, std::string_view operation, const std::string& text) {
    const Ref<SceneObject> held = &object;
    bool found = false;
    // An operation may remove components or the object itself, so both are checked in each round.
    for (size_t i = 0; held && i < object.Components().size(); ++i) {
        Component& component = *object.Components()[i];
        const TypeDescription* type = ComponentClasses::Of(component);
        const OperationDescription* named = type != nullptr ? type->FindOperation(operation) : nullptr;
        if (named == nullptr)
            continue;
        found = true;
        try {
            named->Call(component, text.empty() ? OperationArgument() : OperationArgument(text));
        } catch (...) {
            // A failure is logged, the operation still counts as found, and the next component
            // gets its turn.
            Log::CurrentException(fmt::format("{} of {}", operation, object.Path()));
        }
    }
    return found;
}

}
