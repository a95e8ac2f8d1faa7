/*
 * Builds both sides of a battle from the server's team data, keeps them in per-side lists and
 * passes the steps of a turn on to them. A new actor goes through Make, which checks and
 * instantiates it, then into its side's Summoner or Monsters, then into All, and is announced
 * last. Removal takes it off the lists first, then clears and announces it, and destroys its
 * object at the end. Minions stand in All alone, so the turn steps, which run over Summoner and
 * Monsters, pass them by.
 */
#include "battle/core/actors/ActorContainer.h"

#include "battle/core/actors/Actor.h"
#include "battle/core/actors/ActorEffects.h"
#include "battle/core/actors/Minion.h"
#include "battle/core/controllers/MonsterSizeController.h"
#include "battle/core/controllers/SummonerFaintcontroller.h"
#include "battle/core/queries/ArenaHelper.h"
#include "battle/core/world/FrameController.h"
#include "battle/core/world/IStatusController.h"
#include "battle/core/world/Tables.h"
#include "engine/assets/Template.h"

#include "foundation/core/CoroutineManager.h"
#include "foundation/events/EventSystem.h"
#include "foundation/events/battle/MonsterEvents.h"
#include "foundation/shared/WholeNumber.h"
#include "online/player/MyInfo.h"
#include "presentation/Viewer.h"
#include "protocol/battle/ArenaInfo.pb.h"
#include "protocol/battle/ArenaPlane.h"
#include "protocol/battle/SnappingResult.pb.h"
#include "services/BundleManager.h"
#include "staticdata/records/battle/DirectingInfo.h"
#include "staticdata/records/battle/EffectInfo.h"
#include "staticdata/records/battle/InGameInfo.h"

