using Corvane.Battle.Components;
using Corvane.Ecs;
using Corvane.Engine.Chance;

namespace Corvane.Battle.Constructor;

public sealed class ShuffleManySelector : CollectingSelector
{
    private Random _random = null!;

    public required IManySelector SourceManySelector { get; init; }

    public override void OnBuild(IBuildContext context) => _random = context.Storage.Random;

    protected override void Collect(Entity entity)
    {
        Add(SourceManySelector.Select(entity));
        _random.Shuffle(Found.AsSpan());
    }
}

/// <summary>Selects some entities of another selection at random.</summary>
public sealed class ManySelectRandom : CollectingSelector
{
    private readonly FastList<Entity> _left = new();
    private Random _random = null!;

    public required IManySelector ManySelector { get; init; }
    /// <summary>How many entities are selected. If null, or more than there are, it is the size of the other selection.</summary>
    public IIntValueProvider? CountProvider { get; init; }

    /// <summary>Whether each entity can be selected only once.</summary>
    public bool AreUniqueOnly { get; init; }

    public override void OnBuild(IBuildContext context) => _random = context.Storage.Random;

    protected override void Collect(Entity entity)
    {
        _left.Clear();
        foreach (var selected in ManySelector.Select(entity)) _left.Add(selected);
        if (_left.Length == 0) return;

        var count = Math.Min(CountProvider?.GetValue(entity) ?? _left.Length, _left.Length);
        for (var i = 0; i < count; i++)
        {
            var index = _random.Next(_left.Length);
            Add(_left[index]);
            if (AreUniqueOnly) _left.RemoveAt(index);
        }
    }
}

/// <summary>Selects an entity at random. If the current entity's target is still among the candidates, it stays selected.</summary>
public sealed class SelectRandomTarget : ISelector
{
    private readonly List<Entity> _candidates = [];
    private Random _random = null!;

    public required IManySelector ManySelector { get; init; }

    public void OnBuild(IBuildContext context) => _random = context.Storage.Random;

    public Entity? GetEntity(Entity entity)
    {
        var present = entity.Has<TargetEntity>() ? entity.Get<TargetEntity>().Target : null;
        _candidates.Clear();
        foreach (var selected in ManySelector.Select(entity))
        {
            if (selected == present) return present;
            _candidates.Add(selected);
        }
        return _random.RandomElement(_candidates);
    }
}

/// <summary>Selects an entity at random. All have the same chance, even if one is listed several times.</summary>
public sealed class SelectRandom : ISelector
{
    private readonly EntitySet _cache = new();
    private Random _random = null!;

    public required IManySelector ManySelector { get; init; }

    public void OnBuild(IBuildContext context) => _random = context.Storage.Random;

    public Entity? GetEntity(Entity entity)
    {
        _cache.Clear();
        foreach (var selected in ManySelector.Select(entity)) _cache.Add(selected);
        return _cache.Count == 0 ? null : _cache[_random.Next(_cache.Count)];
    }
}
