/*
 * Holds the radius, damage multiplier and hit delay as plain data.
 */
using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

[Ops(Copy)]
public struct BoomAbility : IComponent { public float Radius, DamageMultiplier, DelayBeforeHit; }
