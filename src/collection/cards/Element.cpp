/*
 * Turns a catalogue entry into a drawn card and passes button events on with the card's id.
 * OnUpdate first copies the entry and gives a summoner the cost and level of its skill, then draws
 * the parts from that copy. The player's own cards also go through ShowOwnState, which decides on
 * grey, gauge, marks and mana cost; another player's cards skip it. The previews and the tier
 * popup reuse the same steps but hide the gauge at the end.
 */
#include "collection/cards/Element.h"

#include "collection/cards/CardLevels.h"
#include "collection/cards/ElementGauge.h"
#include "collection/cards/ElementState.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "foundation/util/FormatText.h"
#include "online/player/DeckModel.h"
#include "online/player/MyInfo.h"
#include "services/LoadAllSprite.h"
#include "staticdata/records/SoundInfo.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/GradeInfo.h"
#include "ui/Widgets.h"
#include "ui/buttons/ButtonController.h"

#include <algorithm>

DESCRIBE_COMPONENT(UI2::Lobby::Deck::View::Element, (UI2::Icon),
                   (_mana, _Icons, _gauge, _state, _gradeOutLine, _gradeGlow, _level, _max), ())

namespace UI2::Lobby::Deck::View {

using namespace Engine;
using Common::StaticData::SoundInfo;
using Common::StaticInfo::StaticInfoManager;
using Common::Types::MonsterGrade;
using Foundation::FormatText;
using ::Lobby::MyInfo;

namespace {

std::shared_ptr<const ElementModel> EntryOf(int id) {
    if (auto entry = DeckModel::Instance().GetElementModel(id))
        return entry;
    throw KeyNotFoundError(FormatText("The catalogue has no card {0}", id));
}

}

void Element::Started() {
    const auto button = Get<ButtonController>();
    if (!button)
        return;
    button->OnButtonClick.Add({this, &Element::Click});
    // The lambdas read the callback when the event comes, so an owner may set or change it after
    // this has run.
    button->OnButtonUp.Add({this, [this] { Touch(OnButtonUp); }});
    button->OnButtonDown.Add({this, [this] { Touch(OnButtonDown); }});
    button->OnLongTouch.Add({this, [this] { Hold(OnLongTouch); }});
    button->OnForceTouch.Add({this, [this] { Hold(OnForceTouch); }});
}

void Element::Click() {
    // The sound plays only if the click will reach a callback; Touch makes the same two tests
    // again.
    if (OnButtonClick && !_isEmpty)
        PlaySound(&SoundInfo::DeckPageCardSelecSfxPath);
    Touch(OnButtonClick);
}

// The callback is taken by value, so the one that runs stays whole even if it assigns a new one to
// the card's field.
void Element::Touch(Action<int> callback) {
    if (!callback || _isEmpty)
        return;
    // Any touch that is passed on, a mere press included, takes the new mark away.
    OnHideNewMark();
    callback(Id());
}

void Element::Hold(Action<int> callback) const {
    if (!_isEmpty)
        callback(Id());
}

void Element::OnSetData(int id) {
    OnUpdate(*EntryOf(id), false, false);
}

void Element::OnUpdate(const ElementModel& entry, bool isNew, bool isOtherPlayer) {
    OnSetElementModel(entry, isOtherPlayer);
    OnSetSlotInfo(isNew, isOtherPlayer);
}

void Element::OnSetElementModel(const ElementModel& entry, bool isOtherPlayer) {
    info = entry;
    _id = entry.Id;
    _isEmpty = entry.Type == ElementType::Empty_Skill;
    const auto summoner = DeckModel::Instance().GetSummoner(entry.Id);
    // Only a summoner finds a skill here. Without one, the cost and level of the entry stay as
    // they are.
    if (const auto skill = summoner ? DeckModel::Instance().GetSkill(summoner->SummonerSkillId) : nullptr) {
        info->UseingCost = skill->UseingCost;
        // The skill has no card until the first gold goes into it.
        if (!isOtherPlayer)
            info->Level = std::max(skill->Level, 1);
    }
}

void Element::OnSetSlotInfo(bool isNew, bool isOtherPlayer) {
    ShowParts();
    if (_isEmpty)
        return;
    // The grade's colours go on first, because ShowOwnState may replace them with those of a
    // missing card.
    TintByGrade();
    if (isOtherPlayer)
        _gauge->OnSetData(info->Id, info->Count, info->Level, true);
    // Another player's card stops at the first test and stays in colour. For the player's own
    // card, this call also draws the gauge, the marks and the cost.
    SetPicture(!isOtherPlayer && !ShowOwnState(isNew));
}

// Unlike OnSetElementModel, this leaves a summoner with the cost and level of the entry itself.
void Element::ShowEntry(const ElementModel& entry, bool isGray) {
    info = entry;
    _id = entry.Id;
    _isEmpty = entry.Type == ElementType::Empty_Skill;
    ShowParts();
    if (_isEmpty)
        return;
    TintByGrade();
    SetPicture(isGray);
    if (isGray)
        Tint(_gradeGlow, Colour::Clear);
}

// Lists use their cards again, so nothing may stay of the one before.
void Element::ShowParts() {
    for (const Ref<Component> part : {Ref<Component>(_image), Ref<Component>(_gauge), Ref<Component>(_state),
                                      Ref<Component>(_gradeOutLine), Ref<Component>(_gradeGlow)})
        Show(part, !_isEmpty);
    // The cost stays hidden until OnSetManaInfo shows it, so cards that never get there have none.
    Show(_mana, false);
    if (_state)
        _state->Clear();
}

bool Element::ShowOwnState(bool isNew) {
    if (_state)
        _state->OnSetState(info->MinimumArena, info->Count, info->Level, info->IsUsable, info->Type);
    // IsNotFind is asked after OnSetState has passed on this card's numbers. A missing card leaves
    // here, before any upgrade mark, new mark or cost is shown.
    if (!info->IsUsable || (_state && _state->IsNotFind())) {
        OnSetGradeOutLine(MissingColour);
        Tint(_gradeGlow, Colour::Clear);
        _gauge->OnHide();
        return false;
    }
    const bool isUnlocked = info->Type != ElementType::Summoner || CardLevels::CanUseSummonerSkill();
    // OnSetData shows the gauge's object again, so hiding it for a locked summoner must come
    // after. IsUpgradable below also asks the gauge, which must hold this card by then.
    _gauge->OnSetData(info->Id);
    Show(_gauge, isUnlocked);
    if (_state)
        _state->OnShowUpgradeMark(IsUpgradable());
    if (isNew)
        OnShowNewMark();
    OnSetManaInfo(isUnlocked);
    return true;
}

void Element::SetPicture(bool isGray) {
    // Summoners take their sprite from the card atlas, by the name in their actor record; other
    // cards leave the picture to OnSet.
    if (info->Type != ElementType::Summoner)
        return OnSet(info->Id, isGray);
    _image->SetSprite(LoadAllSprite::Instance().GetCardAtlas(
        StaticInfoManager::Instance().ActorInfos()[info->Id]->SpriteName));
    LoadAllSprite::Instance().SetGrayAtlas(_image, isGray);
}

void Element::TintByGrade() {
    const Colour colour = GradeInfo::GetInfo(info->Grade).Color;
    Tint(_gradeOutLine, colour);
    Tint(_gradeGlow, colour);
}

void Element::OnSetDataOfMysticOrbInfoPopup(int id, bool isUsable) {
    OnSetElementModel(*EntryOf(id), false);
    ShowParts();
    // Reaching the tier exactly is enough: level 3 opens a card whose MinimumArena is 3.
    const bool isReached = MyInfo::Instance()->MysticOrbLevel() >= info->MinimumArena;
    if (isReached) {
        TintByGrade();
    } else {
        OnSetGradeOutLine(MissingColour);
        Tint(_gradeGlow, Colour::Clear);
    }
    if (_state)
        _state->OnShowComingSoon(!isUsable);
    OnSet(id, !isReached);
    // This must follow ShowParts, which shows the gauge of any card that is not empty.
    _gauge->OnHide();
}

void Element::OnSetDataDummy(int id, MonsterGrade grade) {
    ElementModel preview;
    preview.Id = id;
    preview.Grade = grade;
    preview.Level = preview.Count = preview.UseingCost = 1;
    // Ids from 10000 up are previewed as skills, 9999 and below as monsters.
    preview.Type = id > 9999 ? ElementType::Skill : ElementType::Monster;
    preview.NameStr = "Preview";
    // Passing it as another player's card keeps the level at 1, whatever level the player's own
    // skill has.
    OnSetElementModel(preview, true);
    ShowParts();
    TintByGrade();
    OnSet(id, false);
    _gauge->OnHide();
}

bool Element::IsUpgradable() const {
    if (!info)
        return false;
    // A summoner's skill may rise only as far as the player's level: at player level 5, level 4
    // can rise and level 5 cannot.
    if (info->Type == ElementType::Summoner)
        return info->Level < CardLevels::PlayerLevel() && CardLevels::CanUseSummonerSkill();
    return _gauge->IsUpgradable();
}

void Element::OnSetSelect() {
    if (_state)
        _state->OnShowUpgradeIcon(false);
}

void Element::OnSetDeSelect() {
    if (_state)
        _state->OnShowUpgradeIcon(true);
}

void Element::OnShowNewMark() {
    if (_state)
        _state->OnShowNewMark();
}

void Element::OnHideNewMark() {
    if (_state)
        _state->OnHideNewMark();
}

void Element::OnSetManaInfo(bool mayShow) {
    // A monster has no cost to show, and ShowParts has already hidden the label's parent.
    if (!info || info->Type == ElementType::Monster)
        return;
    Show(_mana, mayShow && !_isEmpty);
    SetLabel(_mana->Find("ManaText")->Get<Text>(), info->UseingCost);
}

void Element::OnSetGradeOutLine(const Colour& colour) {
    Tint(_gradeOutLine, colour);
}

void Element::OnSetLevel(int level) {
    SetLabel(_level, FormatText("LV.{0}", level));
}

void Element::OnActiveMax(bool isActive) {
    Show(_max, isActive);
}

}