namespace Battle {

using namespace Engine;
using Common::WholeNumber;
using Common::Protocol::Battle::ToScene;
using Common::StaticData::ToText;
using Common::Types::TeamType;
using Events::EventAttributeType;
using Foundation::CoroutineManager;

namespace {

// Takes the first list by value, so the result is a separate copy that stays whole while actors
// are added to or removed from the sides.
template <class List>
List Joined(List first, const List& second) {
    first.insert(first.end(), second.begin(), second.end());
    return first;
}

// Gives the first match, or null when nobody has the serial. Empty references in the list are
// skipped.
template <class List>
typename List::value_type WithSerial(const List& actors, int serial) {
    const auto found =
        std::ranges::find_if(actors, [&](const auto& actor) { return actor && actor->Serial() == serial; });
    return found != actors.end() ? *found : nullptr;
}

// What one actor sets off may remove another.
template <class Visit>
void ForEach(const ActorContainer::ActorList& actors, Visit visit) {
    // Each reference is tested just before its visit, not once at the start, so an actor that an
    // earlier visit destroyed is passed over. The list itself is not copied here: a visit that may
    // add or remove actors needs a list made for it, such as AllMonsters() gives.
    for (const auto& actor : actors)
        if (actor)
            visit(*actor);
}

}

ActorContainer::ActorContainer(Ref<SceneObject> actorParent, IStatusController& statusController,
                               ActorMakers makers)
    : _actorRes(BundleManager::Load<Template>("prefab:Actor")),
      _minionRes(BundleManager::Load<Template>("prefab:Minion")), _actorParent(actorParent),
      _statusController(&statusController), _makers(std::move(makers)) {}

// The team's value is the index into the two sides, so another team has to be turned away before
// it reaches the array.
ActorContainer::Side& ActorContainer::SideOf(TeamType team) {
    if (team != TeamType::Black && team != TeamType::White)
        throw ArgumentError("Actors are black or white");
    return _sides[static_cast<size_t>(team)];
}

// Unlike the overload for changes, this one answers another team with an empty side. It is static
// because the getters hand out references into it.
const ActorContainer::Side& ActorContainer::SideOf(TeamType team) const {
    static const Side nobody;
    return team == TeamType::Black ? _sides[0] : team == TeamType::White ? _sides[1] : nobody;
}

// Making

void ActorContainer::Init(const TeamContext& teamBlack, const TeamContext& teamWhite) {
    FrameController::Instance()->ClearFixedUpdate();
    _sides = {};
    AddTeam(teamBlack, TeamType::Black);
    AddTeam(teamWhite, TeamType::White);
}

// Takes the standing actors through the full removal, with its signals and events, whereas Init
// merely empties the lists.
void ActorContainer::ResetAllActor(const TeamContext& teamBlack, const TeamContext& teamWhite) {
    RemoveAllActors();
    AddTeam(teamBlack, TeamType::Black);
    AddTeam(teamWhite, TeamType::White);
}

// The summoner is looked up again after AddMonster, because it may have been left out; then there
// is nobody to give the faint turns to.
void ActorContainer::AddTeam(const TeamContext& context, TeamType team) {
    if (context.has_summoner()) {
        AddMonster(context.summoner());
        if (const auto summoner = GetSummoner(team))
            summoner->SummonerFaintController()->SetFaintTurn(context.faint_turn());
    }
    AddMonsters(context);
}

void ActorContainer::AddMonsters(const TeamContext& team) {
    for (const auto& monster : team.monsters())
        AddMonster(monster);
}

// Errors thrown in here end in a log line and a null result, so one bad entry does not stop the
// rest of its team. The caller puts the actor on the lists; Make itself only reads them.
template <class Kind>
Ref<Kind> ActorContainer::Make(const std::shared_ptr<const Template>& original, std::string name,
                               const ActorEntry& entry, glm::vec3 position) {
    Ref<SceneObject> object;
    try {
        const Side& side = SideOf(entry.Team);
        // GetActor searches both sides, so the two teams cannot share a serial either.
        if (GetActor(entry.Serial))
            throw DuplicateKeyError("its serial is in use");
        // One test for all three coordinates: (2, 0, 3) gives 13, while a NaN or an infinity in
        // any of them makes the whole sum non-finite. Squares are not negative, so two infinities
        // cannot cancel out.
        if (!std::isfinite(glm::dot(position, position)))
            throw ArgumentError("it has no place");
        object = Instantiate(original, _actorParent);
        object->SetName(name);
        object->Transform.SetWorldPosition(position);
        const Ref<Kind> actor = object->Get<Kind>();
        actor->Init(*this, *_statusController, entry);
        // Asked after Init, when the object already exists, so a refusal here relies on the catch
        // below to take it down again.
        if (actor->IsSummoner() && side.Summoner)
            throw DuplicateKeyError("its side has a summoner");
        return actor;
    } catch (const Error& error) {
        Debug::LogErrorFormat("{} is left out: {}", name, error.what());
        // The object is still null if the serial or the position was refused. A half-made Actor is
        // cleared before its object goes, as in an ordinary removal.
        if (const auto actor = object ? object->Get<Actor>() : nullptr)
            actor->Clear();
        SceneObject::Destroy(object);
        return nullptr;
    }
}

// Enters the actor as its side's Summoner or among its Monsters, but not in All; that is left to
// AddMonster.
Ref<Actor> ActorContainer::MakeActor(const ActorEntry& entry, glm::vec3 position) {
    const auto actor = Make<Actor>(
        _actorRes, fmt::format("{}_{}({})", ToText(entry.Team), entry.Id, entry.Serial), entry, position);
    if (!actor)
        return nullptr;
    if (actor->IsSummoner())
        SideOf(entry.Team).Summoner = actor;
    else
        SideOf(entry.Team).Monsters.push_back(actor);
    actor->Rotate(actor->DefaultRotation());
    return actor;
}

// Turns the server's entry into an ActorEntry, with hit points and shield as whole numbers and the
// position converted to scene coordinates.
Ref<Actor> ActorContainer::AddMonster(const MonsterEntry& monster) {
    const auto actor = MakeActor({.Serial = monster.monster_uid(),
                                  .Id = monster.id(),
                                  .Level = monster.level(),
                                  .Team = static_cast<TeamType>(monster.team()),
                                  .Hp = WholeNumber(monster.hp()),
                                  .Shield = WholeNumber(monster.shield()),
                                  .PositionIndex = CalculatePositionIndex(monster)},
                                 ToScene(monster.position()));
    if (!actor)
        return nullptr;
    // The effect depends on whether the summoner is on the local player's team, not on its being
    // Black or White.
    if (actor->IsSummoner()) {
        const auto effects = Tables().EffectInfo();
        ActorEffects::Attach(*actor, Lobby::MyInfo::Instance()->IsOurTeam(actor->Team())
                                         ? effects->OurTeamCollideRangeEffectPath
                                         : effects->EnemyCollideRangeEffectPath);
    }
    // Listed before it is announced, so that a listener who looks the serial up with GetActor
    // finds it. The container's own signal comes before the global event.
    SideOf(actor->Team()).All.emplace_back(actor);
    Events::OnInitActorParam added;
    added.Info = actor->Info();
    OnActorAdded(actor);
    Events::Send(EventAttributeType::OnInitActor, &added);
    return actor;
}

// The actor joins Summoner or Monsters but not All. GetMonster and the turn steps therefore reach
// it, while GetActor, FindAll and RemoveAlive do not.
Ref<Actor> ActorContainer::AddTestMonster(const ActorEntry& entry, glm::vec3 position) {
    return MakeActor(entry, position);
}

// Works on the coordinates as the server sent them, without the conversion to the scene that the
// actor's position goes through.
int ActorContainer::CalculatePositionIndex(const MonsterEntry& monster) {
    return Tables().GetInGameInfo()->GetStartSlot(static_cast<TeamType>(monster.team()),
                                                  {monster.position().x(), monster.position().y()});
}

// The shield and the starting slot keep their default of 0. The minion is listed only in All and
// is announced by its own event, once its model has been loaded.
Ref<Minion> ActorContainer::AddMinion(int serial, int id, int level, TeamType team, int hp,
                                      glm::vec3 position, glm::vec3 direction) {
    const auto minion =
        Make<Minion>(_minionRes, fmt::format("{}_Minion_{}({})", ToText(team), id, serial),
                     {.Serial = serial, .Id = id, .Level = level, .Team = team, .Hp = hp}, position);
    if (!minion)
        return nullptr;
    minion->LoadModel(direction);
    SideOf(team).All.emplace_back(minion);
    Events::OnInitMinionParam added;
    added.Minion = minion;
    Events::Send(EventAttributeType::OnInitMinion, &added);
    return minion;
}

// Removing

void ActorContainer::RemoveSummoner(Ref<Actor> summoner) {
    // Only the summoner that its side holds now is accepted. A monster, or a second call for the
    // same summoner, changes nothing.
    if (!summoner || summoner != GetSummoner(summoner->Team()))
        return;
    // The order matters: off the lists first, so that listeners no longer find it there, and
    // destroyed last, so that they can still read the actor they are handed.
    const Ref<SceneObject> object = &summoner->Owner();
    Side& side = SideOf(summoner->Team());
    std::erase(side.All, Ref<ActorBase>(summoner));
    side.Summoner = nullptr;
    summoner->Clear();
    OnActorRemoved(summoner);
    SceneObject::Destroy(object);
}

// A minion's serial gives a null actor and a monster's fails the test in the other overload, so
// either is ignored.
void ActorContainer::RemoveSummoner(int serial) {
    if (const auto actor = GetActor(serial))
        RemoveSummoner(actor->AsActor());
}

// The erase doubles as the membership test: 0 erased means a summoner or a monster already
// removed, and nothing more happens.
void ActorContainer::RemoveMonster(Ref<Actor> monster) {
    if (!monster || std::erase(SideOf(monster->Team()).Monsters, monster) == 0)
        return;
    const Ref<SceneObject> object = &monster->Owner();
    // The event carries only this number, so its receivers need not touch the actor.
    const int serial = monster->Serial();
    // Emptied directly and not through SetCurrentTurnActor, so OnCurrentTurnActorChange is not
    // raised.
    if (_currentTurnActor == monster)
        _currentTurnActor = nullptr;
    std::erase(SideOf(monster->Team()).All, Ref<ActorBase>(monster));
    monster->Clear();
    OnActorRemoved(monster);
    Events::Send(EventAttributeType::OnMonsterRemoved, Events::OnMonsterRemovedParam(serial));
    SceneObject::Destroy(object);
}

void ActorContainer::RemoveMonster(int serial) {
    if (const auto monster = GetMonster(serial))
        RemoveMonster(monster);
    else
        Debug::Log("Can't remove summoner or invalid monster");
}

// Finds the actor in All and picks the removal that fits its kind. It does not ask whether the
// actor is dead.
void ActorContainer::RemoveAlive(TeamType team, int serial) {
    const Ref<ActorBase> found = WithSerial(GetActors(team), serial);
    if (!found) {
        Debug::LogErrorFormat("Alive not found, Team : {}, Serial : {}", ToText(team), serial);
    } else if (found->IsSummoner()) {
        RemoveSummoner(found->AsActor());
    } else if (const auto monster = found->AsActor()) {
        RemoveMonster(monster);
    } else {
        // What is neither a summoner nor an Actor is a minion: it has its own event, and
        // OnActorRemoved is not raised for it.
        const Ref<SceneObject> object = &found->Owner();
        std::erase(SideOf(team).All, found);
        Events::Send(EventAttributeType::OnMinionRemoved, Events::OnMinionRemovedParam(serial));
        SceneObject::Destroy(object);
    }
}

// AllSummoners builds a new list, so emptying the sides does not disturb the loop.
void ActorContainer::RemoveSummonerAll() {
    for (const auto& summoner : AllSummoners())
        RemoveSummoner(summoner);
}

// The list comes by value because each removal shortens the side's own list, which a caller may
// well pass in.
void ActorContainer::RemoveMonsterAll(ActorList monsters) {
    for (const auto& monster : monsters)
        RemoveMonster(monster);
}

// An entry can turn null on the way, if removing an earlier actor took it along.
void ActorContainer::RemoveAliveAll(ActorBaseList actors) {
    for (const auto& actor : actors)
        if (actor)
            RemoveAlive(actor->Team(), actor->Serial());
}

// The first two passes also reach test actors, which All does not hold. They take summoners and
// monsters out of All, so the third pass is there for the minions.
void ActorContainer::RemoveAllActors() {
    RemoveSummonerAll();
    RemoveMonsterAll(AllMonsters());
    RemoveAliveAll(Joined(_sides[0].All, _sides[1].All));
}

// Finding

Ref<ActorBase> ActorContainer::GetActor(int serial) const {
    const auto black = WithSerial(_sides[0].All, serial);
    return black ? black : WithSerial(_sides[1].All, serial);
}

Ref<Actor> ActorContainer::GetMonster(int serial) const {
    const auto black = WithSerial(_sides[0].Monsters, serial);
    return black ? black : WithSerial(_sides[1].Monsters, serial);
}

// Filters a joined copy, so the caller owns the result and may remove actors while going through
// it.
ActorContainer::ActorBaseList
ActorContainer::FindAll(const std::function<bool(ActorBase&)>& predicate) const {
    ActorBaseList found = Joined(_sides[0].All, _sides[1].All);
    std::erase_if(found, [&](const auto& actor) { return !actor || !predicate(*actor); });
    return found;
}

ActorContainer::ActorList ActorContainer::AllMonsters() const {
    return Joined(_sides[0].Monsters, _sides[1].Monsters);
}

ActorContainer::ActorList ActorContainer::AllSummoners() const {
    ActorList summoners;
    for (const Side& side : _sides)
        if (side.Summoner)
            summoners.push_back(side.Summoner);
    return summoners;
}

// CleanUp and TurnEnd use this order. Appear and BeginNextTurn go the other way, with the
// summoners first.
ActorContainer::ActorList ActorContainer::MonstersThenSummoners() const {
    return Joined(AllMonsters(), AllSummoners());
}

// If both summoners are dead, Black's is given.
Ref<Actor> ActorContainer::GetDeadSummoner() const {
    for (const Side& side : _sides)
        if (side.Summoner && side.Summoner->IsDead())
            return side.Summoner;
    return nullptr;
}

// Counts monsters alone, and only those not yet removed; summoners and minions are left out.
int ActorContainer::DeadActorCount(TeamType team) const {
    return static_cast<int>(
        std::ranges::count_if(GetMonsters(team), [](const auto& monster) { return monster->IsDead(); }));
}

// Asked in every frame of a shot, so it makes no list. Summoners have nothing that could be busy.
bool ActorContainer::IsAllEnd() const {
    for (const Side& side : _sides)
        for (const auto& monster : side.Monsters)
            if (!monster->IsAllActionEnd())
                return false;
    return true;
}

// The list counterpart of IsAllEnd: it is empty when that gives true.
ActorContainer::ActorList ActorContainer::GetActionDoingActors() const {
    ActorList busy = AllMonsters();
    std::erase_if(busy, [](const auto& monster) { return monster->IsAllActionEnd(); });
    return busy;
}

// Goes through All, so summoners and minions hold it up too, unlike in IsAllEnd.
bool ActorContainer::IsSyncPositionEnd() const {
    for (const Side& side : _sides)
        for (const auto& actor : side.All)
            if (!actor->IsSyncPositionDone())
                return false;
    return true;
}

// The monster that is to shoot

void ActorContainer::SetCurrentTurnActor(Ref<Actor> actor) {
    // The exchange stores the new actor and yields the previous one before the signal goes out, so
    // a listener that asks CurrentTurnActor already gets the new one. Setting the same actor again
    // raises nothing.
    if (actor != _currentTurnActor)
        OnCurrentTurnActorChange(std::exchange(_currentTurnActor, actor), actor);
}

// With Black and serial 7 given, Black's 7 gets ChangeMode(true, true, true), Black's 8 gets
// (true, false, false) and White's 9 gets (false, false, false). If no monster matches, the
// current turn actor stays as it was.
void ActorContainer::SetCurrentTurnActor(TeamType team, int serial, bool selected) {
    IsMonsterSelected = selected;
    const glm::vec3 dragPosition = ArenaHelper::GetOrderByShotDraggablePosition();
    ForEach(AllMonsters(), [&](Actor& monster) {
        const bool isActiveTeam = monster.Team() == team;
        const bool isActiveTurn = monster.Serial() == serial;
        // Raises the change signal in the middle of the loop, when the monsters ahead in the list
        // have their new mode and this one and those after it do not.
        if (isActiveTeam && isActiveTurn)
            SetCurrentTurnActor(&monster);
        monster.ChangeMode(isActiveTeam, isActiveTurn, isActiveTeam && isActiveTurn);
        monster.SetShotDraggablePosition(dragPosition);
    });
}

void ActorContainer::SetEnableShotableEffectCurrentTeam(bool enable, float delay) {
    // Without this, an older request that is still waiting could run later and undo the newer one.
    CoroutineManager::StopCoroutine(_onShowShotableEffect);
    _onShowShotableEffect =
        CoroutineManager::StartCoroutine(this, OnShowShotableEffectCurrentTeam(enable, delay));
}

// The current turn actor is read after the wait, so the outlines go to the team whose turn it is
// when the delay ends, not when it was asked for. A delay of 0 skips the wait.
Routine ActorContainer::OnShowShotableEffectCurrentTeam(bool enable, float delay) {
    if (delay > 0)
        co_yield Seconds{delay};
    if (_currentTurnActor)
        ForEach(GetMonsters(_currentTurnActor->Team()),
                [&](Actor& monster) { monster.ShowShotableEffect(enable); });
}

// Covers both sides, but does nothing while there is no current turn actor, and leaves a waiting
// request alone.
void ActorContainer::HideShotableEffectAll() {
    if (_currentTurnActor)
        ForEach(AllMonsters(), [](Actor& monster) { monster.ShowShotableEffect(false); });
}

void ActorContainer::HideTurnMarks() {
    // Stopped first, so that a waiting request cannot switch the outlines on again after they are
    // hidden.
    CoroutineManager::StopCoroutine(_onShowShotableEffect);
    ForEach(AllMonsters(), [](Actor& monster) { monster.HideTurnMarks(); });
}

// The steps of a battle

float ActorContainer::ShowAppearEffects() {
    // Black appears at once and White after the delay: with 1.5 seconds in the table, Black gets
    // 0, White 1.5, and 1.5 is returned. In a single mission both appear together.
    const float delay = Lobby::MyInfo::Instance()->IsSingleMission()
                            ? 0
                            : Tables().DirectingInfo()->SecondTurnTeamAppearDelayTime;
    ForEach(Joined(AllSummoners(), AllMonsters()),
            [&](Actor& actor) { actor.Appear(actor.Team() == TeamType::Black ? 0 : delay); });
    return delay;
}

// Sizes change only after every summoner and monster has begun the turn.
void ActorContainer::BeginNextTurn(TeamType team) {
    ForEach(Joined(AllSummoners(), AllMonsters()), [&](Actor& actor) { actor.BeginNextTurn(team); });
    ChangeComboSize(team);
}

// Monsters of the given team take the Combo size and all others the Defense size, so each call
// sets both sides.
void ActorContainer::ChangeComboSize(TeamType team) {
    using enum MonsterSizeController::MonsterMode;
    ForEach(AllMonsters(), [&](Actor& monster) {
        monster.MonsterSizeController()->SetMode(monster.Team() == team ? Combo : Defense);
    });
}

void ActorContainer::CleanUp(TeamType team) {
    ForEach(MonstersThenSummoners(), [&](Actor& actor) { actor.CleanUp(team); });
}

void ActorContainer::TurnEnd(TeamType team) {
    ForEach(MonstersThenSummoners(), [&](Actor& actor) { actor.TurnEnd(team); });
}

void ActorContainer::ActorRenderQueue() {
    // What stands further up the player's screen is drawn first.
    const float up = Presentation::Viewer::IsWhite() ? -1 : 1;
    ActorList actors = MonstersThenSummoners();
    // Sorted from the highest z * up down. For White, z = 4 counts as -4 and z = -2 as 2, so the
    // actor at -2 is drawn first; for Black it is the one at 4.
    std::ranges::sort(actors, std::greater(), [&](const auto& actor) { return actor->Position().z * up; });
    // Gives consecutive numbers from 0, so no two actors share a place in the queue. Minions are
    // not in this list.
    int order = 0;
    ForEach(actors, [&](Actor& actor) { actor.SetRenderQueue(order++); });
}

// Matches each actor, summoners and minions included, by serial against the places sent for its
// own side. One without an entry stays where it is.
void ActorContainer::Snapping(const Common::Protocol::Battle::SnappingResult& result) {
    for (const TeamType team : {TeamType::Black, TeamType::White}) {
        const auto& places = team == TeamType::Black ? result.team_black() : result.team_white();
        for (const auto& actor : GetActors(team)) {
            const auto place = std::ranges::find_if(
                places, [&](const auto& sent) { return sent.monster_uid() == actor->Serial(); });
            if (place != places.end())
                actor->SyncPosition(ToScene(place->position()));
        }
    }
}

}
