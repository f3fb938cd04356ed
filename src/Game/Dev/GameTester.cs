using Autofac;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Config.Waves;
using Corvane.Data;
using Corvane.Dev.Methods;
using Corvane.Engine.Frame;
using Corvane.Ui;

namespace Corvane.Dev;

/// <summary>What comes first in a test battle.</summary>
public enum EDevOpening
{
    Usual,
    OwnWave,
    OwnBoss,
}

/// <summary>What a test battle begins with, apart from the decks.</summary>
/// <param name="Board">The kept one that puts itself up; 0 is none.</param>
/// <param name="Waves">The developer's own: the player's side, and the bot's.</param>
public sealed record TestBattlePlan(int Board, EDevOpening Opening, SideWave[] Waves);

/// <summary>A battle that a developer arranges to try something.</summary>
public sealed class GameTester(SceneLoader scenes, SceneDataTransfer transfer, SavedBoards boards, TowersConfig towers, ResourcesConfig resources, Waits waits)
{
    private static readonly SideWave Usual = new(Seconds: 20, Units: 10, Health: 100, Boss: "zombieKong", BossHealth: 1000);

    public TestBattlePlan Plan { get; set; } = new(0, EDevOpening.Usual, [Usual, Usual]);

    public bool IsInBattle => scenes.Current == EScene.Game;

    private DebugMethodsGame Game => scenes.Services!.Resolve<DebugMethodsGame>();

    /// <summary>From the menu, or in the place of the battle that is played.</summary>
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

    public void RunWave() => Game.RunWave(BuildWaves());

    public void RunBoss() => Game.RunBoss(BuildWaves());

    /// <summary>Places that are taken stay as they are.</summary>
    public void PutBoard(int number)
    {
        foreach (var tower in boards.Load(number)) Game.FillBoard(towers.GetConfigByTowerId(tower.Tower), tower.Tier, tower.Team, (tower.X, tower.Y));
    }

    private WaveConfig[] BuildWaves() => [.. Plan.Waves.Select(side => side.Build(resources.UnitsConfigs))];
}
