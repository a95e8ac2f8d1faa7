#pragma once

#include "foundation/core/SingletonComponent.h"

#include <memory>

namespace Pool {

namespace Info {
struct AnimationCurves;
}

// Loads the shared curves at their first use, and again when the game starts anew.
class DataAssetSharer : public Foundation::SingletonComponent<DataAssetSharer> {
public:
    // Without any curve when the asset is missing or damaged.
    const Info::AnimationCurves& AnimationCurves() const { return *_animationCurves; }

protected:
    void Init() override;

private:
    std::shared_ptr<const Info::AnimationCurves> _animationCurves;
};

}
