/*
 * Holds one constant for each state and parameter through which AnimationController drives or
 * reads a model. The texts have to match the names inside the models' animators, so renaming one
 * means changing both sides. Some names serve as a state and a parameter at once.
 */
#pragma once

#include "engine/animation/AnimationController.h"

// The states and parameters that every actor's model has, with their numbers worked out by the compiler.
namespace Battle::AnimationHash {

inline constexpr Engine::AnimationName Idle{"Idle"};
inline constexpr Engine::AnimationName Idle_Start{"Idle_Start"};
// A bool; a forced change also fades to Idle_Start. The next two pairs work likewise.
inline constexpr Engine::AnimationName ChangeDefence{"ChangeDefence"};
inline constexpr Engine::AnimationName ChangeComboAction{"ChangeComboAction"};
inline constexpr Engine::AnimationName ComboAction_Start{"ComboAction_Start"};
inline constexpr Engine::AnimationName ChangeActive{"ChangeActive"};
inline constexpr Engine::AnimationName Attack_Idle_Start{"Attack_Idle_Start"};
inline constexpr Engine::AnimationName Pressed{"Pressed"};
inline constexpr Engine::AnimationName Jump{"Jump"};
// Hit1 and Hit2 take turns, so a model needs both.
inline constexpr Engine::AnimationName Hit1{"Hit1"};
inline constexpr Engine::AnimationName Hit2{"Hit2"};
inline constexpr Engine::AnimationName Shot{"Shot"};
inline constexpr Engine::AnimationName ShotEnd{"ShotEnd"};
// Read from a monster's animator and never written: the rate at or below which its shot ends.
inline constexpr Engine::AnimationName ShotEndSpeed{"ShotEndSpeed"};
inline constexpr Engine::AnimationName ShotReady{"ShotReady"};
inline constexpr Engine::AnimationName Shot_Set{"Shot_Set"};
inline constexpr Engine::AnimationName Skill_Casting_Ready{"Skill_Casting_Ready"};
inline constexpr Engine::AnimationName Skill_Attack{"Skill_Attack"};
// The number set along with the Skill_Attack trigger to choose the variant.
inline constexpr Engine::AnimationName Skill_Attack_Index{"Skill_Attack_Index"};
inline constexpr Engine::AnimationName Skill_DeadlyShot{"Skill_DeadlyShot"};
inline constexpr Engine::AnimationName Skill_DeadlyShot_Index{"Skill_DeadlyShot_Index"};
inline constexpr Engine::AnimationName ReceiveShotInfo{"ReceiveShotInfo"};
inline constexpr Engine::AnimationName NormalShot_Ready{"NormalShot_Ready"};
inline constexpr Engine::AnimationName Projectile{"Projectile"};
inline constexpr Engine::AnimationName Summon{"Summon"};
// Both a bool and a state, used by combo actions and automatic ones.
inline constexpr Engine::AnimationName ActiveComboAction{"ActiveComboAction"};
inline constexpr Engine::AnimationName ComboActionLoop{"ComboActionLoop"};
inline constexpr Engine::AnimationName ActiveSlingAction{"ActiveSlingAction"};
inline constexpr Engine::AnimationName SlingActionLoop{"SlingActionLoop"};
inline constexpr Engine::AnimationName SummonerAction{"SummonerAction"};
// The bool for the result; Win_Start is the state that is faded to. Lose is split in the same way.
inline constexpr Engine::AnimationName Win{"Win"};
inline constexpr Engine::AnimationName Win_Start{"Win_Start"};
inline constexpr Engine::AnimationName Lose{"Lose"};
inline constexpr Engine::AnimationName Lose_Start{"Lose_Start"};
inline constexpr Engine::AnimationName Appear{"Appear"};
inline constexpr Engine::AnimationName Emotion{"Emotion"};
inline constexpr Engine::AnimationName EmotionIndex{"EmotionIndex"};
// The state that a fainting summoner fades to, and the bool that stays true until it recovers.
inline constexpr Engine::AnimationName Faint{"Faint"};
// Given in tenths: 10 is full speed.
inline constexpr Engine::AnimationName MoveSpeed{"MoveSpeed"};

}
