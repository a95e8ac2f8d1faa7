/*
 * Declares the gold tile, which keeps the base class's Common grade and so turns with the plain
 * pop, light haptic and normal effect.
 */
#pragma once

#include "collection/cubes/opening/ICubeOpenPopupElement.h"

namespace Engine {
class Picture;
class Text;
}

namespace UI2 {

// The tile of a cube's gold.
class CubeOpenPopupGoldElement final : public ICubeOpenPopupElement {
public:
    void OnSetData(int gold, bool needGoldSync, glm::vec3 position);
    // Rises for 0.3 s, holds for 0.15 s and fades in Flash's fixed 0.5 s, 0.95 s in all.
    void OnCompleteEffect() override { Flash(0.3f, 0.15f); }

private:
    DESCRIBED_FIELDS(CubeOpenPopupGoldElement)

    void ShowFace(bool isShown);
    void Pay() override;
    void Reveal() override { ShowFace(true); }

    Engine::Ref<Engine::Text> _goldText;
    Engine::Ref<Engine::Picture> _goldImage;

    int _goldAmount = 0;
    bool _needGoldSync = false;
};

}
