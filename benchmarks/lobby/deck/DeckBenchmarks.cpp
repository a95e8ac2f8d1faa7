/*
 * Times the deck tab while its list scrolls and while it is rebuilt, and the opening of six
 * popups. A player object starts the engine, fills the account and quits when destroyed, so each
 * benchmark makes it first and keeps it to the end. A frame here is one engine step followed by a
 * refresh of every canvas listed. The popup benchmark is handed the function that opens its popup,
 * so that one body serves them all.
 */
#include "Allocations.h"
#include "FirstTap.h"
#include "collection/cubes/CubeTooltip.h"
#include "collection/cubes/opening/CubeOpenPopup.h"
#include "collection/rewards/ExpeditionRewardPopup.h"
#include "collection/tooltips/MonsterTooltip.h"
#include "collection/tooltips/SkillTooltip.h"
#include "collection/tooltips/SummonerTooltip.h"
#include "engine/Frame.h"
#include "engine/assets/Assets.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/ScrollArea.h"
#include "foundation/core/CoroutineManager.h"
#include "lobby/deck/DeckView.h"
#include "online/player/DeckModel.h"
#include "online/player/MyInfo.h"
#include "online/service/models/AccountModels.h"
#include "tests/support/GameData.h"
#include "ui/popups/OpenPopups.h"

#include <benchmark/benchmark.h>

