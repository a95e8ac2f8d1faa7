/*
 * Fills the clan form from a ClanModel and reads it back into one. Init loads the controls, and
 * GetInfo collects them again whenever captions or the result are needed; the emblem number alone
 * is kept in a field, since a picture cannot be asked for it. Edits and changes of the player's
 * numbers run FindFault again, which decides between the active and the gray button. Submit raises
 * onCreate when there is no fault, and the owner then calls GetInfo.
 */
#include "lobby/social/search/ClanInputView.h"

#include "collection/marks/Marks.h"
#include "engine/base/WrittenText.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "engine/ui/TextField.h"
#include "foundation/events/EventAttributeType.h"
#include "lobby/social/ClanLocale.h"
#include "lobby/social/ClanMessages.h"
#include "lobby/social/search/ClanEmblemPopup.h"
#include "lobby/social/search/RegionButton.h"
#include "lobby/social/widgets/SliderButton.h"
#include "online/requests/Belongings.h"
#include "staticdata/records/lobby/ClanInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::ClanInputView, (),
                   (_desc, _regionButton, _emblemImage, _publicSlider, _ELOSlider, _autoAcceptSlider, _name,
                    _createClanButton, _createClanGrayButton, _priceTexts, _nameText),
                   (PickEmblem, Submit))

namespace Social {

using Common::StaticInfo::StaticInfoManager;
using Lobby::ClanModel;
using Lobby::Clan::PublicType;

// What the player holds can change while the form is open, and the gold decides which button is
// shown.
const Events::EventHandlers& ClanInputView::GetEventHandlers() const {
    static const Events::EventHandlers handlers = {
        Events::Handler<&ClanInputView::CheckSubmitButton>(
            Events::EventAttributeType::OnChangeNumericPlayerInfo),
    };
    return handlers;
}

void ClanInputView::Created() {
    WithEvents::Created();
    for (const auto& field : {_name, _desc})
        if (field)
            field->Changed.Add({this, &ClanInputView::CheckSubmitButton});
    for (const auto& choice : {_publicSlider, _autoAcceptSlider}) {
        // Two positions, 0 and 1, make a slider serve as a switch.
        choice->SetMax(1);
        choice->onChange.Add({this, &ClanInputView::ShowChoices});
    }
}

void ClanInputView::Init() {
    Init(ClanModel{.BadgeIndex = 1});
}

// Fields that only one of the two templates has may be null here: the name field is tested, and
// its absence marks the form for changing a clan.
void ClanInputView::Init(const ClanModel& info) {
    const auto rules = StaticInfoManager::Instance().GetClanInfo();
    if (_name) {
        _name->SetCharacterLimit(rules->NameLength);
        _name->SetText(info.ClanName);
    }
    UI2::SetLabel(_nameText, info.ClanName);
    for (const auto& price : _priceTexts)
        UI2::SetLabel(price, rules->CreateGoldCost);
    _desc->SetCharacterLimit(rules->DescLength);
    _desc->SetText(info.Descr);
    ChangeEmblem(info.BadgeIndex);
    _regionButton->SetCode(info.Location);
    // Every type but Public sits at 1, and GetInfo reads 1 back as Private. A type that is neither
    // of the two therefore does not survive a pass through the form.
    _publicSlider->SetFocus(PublicType(info.PublicType) == PublicType::Public ? 0 : 1);
    _ELOSlider->SetFocus(info.RequireElo);
    _autoAcceptSlider->SetFocus(info.AutoAccept ? 1 : 0);
    CheckSubmitButton();
}

// The name loses its blank ends while the description stays as typed. Members of ClanModel that
// have no control here, such as the clan's id, keep their defaults, so a caller that needs them
// must take them from elsewhere.
ClanModel ClanInputView::GetInfo() const {
    return {.ClanName = _name ? std::string(Engine::WrittenText::WithoutBlankEnds(_name->GetText())) : "",
            .BadgeIndex = _emblemIndex,
            .Descr = _desc->GetText(),
            .Location = _regionButton->Code(),
            .PublicType =
                static_cast<int>(_publicSlider->Focus() == 0 ? PublicType::Public : PublicType::Private),
            .RequireElo = _ELOSlider->Focus(),
            .AutoAccept = _autoAcceptSlider->Focus() == 1};
}

void ClanInputView::PickEmblem() {
    const auto picker = ClanEmblemPopup::Instance();
    picker->onSelect.Add({this, &ClanInputView::ChangeEmblem});
    picker->Show();
}

void ClanInputView::ChangeEmblem(int index) {
    _emblemIndex = index;
    _emblemImage->SetSprite(UI2::Marks::Emblem(index));
}

// Goes through GetInfo, so that the captions follow the same reading of the positions as the model
// that is handed in.
void ClanInputView::ShowChoices() {
    const ClanModel info = GetInfo();
    _publicSlider->SetValue(ClanLocale::GetPublicLocale(PublicType(info.PublicType)));
    _autoAcceptSlider->SetValue(ClanLocale::GetAutoAcceptLocale(info.AutoAccept));
}

// The order decides which message the player sees when several things are missing: name,
// description, then gold. Without a name field nothing is held to be a fault, not even a blank
// description.
const char* ClanInputView::FindFault() const {
    if (!_name)
        return nullptr;
    if (Engine::WrittenText::IsBlank(_name->GetText()))
        return "UI.System.Error.ClanCreateName";
    if (Engine::WrittenText::IsBlank(_desc->GetText()))
        return "UI.System.Error.ClanCreateDesc";
    // Holding exactly the cost is enough: at a cost of 1000, 999 is a fault and 1000 is not.
    if (Lobby::Belongings::Gold().Held < StaticInfoManager::Instance().GetClanInfo()->CreateGoldCost)
        return "UI.System.Error.ClanCreateGold";
    return nullptr;
}

void ClanInputView::CheckSubmitButton() {
    const bool isComplete = FindFault() == nullptr;
    UI2::Show(_createClanButton, isComplete);
    UI2::Show(_createClanGrayButton, !isComplete);
}

// Checks afresh instead of relying on which button is shown, and so can tell the player what is
// missing.
void ClanInputView::Submit() {
    if (const char* fault = FindFault())
        SystemMessagePopup::Add(fault);
    else
        onCreate();
}

}
