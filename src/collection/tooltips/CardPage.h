#pragma once

#include "engine/scene/Component.h"
#include "foundation/shared/Types.h"

#include <string>

namespace Engine {
class Text;
}

namespace UI2 {

class TooltipDetailInfoButton;

// All that a tooltip tells of a card at one level, whoever owns it: the part that scrolls, with name and
// grade. Popups differ in what they put around it. Its details start folded in.
class CardPage : public Engine::Component {
public:
    // False, with a line in the log, for a card without a tooltip record.
    bool OnSetToolTip(int cardId, int level, bool showsNextLevel);
    // The numbers alone, after a level-up.
    virtual void OnResetInfo(int level) = 0;

protected:
    void Started() override;

    virtual bool HasRecord(int cardId) const = 0;
    virtual void Fill(int cardId, int level, bool showsNextLevel) = 0;
    void SetDescription(std::string text); // an empty one takes no room

private:
    DESCRIBED_FIELDS(CardPage)

    void OnSetGradeInfo(Common::Types::MonsterGrade grade);

    Engine::Ref<Engine::Text> _nameField;
    Engine::Ref<Engine::Text> _gradeText; // may be absent
    Engine::Ref<Engine::Text> _descField;
    Engine::Ref<TooltipDetailInfoButton> _detailInfoButton;
    Engine::Ref<Engine::SceneObject> _detailInfoContainer;
};

}
