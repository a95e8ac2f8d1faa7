/*
 * Shows a monster's head with a turn count and passes touches on to its two actions. The serial
 * and the count are kept only to be sent with those touches; the picture is set from the id.
 * Setting the count to zero destroys the icon's object.
 */
#include "battle/hud/spare/MonsterIcon.h"

#include "battle/hud/screen/Widgets.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/RawPicture.h"
#include "engine/ui/Text.h"
#include "services/LoadAllSprite.h"
#include "ui/buttons/ButtonController.h"

DESCRIBE_COMPONENT(Hud::MonsterIcon, (UI2::Icon), (_turn), ())

namespace Hud {

using namespace Engine;

void MonsterIcon::Created() {
    SetLabel(_turn, "");
    // The button is optional; without one the icon only displays.
    if (const auto button = Get<UI2::ButtonController>()) {
        // Both handlers read the fields when touched, so later calls to OnSetSerial and OnSetTurn
        // need no new wiring.
        button->OnLongTouch.Add({this, [this] { LongTouchAction(_serial); }});
        button->OnButtonClick.Add({this, [this] { ClickAction(_turnCount); }});
    }
}

// The grey flag has no effect here. Whichever of the two pictures the layout has is filled, or
// both.
void MonsterIcon::OnSet(int id, bool) {
    if (_rawImag)
        _rawImag->SetTexture(
            LoadAllSprite::Instance().GetMonsterTexture("MonsterAtlas_head_" + std::to_string(id)));
    if (_image)
        _image->SetSprite(LoadAllSprite::Instance().GetMonsterHeadAtlas(id));
}

void MonsterIcon::OnSetSerial(int serial, int id) {
    Owner().SetShown(true);
    _serial = serial;
    OnSet(id, false);
}

void MonsterIcon::OnSetTurn(int turn) {
    // Leaves at once, since the object is going and neither count nor label matters any more.
    if (turn == 0)
        return SceneObject::Destroy(&Owner());
    _turnCount = turn;
    SetLabel(_turn, turn);
}

}
