#pragma once

#include "foundation/core/SingletonComponent.h"
#include "presentation/effects/VaPool.h"

#include <array>
#include <deque>

namespace Presentation {

class AudioController;

enum class SoundType { BGM, SFX, End };

// The music and other long sounds, which play on through scene loads; and the speed of all sounds.
class BgmManager final : public Foundation::SingletonComponent<BgmManager> {
public:
    // In place of what plays. One that is missing is logged, and gives 0.
    int Play(const std::string& path, SoundType type = SoundType::BGM);
    // Each begins when the one before it has ended.
    void PlaySequence(const std::vector<std::string>& paths);
    bool IsPlaying() const { return !_pieces.empty(); }

    // A piece that waits in a sequence begins now.
    void StopAll();
    void Stop(int serial);
    // Silence, and nothing is kept: for the start and the restart of the game, whose content may be new.
    void DoReset();
    void Pause();
    void Resume();

    // Speed is pitch. That of SFX also counts for new effect and interface sounds.
    void SetSpeed(float speed, SoundType type);
    float GetSFXPlaySpeed() const { return _soundPlaySpeed[static_cast<size_t>(SoundType::SFX)]; }

    // While an advertisement runs. The volume that the player has chosen stays as it is.
    void Mute();
    void Unmute();

    Engine::Ref<AudioController> GetAudioController(int serial) const;
    std::vector<Engine::Ref<AudioController>> GetAudioControllers(SoundType type) const;
    std::vector<Engine::Ref<AudioController>> GetAllAudioControllers() const;

protected:
    void Init() override;
    void Destroyed() override;

private:
    struct Piece {
        Engine::Ref<AudioController> Controller;
        SoundType Type;
    };

    void OnFinishAudio(AudioController& controller);
    void PlayNext();

    std::vector<Piece> _pieces;
    std::array<float, 2> _soundPlaySpeed{1, 1};
    std::deque<std::string> _waitingBgms;
    int _lastIssuedSerial = 0;
    VaPool _bgmTemplates;
    Engine::Ref<Engine::SceneObject> _bgmParentObject;
};

}
