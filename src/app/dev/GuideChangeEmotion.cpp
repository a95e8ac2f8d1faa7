#include "app/dev/GuideChangeEmotion.h"

#include "engine/animation/Skeleton.h"
#include "engine/math/Random.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Input.h"
#include "engine/ui/Picture.h"

DESCRIBE_COMPONENT(Dev::GuideChangeEmotion, (), (_skeleton, _gauge), ())

namespace Dev {

namespace Input = Engine::Input;

namespace {

constexpr int track = 0;
constexpr const char* animation = "animation";
constexpr const char* calmSkin = "eyebrow_nomal";

}

void GuideChangeEmotion::Created() {
    _skins = _skeleton->SkinNames();
    std::erase(_skins, Engine::Skeleton::DefaultSkin);
    _skeleton->Ended.Add({this, &GuideChangeEmotion::CalmDown});
}

void GuideChangeEmotion::FrameStep() {
    if (Input::PointerWentDown())
        PlayAnew();
    if (Input::KeyWentDown(Input::Key::Q)) {
        _mode = Mode::SwapEndAnimation;
        PlayAnew();
    }
    if (Input::KeyWentDown(Input::Key::W)) {
        _mode = Mode::SwapHalfAnimation;
        PlayAnew();
    }
    if (Input::KeyWentDown(Input::Key::R)) {
        _mode = Mode::SwapEndAnimation;
        WearRandomSkin();
        _skeleton->Play(track, animation, true);
    }

    if (_mode == Mode::SwapHalfAnimation && PartPlayed() > 0.5f && _skeleton->SkinName() != calmSkin) {
        CalmDown();
        _skeleton->Play(track, animation, true);
    }
    if (_gauge)
        _gauge->SetFillAmount(PartPlayed());
}

void GuideChangeEmotion::PlayAnew() {
    _skeleton->ClearTracks();
    WearRandomSkin();
    _skeleton->SetToSetUpPose();
    _skeleton->Play(track, animation, true);
}

void GuideChangeEmotion::WearRandomSkin() {
    if (!_skins.empty())
        _skeleton->SetSkin(Engine::Random::Pick(_skins));
}

void GuideChangeEmotion::CalmDown() {
    _skeleton->SetSkin(calmSkin);
    _skeleton->SetToSetUpPose();
}

float GuideChangeEmotion::PartPlayed() const {
    const float length = _skeleton->TrackLength(track);
    return length > 0 ? static_cast<float>(_skeleton->TrackTime(track) / length) : 0;
}

}
