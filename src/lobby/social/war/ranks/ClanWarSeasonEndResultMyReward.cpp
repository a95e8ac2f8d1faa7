/*
 * Puts the gold, gems and first cube of a mail reward onto their elements. Gold and gems go
 * through ShowAmount, which hides an element whose amount is not above zero. The cube is handled
 * last, since an empty cube list ends the method early.
 */
#include "lobby/social/war/ranks/ClanWarSeasonEndResultMyReward.h"

#include "collection/cubes/CubeLooks.h"
#include "collection/cubes/CubeTooltip.h"
#include "collection/marks/Marks.h"
#include "engine/reflect/Describe.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"
#include "engine/ui/Text.h"
#include "staticdata/records/lobby/MailTemplateInfo.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(Social::ClanWarSeasonEndResultMyReward, (), (_elementCube, _elementGold, _elementGem), ())

namespace Social {

using namespace Engine;
using UI2::SetLabel;
using UI2::Show;

namespace {

void ShowAmount(Ref<SceneObject> element, int amount) {
    Show(element, amount > 0);
    SetLabel(element->Child("Count")->Get<Text>(), amount);
}

}

void ClanWarSeasonEndResultMyReward::OnSetData(
    const Common::StaticData::Mail::MailTemplateRewardInfo* reward) {
    if (reward == nullptr)
        return;
    ShowAmount(_elementGold, reward->Gold);
    ShowAmount(_elementGem, reward->Jewel);
    if (reward->CubeList.empty())
        return;
    // Just the first cube of the list is shown. It is a copy, so the click callback below can keep
    // it without holding on to the reward.
    const auto cube = reward->CubeList.front();
    Show(_elementCube, true);
    SetLabel(_elementCube->Child("Count")->Get<Text>(), UI2::CubeLooks::LevelText(cube.CubeLevel));
    _elementCube->Child("Icon")->Get<Picture>()->SetSprite(UI2::CubeLooks::IconOf(cube.CubeGrade));
    const auto badge = _elementCube->Child("ClanWarBadge");
    const auto league = UI2::CubeLooks::ClanWarGradeOf(cube.FixedCubeId);
    // The league is empty for a cube that has no clan war grade; the badge is then hidden and its
    // sprite left alone.
    Show(badge, league.has_value());
    if (league)
        badge->Get<Picture>()->SetSprite(UI2::Marks::ClanLeague(*league));
    _elementCube->Get<Button>()->Clicked.Add(
        {this,
         [cube] { UI2::CubeTooltip::ShowReward(cube.CubeGrade, cube.CubeLevel, cube.FixedCubeId, 0); }});
}

}
