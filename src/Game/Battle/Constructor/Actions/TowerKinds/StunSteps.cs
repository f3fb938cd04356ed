using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Counts how often one kind of tower has stunned the unit.</summary>
public abstract class AddCountStunConfig<T> : ActionNodeConfig where T : struct, IStunCount
{
    public required IIntValueProvider AddCountProvider { get; init; }

    /// <summary>Adds to the count; any other kind replaces it.</summary>
    public required EModifierType ModifierType { get; init; }

    protected sealed override void Act(Entity entity)
    {
        var count = AddCountProvider.GetValue(entity);
        if (ModifierType == EModifierType.Add && entity.Has<T>()) count += entity.Get<T>().Count;
        entity.Set(new T { Count = count });
    }
}

public sealed class AddCountStunPhotographANodeConfig : AddCountStunConfig<NcStunnedByPhotograph>;

public sealed class AddCountStunPrisonerANodeConfig : AddCountStunConfig<NcStunnedByPrisoner>;

public sealed class AddCountStunBikerPuddleANodeConfig : AddCountStunConfig<StunnedByBikerPuddleTalent1Count>;
