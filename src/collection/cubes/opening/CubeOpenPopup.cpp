#include "collection/cubes/opening/CubeOpenPopup.h"

#include "collection/cubes/CubeEffect.h"
#include "collection/cubes/CubeLooks.h"
#include "collection/cubes/CubeTween.h"
#include "collection/cubes/opening/CubeOpenClubEffectMotion.h"
#include "collection/cubes/opening/CubeOpenPopupElement.h"
#include "collection/cubes/opening/CubeOpenPopupGoldElement.h"
#include "collection/cubes/opening/ICubeOpenPopupElement.h"
#include "engine/base/Clock.h"
#include "engine/device/Device.h"
#include "engine/math/Random.h"
#include "engine/reflect/Describe.h"
#include "engine/reflect/ValueForms.h"
#include "engine/scene/Clone.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "foundation/core/Debug.h"
#include "online/player/DeckModel.h"
#include "online/player/LobbyModel.h"
#include "online/player/MyInfo.h"
#include "online/requests/GroupLeagueHelper.h"
#include "online/service/models/DeckModels.h"
#include "online/service/models/LeagueModels.h"
#include "presentation/effects/EffectManager.h"
#include "staticdata/records/SoundInfo.h"
#include "staticdata/records/lobby/BonusInfo.h"
#include "staticdata/records/lobby/CubeUIInfo.h"
#include "staticdata/tables/StaticInfoManager.h"
#include "ui/CreateFromAsset.h"
#include "ui/Widgets.h"

DESCRIBE_COMPONENT(UI2::CubeOpenPopup, (UI2::PopupController),
                   (_cubeContainer, _elementContainer, _pellixElement, _discElement, _goldElement,
                    _titleField, _hintField, _cellSize, _background, _cubeOpenEffectNormal,
                    _cubeOpenEffectEpic, _cubeOpenEffectLegendary),
                   ())

