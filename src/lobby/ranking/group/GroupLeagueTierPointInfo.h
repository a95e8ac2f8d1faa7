#pragma once

#include "engine/scene/Component.h"
#include "foundation/shared/Types.h"

namespace Engine {
class Text;
}

namespace Ranking {

// What a win brings at one tier.
struct GroupLeagueTierPointInfoData {
    int Tier = 0;
    std::string TierString;
    int64_t Point = 0;
    Common::Types::ConsumeGrade Grade{}; // Unknown below the leagues

    bool IsMine() const;
};

class GroupLeagueTierPointInfoElement final : public Engine::Component {
public:
    void OnSetData(const std::string& tierText, int64_t point, bool isChecked);

private:
    DESCRIBED_FIELDS(GroupLeagueTierPointInfoElement)

    Engine::Ref<Engine::Text> _eloText;
    Engine::Ref<Engine::SceneObject> _check;
};

// A strip of what a win brings at four tiers around the player's. Beginners do not see it.
class GroupLeagueTierPointInfo final : public Engine::Component {
public:
    // The lowest tier first.
    static std::vector<GroupLeagueTierPointInfoData> GetDatas();

protected:
    void Started() override;

private:
    DESCRIBED_FIELDS(GroupLeagueTierPointInfo)

    // Templates.
    Engine::Ref<GroupLeagueTierPointInfoElement> _element;
    Engine::Ref<Engine::SceneObject> _line;
};

}
