using Autofac;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Config.Waves;
using Corvane.Data;
using Corvane.Dev.Methods;
using Corvane.Engine.Frame;
using Corvane.Ui;

namespace Corvane.Dev;

/// <summary>What comes first in a test battle: the usual wave, or a wave or boss of the developer's own.</summary>
public enum EDevOpening
{
    Usual,
    OwnWave,
    OwnBoss,
}

/// <summary>The settings of a test battle, apart from the decks.</summary>
/// <param name="Board">The number of the saved board that is put up at the start. 0 for none.</param>
/// <param name="Waves">The developer's own waves: first that for the player's side, then that for the bot's.</param>
public sealed record TestBattlePlan(int Board, EDevOpening Opening, SideWave[] Waves);

/// <summary>The test battle, which a developer arranges to try something.</summary>
public sealed class GameTester(SceneLoader scenes, SceneDataTransfer transfer, SavedBoards boards, TowersConfig towers, ResourcesConfig resources, Waits waits)
{
    private static readonly SideWave Usual = new(Seconds: 20, Units: 10, Health: 100, Boss: "zombieKong", BossHealth: 1000);

    public TestBattlePlan Plan { get; set; } = new(0, EDevOpening.Usual, [Usual, Usual]);

    public bool IsInBattle => scenes.Current == EScene.Game;

    private DebugMethodsGame Game => scenes.Services!.Resolve<DebugMethodsGame>();

    /// <summary>Starts the test battle, from the menu or in place of the present battle.</summary>
    public async Task Begin()
    {
        transfer.SetupTestBattle();
        await (IsInBattle ? scenes.BeginAnew() : scenes.GoToBattleScene());
        var game = Game;
        await waits.Until(() => game.HasBegun);
        if (Plan.Board > 0) PutBoard(Plan.Board);
        if (Plan.Opening == EDevOpening.OwnWave) RunWave();
        if (Plan.Opening == EDevOpening.OwnBoss) RunBoss();
    }

    /// <summary>Starts the developer's own wave in the present battle.</summary>
    public void RunWave() => Game.RunWave(BuildWaves());

    /// <summary>Starts the developer's own boss in the present battle.</summary>
    public void RunBoss() => Game.RunBoss(BuildWaves());

    /// <summary>Puts up the towers of a saved board. Places that are taken stay as they are.</summary>
    public void PutBoard(int number)
    {
        foreach (var tower in boards.Load(number)) Game.FillBoard(towers.GetConfigByTowerId(tower.Tower), tower.Tier, tower.Team, (tower.X, tower.Y));
    }

    private WaveConfig[] BuildWaves() => [.. Plan.Waves.Select(side => side.Build(resources.UnitsConfigs))];
}
