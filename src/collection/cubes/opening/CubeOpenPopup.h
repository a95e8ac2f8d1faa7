#pragma once

#include "engine/base/Signal.h"
#include "engine/routine/Routine.h"
#include "foundation/shared/Types.h"
#include "online/service/models/DeckModels.h"
#include "ui/popups/PopupController.h"

#include <vector>

namespace Engine {
class Button;
class Text;
}

namespace UI2 {

class CubeOpenClubEffectMotion;
class CubeOpenPopupElement;
class CubeOpenPopupGoldElement;
class ICubeOpenPopupElement;

// Opens a cube whose contents the service has decided. The first tap bursts it, each further one turns a
// reward over, and the last closes the popup.
//
//     const auto popup = CubeOpenPopup::Instance();
//     popup->OnSetData(cube.Grade, cube.CubeGold, true, cube.RewardList, false, "");
//     popup->Close.Add({this, &Result::GoOn});
class CubeOpenPopup final : public PopupController {
public:
    using CardList = std::vector<std::shared_ptr<::Lobby::MonsterPellixModel>>;

    // A new one with every call.
    static Engine::Ref<CubeOpenPopup> Instance();

    Engine::Signal<> Close; // just before it goes

    // With `needGoldSync` the player has not seen the gold yet: it flies into the wallet when its tile is
    // turned.
    void OnSetData(Common::Types::ConsumeGrade grade, int gold, bool needGoldSync, const CardList& list,
                   bool showBonusInfo, const std::string& displayTitle);
    // With contents that no service has granted; one grade for each card.
    void OnSetDataDummy(Common::Types::ConsumeGrade grade, int gold,
                        const std::vector<::Lobby::MonsterPellixModel>& cards,
                        const std::vector<Common::Types::MonsterGrade>& grades);

private:
    DESCRIBED_FIELDS(CubeOpenPopup)

    enum class Stage { Preparing, Waiting, Turning, Flashing, Done };

    void ShowCube(Common::Types::ConsumeGrade grade, size_t rewardCount);
    void MakePoints(size_t rewardCount);
    void ShowClubBonus();
    void OnSetElementList(int gold, bool needGoldSync, CardList cards);
    Engine::Ref<CubeOpenPopupElement> NewCardTile(int cardId);
    glm::vec3 NextPoint() const;
    void AddTile(Engine::Ref<ICubeOpenPopupElement> tile);
    void Enter(Stage stage);

    void OnNextOpen();
    void OnOpenMotion();
    void Burst();
    void OnOpenCard();
    Engine::Routine Flash();
    void OnClose();

    Engine::Ref<Engine::SceneObject> _cubeContainer;
    Engine::Ref<Engine::SceneObject> _elementContainer;
    Engine::Ref<CubeOpenPopupElement> _pellixElement;
    Engine::Ref<CubeOpenPopupElement> _discElement;
    Engine::Ref<CubeOpenPopupGoldElement> _goldElement;
    Engine::Ref<Engine::Text> _titleField;
    Engine::Ref<Engine::Text> _hintField; // what the next tap does
    glm::vec2 _cellSize{224, 272};        // the room of a tile
    Engine::Ref<Engine::Button> _background;
    Engine::Ref<Engine::SceneObject> _cubeOpenEffectNormal;
    Engine::Ref<Engine::SceneObject> _cubeOpenEffectEpic;
    Engine::Ref<Engine::SceneObject> _cubeOpenEffectLegendary;

    Stage _stage = Stage::Preparing;
    std::vector<glm::vec3> _points;                            // where the tiles go
    std::vector<Engine::Ref<ICubeOpenPopupElement>> _elements; // in the order in which taps turn them
    Engine::Ref<Engine::SceneObject> _cube;
    Engine::Ref<CubeOpenClubEffectMotion> _cubeOpenClubEffectMotion;
};

}
