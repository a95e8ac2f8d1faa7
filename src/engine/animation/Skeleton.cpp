/*
 * Plays clips on numbered tracks over one object tree and swaps the sprites of its pictures for a
 * chosen skin. Play and Queue turn a controller state's clip into an entry of a track. Each frame
 * Animate goes through the tracks by rising number, and Advance moves the first entry on, puts the
 * next one in its place when it has ended, and reports the end. A track without entries is silent
 * but keeps its playback. Skins work apart from this: SetSkin puts back the sprites kept in
 * _covered before it covers others.
 */
#include "engine/animation/Skeleton.h"

#include "engine/animation/AnimationController.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <utility>

DESCRIBE_RECORD(Engine::Skeleton::Worn, (), (Slot, Look), Element("Slot", "slot"), Element("Look", "sprite"))
DESCRIBE_RECORD(Engine::Skeleton::Skin, (), (Name, Wears), Element("Name", "name"), Element("Wears", "Wear"))
DESCRIBE_COMPONENT(Engine::Skeleton, (), (_animations, _plays, _skin, _skins, _covered),
                   (SetSkin, SetToSetUpPose, ClearTracks), PlainNames(), Element("_skins", "Skin"))

namespace Engine {

void Skeleton::Created() {
    SetSkin(_skin);
    // Something may have been played on track 0 before this call; that wins over the authored
    // animation.
    if (!_plays.empty() && FindPlaying(0) == nullptr)
        Play(0, _plays, true);
}

std::vector<std::string> Skeleton::SkinNames() const {
    std::vector<std::string> names{std::string(DefaultSkin)};
    for (const Skin& skin : _skins)
        names.push_back(skin.Name);
    return names;
}

bool Skeleton::HasSkin(std::string_view name) const {
    return name == DefaultSkin || std::ranges::find(_skins, name, &Skin::Name) != _skins.end();
}

void Skeleton::SetSkin(const std::string& name) {
    // Checked before anything changes, so an unknown name leaves the present skin on.
    if (!HasSkin(name))
        throw KeyNotFoundError(fmt::format("{} has no skin \"{}\"", Owner().Path(), name));
    _skin = name;
    // Newest first, so a slot that the skin names twice ends with its oldest sprite: authored A,
    // worn B then C, gives the list B, A, and writing B and then A restores A.
    for (const Worn& covered : std::exchange(_covered, {}))
        if (covered.Slot)
            covered.Slot->SetSprite(covered.Look);

    // The default skin needs no entry in the list: with the covered sprites back, there is nothing
    // more to put on.
    const auto skin = std::ranges::find(_skins, name, &Skin::Name);
    if (skin == _skins.end())
        return;
    for (const Worn& worn : skin->Wears) {
        if (!worn.Slot)
            continue;
        _covered.insert(_covered.begin(), {worn.Slot, worn.Slot->GetSprite()});
        worn.Slot->SetSprite(worn.Look);
    }
}

void Skeleton::SetToSetUpPose() {
    // A higher track may have found a bone already moved by a lower one.
    for (auto track = _tracks.rbegin(); track != _tracks.rend(); ++track)
        track->second.Playback.ShowOriginal();
}

std::vector<std::string> Skeleton::AnimationNames() const {
    std::vector<std::string> names;
    if (_animations != nullptr)
        for (const AnimationController::State& state : _animations->States)
            names.push_back(state.Name);
    return names;
}

Skeleton::Entry Skeleton::MakeEntry(std::string_view animation, bool loops) const {
    const AnimationController::State* state = _animations != nullptr ? _animations->Find(animation) : nullptr;
    if (state == nullptr)
        throw KeyNotFoundError(fmt::format("{} has no animation \"{}\"", Owner().Path(), animation));
    // A copy of the clip, because Loops is set per entry and the controller's own state must not
    // change with it.
    auto clip = std::make_shared<AnimationClip>(state->Clip);
    clip->Loops = loops;
    return {state->Name, std::move(clip)};
}

void Skeleton::Play(int track, std::string_view animation, bool loops) {
    // Made first, so that an unknown animation throws before the track is created or loses its
    // entries.
    Entry entry = MakeEntry(animation, loops);
    // An existing track is reused, not rebuilt: its playback remembers how things were before its
    // first clip.
    Track& playing = _tracks.try_emplace(track, *this).first->second;
    playing.Entries = {std::move(entry)};
    BeginFirst(playing);
}

void Skeleton::Queue(int track, std::string_view animation, bool loops) {
    if (FindPlaying(track) == nullptr)
        Play(track, animation, loops);
    else
        _tracks.at(track).Entries.push_back(MakeEntry(animation, loops));
}

// Has to follow every change of the front entry, or playback and time would still belong to the
// one before.
void Skeleton::BeginFirst(Track& track) {
    track.Time = 0;
    track.Playback.Start(track.Entries.empty() ? nullptr : track.Entries.front().Clip);
}

void Skeleton::ClearTracks() {
    // The tracks themselves stay: they remember the set-up pose.
    for (auto& [number, track] : _tracks) {
        track.Entries.clear();
        BeginFirst(track);
    }
}

const Skeleton::Track* Skeleton::FindPlaying(int track) const {
    const auto found = _tracks.find(track);
    return found != _tracks.end() && !found->second.Entries.empty() ? &found->second : nullptr;
}

std::string Skeleton::Playing(int track) const {
    const Track* playing = FindPlaying(track);
    return playing != nullptr ? playing->Entries.front().Name : "";
}

double Skeleton::TrackTime(int track) const {
    const Track* playing = FindPlaying(track);
    return playing != nullptr ? playing->Time : 0;
}

float Skeleton::TrackLength(int track) const {
    const Track* playing = FindPlaying(track);
    return playing != nullptr ? playing->Entries.front().Clip->Length : 0;
}

void Skeleton::SetMaterial(const std::shared_ptr<Material>& material) {
    for (const Ref<Picture>& picture : Owner().GetAllFromChildren<Picture>())
        picture->SetMaterial(material);
}

void Skeleton::Animate(float seconds) {
    bool liesOverAnother = false;
    for (auto& [number, track] : _tracks) {
        // Asked anew for each track, since the clip calls and Ended handlers of a lower track may
        // have changed both.
        if (!IsRunning() || track.Entries.empty())
            continue;
        // False for the lowest playing track and true from then on, so the higher ones write again
        // over what lower ones have just moved.
        if (std::exchange(liesOverAnother, true))
            track.Playback.Insist();
        Advance(track, seconds);
    }
}

void Skeleton::Advance(Track& track, float seconds) {
    // A copy: a clip's call or the pop below can remove the entry, while its name and clip are
    // still needed.
    const Entry entry = track.Entries.front();
    const float length = entry.Clip->Length;
    // Moved on before the playback runs, so that a clip's call that begins another entry can set
    // the time to 0 and have it stay so.
    const double before = std::exchange(track.Time, track.Time + seconds);
    const bool hadEnded = track.Playback.HasEnded();
    if (!track.Playback.Advance(seconds))
        return;

    // A looping clip ends a round when the count of whole rounds grows: with length 2, going from
    // 3.9 to 4.1 takes it from 1 to 2. Length 0 can't be divided by and goes by HasEnded, like a
    // clip that doesn't loop, which ends just once.
    const bool ends = entry.Clip->Loops && length > 0
                          ? std::floor(track.Time / length) > std::floor(before / length)
                          : !hadEnded && track.Playback.HasEnded();
    // The second case is an entry queued after a clip without loop had already run through: it
    // begins in the next frame, and the old end isn't reported again.
    if (track.Entries.size() > 1 && (ends || (hadEnded && !entry.Clip->Loops))) {
        track.Entries.pop_front();
        BeginFirst(track);
    }
    // Last, when the track already holds its next entry, so a handler that plays or queues
    // something isn't overwritten here.
    if (ends)
        Ended(entry.Name);
}

}
