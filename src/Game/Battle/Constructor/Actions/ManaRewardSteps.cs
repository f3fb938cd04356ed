using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>What a unit's death, or a request, pays. A reward of 0 ends the branch.</summary>
public sealed class SetManaRewardANodeConfig : ActionNodeConfig
{
    public required IIntValueProvider IntValueProvider { get; init; }
    public int AddValue { get; init; }
    public bool IsRacketeer { get; init; }
    public bool IsReverseTeamRewards { get; init; }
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

public sealed class SetMutagenRewardAddANodeConfig : ActionNodeConfig
{
    public required IFloatValueProvider AddProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new ManaRewardAdd { Value = AddProvider.GetValue(entity) });
}

public sealed class SetMutagenRewardMultiplierANodeConfig : ActionNodeConfig
{
    private TreeLog _log = null!;

    public required IFloatValueProvider MutagenRewardMultiplier { get; init; }

    /// <summary>Multiplies a factor that is already there instead of replacing it.</summary>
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

/// <summary>The branch goes on only when the team could pay.</summary>
public sealed class SpendManaANodeConfig : ActionNodeConfig
{
    public required IIntValueProvider Price { get; init; }

    protected override Entity? Next(Entity entity) => entity.GetTeam().TrySpendMana(Price.GetValue(entity)) ? entity : null;
}
