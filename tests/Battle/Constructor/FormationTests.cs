/*
 * Builds teams of towers from small text boards and compares the results as boards of the same
 * shape. Build places a tower with an ability on each marked place, a recalculating tree is
 * performed, and Board reads one digit back from each tower. The places, towers and abilities are
 * linked to each other and to one team, and those links must be complete before a tree runs. A
 * board has three rows of five, while the array of places is indexed by column first.
 */
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.View;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle.Constructor;

/// <summary>
/// Tests towers that depend on where others of their kind stand. A board is written row by row, with a letter or digit for each tower and a dot
/// for each free place.
/// </summary>
public sealed class FormationTests : IDisposable
{
    private readonly TreeWorld _world = new();
    private readonly Entity _team;
    private readonly Entity[,] _places = new Entity[5, 3];

    public FormationTests()
    {
        _team = _world.Entity(new Team(), new TeamTowerPlaces { TowerPlaces = _places });
        // The team entity is a member of itself, so a tree performed on it finds its team the same
        // way as on a tower, and the same component can be handed to towers and abilities.
        _team.Set(new InTeam { TeamEntity = _team });
        // The array was handed to the team above while still empty. The loop fills that same
        // array, so it must not be replaced by a new one.
        for (var x = 0; x < 5; x++)
            for (var y = 0; y < 3; y++)
                _places[x, y] = _world.Entity(new TowerPlace { IndexPosition = new(x, y) });
    }

    public void Dispose() => _world.Dispose();

    /// <summary>Puts a tower with the given ability on each place that has a letter.</summary>
    private void Build(string board, IComponent ability)
    {
        var rows = board.Split('/');
        for (var x = 0; x < 5; x++)
            for (var y = 0; y < 3; y++)
                if (rows[y][x] != '.') Place(_places[x, y], ability);
    }

    private void Place(Entity place, IComponent kind)
    {
        var view = _world.Context.Storage.Templates.Get(Content.Config.TowersConfig.Towers[0]).Create();
        var tower = _world.Entity(_team.Get<InTeam>(), new TowerPhase(), new TowerPlaceEntityLink { TowerPlaceEntity = place },
            new TowerAnimatorLink { Animator = view.Get<TowerAnimator>()! });
        var ability = _world.Entity(kind, _team.Get<InTeam>(), new AbilityTag { Tag = "AutoAttack" }, new TowerEntityLink { TowerEntity = tower },
            new TowerPlaceEntityLink { TowerPlaceEntity = place });
        tower.Set(new AbilityList { AbilitiesEntities = new() });
        // The ability already points to its tower, and this adds the way back. It is the tower's
        // sole ability, which is why Ability may take index 0.
        tower.Get<AbilityList>().AbilitiesEntities.Add(ability);
        // Board finds towers through this link and writes a dot for a place without it.
        place.Set(new TowerEntityLink { TowerEntity = tower });
    }

    /// <summary>Writes the board, with the digit that <paramref name="read"/> returns for each tower.</summary>
    private string Board(Func<Entity, int> read) => string.Join('/', Enumerable.Range(0, 3).Select(y => string.Concat(Enumerable.Range(0, 5).Select(x =>
        _places[x, y].Has<TowerEntityLink>() ? $"{read(_places[x, y].Get<TowerEntityLink>().TowerEntity)}" : "."))));

    private static Entity Ability(Entity tower) => tower.Get<AbilityList>().AbilitiesEntities[0];

    private static int Phase(Entity tower) => tower.Get<TowerPhase>().Phase;

    /// <summary>
    /// Towers touch along rows and columns, not diagonally. In the first board the three at the
    /// upper left count 3, the one at column 3 stands alone with 1, and the pair at the bottom
    /// counts 2. The second board has diagonal neighbours, so each counts 1.
    /// </summary>
    [Theory]
    [InlineData("PP.P./P..../...PP", "33.1./3..../...22")]
    [InlineData("P.P../.P.../P.P..", "1.1../.1.../1.1..")]
    [InlineData("PP.../PP.../PP...", "66.../66.../66...")]
    public void Psyhos_that_touch_form_a_group(string board, string sizes)
    {
        Build(board, new NcPsyho());
        _world.Perform(new RecalculatePsyhoANodeConfig(), _team);
        Assert.Equal(sizes, Board(tower => Ability(tower).Get<NcPsyho>().GroupCount));
    }

    /// <summary>
    /// Phase 1 means no full line, 2 a full row, 3 a full column and 4 both. In the last board the
    /// corner tower belongs to the full row and the full column and gets 4, the rest of its row 2
    /// and the rest of its column 3.
    /// </summary>
    [Theory]
    [InlineData("PP.../...../....P", "11.../...../....1")]
    [InlineData("PPPPP/P..../....P", "22222/1..../....1")]
    [InlineData("PPPPP/P..../P....", "42222/3..../3....")]
    public void Priests_are_rewarded_for_full_rows_and_columns(string board, string phases)
    {
        Build(board, new Priest { HorizontalBuff = 0.1f, VerticalBuff = 0.2f, CrossBuff = 0.3f, SkillBuff = 0.5f });
        _world.Perform(new UpdatePriestStateANodeConfig(), _team);
        Assert.Equal(phases, Board(Phase));

        var skill = _world.Entity(new PriestSkillTag(), new NcActiveSkillTimer(), _team.Get<InTeam>());
        _world.World.Commit();
        _world.Perform(new UpdatePriestStateANodeConfig(), _team);
        // While a skill of the team is running, each priest carries the skill buff, even one
        // outside a full line. A 0 would be a tower without it.
        Assert.DoesNotContain('0', Board(tower => Ability(tower).GetBuff<PriestBuff>()?.SkillBuff == 0.5f ? 1 : 0));

        skill.Dispose();
        _world.Perform(new UpdatePriestStateANodeConfig(), _team);
        // With the skill gone, a priest outside a full line must lose its buff altogether and
        // reads 0, while the others keep buff and phase: "22222/1..../....1" becomes
        // "22222/0..../....0".
        Assert.Equal(phases.Replace('1', '0'), Board(tower => Ability(tower).HasBuff<PriestBuff>() ? Phase(tower) : 0));
    }

    [Fact]
    public void Singers_rest_away_from_the_road()
    {
        Build("S..../.SS../.....", new Singer());
        NodeConfig tree = new InitializeSingerAbilityANodeConfig { SingerAoeRangeProvider = new Number(() => 1) };
        foreach (var (x, y) in new[] { (0, 0), (1, 1), (2, 1) })
        {
            var tower = _places[x, y].Get<TowerEntityLink>().TowerEntity;
            Ability(tower).Set(new AttackInterval { BaseInterval = 2 });
            _world.Perform(tree, tower);
        }
        // The tower in the top row gets phase 1 and the two in the middle row phase 3.
        Assert.Equal("1..../.33../.....", Board(Phase));
        // The attack timer starts at the base interval of 2 for the first singer. The two in phase
        // 3 have no timer, which is read as 0.
        Assert.Equal("2..../.00../.....", Board(tower => Ability(tower).Has<AttackTimer>() ? (int)Ability(tower).Get<AttackTimer>().Timer : 0));
    }
}
