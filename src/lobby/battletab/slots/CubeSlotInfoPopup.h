#pragma once

#include "collection/cubes/CubePreviewAnim.h"
#include "engine/base/Action.h"
#include "online/player/CubeSlotRules.h"
#include "online/service/models/CubeModels.h"
#include "ui/popups/PagePopup.h"
#include "ui/popups/SinglePopup.h"

namespace Engine {
class Text;
}
namespace UI2 {
class CubeTooltipGrade;
class IndexedComponent;
}

namespace UI2::Lobby::Battle {

// What the cube in a slot may hold, its timer, and the price of opening it now. It hands the player's choice
// to whoever opened it, and closes.
class CubeSlotInfoPopup final : public SinglePopup<CubeSlotInfoPopup, PagePopup> {
public:
    static constexpr auto AssetPath = "ui2/battle:CubeSlotInfoPopup";

    Engine::Action<> OnClickActive;
    Engine::Action<::Lobby::CubeSlotRules::Price> OnClickOpen;

    // Closes at once for a cube that the tables lack.
    void Show(const ::Lobby::CubeSlotModel& slot);
    // Keeps it above the shade until the popup closes.
    void BorrowElixirGauge(Engine::Ref<Engine::SceneObject> gauge);
    void ShowTutorialHand();
    void Close() override;

protected:
    void FrameStep() override { Refresh(); }
    void Destroyed() override;

private:
    DESCRIBED_FIELDS(CubeSlotInfoPopup)

    void ShowContents(const Common::StaticData::OrbInfo& orb);
    void Refresh();
    void Activate();
    void Open();

    Engine::Ref<Engine::SceneObject> _iconContainer;
    Engine::Ref<Engine::Text> _nameField, _mysticOrbLevel, _goldAmount, _totalTextField;
    Engine::Ref<CubeTooltipGrade> _cubeTooltipGrade;
    std::vector<Engine::Ref<IndexedComponent>> _indexedGrades;
    CubePreviewAnim _cubePreviewAnim;

    Engine::Ref<Engine::SceneObject> _activeButton, _openButton, _timer, _warningText;
    Engine::Ref<Engine::Text> _timeToOpenText, _timerText, _costText;
    Engine::Ref<Engine::SceneObject> _timeToOpenTextBadge, _costTextBadge; // advice for new players

    Engine::Ref<Engine::SceneObject> _elixirDock, _elixirDescriptionObj;
    Engine::Ref<Engine::SceneObject> _elixirGaugeRt, _homeOfTheGauge, _hand;
    ::Lobby::CubeSlotModel _slot;
};

}
