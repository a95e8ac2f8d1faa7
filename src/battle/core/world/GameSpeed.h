#pragma once

namespace Battle {

// How fast the battle runs. Several have a say in it at once, so none of them touches the engine's time
// scale: each sets its own part here, and all are multiplied.
class GameSpeed {
public:
    // What the viewer of a replay has chosen, 0 being a pause; or the haste of a recovery.
    void Choose(float speed);
    // 1 is none. It stays until it is set anew.
    void SetSlowMotion(float scale);
    void SetCatchUp(float factor);
    // Nothing moves until each who has stopped the time lets it go on.
    void Stop();
    void GoOn();
    void Reset();

    // What a slow motion keeps to, lest it hold itself up.
    float WithoutSlowMotion() const;

private:
    void Apply() const;

    float _chosen = 1;
    float _slowMotion = 1;
    float _catchUp = 1;
    int _stops = 0;
};

}
