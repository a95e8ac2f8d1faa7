/*
 * Finds the numbers and builds the texts that the blocks of a monster's tooltip show. Numbers that
 * depend on the level are looked up with the player's IsMonoStage flag, asked anew on each call,
 * so one card and level may give different numbers in and out of such a stage. Nothing is stored
 * here between calls.
 */
#include "collection/tooltips/monster/MonsterTooltipParamInfo.h"

#include "collection/cards/CardLevels.h"
#include "collection/numbers/MonsterTooltipGetter.h"
#include "collection/tooltips/widgets/NextValue.h"
#include "engine/reflect/Describe.h"
#include "foundation/util/FormatText.h"
#include "online/player/MyInfo.h"
#include "staticdata/records/battle/ActorInfo.h"
#include "staticdata/tables/Parameters.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/Widgets.h"

namespace UI2 {

using namespace Engine;
using Common::StaticInfo::StaticInfoManager;
using Foundation::FormatText;
using ::Lobby::MyInfo;

namespace MonsterTooltipParamInfo {
namespace {

// Wraps a text in tags for colour and size. `lead` goes inside the colour but ahead of the size
// tag, so a line break passed there stands outside the size of this style.
std::string Styled(const TitleStyle& style, const std::string& text, std::string_view lead = "") {
    return FormatText("<color='{0}'>{3}<size={1}>{2}</size></color>", style.Color.ToText(), style.Size, text,
                      lead);
}

// An action need not bear its monster's number.
int ActionOf(int cardId, Common::StaticData::Tooltip::ActionType family) {
    using Family = Common::StaticData::Tooltip::ActionType;
    // A family other than sling or combo ends at the auto action's id.
    const auto monster = StaticInfoManager::Instance().ActorInfos()[cardId];
    return family == Family::Sling   ? monster->SlingActionInfoId
           : family == Family::Combo ? monster->ComboActionInfoId
                                     : monster->AutoActionInfoId;
}

}

const Common::StaticData::Actor::ActorTable& GetActorTable(int cardId, int level) {
    const Common::StaticInfo::Parameters parameters(MyInfo::Instance()->IsMonoStage());
    return *parameters.ActorTable().Get({cardId, level});
}

float GetActionValue(const Record::TooltipInfo& entry, int cardId, int level) {
    // ValueType serves twice: ActionOf uses it to pick the action's id, and the getter needs it to
    // know which family that id belongs to.
    return Common::StaticData::Tooltip::MonsterTooltipGetter::GetNumberOfTargetAction(
        entry.ValueType, entry.TooltipType, ActionOf(cardId, entry.ValueType), level,
        MyInfo::Instance()->IsMonoStage());
}

std::string GetNextValueString(const Record::TooltipInfo& entry, int cardId, int level) {
    // Has to return before `level + 1` is asked for: with a top level of 10, a card at 10 would
    // otherwise look up 11.
    if (CardLevels::IsMaxLevel(cardId, level))
        return "";
    return NextValue::TextFor(GetActionValue(entry, cardId, level), GetActionValue(entry, cardId, level + 1));
}

// Returns a list of its own that the caller may keep. AutoAction and Unknown give an empty one, so
// such a section has no rows.
Entries GetActionInfos(ActionType section, const Record& record) {
    if (section == ActionType::SlingAction)
        return record.SlingActionParams;
    return section == ActionType::ComboAction ? record.ComboActionParams : Entries();
}

std::string GetActionDesc(ActionType section, const Record& record, const std::array<TitleStyle, 3>& styles) {
    std::shared_ptr<Record::DescriptionInfo> description;
    std::string title;
    if (section == ActionType::SlingAction) {
        description = record.SlingActionDescription;
        title = Translate("UI.Tooltip.SlingAction.Title");
    } else if (section == ActionType::ComboAction) {
        description = record.ComboActionDescription;
        title = Translate("UI.Tooltip.ComboAction.Title");
    } else if (section == ActionType::AutoAction) {
        description = record.AutoActionDescription;
    }
    // Also covers Unknown, which matches no branch above and so leaves the description null.
    if (!description)
        return "";
    // An auto action has no title, so the line break after it is left out and the name becomes the
    // first visible line. The description brings its own break as the lead.
    return Styled(styles[0], title) + (title.empty() ? "" : "\n") +
           Styled(styles[1], description->Name.GetValue()) +
           Styled(styles[2], description->Description.GetValue(), "\n");
}

std::string SizeNameOf(int cardId) {
    // The name of the enum's constant becomes part of text keys and sprite names, so renaming a
    // constant means renaming those too.
    return EnumName(StaticInfoManager::Instance().ActorInfos()[cardId]->PusingInfo().SizeType);
}

std::string SizeText(int cardId, std::string_view part) {
    // "Small" and "Name" give the key "UI.Tooltip.Monster.SizeType.Small.Name".
    return Translate(FormatText("UI.Tooltip.Monster.SizeType.{0}.{1}", SizeNameOf(cardId), part));
}

}

}
