#pragma once

#include "engine/routine/Routine.h"
#include "engine/scene/Component.h"

#include <glm/vec2.hpp>

#include <string>

namespace Engine {
class Animator;
}

namespace UI2::Lobby::Battle {

class Globe;

// Moves the globe of the wait screen: it spins, and then turns to a country and zooms in on it. The animator
// beside it says how far each of these has come. Angles are in degrees.
class EarthController final : public Engine::Component {
public:
    // Spinning, seen whole, without a highlight.
    void Reset();
    // At once, and a spinning globe goes on from there. An unknown country is logged, and the globe turns to
    // a place of its own.
    void SourceCountry(const std::string& code);
    void TargetCountry(const std::string& code);

    void rawTarget(float latitude, float longitude, float zoom, bool show);
    void SetCountryISO2(const std::string& code);
    void SetCenterCountry();
    void SetGCSData(float latitude, float longitude, float zoomOffset, bool show);
    void ResetFov();

    // For tuning the table of countries.
    void editor_MoveFov(float by);
    void editor_Rotate(float latitude, float longitude);
    void editor_Target(const std::string& code, float latitude, float longitude, float zoom, bool show);

protected:
    void FixedStep() override;

private:
    DESCRIBED_FIELDS(EarthController)

    void TurnToUnknown(const std::string& code);
    void Spin();
    void Turn();
    void ApplyView(glm::vec2 delta = {0, 0});
    void SetFieldOfView(float degrees);
    Engine::Routine SpinAndTarget(std::string code, float latitude, float longitude, float zoom, bool show);

    Engine::Ref<Engine::Animator> _animator;
    Engine::Ref<Globe> _earth;
    Engine::Ref<Engine::SceneObject> _ball; // grows as the field of view narrows
    float _FirstFov = 30, _FinalFov = 22;
    float _AutoRotSpeed = 10; // in each fixed step
    float _LatiAmp = 0, _LatiFreq = 0;
    bool _Immediate = false;

    // From 0 to 1, by the animator: zoom, turn, strength of the spin.
    float _FovAniFactor = 0, _PosAniFactor = 0, _AutoRotAniFactor = 0;
    float prevFovFacor = 0, prevPosFacor = 0;

    float _Latitude = 0, _Longitude = 0;
    float TargetZoomOffset = 0;
    glm::vec2 deltaGCS{0}; // the turn still to make: longitude, latitude
    bool _ShowFrontier = false;
    bool _AutoRotate = true;
    float autoRotAccTime = 0, autoSinLati = 0;
};

}
