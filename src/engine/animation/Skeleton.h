#pragma once

#include "engine/animation/AnimatedComponent.h"
#include "engine/animation/ClipPlayback.h"
#include "engine/base/Signal.h"

#include <deque>
#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

class AnimationController;
class Material;
class Picture;
struct Sprite;

// A flat character on a screen, jointed like a paper puppet. Its bones are the objects below it and its slots
// their pictures; the pose and the sprites that they were authored with are the set-up pose and the skin
// "default". Its animations are the states of a controller, of which only names and clips count.
//
//     <Skeleton animations="ui2/tutorial:Guide" plays="animation" skin="face_normal">
//         <Skin name="face_normal"><Wear slot="Body/Face" sprite="ui2/tutorial:Calm"/></Skin>
//         <Skin name="face_joy"><Wear slot="Body/Face" sprite="ui2/tutorial:Laughing"/></Skin>
//     </Skeleton>
class Skeleton final : public AnimatedComponent {
public:
    struct Worn {
        Ref<Picture> Slot;
        std::shared_ptr<const Sprite> Look;
    };
    struct Skin {
        std::string Name;
        std::vector<Worn> Wears; // the other slots keep what they were authored with
    };
    static constexpr std::string_view DefaultSkin = "default";

    // An animation has run through, with its name; one that loops, at the end of every round.
    Signal<std::string> Ended;

    std::vector<std::string> SkinNames() const; // "default" first
    bool HasSkin(std::string_view name) const;
    const std::string& SkinName() const { return _skin; }
    void SetSkin(const std::string& name); // KeyNotFoundError when there is none of this name

    // Bones and slots as authored, in the present skin. What plays takes over again with the next frame.
    void SetToSetUpPose();

    // Tracks play side by side, higher ones over lower ones. An unknown animation is a KeyNotFoundError.
    std::vector<std::string> AnimationNames() const;
    void Play(int track, std::string_view animation, bool loops);
    // Begins when all before it on the track have run through.
    void Queue(int track, std::string_view animation, bool loops);
    void ClearTracks(); // the pose stays as it is

    // Of what plays on the track; empty or 0 when nothing does. The time counts on through the rounds.
    std::string Playing(int track) const;
    double TrackTime(int track) const;
    float TrackLength(int track) const;

    // For all its pictures; none is the plain look.
    void SetMaterial(const std::shared_ptr<Material>& material);

protected:
    void Created() override;
    void Animate(float seconds) override;

private:
    DESCRIBED_FIELDS(Skeleton)

    struct Entry {
        std::string Name;
        std::shared_ptr<const AnimationClip> Clip;
    };
    struct Track {
        explicit Track(Component& player) : Playback(player) {}

        ClipPlayback Playback;
        std::deque<Entry> Entries; // the first one plays
        double Time = 0;           // a float would stand still after some days
    };

    Entry MakeEntry(std::string_view animation, bool loops) const;
    const Track* FindPlaying(int track) const;
    static void BeginFirst(Track& track);
    void Advance(Track& track, float seconds);

    std::shared_ptr<const AnimationController> _animations;
    std::string _plays; // from the start, round and round
    std::string _skin{DefaultSkin};
    std::vector<Skin> _skins;
    // What the present skin covers. Described, so that a copy can take the skin off again.
    std::vector<Worn> _covered;

    std::map<int, Track> _tracks;
};

}
