using Corvane.Battle.Constructor;
using Corvane.Config.Cards;
using Corvane.Config.Waves;

namespace Corvane.Battle.Abilities;

/// <summary>
/// The trees of all cards and units for one battle. Trees remember the battle that they are built for, so each battle needs its own.
/// </summary>
public sealed class CardTrees(ContentFiles files)
{
    private readonly Dictionary<object, ContentTrees> _trees = [];

    /// <summary>The trees that belong to no card or unit.</summary>
    public CommonContent Common => files.Common;

    /// <summary>Whether there is a <see cref="TowerContent"/> for the tower. Without one, it isn't released.</summary>
    public bool Has(TowerConfig tower) => files.Towers.ContainsKey(tower.Id);

    /// <summary>Whether there is a <see cref="HeroContent"/> for the hero. Without one, he isn't released.</summary>
    public bool Has(HeroConfig hero) => files.Heroes.ContainsKey(hero.Id);

    /// <summary>Whether there is a <see cref="UnitContent"/> for the unit. Without one, it only walks.</summary>
    public bool Has(UnitConfig unit) => files.Units.ContainsKey(unit.NameID);

    /// <summary>Returns what the tower does. It is built at the first call.</summary>
    public TowerTrees Of(TowerConfig tower) =>
        Of(tower, () => (files.Towers.GetValueOrDefault(tower.Id)?.Build(tower) ?? new()).NamedAfter(tower.Key));

    /// <summary>Returns what the hero's skill does. It is built at the first call.</summary>
    public AbilityTrees Of(HeroConfig hero) =>
        Of(hero, () => (files.Heroes.GetValueOrDefault(hero.Id)?.Build(hero) ?? new()).NamedAfter(hero.Key));

    /// <summary>Returns what the unit does. It is built at the first call.</summary>
    public AbilityTrees Of(UnitConfig unit) =>
        Of(unit, () => (files.Units.GetValueOrDefault(unit.NameID)?.Build(unit) ?? new()).NamedAfter(unit.NameID));

    /// <summary>Returns the components that the talent adds to the entity that stands for its kind of tower.</summary>
    public IReadOnlyList<IComponentConfig> Of(TalentConfig talent) =>
        files.Towers.GetValueOrDefault(talent.TowerId)?.Talents.GetValueOrDefault(talent.TalentId) ?? [];

    private T Of<T>(object owner, Func<T> build) where T : ContentTrees
    {
        if (!_trees.TryGetValue(owner, out var trees)) _trees.Add(owner, trees = build());
        return (T)trees;
    }
}
