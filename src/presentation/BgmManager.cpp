#include "presentation/BgmManager.h"

#include "services/BundleManager.h"

namespace Presentation {

void BgmManager::Init() {
    _source.Group = Engine::SoundGroup::Music;
    _source.Loop = true;
}

void BgmManager::Play(const std::string& path) {
    _source.SetClip(BundleManager::Load<Engine::SoundClip>(path));
    if (_source.Clip() == nullptr)
        return Debug::LogError(fmt::format("Bgm {} load failed.", path));
    _source.Play();
}

}
