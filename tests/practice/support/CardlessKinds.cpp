/*
 * Turns two lists of cards into XML records and JSON table rows and splices them into copies of
 * the game's data files. Files() walks the combos and then the skills, and each card's record and
 * rows are tied together by the card's id. A combo also needs a monster to carry it, so one is
 * cloned from monster 908 under the combo's own id. All edits gather in one Additions object,
 * which copies a file on first use and keeps adding to that copy. Only the files touched are
 * returned, not the whole data set.
 */
#include "tests/practice/support/CardlessKinds.h"

#include "tests/support/GameData.h"

#include <fmt/format.h>

namespace Practice::Game::Cardless {
namespace {

// One table row of a card; the value is written for monsters and summoners alike.
struct Row {
    const char* Type;
    float Value;
};

// Attributes goes into the record's opening tag and Children between its tags, both as raw XML
// without escaping, so each must be well formed as it stands. CastOn is read for skills only.
struct Card {
    int Id;
    const char* Kind;
    const char* CastOn; // empty: with a shot
    std::vector<Row> Rows;
    std::string Attributes;
    std::string Children;
};

// These fragments must stay above the lists that use them. They are std::string globals, built in
// the order they stand in the file, so a list placed before them would copy strings that do not
// exist yet.
const std::string Missile = R"(
    <MissileInfo DamageType="LongDistance" Radius="1" Distance="60" MaxHitCountPerActor="1" StartTime="0.2"
        TotalProcessTime="1.6" EffectPath="Fire.Missile" StrongEffectPath="Fire.Missile">
      <MoveParam MoveSpeed="55"/>
    </MissileInfo>)";
const std::string Laser = R"(
    <LaserInfo DamageType="Pierce" Radius="1.5" Distance="60" MaxHitCount="3" HitInterval="0.15" StartTime="0.3"
        TotalProcessTime="1.1" EffectPath="Star.Beam" StrongEffectPath="Star.Beam"/>)";
const std::string Splash = R"(
    <SplashInfo DamageType="Area" Radius="5" MaxHitCount="1" TotalProcessTime="0.7" EffectPath="Star.Blast"
        StrongEffectPath="Star.Blast"/>)";
const std::string Projectile = R"(
    <ActiveMoveObject xsi:type="Homing" EffectPath="Spark.Missile" StartTime="0.1" Count="1" Interval="0.15"
        Speed="50" RotateSpeed="40"><DeployDir Y="1" Z="0.5"/></ActiveMoveObject>)";
constexpr Row Damage{"Damage", 60};

// MpGain has no rows because its amount is an attribute; nothing is added to the combo table for
// it.
const Card Combos[] = {
    {LockOnMissileCombo, "LockOnMissile", "", {Damage}, R"(DamageType="LongDistance")", Missile},
    {MpGainCombo, "MpGain", "", {}, R"(MpAmount="2")", R"(
    <MpEffect MyTeamEffect="Mana.Missile" EnemyTeamEffect="Mana.Missile" HitEffect="Mana.Gain">
      <Projectile StartTime="0.1" HomingStartTime="0.15" RotateSpeed="40" EffectPath="Mana.Missile"
          StrongEffectPath="Mana.Missile"><ShotDirection X="0" Y="1"/><MoveParam MoveSpeed="38"/></Projectile>
    </MpEffect>)"},
    {SlingMissileCombo,
     "SlingMissile",
     "",
     {{"Damage", 10}},
     R"(StartTime="0.1" Radius="1" Interval="0.2" Speed="55" ShootCountWhenStop="2" DestroyWhenHit="true"
        EffectPath="Leaf.Missile" StrongEffectPath="Leaf.Missile")",
     ""},
};