// The deck tab and the popups of cards and cubes, for a player who owns every card. A frame is timed with its
// layout and its lists of what to draw, but without the drawing.
namespace {

using namespace Engine;
using Common::Types::ConsumeGrade;
using UI2::Lobby::Deck::DeckModel;
using UI2::Lobby::Deck::DeckView;

class RichPlayer {
public:
    // The order matters: the bundle source is set before the assets start, and the deck model's
    // elements are read for their ids only after OnSetSdb. The model gets the decks and owned
    // cards last, when both are complete.
    RichPlayer() {
        Assets::SetBundleSource(_assets.Source());
        Assets::Start();
        LoadGameData();
        Foundation::CoroutineManager::Init();
        Lobby::MyInfo& me = *Lobby::MyInfo::Instance();
        me.SetElo(3300);
        me.SetNumericPlayerInfo(std::make_shared<Lobby::NumericPlayerInfoModel>(8, 0, 50000, 500));
        DeckModel::Instance().OnSetSdb();
        for (const auto& entry : DeckModel::Instance().ElementList)
            me.MonsterList.push_back(std::make_shared<Lobby::MonsterPellixModel>(entry->Id, 6, 120));
        const auto deck = std::make_shared<Lobby::DeckInfo>();
        // Deck and account get the same number, which makes this deck the one in use.
        deck->DeckNo = me.DeckInfoModel->CurrentUsingDeck = 1;
        // Slots count from 1: card 1 goes into slot 1, 908 into slot 2 and 90007 into slot 9.
        for (int slot = 1; const int card : {1, 908, 912, 913, 919, 90001, 90002, 90003, 90007})
            deck->SlotData[slot++] = card;
        me.DeckInfoModel->DeckList = {deck};
        DeckModel::Instance().OnSetData(me.DeckInfoModel, me.MonsterList);
    }
    ~RichPlayer() { Quit(); }

private:
    // Initialised before the constructor's body asks for its source, and destroyed only after Quit
    // has run.
    const BundleFolder _assets{SourcePath("assets")};
};

void Frame() {
    Step(1.0 / 60);
    for (Canvas* canvas : Canvas::InDrawingOrder())
        benchmark::DoNotOptimize(&canvas->Refresh());
}

// Needs a RichPlayer that is alive. The view is hung under a canvas made here and has its first
// Init and frame before it is returned, so callers start from a filled tab.
Ref<DeckView> LoadDeckTab() {
    Assets::Load(AssetKind::Scene, "scene/deck:Deck");
    Scenes::Load("Deck", SceneMode::Single);
    Step(1.0 / 60);
    const auto view = Scenes::FindComponent<DeckView>();
    const auto screen = SceneObject::Create("Screen");
    screen->Add<Canvas>();
    view->Owner().SetParent(screen, SceneObject::Keep::Local);
    view->Init();
    Frame();
    return view;
}

// Must stay under 1 ms.
void CardListScrolls(benchmark::State& state) {
    const RichPlayer player;
    const auto list = LoadDeckTab()->Owner().GetFromChildren<ScrollArea>();
    const float end = list->LargestOffset().y;
    // After this error the timed loop makes no rounds, though the code around it still runs.
    if (end < 1280)
        state.SkipWithError("The list is too short to scroll");
    float time = 0;
    const auto scroll = [&] {
        // The cosine sweeps the offset from 0 to the end and back. At 0.02 a frame the whole way
        // takes 2 pi / 0.02, about 314 frames, which the 320 below cover.
        list->SetOffset({0, end * (1 - std::cos(time += 0.02f)) / 2});
        Frame();
    };
    for (int frame = 0; frame < 320; ++frame) // down and up once: all letters are painted
        scroll();

    const Allocations taken;
    for (auto _ : state)
        scroll();
    taken.Report(state);
}

// Once at each entry into the lobby, and at each new tier.
void CardListIsBuilt(benchmark::State& state) {
    const RichPlayer player;
    const auto view = LoadDeckTab();
    for (auto _ : state) {
        view->Init();
        Frame();
    }
}

// From the call to the end of the first frame; must stay under 16 ms. "first_ms" is the first opening of the
// run, which also reads the templates.
void PopupOpens(benchmark::State& state, void (*open)()) {
    const RichPlayer player;
    const auto timeOpening = [&] {
        const auto start = std::chrono::steady_clock::now();
        open();
        Frame();
        const std::chrono::duration<double> taken = std::chrono::steady_clock::now() - start;
        // The clock has stopped by now, so neither the destruction of the popup nor the frame
        // after it is counted.
        if (UI2::OpenPopups::All().empty())
            state.SkipWithError("Nothing has opened");
        else
            SceneObject::Destroy(UI2::OpenPopups::All().back());
        Frame();
        return taken.count();
    };
    LoadDeckTab();
    FirstTap();
    // Timed ahead of the loop, so that the first opening stays out of the average.
    state.counters["first_ms"] = 1000 * timeOpening();
    for (auto _ : state)
        state.SetIterationTime(timeOpening());
}

// Takes the first six owned cards for which the deck model finds a monster, or fewer if there are
// not so many. Needs the account that RichPlayer fills.
UI2::CubeOpenPopup::CardList SomeCards() {
    const auto& owned = Lobby::MyInfo::Instance()->MonsterList;
    UI2::CubeOpenPopup::CardList cards;
    for (const auto& card : owned)
        if (DeckModel::Instance().GetMonster(card->Id) && cards.size() < 6)
            cards.push_back(card);
    return cards;
}

// This and the openers below take no arguments, to fit the pointer that PopupOpens expects. The
// class of the same name is reached through its namespace.
void MonsterTooltip() {
    UI2::MonsterTooltip::Instance()->OnShow(919);
}

void SkillTooltip() {
    UI2::SkillTooltip::Instance()->OnShow(90002);
}

void SummonerTooltip() {
    UI2::SummonerTooltip::Instance()->OnShow(1);
}

void CubeTooltip() {
    UI2::CubeTooltip::Instance()->Show(ConsumeGrade::Gold, 5);
}

void CubeOpening() {
    UI2::CubeOpenPopup::Instance()->OnSetData(ConsumeGrade::Diamond, 500, false, SomeCards(), false, "");
}

void Rewards() {
    UI2::ExpeditionRewardPopup::Instance()->OnShowPellixs(SomeCards());
}

BENCHMARK(CardListScrolls)->Unit(benchmark::kMicrosecond)->Iterations(1000);
BENCHMARK(CardListIsBuilt)->Unit(benchmark::kMillisecond)->Iterations(10);
// The one word is both label and function: OPENING(Rewards) registers PopupOpens/Rewards.
#define OPENING(open)                                                                                        \
    BENCHMARK_CAPTURE(PopupOpens, open, open)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(20)
OPENING(MonsterTooltip);
OPENING(SkillTooltip);
OPENING(SummonerTooltip);
OPENING(CubeTooltip);
OPENING(CubeOpening);
OPENING(Rewards);

}
