using Corvane.Battle.Constructor;
using Corvane.Config.Cards;
using Corvane.Config.Waves;

namespace Corvane.Battle.Abilities;

/// <summary>What cards and units do in one battle. Trees remember the battle that they are built for, so each has its own.</summary>
public sealed class CardTrees(ContentFiles files)
{
    private readonly Dictionary<object, ContentTrees> _trees = [];

    /// <summary>Those that belong to no card.</summary>
    public CommonContent Common => files.Common;

    public bool Has(TowerConfig tower) => files.Towers.ContainsKey(tower.Id);

    public bool Has(HeroConfig hero) => files.Heroes.ContainsKey(hero.Id);

    public bool Has(UnitConfig unit) => files.Units.ContainsKey(unit.NameID);

    public TowerTrees Of(TowerConfig tower) =>
        Of(tower, () => (files.Towers.GetValueOrDefault(tower.Id)?.Build(tower) ?? new()).NamedAfter(tower.Key));

    public AbilityTrees Of(HeroConfig hero) =>
        Of(hero, () => (files.Heroes.GetValueOrDefault(hero.Id)?.Build(hero) ?? new()).NamedAfter(hero.Key));

    public AbilityTrees Of(UnitConfig unit) =>
        Of(unit, () => (files.Units.GetValueOrDefault(unit.NameID)?.Build(unit) ?? new()).NamedAfter(unit.NameID));

    /// <summary>What a talent adds to its tower.</summary>
    public IReadOnlyList<IComponentConfig> Of(TalentConfig talent) =>
        files.Towers.GetValueOrDefault(talent.TowerId)?.Talents.GetValueOrDefault(talent.TalentId) ?? [];

    private T Of<T>(object owner, Func<T> build) where T : ContentTrees
    {
        if (!_trees.TryGetValue(owner, out var trees)) _trees.Add(owner, trees = build());
        return (T)trees;
    }
}
