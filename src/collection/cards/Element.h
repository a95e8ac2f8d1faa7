#pragma once

#include "engine/base/Action.h"
#include "engine/math/Colour.h"
#include "foundation/shared/Types.h"
#include "online/player/ElementModel.h"
#include "ui/widgets/Icon.h"

#include <optional>

namespace Engine {
class Picture;
class Text;
}

namespace UI2 {
class ElementGauge;
}

namespace UI2::Lobby::Deck::View {

class ElementState;

// A card, wherever the lobby shows one: picture, grade, mana cost, gauge and marks. Its template is
// "ui2/common:Card". It draws from a copy of the catalogue's entry, so nothing done to it reaches the
// catalogue.
//
//     card->OnSetData(id);
//     card->OnButtonClick = {this, &CardList::Select};
class Element : public Icon {
public:
    // With the card's id. An empty card calls none of them.
    Engine::Action<int> OnButtonClick;
    Engine::Action<int> OnButtonUp;
    Engine::Action<int> OnButtonDown; // in every frame
    Engine::Action<int> OnLongTouch;
    Engine::Action<int> OnForceTouch;
    int Index = 0; // its slot, in a deck

    // The player's own card. Throws KeyNotFoundError for an id that the catalogue lacks.
    void OnSetData(int id);
    void OnResetData() { OnSetData(Id()); }
    // Takes an entry and draws it; the two after it each do one half.
    void OnUpdate(const ElementModel& entry, bool isNew, bool isOtherPlayer);
    void OnSetElementModel(const ElementModel& entry, bool isOtherPlayer);
    void OnSetSlotInfo(bool isNew, bool isOtherPlayer);
    // Among the cards of a tier: in colour once the player has reached that tier.
    void OnSetDataOfMysticOrbInfoPopup(int id, bool isUsable);
    // A preview of a card that is not in the catalogue.
    void OnSetDataDummy(int id, Common::Types::MonsterGrade grade);

    void OnSetSelect();
    void OnSetDeSelect();
    void OnShowNewMark();
    void OnHideNewMark();
    void OnSetManaInfo(bool mayShow);
    // For another player's card.
    void OnSetGradeOutLine(const Engine::Colour& colour);
    void OnSetLevel(int level);
    void OnActiveMax(bool isActive);

    // None until the card is set. A summoner has the level and the cost of its skill.
    const std::optional<ElementModel>& Info() const { return info; }
    bool IsUsable() const { return info && info->IsUsable; }
    virtual bool IsUpgradable() const;
    Engine::Ref<Engine::SceneObject> Icons() const { return _Icons; }
    Engine::Ref<Engine::Text> Level() const { return _level; }
    Engine::Ref<Engine::Text> Max() const { return _max; }

protected:
    // Of the outline, for a card that cannot be had yet.
    static constexpr auto MissingColour = Engine::Colour::FromBytes(76, 80, 80);

    void Started() override;

    // For cards that are owned in another way: takes the entry as it is, and shows the bare card.
    void ShowEntry(const ElementModel& entry, bool isGray);

private:
    DESCRIBED_FIELDS(Element)

    // Whether it is drawn in colour.
    bool ShowOwnState(bool isNew);
    void ShowParts();
    void SetPicture(bool isGray);
    void TintByGrade();
    void Click();
    void Touch(Engine::Action<int> callback);
    void Hold(Engine::Action<int> callback) const;

    Engine::Ref<Engine::SceneObject> _mana;  // with the label "ManaText"
    Engine::Ref<Engine::SceneObject> _Icons; // the card without its gauge: what boards scale and wobble
    Engine::Ref<ElementGauge> _gauge;
    // These may be absent.
    Engine::Ref<ElementState> _state;
    Engine::Ref<Engine::Picture> _gradeOutLine;
    Engine::Ref<Engine::Picture> _gradeGlow;
    Engine::Ref<Engine::Text> _level;
    Engine::Ref<Engine::Text> _max;

    std::optional<ElementModel> info;
    bool _isEmpty = false;
};

}
