#pragma once

#include "foundation/shared/Types.h"
#include "ui/popups/SinglePopup.h"
#include "ui/widgets/TemplateRows.h"

namespace Engine {
class Text;
}

namespace UI2 {

class CubeInfoElement;
class InfoMessage;

// What an arena gives: the cubes that can be crafted in it, the gold of its wins, the summoner's extra
// health.
class CubeInfoPopup final : public SinglePopup<CubeInfoPopup> {
public:
    static constexpr auto AssetPath = "ui2/common:CubeInfoPopup";

    // `arenaPoint` is the Elo at which the level begins; `grade` names a league, or is Unknown.
    void OnShow(int level, int arenaPoint, Common::Types::ConsumeGrade grade);

protected:
    void Created() override;

private:
    DESCRIBED_FIELDS(CubeInfoPopup)

    Engine::Ref<Engine::Text> _titleField;
    Engine::Ref<CubeInfoElement> _element;
    Engine::Ref<Engine::Text> _goldField;
    Engine::Ref<Engine::Text> _addHpField; // may be absent
    Engine::Ref<InfoMessage> _matchInfo;
    Engine::Ref<InfoMessage> _addHpInfo;

    TemplateRows<CubeInfoElement> _rows;
};

}
