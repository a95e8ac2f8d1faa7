#pragma once

#include "online/service/models/DeckModels.h"
#include "ui/popups/PopupController.h"

namespace Engine {
class Text;
}

namespace UI2::Lobby {

class CardTile;

// Shows what a cube held.
class CubeOpenPopup final : public PopupController {
public:
    // A new one with every call.
    static Engine::Ref<CubeOpenPopup> Instance();

    // With contents that no service has granted; one grade for each card.
    void OnSetDataDummy(Common::Types::ConsumeGrade grade, int gold,
                        const std::vector<::Lobby::MonsterPellixModel>& cards,
                        const std::vector<Common::Types::MonsterGrade>& grades);
    void Close();

protected:
    void Started() override;

private:
    DESCRIBED_FIELDS(CubeOpenPopup)

    Engine::Ref<Engine::Text> _grade;
    Engine::Ref<Engine::Text> _gold;
    Engine::Ref<CardTile> _card; // hidden; each card gets a copy
};

}
