#pragma once

#include "engine/scene/Component.h"

namespace Engine {
class Picture;
}

namespace UI2 {

// A gauge for hit points, shields and time. While a loss is previewed the main bar is shorter, and the second
// one behind it shows what would go.
class ProgressBar : public Engine::Component {
public:
    int Max() const { return _max; }
    int Value() const { return _value; }

    void SetMax(int max) { _max = max; } // shows with the next value
    void OnChangeValue(int value);
    void OnChangeValue(int value, int max);

    void OnSetHpDelta(int delta);
    // False ends the preview.
    void OnActivePreview(bool active);

protected:
    virtual void OnSetProgressBar(Engine::Picture& image);

private:
    DESCRIBED_FIELDS(ProgressBar)

    float ShareOf(double value) const;

    Engine::Ref<Engine::Picture> _progressBar;
    Engine::Ref<Engine::Picture> _hpDeltaBar; // may be absent
    int _max = 0;
    int _value = 0;
};

}
