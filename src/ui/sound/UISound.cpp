#include "ui/sound/UISound.h"

#include "engine/Frame.h"
#include "engine/sound/SoundSource.h"
#include "services/BundleManager.h"

#include <list>

namespace UI2::UISound {
namespace {

std::list<Engine::SoundSource> sources;

// Sounds that overlap each get a source of their own; one that has ended hands its source on.
Engine::SoundSource& FreeSource() {
    for (Engine::SoundSource& source : sources)
        if (!source.IsPlaying())
            return source;
    if (sources.empty())
        Engine::AtEndOfRun([] { sources.clear(); });
    return sources.emplace_back();
}

}

int Play(const std::string& path) {
    if (Player)
        return Player(path);
    if (auto clip = BundleManager::Load<Engine::SoundClip>(path)) {
        Engine::SoundSource& source = FreeSource();
        source.SetClip(std::move(clip));
        source.Play();
    }
    return 0;
}

}
