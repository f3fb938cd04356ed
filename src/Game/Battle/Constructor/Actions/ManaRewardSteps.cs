using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Sets the mana that is paid for a unit's death, or by a request. If the value is 0, the children are skipped.</summary>
public sealed class SetManaRewardANodeConfig : ActionNodeConfig
{
    public required IIntValueProvider IntValueProvider { get; init; }
    public int AddValue { get; init; }
    /// <summary>Whether the mana comes from the hero Racketeer. Bonuses of factions don't raise it then.</summary>
    public bool IsRacketeer { get; init; }
    /// <summary>Whether the mana for a unit's death goes to the other side, not to the one on whose road the unit walks.</summary>
    public bool IsReverseTeamRewards { get; init; }
    /// <summary>Whether the side's laboratory bonus for mana from towers counts.</summary>
    public bool MultiplyByDna { get; init; }

    protected override Entity? Next(Entity entity)
    {
        var value = IntValueProvider.GetValue(entity);
        if (value == 0) return null;

        entity.Set(new ManaReward
        {
            Value = MultiplyByDna ? MathF.Round((1 + DnaBonus(entity)) * (value + AddValue)) : value + AddValue,
            IsRacketeer = IsRacketeer,
            IsReverseTeamRewards = IsReverseTeamRewards,
        });
        return entity;
    }

    private static float DnaBonus(Entity entity) =>
        entity.Has<InTeam>() && entity.GetTeam() is var team && team.Has<DnaMoreMutagenFromTower>()
            ? team.Get<DnaMoreMutagenFromTower>().Value
            : 0;
}

/// <summary>Sets the mana that is added to the reward for a unit's death.</summary>
public sealed class SetMutagenRewardAddANodeConfig : ActionNodeConfig
{
    public required IFloatValueProvider AddProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new ManaRewardAdd { Value = AddProvider.GetValue(entity) });
}

/// <summary>Sets the factor on the reward for a unit's death.</summary>
public sealed class SetMutagenRewardMultiplierANodeConfig : ActionNodeConfig
{
    private TreeLog _log = null!;

    public required IFloatValueProvider MutagenRewardMultiplier { get; init; }

    /// <summary>Whether a factor that is already there is multiplied. If false, it is replaced, and the log gets an error.</summary>
    public bool Multiply { get; init; }

    protected override void OnBuild(IBuildContext context) => _log = context.Storage.Log;

    protected override void Act(Entity entity)
    {
        var factor = MutagenRewardMultiplier.GetValue(entity);
        if (entity.Has<ManaRewardMultiplier>())
        {
            var known = entity.Get<ManaRewardMultiplier>().Value;
            if (!Multiply) _log.Error("SetMutagenRewardMultiplierANode overriding ManaRewardMultiplier. Maybe need to set 'multiply'");
            else if (!known.IsNear(0)) factor *= known;
        }
        entity.Set(new ManaRewardMultiplier { Value = factor });
    }
}

/// <summary>Takes mana from the side. If the side has too little, it keeps all and the children are skipped.</summary>
public sealed class SpendManaANodeConfig : ActionNodeConfig
{
    public required IIntValueProvider Price { get; init; }

    protected override Entity? Next(Entity entity) => entity.GetTeam().TrySpendMana(Price.GetValue(entity)) ? entity : null;
}
