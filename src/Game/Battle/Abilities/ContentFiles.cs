namespace Corvane.Battle.Abilities;

/// <summary>What cards and units do, by the id that each class of this folder names.</summary>
public sealed class ContentFiles(params IEnumerable<object> contents)
{
    private readonly object[] _contents = [.. contents];

    /// <summary>Every class of this folder.</summary>
    public static ContentFiles All { get; } = new(typeof(ContentFiles).Assembly.GetTypes()
        .Where(type => !type.IsAbstract && (type.IsSubclassOf(typeof(TowerContent)) || type.IsSubclassOf(typeof(HeroContent)) || type.IsSubclassOf(typeof(UnitContent))))
        .Select(type => Activator.CreateInstance(type)!));

    public IReadOnlyDictionary<int, TowerContent> Towers => field ??= _contents.OfType<TowerContent>().ToDictionary(content => content.TowerId);

    public IReadOnlyDictionary<int, HeroContent> Heroes => field ??= _contents.OfType<HeroContent>().ToDictionary(content => content.HeroId);

    public IReadOnlyDictionary<string, UnitContent> Units => field ??= _contents.OfType<UnitContent>().ToDictionary(content => content.NameId);
}
