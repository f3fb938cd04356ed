/*
 * Handles the powerups of co-op rounds from the draw to their end. A PickPowerupsRequest makes
 * PickPowerupsSystem draw one buff and one debuff, store them for the roulette and create an
 * InitializePowerupsRequest with a delay. When the delay is gone, InitializePowerupsSystem creates
 * one entity per powerup through PowerupExtensions. A ClearPowerupsRequest later marks these
 * entities for removal. Each request is an entity that is disposed once it has been served, so it
 * works only once.
 */
using Corvane.Battle.Components;
using Corvane.Battle.End;
using Corvane.Config.Coop;
using Corvane.Ecs;

namespace Corvane.Battle.Powerups;

/// <summary>Ends all powerups of the last co-op round. Those that have changed entities undo it in the next frame.</summary>
public sealed class ClearPowerupsSystem : EntitySystem
{
    private Filter _powerups = null!;

    public override void Awake()
    {
        base.Awake();
        _powerups = World.Filter.With<Powerup>().Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<ClearPowerupsRequest>();

    protected override void Update(Entity entity, float deltaTime)
    {
        foreach (var powerup in _powerups)
        {
            // The entities are only marked here, not disposed, which leaves their systems time to
            // see the mark and undo their changes.
            powerup.Set<ClearEntity>();
            powerup.Set<WaitFrame>();
        }
        // A request that stayed would also end the powerups of the next round.
        entity.Dispose();
    }
}

/// <summary>Chooses a good and a bad powerup for a co-op round at random. None comes again before all others have come.</summary>
public sealed class PickPowerupsSystem(Random random) : EntitySystem
{
    /// <summary>How many seconds the roulette turns that shows the chosen powerups.</summary>
    public const float SpinSeconds = 3.25f;

    /// <summary>
    /// Each kind listed here or among the debuffs needs a case in CreatePowerup, which throws
    /// otherwise.
    /// </summary>
    private readonly PowerupKind[] _buffs =
    [
        PowerupKind.BurstOfMana, PowerupKind.WildGrowth, PowerupKind.AllTogether, PowerupKind.MoreExpensive,
        PowerupKind.ManaEmission, PowerupKind.Deposit, PowerupKind.Guidance, PowerupKind.SluggishZombies,
    ];

    private readonly PowerupKind[] _debuffs =
    [
        PowerupKind.Fatigue, PowerupKind.Failure, PowerupKind.Laziness, PowerupKind.Tax,
        PowerupKind.Unteachables, PowerupKind.Weakness, PowerupKind.SportsZombies, PowerupKind.UnstoppableZombies,
    ];

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<PickPowerupsRequest>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var state = World.First<COOPWavesData>()!;
        // The queues live on the entity of the wave data, so what is left in them carries over
        // from round to round.
        if (!state.Has<PickPowerupsQueues>()) state.Set(new PickPowerupsQueues { Buffs = [], Debuffs = [] });
        var queues = state.Get<PickPowerupsQueues>();
        var (buff, debuff) = (Pick(queues.Buffs, _buffs), Pick(queues.Debuffs, _debuffs));
        state.Set(new CoopModificationRouletteData { Buff = buff, Debuff = debuff, Round = state.Get<COOPWavesData>().RoundIndex });
        var creation = World.CreateEntity();
        creation.Set(new InitializePowerupsRequest { Buff = buff, Debuff = debuff });
        // InitializePowerupsSystem passes over the request as long as it has this Delay, so the
        // powerups start only after the spin.
        creation.Set(new Delay { DelayTime = SpinSeconds });
        // By now the next request exists, so IsDrawingPowerups stays true without a gap.
        entity.Dispose();
    }

    /// <summary>
    /// Takes the next kind from a shuffled queue and refills it only when it is empty. With eight
    /// kinds, eight draws bring each of them once; the ninth starts a new order, whose first kind
    /// may equal the last one before.
    /// </summary>
    private PowerupKind Pick(Queue<PowerupKind> queue, PowerupKind[] all)
    {
        if (queue.Count == 0)
        {
            random.Shuffle(all);
            foreach (var kind in all) queue.Enqueue(kind);
        }
        return queue.Dequeue();
    }
}

/// <summary>Starts the powerups that were chosen for a co-op round, when the roulette has stopped.</summary>
public sealed class InitializePowerupsSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<InitializePowerupsRequest>().Without<Delay>();

    protected override void Update(Entity entity, float deltaTime)
    {
        // The request stays during a pause and is tried again in the next frame.
        if (World.IsPaused()) return;
        var drawn = entity.Get<InitializePowerupsRequest>();
        World.CreatePowerup(drawn.Buff);
        World.CreatePowerup(drawn.Debuff);
        entity.Dispose();
    }
}

public static class PowerupExtensions
{
    /// <summary>Whether the roulette that shows the powerups of a co-op round is still turning.</summary>
    public static bool IsDrawingPowerups(this World world) => (world.First<PickPowerupsRequest>() ?? world.First<InitializePowerupsRequest>()) is not null;

    /// <summary>Starts a powerup, which works until the co-op round is over.</summary>
    public static void CreatePowerup(this World world, PowerupKind kind)
    {
        // No entity is created, so there is nothing to clear later either.
        if (kind == PowerupKind.None) return;
        var powerup = world.CreateEntity();
        // This component is common to all powerups and lets ClearPowerupsSystem find them; the one
        // added below depends on the kind and selects the system that does the work.
        powerup.Set(new Powerup { Kind = kind });
        switch (kind)
        {
            case PowerupKind.BurstOfMana: powerup.Set<BurstOfManaPowerup>(); break;
            case PowerupKind.WildGrowth: powerup.Set<WildGrowthPowerup>(); break;
            case PowerupKind.AllTogether: powerup.Set<AllTogetherPowerup>(); break;
            case PowerupKind.MoreExpensive: powerup.Set(new MoreExpensivePowerup { Delay = 2 }); break;
            case PowerupKind.Fatigue: powerup.Set<FatiguePowerup>(); break;
            case PowerupKind.Failure: powerup.Set<FailurePowerup>(); break;
            case PowerupKind.Laziness: powerup.Set(new LazinessPowerup { DelayBeforeStun = 0.25f, StunDuration = 4 }); break;
            case PowerupKind.Tax: powerup.Set<TaxPowerup>(); break;
            case PowerupKind.Unteachables: powerup.Set<UnteachablesPowerup>(); break;
            case PowerupKind.ManaEmission: powerup.Set<ManaEmissionPowerup>(); break;
            case PowerupKind.Deposit: powerup.Set<DepositPowerup>(); break;
            case PowerupKind.Guidance: powerup.Set<GuidancePowerup>(); break;
            case PowerupKind.Weakness: powerup.Set<WeaknessPowerup>(); break;
            case PowerupKind.SportsZombies: powerup.Set<SportsZombiesPowerup>(); break;
            case PowerupKind.UnstoppableZombies: powerup.Set<UnstoppableZombiesPowerup>(); break;
            case PowerupKind.SluggishZombies: powerup.Set<SluggishZombiesPowerup>(); break;
            default: throw new ArgumentOutOfRangeException(nameof(kind), kind, null);
        }
    }
}
