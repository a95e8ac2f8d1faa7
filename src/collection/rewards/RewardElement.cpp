/*
 * Draws one reward in a cell that may be used again for another. The currency, Elo and cube
 * setters first call ShowBare to undo what a cube left behind, then set an icon and write the
 * amount through SetAmount. Cubes end in OnSetCubeData, which shrinks the icon and writes a level
 * in place of an amount. The rest fill parts that only some cells have, such as the grade, the
 * surplus and the tap action, so several widgets are tested before use.
 */
#include "collection/rewards/RewardElement.h"

#include "collection/cards/GradeGlow.h"
#include "collection/cubes/CubeLooks.h"
#include "collection/cubes/CubeTooltip.h"
#include "collection/marks/Marks.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/FadeGroup.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "engine/world/ParticleSystem.h"
#include "foundation/util/FormatText.h"
#include "services/LoadAllSprite.h"
#include "staticdata/records/lobby/OrbInfo.h"
#include "staticdata/records/mission/MissionRewardInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/GradeInfo.h"
#include "ui/ShowSprite.h"
#include "ui/UIStaticInfo.h"
#include "ui/Widgets.h"
#include "ui/buttons/ButtonController.h"
#include "ui/widgets/Holders.h"
#include "ui/widgets/IconTextFieldSort.h"

DESCRIBE_COMPONENT(UI2::RewardElement, (),
                   (_parent, _icon, _cubeBadge, _groupLeagueBadge, _count, _countText, _complete,
                    _rewardCount, _iconImageHolder, _iconObjectHolder, _gradeBackground, _gradeText,
                    _gradeImageHolder, _gradeEffect, _overCountGroup, _goldField, _overCountField),
                   ())

