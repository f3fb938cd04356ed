/*
 * Builds the trees of towers, heroes and units in a world made for this check alone, and gathers
 * what goes wrong in _faults. Check listens to which values of a row are read while its trees are
 * built, then compares them with the values that the row has. The class is also the logger behind
 * the build context, so that warnings and errors from the builders land in the same list. That
 * list is never emptied, so use an instance for one run.
 */
using System.Text.Json;
using Corvane.Battle.Abilities;
using Corvane.Battle.Constructor;
using Corvane.Battle.View;
using Corvane.Config;
using Corvane.Config.Reading;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Ecs;
using Corvane.Engine;

namespace Corvane.Dev.Linter;

/// <summary>Checks that the ability trees of every card and unit can be built, and that they read all values of the tables.</summary>
internal sealed class TreesCheck(GameConfig config, ContentFiles files) : IContentCheck, ILogger
{
    private readonly List<string> _faults = [];

    public IEnumerable<string> FindFaults()
    {
        // The world is disposed on return. That is early enough, since all trees are built before
        // the finished list is handed out, unlike in an iterator.
        using var world = new World();
        var trees = new CardTrees(files);
        var context = new ReleaseBuildContext(new ConstructorStorage
        {
            World = world,
            GameConfig = config,
            SceneDataTransfer = new SceneDataTransfer(),
            Trees = trees,
            Tutorial = new TutorialData(),
            Random = new Random(1),
            Log = new TreeLog(this),
            Templates = new BattleTemplates(),
        });

        // The trees are fetched inside the lambda, so that values read while they are made count
        // as read, and exceptions there are caught by Check.
        foreach (var tower in config.TowersConfig.Towers.Where(trees.Has))
            Check($"towers.json: {tower.Key}", tower.Fixed, () => Build(trees.Of(tower), context));
        foreach (var hero in config.HeroesConfig.Heroes.Where(trees.Has))
            Check($"heroes.json: {hero.Key}", hero.Fixed, () => Build(trees.Of(hero), context));
        foreach (var unit in config.ResourcesConfig.UnitsConfigs.UnitConfigs.Where(trees.Has))
            Check($"units.json: {unit.NameID}", unit.Fixed, () => Build(trees.Of(unit), context));
        // The opposite direction: tower classes whose id has no row in the table.
        foreach (var id in files.Towers.Keys.Where(id => !config.TowersConfig.CheckTowerId(id)))
            _faults.Add($"towers.json has no row for {files.Towers[id].GetType().Name}");
        foreach (var talent in files.Towers.Values
            .SelectMany(static tower => tower.Talents.Keys)
            .Except(config.TalentsConfig.Talents.Select(static talent => talent.TalentId)))
            _faults.Add($"talents.json has no {talent}, which its tower's class lists");
        return _faults;
    }

    void ILogger.Print(string text)
    {
    }

    void ILogger.PrintWarning(string text) => _faults.Add(text);

    void ILogger.PrintError(string text) => _faults.Add(text);

    private static void Build(TowerTrees trees, IBuildContext context)
    {
        // Wraps the tower's own parts so that the other overload builds them, before the abilities
        // and the initializing nodes.
        Build(new AbilityTrees { Components = trees.TowerComponents, InstallPacks = trees.TowerInstallPacks }, context);
        foreach (var ability in trees.Abilities) Build(ability, context);
        trees.InitializeTowerNodeConfig?.Build(context);
        trees.InitializeSkillNodeConfig?.Build(context);
        trees.PostInitializedTeamEffect?.Build(context);
    }

    private static void Build(AbilityTrees trees, IBuildContext context)
    {
        foreach (var component in trees.Components) component.Build(context);
        foreach (var effect in trees.InstallPacks) effect.Build(context);
        trees.InitializeNodeConfig?.Build(context);
    }

    /// <summary>
    /// Builds the trees of a row, and notes the values of the row that were not read, are empty, or are below zero where they must not be.
    /// </summary>
    private void Check(string name, RowValues values, Action build)
    {
        // The keys that were read, and those for which at least one reader allowed a value below
        // zero.
        var (read, signed) = (new HashSet<string>(), new HashSet<string>());
        values.Reading += Note;
        try
        {
            build();
            // Reached only if the build succeeds. After an exception, values that the build never
            // got to would wrongly count as unread.
            foreach (var (key, value) in values.Values)
            {
                if (!read.Contains(key)) _faults.Add($"{name} has the value {key}, which nobody reads");
                // An empty value is a fault even if its key is signed; a negative one only if it
                // isn't.
                if (IsEmpty(value) || !signed.Contains(key) && NumbersIn(value).Any(static number => number < 0))
                    _faults.Add($"{name} has the value {key}, which is empty or below zero");
            }
        }
        catch (Exception exception)
        {
            _faults.Add($"{name} cannot be built: {exception.GetBaseException().Message}");
        }
        finally
        {
            // Has to happen after a failure too, or later reads of these values would still call
            // Note.
            values.Reading -= Note;
        }

        void Note(string key, bool maySink)
        {
            read.Add(key);
            if (maySink) signed.Add(key);
        }
    }

    /// <summary>
    /// Looks into nested arrays, so [[1], []] counts as empty. Values other than arrays never do.
    /// </summary>
    private static bool IsEmpty(JsonElement value) =>
        value.ValueKind == JsonValueKind.Array && (value.GetArrayLength() == 0 || value.EnumerateArray().Any(IsEmpty));

    /// <summary>
    /// Flattens nested arrays: [1, [2, -3]] gives 1, 2 and -3. Texts, bools and objects give
    /// nothing.
    /// </summary>
    private static IEnumerable<double> NumbersIn(JsonElement value) => value.ValueKind switch
    {
        JsonValueKind.Number => [value.GetDouble()],
        JsonValueKind.Array => value.EnumerateArray().SelectMany(NumbersIn),
        _ => [],
    };
}
