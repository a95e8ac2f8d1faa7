#pragma once

#include "engine/sound/SoundSource.h"
#include "foundation/core/SingletonComponent.h"

namespace Presentation {

// The music, which plays on through scene loads: one piece at a time.
class BgmManager final : public Foundation::SingletonComponent<BgmManager> {
public:
    // In place of the one that plays, and over and over. One that is missing is logged, and there is silence.
    void Play(const std::string& path);
    bool IsPlaying() const { return _source.IsPlaying(); }
    void StopAll() { _source.SetClip(nullptr); }
    // At the start of a game, whose content may be new.
    void DoReset() { StopAll(); }

protected:
    void Init() override;

private:
    Engine::SoundSource _source;
};

}