namespace UI2 {

using namespace Engine;
using Common::StaticInfo::StaticInfoManager;
using Common::Types::ConsumeGrade;
using Common::Types::MonsterGrade;
using Common::Types::OrbObtain;
using Foundation::FormatText;

namespace {

// On a ground that glows.
Colour WritingOn(MonsterGrade grade) {
    switch (grade) {
    case MonsterGrade::Rare:
        return Colour::FromBytes(0, 98, 150);
    case MonsterGrade::Epic:
        return Colour::FromBytes(78, 0, 123);
    case MonsterGrade::Legendary:
        return Colour::FromBytes(171, 97, 0);
    default:
        return Colour::FromBytes(77, 77, 77);
    }
}

// A null name gives no sprite, so callers can pass on a currency's icon names without a test.
LoadAllSprite::Sprite LobbySprite(const char* name) {
    return name != nullptr ? LoadAllSprite::Instance().GetLobbyUIAtlas(name) : nullptr;
}

}

// Gives the large icon, the small one beside the amount, and the text colour. A type that is not
// listed gets an empty Currency.
RewardElement::Currency RewardElement::CurrencyOf(RewardType type) {
    using namespace UIStaticInfo;
    switch (type) {
    case RewardType::Jewel:
        return {"LobbyAtlas_shop_icon_gem2", "LobbyAtlas_IconGem", JEWEL_COLOR};
    case RewardType::Gold:
        return {"LobbyAtlas_shop_icon_gold2", "LobbyAtlas_IconGold", GOLD_COLOR};
    case RewardType::CubePiece:
        return {"LobbyAtlas_icon_cube1", "LobbyAtlas_IconX", CUBE_PIECE_COLOR};
    case RewardType::TimeElixir:
        return {"LobbyAtlas_Elixir_bottle", "LobbyAtlas_Elixir_icon", TIME_ELIXIR_COLOR};
    default:
        return {};
    }
}

void RewardElement::Visible(bool value) {
    Show(_icon, value);
    Show(_count, value);
    Show(_countText, value);
}

// Cells are used again, so nothing of a cube may stay.
void RewardElement::ShowBare() {
    Visible(true);
    Show(_cubeBadge, false);
    Show(_groupLeagueBadge, false);
    // A scale of zero means that no cube has been shown here yet, so there is nothing to restore.
    if (_icon && _originIconScale != glm::vec3(0))
        _icon->Owner().Transform.SetLocalScale(_originIconScale);
}

void RewardElement::SetIcon(std::shared_ptr<const Engine::Sprite> sprite) {
    ShowSprite(_icon, std::move(sprite));
}

void RewardElement::SetAmount(const std::string& text, const Colour& colour, const char* smallIcon) {
    if (_count) {
        // Called without a small icon too, so that the one from the cell's last use is replaced.
        _count->OnSetIcon(LobbySprite(smallIcon), smallIcon != nullptr);
        _count->OnSetText(text);
        _count->OnSetTextColor(colour);
    }
    SetLabel(_countText, text);
    Tint(_countText, colour);
}

void RewardElement::OnSetData(RewardType type, int count) {
    // Elo has no entry in CurrencyOf: its icon is in another atlas and its amount carries a sign.
    if (type == RewardType::Elo)
        return OnSetEloData(count);
    const Currency currency = CurrencyOf(type);
    ShowBare();
    SetIcon(LobbySprite(currency.Icon));
    SetAmount(std::to_string(count), currency.Colour, currency.SmallIcon);
}

void RewardElement::OnSetEloData(int count) {
    ShowBare();
    SetIcon(LoadAllSprite::Instance().GetUIAtlas("InGameAtlas_manapoint"));
    // A negative number brings its own sign: -5 stays "-5", while 12 becomes "+12" and 0 becomes
    // "+0".
    SetAmount(FormatText(count < 0 ? "{0}" : "+{0}", count), Colour::FromBytes(2, 255, 166));
}

void RewardElement::OnSetCubePice(int count) {
    ShowBare();
    SetIcon(LobbySprite(CurrencyOf(RewardType::CubePiece).Icon));
    SetAmount(FormatText("×{0}", count), Colour::White);
}

// Shows a single reward, the first that is above zero in the order of the branches. A record with
// 100 gold and 5 jewels shows only the gold.
void RewardElement::OnSetMissionReward(const Common::StaticData::Mission::MissionRewardInfo& info) {
    Show(_cubeBadge, false);
    Show(_groupLeagueBadge, false);
    // Tap and cube count are cleared up front because only the cube branch sets them; otherwise a
    // cell that held a cube would still open its tooltip over gold.
    SetTap(nullptr);
    OnSetCubeCount(0);
    if (info.Gold > 0) {
        OnSetData(RewardType::Gold, info.Gold);
    } else if (info.Jewel > 0) {
        OnSetData(RewardType::Jewel, info.Jewel);
    } else if (info.CubeCount > 0) {
        SetCubeData(info.CubeGrade, info.CubeLevel, 0);
        OnSetCubeCount(info.CubeCount);
        // Grade and level are copied into the action, which may run long after `info` is gone.
        SetTap([grade = info.CubeGrade, level = info.CubeLevel] {
            CubeTooltip::ShowReward(grade, level, 0, 0);
        });
    } else if (info.TimeElixir > 0) {
        OnSetData(RewardType::TimeElixir, info.TimeElixir);
    } else if (info.CubePieceCount > 0) {
        OnSetData(RewardType::CubePiece, info.CubePieceCount);
    }
}

// The record of a fixed cube, if there is one, overrides the grade and level passed in. Those two
// count only when the id has no record.
void RewardElement::SetCubeData(ConsumeGrade grade, int level, int fixedcubeId) {
    ShowBare();
    const auto orb = StaticInfoManager::Instance().GetOrbInfoFromFixedCube(fixedcubeId);
    SetIcon(CubeLooks::IconOf(orb ? orb->ConsumeGrade : grade));
    // ShowBare has hidden the badge, so it appears only for a clan war cube whose league is known.
    if (orb && orb->ObtainType == OrbObtain::ClanWar)
        if (const auto league = CubeLooks::ClanWarGradeOf(fixedcubeId))
            ShowSprite(_cubeBadge, Marks::ClanLeague(*league));
    OnSetCubeData(orb ? orb->Arena : level);
}

void RewardElement::SetCubeData(int fixedcubeId, int groupLeagueTier) {
    ShowBare();
    const auto orb = StaticInfoManager::Instance().GetOrbInfoFromFixedCube(fixedcubeId);
    // There is no grade or level to fall back on here, so an id without a record sets neither icon
    // nor level.
    if (!orb)
        return;
    SetIcon(CubeLooks::IconOf(orb->ConsumeGrade));
    if (orb->ObtainType == OrbObtain::GroupLeague)
        ShowSprite(_groupLeagueBadge, Marks::GroupLeague(groupLeagueTier));
    OnSetCubeData(orb->Arena);
}

void RewardElement::OnSetCubeData(int level) {
    if (_icon) {
        Transform& place = _icon->Owner().Transform;
        // The scale is recorded once, before the first shrinking, and the smaller one is worked
        // out from it each time. A scale of (1, 1, 1) becomes (0.75, 0.75, 1) however often the
        // cell is filled; working from the current scale would shrink it further with each cube.
        if (_originIconScale == glm::vec3(0))
            _originIconScale = place.LocalScale();
        place.SetLocalScale(_originIconScale - glm::vec3(0.25f, 0.25f, 0));
        // Both SetCubeData overloads set the icon before they come here, so the size is taken with
        // the new sprite in place.
        _icon->SetNativeSize();
    }
    SetAmount(CubeLooks::LevelText(level), Colour::White);
}

// A single cube shows no number: 3 gives "×3", while 1 and 0 give an empty text, which also wipes
// an earlier count.
void RewardElement::OnSetCubeCount(int count) {
    OnSetRewardCount(count > 1 ? FormatText("×{0}", count) : "");
}

void RewardElement::OnSetCardData(int cardId) {
    if (_iconImageHolder)
        _iconImageHolder->SetSprite(LoadAllSprite::Instance().GetMonsterOrSkillAtlas(cardId));
    if (_gradeImageHolder)
        _gradeImageHolder->SetColor(GlowOf(UIStaticInfo::GetCardGrade(cardId)));
}

// One glow colour serves the background, the image holder and the effect, while the text has its
// own colour from WritingOn to stand out against it.
void RewardElement::OnSetGrade(MonsterGrade grade, bool isSkill) {
    const Colour glow = GlowOf(grade);
    Show(_gradeBackground, true);
    Tint(_gradeBackground, glow);
    if (_gradeImageHolder)
        _gradeImageHolder->SetColor(glow);
    // Set before the effect is shown, so that its particles start in the right colour.
    if (_gradeEffect)
        _gradeEffect->StartColour = glow;
    // The comparison relies on the order of MonsterGrade: grades up to Rare have no effect.
    Show(_gradeEffect, grade > MonsterGrade::Rare);
    SetLabel(_gradeText, GradeInfo::GetInfo(grade).Name + " " +
                             Translate(isSkill ? "UI.Deck.Tab.Skill.Name" : "UI.Deck.Tab.Monster.Name"));
    Tint(_gradeText, WritingOn(grade));
}

void RewardElement::OnSetEnableCount(int enableCount) {
    if (_iconObjectHolder)
        _iconObjectHolder->SetEnableCount(enableCount);
}

void RewardElement::OnSetOverCountGroupAlpha(float value) {
    if (_overCountGroup)
        _overCountGroup->SetAlpha(value);
}

// 120 gold for 3 surplus copies reads "120" and "over ×3".
void RewardElement::OnSetOverCount(int gold, int overCount) {
    SetLabel(_goldField, gold);
    SetLabel(_overCountField, FormatText("over ×{0}", overCount));
}

void RewardElement::OnComplete(bool isComplete) {
    Show(_complete, isComplete);
}

// A prefix of "+" and a count of 50 give "+50".
void RewardElement::OnSetRewardCount(int count, const std::string& prefix) {
    OnSetRewardCount(FormatText("{0}{1}", prefix, count));
}

void RewardElement::OnSetRewardCount(std::string text) {
    SetLabel(_rewardCount, std::move(text));
}

void RewardElement::OnSetRewardCountColor(const Colour& color) {
    Tint(_rewardCount, color);
}

// Replaces the cell's action instead of adding to it: Clear drops every handler on the click,
// wherever it was added, and a null action leaves the cell without one. A cell that has no
// ButtonController ignores the call.
void RewardElement::SetTap(Action<> action) {
    const auto button = Get<ButtonController>();
    if (!button)
        return;
    button->OnButtonClick.Clear();
    if (action)
        button->OnButtonClick.Add(std::move(action));
}

}
