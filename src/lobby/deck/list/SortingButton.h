#pragma once

#include "engine/base/Signal.h"
#include "engine/scene/Component.h"
#include "lobby/deck/list/SortType.h"

#include <string>

namespace Engine {
class Text;
}

namespace UI2::Lobby::Deck::View {

// Goes through the orders of cards and remembers the last, for all lists alike ("ui2/deck:SortingButton").
class SortingButton final : public Engine::Component {
public:
    Engine::Signal<SortType::Type> onChangeSortType;

    // A damaged store may hold a number that names no order.
    static SortType::Type CurrentSlotType();
    static void SetCurrentSlotType(SortType::Type type);
    static std::string GetSrotTypeText(SortType::Type type);

    void OnSetButtonText(SortType::Type type);
    void OnChangeSortType();

protected:
    void Started() override;

private:
    DESCRIBED_FIELDS(SortingButton)

    Engine::Ref<Engine::Text> _buttonText;
};

}