// The numbers in Rows end up in SkillTableInfo.json, while the skill's record names just their
// types. TrollPotion's 80, for one, is found in the table and not in SkillInfo.xml.
const Card Skills[] = {
    {TrollPotion, "TrollPotion", "MyTeam_Monster", {{"Hp", 80}}, "", Projectile},
    {PickMonsterHeal,
     "PickMonsterHeal",
     "MyTeam_Monster",
     {{"Hp", 80}},
     R"(HealEffectPath="Heal" BuffId="Tonic")",
     ""},
    {KillStack, "KillStack", "MyTeam_Monster", {}, R"(BuffId="WellFed" TargetEffect="Mark.Target")", ""},
    {GravityArea,
     "GravityArea",
     "MyTeam_Monster",
     {Damage},
     R"(AliveTurn="2" Radius="24" DampingSpeed="30" AreaEffectPath="Area.Bog" IsAttachTarget="true")",
     ""},
    {MonsterCounterAction,
     "MonsterCounterAction",
     "MyTeam_Monster",
     {Damage, {"Shield", 100}},
     R"(AliveTurn="2" BuffId="Tonic" ShieldAliveTurn="1")",
     ""},
    {SwitchPosition,
     "SwitchPosition",
     "MyTeam_Monster",
     {},
     R"(SwitchPositionStartEffectPath="Shrink" SwitchPositionEndEffectPath="Appear" SwitchDelayTime="0.2"
        ModelHideDelayTime="0.1" ModelShowDelayTime="0.1" BuffId="PepTalk")",
     ""},
    {CounterAction,
     "CounterAction",
     "MyTeam_Summoner",
     {},
     R"(AliveTurn="2" ProjectileCount="3" MaxActiveCount="3" DamageReduceRate="0.3" CounterDamageRate="0.5")",
     Projectile},
    {Betray, "Betray", "Enemy_Monster", {}, R"(AliveTurn="1" BuffId="Venom")", ""},
    {LockPosition,
     "LockPosition",
     "Enemy_Monster",
     {},
     R"(AliveTurn="2" BuffId="Venom" TargetEffectPath="Mark.Target")",
     ""},
    {LockOnComboAction,
     "LockOnComboAction",
     "Enemy_Monster",
     {},
     R"(AliveTurn="1" BuffId="PepTalk" MarkingEffectPath="Star.Hit" TargetEffectPath="Mark.Target")",
     "<ApplyComboActionType>NearLaser</ApplyComboActionType><ApplyComboActionType>Missile</"
     "ApplyComboActionType>"},
    {LightningRod,
     "LightningRod",
     "Enemy_Monster",
     {Damage},
     R"(AliveTurn="2" MaxHitCount="3" AttackDelayTime="0.2" TargetEffectPath="Mark.Target"
        AttackEffectPath="Spark.Hit")",
     ""},
    {DelayedComboAction, "DelayedComboAction", "", {}, R"(BuffId="PepTalk")", ""},
    {ExposeWeakPoint,
     "ExposeWeakPoint",
     "",
     {{"DamageRate", 0.5f}},
     R"(AttackerBodyEffectPath="Mark.Bomb" WeakpointEffectPath="Mark.Target")",
     ""},
    {RestorePosition,
     "RestorePosition",
     "",
     {{"Hp", 80}},
     R"(RestorePositionStartEffectPath="Shrink" RestorePositionEndEffectPath="Appear" RestoreDelayTime="0.2"
        ModelHideDelayTime="0.1" ModelShowDelayTime="0.1")",
     ""},
    {LockOnMissileWithDamageArea,
     "LockOnMissileWithDamageArea",
     "",
     {Damage},
     R"(AliveTurn="2")",
     Missile + R"(<AreaDamage Radius="6" PercentDamageForActor="0.1" PercentDamageForSummoner="0.02"
        EffectPath="Area.Bog"/>)"},
    {LockOnLaser,
     "LockOnLaser",
     "",
     {Damage},
     R"(AliveTime="0.8" MarkingEffectPath="Mark.Target" HitInterval="0.15" MaxHitCount="3" Radius="1.5" Length="60"
        EffectPath="Star.Beam")",
     ""},
    {MultiLockOnLaser, "MultiLockOnLaser", "", {Damage}, R"(AliveTime="0.8")", Laser + Laser},
    {BulletRush,
     "BulletRush",
     "",
     {Damage},
     R"(BulletEffectPath="Anchor" FirstCollisionEffectPath="Star.Hit"
        BulletRadius="1")",
     R"(<RushInfo DamageType="Force" MaxHitCount="1" TotalProcessTime="1.3"><MoveParam MoveSpeed="55"/>)" +
         Splash + "</RushInfo>"},
    {SplashOnHitTarget,
     "SplashOnHitTarget",
     "",
     {Damage},
     R"(AliveTime="0.7" MarkingEffectPath="Mark.Target" HitTime="0.3" MaxHitCount="2")",
     Splash},
    {NextTurn, "Empty", "", {}, "", ""},
};

class Additions {
public:
    // Inserts before the last closing tag in the text, which must be that of the root element.
    // Records thus become its last children, in the order they are added.
    void AddRecord(const std::string& file, const std::string& record) {
        std::string& text = TextOf(file);
        text.insert(text.rfind("</"), record);
    }

    // Inserts before the last square bracket, which must close the array of rows. The row starts
    // with a comma, so the array must already hold at least one. The values are the remaining JSON
    // members, without braces around them.
    void AddRow(const std::string& file, int id, const std::string& values) {
        std::string& text = TextOf(file);
        text.insert(text.rfind(']'), fmt::format(R"(, {{"Id": {}, "Level": 1, {}}})", id, values));
    }

    // TrollPotion's single row becomes Id 90050, Level 1, Type Hp, with MonsterValue and
    // SummonerValue both 80. A card without rows leaves the file alone, and does not even copy it.
    void AddRows(const std::string& file, const Card& card) {
        for (const Row& row : card.Rows)
            AddRow(file, card.Id,
                   fmt::format(R"("Type": "{0}", "MonsterValue": {1}, "SummonerValue": {1})", row.Type,
                               row.Value));
    }

