/*
 * Turns and zooms a globe by factors that are read here and never written. A target call stores
 * the way to go in deltaGCS and plays a clip; FixedStep then follows the factors, and Turn adds
 * the way to the resting position once its factor reaches 1. While _AutoRotate is on, the globe
 * spins instead. SpinAndTarget shows the order of a whole search: Reset, a starting place, a wait,
 * then the target.
 */
#include "lobby/battletab/match/EarthController.h"

#include "engine/animation/Animator.h"
#include "engine/reflect/Describe.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "foundation/core/Debug.h"
#include "lobby/battletab/match/Globe.h"
#include "staticdata/records/lobby/GCSInfo.h"
#include "staticdata/tables/StaticInfoManager.h"

#include <glm/trigonometric.hpp>

#include <cmath>

DESCRIBE_COMPONENT(UI2::Lobby::Battle::EarthController, (),
                   (_animator, _earth, _ball, _FirstFov, _FinalFov, _AutoRotSpeed, _LatiAmp, _LatiFreq,
                    _Immediate, _FovAniFactor, _PosAniFactor, _AutoRotAniFactor),
                   (SetCenterCountry, ResetFov))

namespace UI2::Lobby::Battle {
namespace {

constexpr float fullTurn = 360;
constexpr float narrowestFov = 2;

std::shared_ptr<const Common::StaticData::GCSInfo> FindCountry(const std::string& code) {
    const auto& countries = Common::StaticInfo::StaticInfoManager::Instance().GCSInfo();
    if (!countries.Exist(code))
        return nullptr;
    return countries[code];
}

}

void EarthController::Reset() {
    autoRotAccTime = autoSinLati = 0;
    _AutoRotate = true;
    _animator->Play("In");
    _animator->Evaluate();
    SetFieldOfView(_FirstFov);
    _earth->Highlight("");
}

void EarthController::SourceCountry(const std::string& code) {
    if (const auto country = FindCountry(code))
        SetGCSData(country->Lat, country->Lng, country->Zoom, false);
    else
        TurnToUnknown(code);
}

void EarthController::TargetCountry(const std::string& code) {
    const auto country = FindCountry(code);
    if (country == nullptr)
        return TurnToUnknown(code);
    rawTarget(country->Lat, country->Lng, country->Zoom, country->Show);
    SetCountryISO2(code);
}

void EarthController::TurnToUnknown(const std::string& code) {
    Debug::LogError("!!! cannot found nation code : " + code);
    // The turn still takes place, to a fixed spot, but no new country is highlighted.
    rawTarget(40, 260, 0, true);
}

// Always westward.
void EarthController::rawTarget(float latitude, float longitude, float zoom, bool show) {
    _AutoRotate = false;
    _animator->Play("Find");
    _ShowFrontier = show;
    TargetZoomOffset = zoom;
    // From 10 to 127, the target becomes -233 and the way -243. ApplyView keeps _Longitude above
    // -360, so two turns are enough for any target up to 360.
    for (int turn = 0; turn < 2 && longitude > _Longitude; ++turn)
        longitude -= fullTurn;
    // Longitude comes first here, as in SetView, though the parameters have latitude first.
    deltaGCS = {longitude - _Longitude, latitude - _Latitude};
    Debug::LogFormat("deltaLongitude {}", deltaGCS.x);
}

void EarthController::SetCountryISO2(const std::string& code) {
    _earth->Highlight(code);
}

void EarthController::SetCenterCountry() {
    if (!_ShowFrontier)
        return;
    const glm::vec2 place = _earth->HighlightedPlace();
    // Centres on the highlight's own place, which may differ from the target that was turned to,
    // and keeps the zoom.
    SetGCSData(place.y, place.x, TargetZoomOffset, true);
}

void EarthController::SetGCSData(float latitude, float longitude, float zoomOffset, bool show) {
    _Latitude = latitude;
    _Longitude = longitude;
    TargetZoomOffset = zoomOffset;
    _ShowFrontier = show;
    ApplyView();
}

void EarthController::ResetFov() {
    TargetZoomOffset = 0;
    SetFieldOfView(_FinalFov);
}

void EarthController::FixedStep() {
    // Acts only when the factor has changed, so that a field of view set elsewhere, as by
    // ResetFov, lasts while the factor rests.
    if (std::exchange(prevFovFacor, _FovAniFactor) != _FovAniFactor)
        SetFieldOfView(std::lerp(_FirstFov, _FinalFov + TargetZoomOffset, _FovAniFactor));
    autoRotAccTime += _AutoRotAniFactor * Engine::Time::FrameSeconds();
    // The sway is added to the view alone and never to _Latitude, so it leaves no drift behind.
    autoSinLati = _AutoRotAniFactor * std::sin(autoRotAccTime * _LatiFreq) * _LatiAmp;

    // Noted while spinning too, or an old difference would pass for a turn once the spin ends.
    const bool hasTurned = std::exchange(prevPosFacor, _PosAniFactor) != _PosAniFactor;
    if (_AutoRotate)
        Spin();
    else if (hasTurned)
        Turn();
}

void EarthController::Spin() {
    _Longitude += _AutoRotAniFactor * _AutoRotSpeed;
    // Drifts back to the equator: at factor 1 a step keeps 99.8 percent, so 40 becomes 39.92.
    // Within 0.03 it is left alone.
    if (std::abs(_Latitude) > 0.03f)
        _Latitude = std::lerp(_Latitude, 0.f, _AutoRotAniFactor * 0.002f);
    ApplyView();
}

void EarthController::Turn() {
    // On arrival the way is added for good and cleared, so a later change of the factor moves
    // nothing. From 10 with a way of -243, the view is at -111.5 halfway and rests at -233.
    if (_PosAniFactor >= 1) {
        _Longitude = std::fmod(_Longitude + deltaGCS.x, fullTurn);
        _Latitude = std::fmod(_Latitude + deltaGCS.y, fullTurn);
        deltaGCS = {0, 0};
    }
    ApplyView(deltaGCS * _PosAniFactor);
}

void EarthController::ApplyView(glm::vec2 delta) {
    _Longitude = std::fmod(_Longitude, fullTurn);
    _earth->SetView(delta + glm::vec2(_Longitude, _Latitude + autoSinLati));
}

void EarthController::SetFieldOfView(float degrees) {
    // The zoom scales the ball by the ratio of the half angles' tangents. From 60 to 30 degrees it
    // grows by 0.577 / 0.268, about 2.15 times. The lower limit keeps the divisor above zero.
    const auto reach = [](float fov) { return std::tan(glm::radians(std::max(fov, narrowestFov)) / 2); };
    _ball->Transform.SetLocalScale(reach(_FirstFov) / reach(degrees));
}

void EarthController::editor_MoveFov(float by) {
    // Limits the stored offset as well, or it would run on unseen and have to be moved all the way
    // back. With a _FinalFov of 20 it stops at -18.
    TargetZoomOffset = std::max(TargetZoomOffset + by, narrowestFov - _FinalFov);
    SetFieldOfView(_FinalFov + TargetZoomOffset);
}

void EarthController::editor_Rotate(float latitude, float longitude) {
    SetGCSData(_Latitude + latitude, _Longitude + longitude, TargetZoomOffset, _ShowFrontier);
}

void EarthController::editor_Target(const std::string& code, float latitude, float longitude, float zoom,
                                    bool show) {
    // An earlier SpinAndTarget may still be waiting, and would set its own target afterwards.
    StopRoutines();
    if (!_Immediate) {
        StartRoutine(SpinAndTarget(code, latitude, longitude, zoom, show));
        return;
    }
    _animator->Play("End");
    // The place is set directly below, and Turn would otherwise add what is left of an earlier
    // way.
    deltaGCS = {0, 0};
    SetGCSData(latitude, longitude, zoom, show);
    SetCountryISO2(code);
    SetFieldOfView(_FinalFov + zoom);
}

// Takes the code by value, since the routine reads it after the wait, when the caller's string may
// be gone.
Engine::Routine EarthController::SpinAndTarget(std::string code, float latitude, float longitude, float zoom,
                                               bool show) {
    // A globe that already spins is sent to the target from where it is.
    if (!_AutoRotate) {
        Reset();
        SetGCSData(35.91f, 127.77f, -2, false);
        co_yield Engine::Seconds{2};
    }
    rawTarget(latitude, longitude, zoom, show);
    SetCountryISO2(code);
}

}
