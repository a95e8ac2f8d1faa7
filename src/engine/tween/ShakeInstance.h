#pragma once

#include <glm/vec3.hpp>

namespace Engine {

// One smooth shake of a camera or a model. It moves nothing itself: its owner adds what Update gives.
class ShakeInstance {
public:
    enum class State { FadingIn, FadingOut, Sustained, Inactive };

    // With a time to fade in it begins at rest and then lasts; without, it begins in full and fades out.
    // One draw of chance.
    ShakeInstance(float fadeInSeconds, float fadeOutSeconds);

    float Magnitude = 1;
    float Roughness = 1; // how fast it moves
    float RoughnessMultiplier = 1;
    // For the owner: how much of it goes to each axis.
    glm::vec3 PositionInfluence{1};
    glm::vec3 RotationInfluence{1};

    State CurrentState() const;
    void StartFadeIn(float seconds);  // and lasts; 0 is at once
    void StartFadeOut(float seconds); // 0 is at once

    // Moves on. On each axis the offset is at most half the magnitude.
    glm::vec3 Update(float seconds);

private:
    float _fadeInSeconds;
    float _fadeOutSeconds;
    bool _isSustained;
    float _level; // 0 to 1
    float _place; // in the noise
};

}
