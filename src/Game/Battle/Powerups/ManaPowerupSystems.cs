/*
 * Changes the mana of a battle through powerups, in two ways. KillRewardPowerupSystem goes through
 * the kills while its powerup is there and multiplies what they pay, by 1.5 or by 0.5 in its two
 * subclasses. The subclasses of GiftPowerupSystem instead hand mana to a team and request a sound.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Rewards;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Battle.Powerups;

/// <summary>A powerup that multiplies the mana that killed enemies pay, and the mana that carriers have with them.</summary>
public abstract class KillRewardPowerupSystem<T>(float factor) : PowerupSystem<T> where T : struct, IComponent
{
    private Filter _kills = null!;

    public override void Awake()
    {
        base.Awake();
        // Before the reward is worked out.
        _kills = World.Filter.AtOnce<FragEvent>().With<TargetEntity>().Build();
    }

    protected override void Update(Entity entity, float deltaTime)
    {
        foreach (var kill in _kills)
        {
            // The cast drops the fraction: 25 times 1.5 gives 37, and 5 times 0.5 gives 2.
            if (kill.Has<MutagenTransporter>()) kill.Get<MutagenTransporter>().Value = (int)(kill.Get<MutagenTransporter>().Value * factor);
            // A target that is gone has no reward left to change, but the carried mana above is
            // multiplied all the same.
            if (kill.Get<TargetEntity>().Target is not { } unit || !unit.IsValid()) continue;
            unit.MultiplyManaReward(factor);
        }
    }
}

public sealed class BurstOfManaPowerupSystem() : KillRewardPowerupSystem<BurstOfManaPowerup>(1.5f);

public sealed class TaxPowerupSystem() : KillRewardPowerupSystem<TaxPowerup>(0.5f);

public sealed class ManaEmissionPowerupSystem : GiftPowerupSystem<ManaEmissionPowerup>
{
    private const float Amount = 500;

    protected override void Give(Entity team) => team.GainMana(Amount).Set<SoundGetMutagenRequest>();
}

/// <summary>Doubles the mana that each side has.</summary>
public sealed class DepositPowerupSystem : GiftPowerupSystem<DepositPowerup>
{
    protected override void Give(Entity team) => team.GainMana(team.Get<Mana>().Value).Set<SoundGetMutagenRequest>();
}
