#pragma once

#include "engine/scene/Component.h"
#include "engine/sound/SoundSource.h"

namespace Engine {

// A sound source on an object, so that a template can bring its own sound. It begins whenever it is shown,
// unless `playsAtOnce` is off, and hiding stops it.
//
//     <SoundPlayer clip="sound/battle:Fire" volume="0.8" loop="true"/>
class SoundPlayer final : public Component {
public:
    void Play(); // from its beginning, as it was authored
    void Stop() { _source.Stop(); }
    SoundSource& Source() { return _source; }

protected:
    void Shown() override;
    void Hidden() override { Stop(); }

private:
    DESCRIBED_FIELDS(SoundPlayer)

    std::shared_ptr<SoundClip> _clip;
    SoundGroup _group = SoundGroup::Effects;
    float _volume = 1;
    float _pitch = 1;
    bool _loop = false;
    bool _playsAtOnce = true;

    SoundSource _source;
};

}