    // The first call for a file copies the shipped text; later calls get that same copy back,
    // since try_emplace leaves an existing entry as it is, and so earlier additions survive. The
    // shipped text is looked up by its lower-case name with the bundle in front, but the copy is
    // kept under the name as given.
    std::string& TextOf(const std::string& file) {
        return Changed.try_emplace(file, _shipped.at("static_data/common:" + Engine::ToLower(file)))
            .first->second;
    }

    // Keyed by the name exactly as the caller spells it, so a second spelling of one file would
    // start a second copy without the first one's additions.
    MemoryBundles::Files Changed;

private:
    const MemoryBundles::Files _shipped = GameDataFiles();
};

// Clones the first record found for 908. Clones are appended at the end of the file under other
// ids, so the search still meets the original when the text already holds some.
std::string MonsterWithCombo(const std::string& actors, int id) {
    const size_t begin = actors.find(R"(<ActorInfo Id="908")");
    std::string record = actors.substr(begin, actors.find("</ActorInfo>", begin) - begin) + "</ActorInfo>";
    // Adding 2 skips the equals sign and the opening quote, and the next three characters are
    // overwritten: Id 908 becomes 990, and so does the combo's id. Both old numbers must have
    // three digits, or part of one would remain or the closing quote would be lost. The tag name
    // is part of the first search so that it meets the record's own Id.
    for (const std::string attribute : {"<ActorInfo Id", "ComboActionInfoId"})
        record.replace(record.find(attribute) + attribute.size() + 2, 3, std::to_string(id));
    return record;
}

std::string ComboRecord(const Card& combo) {
    return fmt::format(R"(<ComboActionInfo xsi:type="{}" Id="{}" {}>{}
        <ClientInfo Name="ComboAction.908.Name" DescText="ComboAction.908.Desc" ActionMessage="ComboAction.908.Name"
            ActivateEffectPath="Action.Start" StrongActivateEffectPath="Action.Start" HitEffectPath="Leaf.Hit"
            StrongHitEffectPath="Leaf.Hit"/></ComboActionInfo>)",
                       combo.Kind, combo.Id, combo.Attributes, combo.Children);
}

std::string SkillRecord(const Card& skill) {
    std::string children = skill.Children;
    if (*skill.CastOn != 0)
        children += fmt::format("<InstantSkillType>{}</InstantSkillType>", skill.CastOn);
    // One type for each row that AddRows writes for this card. Both come from Rows, so the record
    // and the table agree.
    for (const Row& row : skill.Rows)
        children += fmt::format("<TableType>{}</TableType>", row.Type);
    // The prefab is named after the kind, except for NextTurn, whose kind is Empty. The texts are
    // borrowed from skill 90001.
    return fmt::format(R"(<SkillInfo xsi:type="{}" Id="{}" {} UsingCost="1" CoolTimeTurn="1" PostDelay="0.2"
            PrefabPath="prefab:Skills/{}"
            Name="Skill.90001.Name" DescText="Skill.90001.Desc" SpeechText="Skill.90001.Speech"
            CastType_Tooltip="Skill.Target.Shooter" HitEffectPath="Star.Hit">{}
        <ShotAction Skill_StartTime="0.1" SkillAtk_Animation_DelayTime="0.1" SkillAtk_StartTime="0.3"/>
        <IntervalAction SpeechText="Skill.90001.Speech" SummonerAnimation_DelayTime="0.1" AttackStartTime="0.4"/>
        </SkillInfo>)",
                       skill.Kind, skill.Id, skill.Attributes, skill.Id == NextTurn ? "NextTurn" : skill.Kind,
                       children);
}

}

// A combo's id serves four places: the cloned monster, its row of level 1, the combo's record and
// the combo's rows. A skill needs just a record and rows. Each call starts again from the shipped
// files.
MemoryBundles::Files Files() {
    Additions files;
    for (const Card& combo : Combos) {
        files.AddRecord("ActorInfo.xml", MonsterWithCombo(files.TextOf("ActorInfo.xml"), combo.Id));
        files.AddRow(
            "ActorTableInfo.json", combo.Id,
            R"("Hp": 420, "HitDamage": 52, "SummonerHitDamage": 36, "ReduceSummonerHpWhenDead": 120)");
        files.AddRecord("ComboActionInfo.xml", ComboRecord(combo));
        files.AddRows("ComboActionTableInfo.json", combo);
    }
    for (const Card& skill : Skills) {
        files.AddRecord("SkillInfo.xml", SkillRecord(skill));
        files.AddRows("SkillTableInfo.json", skill);
    }
    return files.Changed;
}

}
