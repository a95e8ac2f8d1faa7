/*
 * Plays long sounds under a parent object that survives scene loads. Play ends what runs, takes a
 * controller from _bgmTemplates, starts it under a new serial and listens for its end.
 * OnFinishAudio then drops the piece, destroys its object and starts the next waiting path. Stop
 * and StopAll end pieces by this same route, so they move a sequence on.
 */
#include "presentation/sound/BgmManager.h"

#include "online/player/UserConfig.h"
#include "presentation/sound/AudioController.h"

namespace Presentation {

using namespace Engine;

void BgmManager::Init() {
    _bgmParentObject = SceneObject::Create("BgmParent");
    _bgmParentObject->SurviveSceneLoads();
}

void BgmManager::Destroyed() {
    DoReset();
    SingletonComponent::Destroyed();
}

int BgmManager::Play(const std::string& path, SoundType type) {
    StopAll();
    const auto piece = path.empty() ? nullptr : _bgmTemplates.Take<AudioController>(path, _bgmParentObject);
    if (!piece) {
        if (!path.empty()) // none is silence
            Debug::LogError(fmt::format("Bgm {} load failed.", path));
        // A path that does not load must not hold up a sequence. PlayNext removes each path before
        // trying it, so a run of bad ones ends with the queue. The result is 0 even if a later
        // path has begun.
        PlayNext();
        return 0;
    }
    // The first serial is 1, which leaves 0 to mean failure. InitAudio comes before Attach and
    // SetSpeed because those act on the entities it makes, and the speed replaces the pitch each
    // got from its mutation.
    piece->InitAudio(++_lastIssuedSerial);
    piece->OnFinishAudio.Add({this, &BgmManager::OnFinishAudio});
    piece->Attach(_bgmParentObject);
    piece->SetSpeed(_soundPlaySpeed.at(static_cast<size_t>(type)));
    _pieces.push_back({piece, type});
    return piece->Serial();
}

void BgmManager::PlaySequence(const std::vector<std::string>& paths) {
    if (paths.empty())
        return;
    _waitingBgms.clear(); // or what is left of an earlier sequence would play over this one
    StopAll();
    // Filled only after StopAll, since ending the old piece calls PlayNext, which would already
    // take the first path.
    _waitingBgms.assign(paths.begin(), paths.end());
    PlayNext();
}

void BgmManager::PlayNext() {
    if (_waitingBgms.empty())
        return;
    const std::string path = std::move(_waitingBgms.front());
    _waitingBgms.pop_front();
    Play(path);
}

void BgmManager::OnFinishAudio(AudioController& controller) {
    // Finds nothing when the end comes from StopAll, which has emptied the list; the object must
    // still be destroyed.
    std::erase_if(_pieces, [&](const Piece& piece) { return piece.Controller == &controller; });
    SceneObject::Destroy(&controller.Owner());
    PlayNext();
}

void BgmManager::StopAll() {
    // Copied and cleared before the loop, because FinishAudio can start the next waiting piece.
    // That piece is pushed to _pieces and must not be wiped afterwards.
    const auto controllers = GetAllAudioControllers();
    _pieces.clear();
    for (const auto& controller : controllers)
        if (controller)
            controller->FinishAudio();
}

void BgmManager::Stop(int serial) {
    if (const auto controller = GetAudioController(serial))
        controller->FinishAudio();
}

void BgmManager::DoReset() {
    // Must come before StopAll, or ending the current piece would start the next one.
    _waitingBgms.clear();
    _bgmTemplates.Clear();
    StopAll();
}

void BgmManager::Pause() {
    for (const auto& controller : GetAllAudioControllers())
        controller->Pause();
}

void BgmManager::Resume() {
    for (const auto& controller : GetAllAudioControllers())
        controller->Resume();
}

void BgmManager::SetSpeed(float speed, SoundType type) {
    // SoundType::End has no slot in the array, so at throws std::out_of_range for it.
    _soundPlaySpeed.at(static_cast<size_t>(type)) = speed;
    for (const auto& controller : GetAudioControllers(type))
        controller->SetSpeed(speed);
}

void BgmManager::Mute() {
    Lobby::UserConfig::SetBgmMuted(true);
}

void BgmManager::Unmute() {
    Lobby::UserConfig::SetBgmMuted(false);
}

Ref<AudioController> BgmManager::GetAudioController(int serial) const {
    for (const auto& controller : GetAllAudioControllers())
        if (controller->Serial() == serial)
            return controller;
    return nullptr;
}

std::vector<Ref<AudioController>> BgmManager::GetAudioControllers(SoundType type) const {
    std::vector<Ref<AudioController>> controllers;
    for (const Piece& piece : _pieces)
        if (piece.Type == type && piece.Controller)
            controllers.push_back(piece.Controller);
    return controllers;
}

std::vector<Ref<AudioController>> BgmManager::GetAllAudioControllers() const {
    auto controllers = GetAudioControllers(SoundType::BGM);
    const auto others = GetAudioControllers(SoundType::SFX);
    controllers.insert(controllers.end(), others.begin(), others.end());
    return controllers;
}

}
