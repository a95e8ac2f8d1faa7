#pragma once

#include "engine/base/Signal.h"
#include "lobby/expedition/popups/MonsterChoices.h"
#include "ui/loading/BusyPanel.h"
#include "ui/popups/ClosablePopup.h"

#include <map>

namespace Engine {
class FadeGroup;
}

namespace UI2::Lobby::Expedition {

// The player chooses, for each grade, the monster whose cards its expeditions bring. A tap counts at once.
class ExpeditionMonsterSlotsPopup final : public ClosablePopup {
public:
    using MonsterGrade = ::Common::Types::MonsterGrade;
    using Choices = std::map<MonsterGrade, std::vector<ExpeditionMonsterElement::Data>>;

    struct Data {
        std::vector<CurrentSlotsView::Data> CurrentSlotDatas; // by grade
        std::vector<GradeTitleView::Data> GradeTitleDatas;
        Choices ElementDatas;
    };

    Engine::Action<MonsterGrade, int> OnChangeMonsterSlot; // with the monster's id; 0 is any
    Engine::Signal<> OnHideEvent;

    // A new one with every call.
    static Engine::Ref<ExpeditionMonsterSlotsPopup> Show();
    // Filling takes some frames, during which it is unseen and the loading panel is up.
    void SetData(Data data, Engine::Action<> onDone);
    void Close() override;

    Engine::Ref<Engine::SceneObject> CloseButton() const { return _closeMark; }
    const std::vector<Engine::Ref<ExpeditionMonsterElement>>& Elements() const { return _elements; }

protected:
    Manners GetManners() const override;

private:
    DESCRIBED_FIELDS(ExpeditionMonsterSlotsPopup)

    Engine::Routine SetElements(Choices choices, Engine::Action<> onDone);
    void AddElement(const ExpeditionMonsterElement::Data& choice);
    void Choose(MonsterGrade grade, int monsterId);
    void SetFilling(bool isFilling);

    Engine::Ref<ExpeditionMonsterElement> _elementPrefab;
    std::vector<Engine::Ref<CurrentSlotsView>> _currentSlots; // these three by grade
    std::vector<Engine::Ref<GradeTitleView>> _gradeTitleViews;
    std::vector<Engine::Ref<Engine::SceneObject>> _elementsBaseTr;
    Engine::Ref<Engine::SceneObject> _closeMark; // where a lesson points
    Engine::Ref<Engine::FadeGroup> _canvasGroup;

    std::vector<Engine::Ref<ExpeditionMonsterElement>> _elements;
    std::vector<CurrentSlotsView::Data> _currentSlotDatas;
    BusyPanel _busy; // while it fills
};

}
