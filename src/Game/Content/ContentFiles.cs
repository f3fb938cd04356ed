/*
 * Finds the content classes of this assembly by reflection and creates one instance of each when a
 * ContentFiles is constructed, so a new class needs no registration.
 */
namespace Corvane.Content;

/// <summary>The classes of this folder, found by the id that each names.</summary>
public sealed class ContentFiles
{
    /// <summary>
    /// Two classes with the same id make ToDictionary throw, and the constructor fails.
    /// </summary>
    private readonly Dictionary<int, TowerContent> _towers = All<TowerContent>().ToDictionary(content => content.TowerId);
    private readonly Dictionary<int, HeroContent> _heroes = All<HeroContent>().ToDictionary(content => content.HeroId);
    private readonly Dictionary<string, UnitContent> _units = All<UnitContent>().ToDictionary(content => content.NameId);

    public IReadOnlyDictionary<int, TowerContent> Towers => _towers;

    public IReadOnlyDictionary<int, HeroContent> Heroes => _heroes;

    public IReadOnlyDictionary<string, UnitContent> Units => _units;

    /// <summary>
    /// Abstract classes are skipped; the others need a public parameterless constructor.
    /// </summary>
    private static IEnumerable<T> All<T>() => typeof(ContentFiles).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(T)) && !type.IsAbstract)
        .Select(type => (T)Activator.CreateInstance(type)!);
}
