using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Base class of steps that count how often one kind of tower has stunned a unit.</summary>
public abstract class AddCountStunConfig<T> : ActionNodeConfig where T : struct, IStunCount
{
    public required IIntValueProvider AddCountProvider { get; init; }

    /// <summary>With <see cref="EModifierType.Add"/>, the value is added to the count. With any other type, it replaces the count.</summary>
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