namespace UI2 {

using namespace Engine;
using Common::StaticData::SoundInfo;
using Common::StaticInfo::StaticInfoManager;
using Common::Types::ConsumeGrade;
using Common::Types::MonsterGrade;

namespace {

constexpr float preparationSeconds = 0.1f;

bool HasClubBonus() {
    const auto period = StaticInfoManager::Instance().GetBonusSystemInfo();
    const auto& member = ::Lobby::MyInfo::Instance()->GroupLeaguePlayerModel;
    if (!member || Clock::UtcNow() < period->StartTime || Clock::UtcNow() >= period->EndTime)
        return false;
    const auto* grade = ::Lobby::GroupLeagueHelper::GetGroupLeagueGradeData(member->Tier);
    return grade != nullptr && grade->RewardRate > 0;
}

// The fewest with which the rows are no more than one above the columns; four tiles make a square.
int ColumnsFor(int tiles) {
    int columns = tiles == 4 ? 2 : 3;
    while (columns * (columns + 1) < tiles)
        ++columns;
    return columns;
}

}

Ref<CubeOpenPopup> CubeOpenPopup::Instance() {
    return CreateFromAsset<CubeOpenPopup>("ui2/common:CubeOpenPopup");
}

void CubeOpenPopup::OnSetData(ConsumeGrade grade, int gold, bool needGoldSync, const CardList& list,
                              bool showBonusInfo, const std::string& displayTitle) {
    CardList cards = list;
    std::erase_if(cards, [](const auto& card) {
        const bool isKnown = card && Lobby::Deck::DeckModel::Instance().GetElementModel(card->Id);
        if (!isKnown)
            Debug::LogWarning("A cube holds a card that the catalogue lacks");
        return !isKnown;
    });
    PlaySound(&SoundInfo::CraftResultOpenSfxPath);
    SetLabel(_titleField, WithLineBreaks(displayTitle));
    ShowCube(grade, cards.size() + (gold > 0 ? 1 : 0));
    Tween::Later(preparationSeconds,
                 {this, [this, gold, needGoldSync, cards] { OnSetElementList(gold, needGoldSync, cards); }});
    if (showBonusInfo && HasClubBonus())
        ShowClubBonus();
}

void CubeOpenPopup::OnSetDataDummy(ConsumeGrade grade, int gold,
                                   const std::vector<::Lobby::MonsterPellixModel>& cards,
                                   const std::vector<MonsterGrade>& grades) {
    PlaySound("sound/ui:CraftResultOpen_audio");
    ShowCube(grade, cards.size() + (gold > 0 ? 1 : 0));
    const auto buildTiles = [this, cards, grades] {
        for (size_t i = 0; i < cards.size(); ++i) {
            const auto tile = NewCardTile(cards[i].Id);
            tile->OnSetDataDummy(cards[i].Id, grades.at(i), NextPoint());
            AddTile(tile);
        }
        Enter(Stage::Waiting);
    };
    Tween::Later(preparationSeconds, {this, buildTiles});
}

void CubeOpenPopup::ShowCube(ConsumeGrade grade, size_t rewardCount) {
    const auto& looks = StaticInfoManager::Instance().CubeUIInfos();
    if (looks.Exist(grade) && !looks[grade]->MakeEffectPath.empty())
        Presentation::EffectManager::Instance()->Attach(Owner().Child("Layout"),
                                                        looks[grade]->MakeEffectPathHeader());
    _cube = CubeLooks::CreateModel(grade, _cubeContainer);
    if (const auto effect = _cube ? _cube->Get<CubeEffect>() : nullptr)
        effect->ShowEffect();
    MakePoints(rewardCount);
    _background->Clicked.Add({this, &CubeOpenPopup::OnNextOpen});
}

// Each row stands in the middle. A rich cube gets more columns, and all of it is made smaller so that it
// fits.
void CubeOpenPopup::MakePoints(size_t rewardCount) {
    const int count = static_cast<int>(rewardCount);
    const int columns = ColumnsFor(count);
    const int rows = (count + columns - 1) / columns;
    _elementContainer->Transform.SetLocalScale(std::min(3.0f / static_cast<float>(columns), 1.0f));
    for (int i = 0; i < count; ++i) {
        const int row = i / columns;
        const int inRow = std::min(columns, count - row * columns);
        const glm::vec2 halfCells(2 * (i % columns) - (inRow - 1), rows - 1 - 2 * row);
        _points.emplace_back(halfCells * _cellSize / 2.0f, 0);
    }
}

void CubeOpenPopup::ShowClubBonus() {
    _cubeOpenClubEffectMotion =
        CreateFromAsset<CubeOpenClubEffectMotion>("ui2/common:CubeOpenClubEffectMotion", &Owner());
    if (_cubeOpenClubEffectMotion)
        _cubeOpenClubEffectMotion->OnShowMotion(_cubeContainer);
}

void CubeOpenPopup::OnSetElementList(int gold, bool needGoldSync, CardList cards) {
    Random::Shuffle(cards);
    if (gold > 0 && _goldElement) {
        const auto tile = Clone(&_goldElement->Owner(), _elementContainer)->Get<CubeOpenPopupGoldElement>();
        tile->OnSetData(gold, needGoldSync, NextPoint());
        AddTile(tile);
    }
    std::vector<int> unannounced = ::Lobby::LobbyModel::Instance().TakeNewCard;
    for (const auto& card : cards) {
        const auto tile = NewCardTile(card->Id);
        const bool isNew = std::erase(unannounced, card->Id) > 0;
        tile->OnSetData(card->Id, card->Count, NextPoint(), card->GainOverflowCount, isNew);
        AddTile(tile);
    }
    Enter(Stage::Waiting);
}

Ref<CubeOpenPopupElement> CubeOpenPopup::NewCardTile(int cardId) {
    const auto original = cardId < 10000 ? _pellixElement : _discElement;
    return Clone(&original->Owner(), _elementContainer)->Get<CubeOpenPopupElement>();
}

glm::vec3 CubeOpenPopup::NextPoint() const {
    return _points.at(_elements.size());
}

void CubeOpenPopup::AddTile(Ref<ICubeOpenPopupElement> tile) {
    tile->OnButtonClick = {this, &CubeOpenPopup::OnNextOpen};
    tile->OnOpne = {this, &CubeOpenPopup::OnOpenCard};
    _elements.push_back(tile);
}

void CubeOpenPopup::Enter(Stage stage) {
    _stage = stage;
    SetLabel(_hintField, stage == Stage::Waiting   ? Translate("UI.CubeOpen.TapToOpen")
                         : stage == Stage::Turning ? Translate("UI.CubeOpen.TapToTurn")
                         : stage == Stage::Done    ? Translate("UI.CubeOpen.TapToClose")
                                                   : "");
}

void CubeOpenPopup::OnNextOpen() {
    if (_stage == Stage::Waiting)
        return OnOpenMotion();
    if (_stage == Stage::Done)
        return OnClose();
    if (_stage != Stage::Turning)
        return;
    if (const auto next = std::ranges::find_if(_elements, [](const auto& tile) { return !tile->IsOn(); });
        next != _elements.end())
        (*next)->OnClick();
}

void CubeOpenPopup::OnOpenMotion() {
    const auto holds = [&](MonsterGrade grade) {
        return std::ranges::any_of(_elements, [&](const auto& tile) { return tile->Grade() == grade; });
    };
    Enter(_elements.empty() ? Stage::Done : Stage::Turning);
    Device().PlayHaptic(HapticKind::Heavy);
    if (holds(MonsterGrade::Epic)) {
        PlaySound(&SoundInfo::OpenCubeEpicSfxPath);
        Show(_cubeOpenEffectEpic, true);
    } else if (holds(MonsterGrade::Legendary)) {
        PlaySound(&SoundInfo::OpenCubeLegendarySfxPath);
        Show(_cubeOpenEffectLegendary, true);
    } else {
        PlaySound(&SoundInfo::OpenCubeSfxPath);
        Show(_cubeOpenEffectNormal, true);
    }
    Burst();
    for (const auto& tile : _elements)
        tile->OnShow();
    Show(_titleField, false);
    if (_cubeOpenClubEffectMotion)
        _cubeOpenClubEffectMotion->OnHide();
}

void CubeOpenPopup::Burst() {
    const auto pieces = _cube ? _cube->Get<CubeTween>() : nullptr;
    if (!pieces || pieces->CubePieces().empty())
        return Show(_cube, false);
    pieces->Init();
    pieces->OnOpenTween();
}

void CubeOpenPopup::OnOpenCard() {
    if (std::ranges::all_of(_elements, [](const auto& tile) { return tile->IsOn(); }))
        StartRoutine(Flash());
}

Routine CubeOpenPopup::Flash() {
    Enter(Stage::Flashing);
    for (const auto& tile : _elements) {
        tile->OnCompleteEffect();
        co_yield Seconds{0.1f};
    }
    Enter(Stage::Done);
}

void CubeOpenPopup::OnClose() {
    const Ref<SceneObject> popup = &Owner();
    Close();
    SceneObject::Destroy(popup);
}

}
