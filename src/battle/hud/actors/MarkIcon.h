#pragma once

#include "engine/math/Colour.h"
#include "ui/widgets/Icon.h"

namespace Engine {
class Picture;
class Text;
}

namespace Hud {

// One slot among an actor's marks. Buffs and debuffs have a coloured frame and show their stacks.
class MarkIcon final : public UI2::Icon {
public:
    bool IsBuffType = false;
    bool IsTaken = false; // also while it is hidden for a time

    int Count() const { return _count; }
    void SetCount(int count);
    void SetFrameColor(const Engine::Colour& colour);
    void Release();

private:
    DESCRIBED_FIELDS(MarkIcon)

    Engine::Ref<Engine::Text> _countText;
    Engine::Ref<Engine::Picture> _frame;

    int _count = 0;
};

}
