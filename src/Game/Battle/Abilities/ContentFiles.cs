using Corvane.Config;
using Corvane.Data;

namespace Corvane.Battle.Abilities;

/// <summary>Finds the classes that say what cards and units do, such as <see cref="TowerContent"/>, by the id of the card or unit.</summary>
public sealed class ContentFiles(params IEnumerable<object> contents)
{
    private readonly object[] _contents = [.. contents];

    /// <summary>The classes for all cards and units of the game.</summary>
    public static ContentFiles All { get; } = new(
        ((Type[])[.. GameTypes.Of<TowerContent>(), .. GameTypes.Of<HeroContent>(), .. GameTypes.Of<UnitContent>(), .. GameTypes.Of<CommonContent>()])
        .Select(static type => Activator.CreateInstance(type)!));

    /// <summary>The towers, heroes and talents that players can get. Those for which there is no class aren't released.</summary>
    public ReleasedCards Released =>
        new(Towers.Keys.ToHashSet(), Heroes.Keys.ToHashSet(), Towers.Values.SelectMany(static tower => tower.Talents.Keys).ToHashSet());

    public CommonContent Common => field ??= _contents.OfType<CommonContent>().Single();

    public IReadOnlyDictionary<int, TowerContent> Towers => field ??= _contents.OfType<TowerContent>().ToDictionary(content => content.TowerId);

    public IReadOnlyDictionary<int, HeroContent> Heroes => field ??= _contents.OfType<HeroContent>().ToDictionary(content => content.HeroId);

    public IReadOnlyDictionary<string, UnitContent> Units => field ??= _contents.OfType<UnitContent>().ToDictionary(content => content.NameId);
}
