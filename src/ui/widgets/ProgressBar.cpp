/*
 * Fills a bar, and a second one if present, with the share of a value in its maximum. A preview
 * moves the main bar alone and leaves _value untouched, so ending the preview can restore the bar
 * from it.
 */
#include "ui/widgets/ProgressBar.h"

#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"

DESCRIBE_COMPONENT(UI2::ProgressBar, (), (_progressBar, _hpDeltaBar, _max, _value), ())

namespace UI2 {

void ProgressBar::OnChangeValue(int value) {
    _value = value;
    if (_progressBar)
        OnSetProgressBar(*_progressBar);
    if (_hpDeltaBar)
        OnSetProgressBar(*_hpDeltaBar);
}

void ProgressBar::OnChangeValue(int value, int max) {
    // Set first, so that the bars are filled once, against the new maximum.
    _max = max;
    OnChangeValue(value);
}

void ProgressBar::OnSetHpDelta(int delta) {
    // With 80 of 100 and a delta of 30, the main bar drops to 0.5 while the second stays at 0.8.
    if (_progressBar)
        _progressBar->SetFillAmount(ShareOf(static_cast<double>(_value) - delta));
}

void ProgressBar::OnActivePreview(bool active) {
    if (!active && _progressBar)
        OnSetProgressBar(*_progressBar);
}

void ProgressBar::OnSetProgressBar(Engine::Picture& image) {
    image.SetFillAmount(ShareOf(_value));
}

float ProgressBar::ShareOf(double value) const {
    // A maximum of zero or below gives an empty bar and avoids the division.
    return _max > 0 ? static_cast<float>(value / _max) : 0;
}

}
