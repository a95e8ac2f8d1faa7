#pragma once

#include "collection/cubes/opening/ICubeOpenPopupElement.h"

namespace Engine {
class Graphic;
class Text;
}

namespace UI2 {

namespace Lobby::Deck::View {
class Element;
}

// The tile of a monster or a skill. Its back glows in the colour of any grade above Common.
class CubeOpenPopupElement final : public ICubeOpenPopupElement {
public:
    // The catalogue must know the card. `gainOverflowCount` more copies are paid as gold.
    void OnSetData(int id, int count, glm::vec3 position, int gainOverflowCount, bool isNew);
    void OnSetDataDummy(int id, Common::Types::MonsterGrade grade, glm::vec3 position);

    Common::Types::MonsterGrade Grade() const override { return _grade; }
    void OnCompleteEffect() override { Flash(0.2f, 0.2f); }

private:
    DESCRIBED_FIELDS(CubeOpenPopupElement)

    void SetFace(std::string name, std::string count, glm::vec3 position);
    void ShowFace(bool isShown);
    void Pay() override;
    void Reveal() override { ShowFace(true); }
    void Revealed() override;

    Engine::Ref<Lobby::Deck::View::Element> _element;
    Engine::Ref<Engine::Text> _nameText;
    Engine::Ref<Engine::Text> _countText;
    Engine::Ref<Engine::SceneObject> _overChangeGold; // with the labels "GoldField" and "OverCountField"
    Engine::Ref<Engine::Graphic> _gradeEffect;        // may be absent

    Common::Types::MonsterGrade _grade{};
    int _gainOverflowCount = 0;
    bool _isNew = false;
};

}
