#pragma once

#include "engine/scene/Component.h"

namespace Engine {
class Picture;
class Text;
}

namespace Social {

// Tells how many members of which arena a clan needs for the war, and how many it has.
class ClanWarApplyNeedCondition final : public Engine::Component {
public:
    void OnSetData();

private:
    DESCRIBED_FIELDS(ClanWarApplyNeedCondition)

    Engine::Ref<Engine::Text> _conditionDescText;
    Engine::Ref<Engine::Text> _tierText;
    Engine::Ref<Engine::Text> _countField;
    Engine::Ref<Engine::Picture> _progressBar;
};

}
