using Corvane.Config;
using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Meta.Collection.Popups;
using Corvane.Meta.MatchFlow.Search;
using Corvane.Ui;
using Corvane.Ui.Kit;

namespace Corvane.Meta.TestSite.Views;

/// <summary>
/// A screen on which the player chooses his team for a battle at the test site. The battle starts only once, however often he confirms.
/// </summary>
public abstract class TestSiteDraftScreen : Screen
{
    private bool _isLeaving;

    public required SceneDataTransfer Transfer { private get; init; }

    public required GameConfig Config { protected get; init; }

    public required ExpiringTimer Timer { protected get; init; }

    protected TestSiteStake Stake { get; set; } = null!;

    protected override Task OnOpeningAsync() => FadeIn();

    /// <summary>
    /// Creates the button that closes the screen. The player can still go back without a loss, because tickets are only spent when the battle begins.
    /// </summary>
    protected SceneObject CreateClose(float top) => new("Close", Rect.At(968, top, 88, 80)) { new Button(ButtonLook.ClosePage, OnEscape) };

    protected override void OnEscape()
    {
        if (!_isLeaving) Close();
    }

    protected void ExplainTower(int id) => Forget(Read<CharacterScreen>(screen =>
        screen.Initialize(Config.TowersConfig.GetConfigByTowerId(id), openAsPreview: true, TestSiteActivityRules.GetTowerLevel(Stake.Tickets))));

    protected void ExplainHero(int id) => Forget(Read<HeroScreen>(screen =>
        screen.Initialize(Config.HeroesConfig.GetConfigByHeroId(id), openAsPreview: true, TestSiteActivityRules.GetHeroLevel(Stake.Tickets))));

    /// <summary>Starts the battle with the teams of both sides. Further calls do nothing.</summary>
    protected void GoToBattle(ETestSiteMode mode, TestSiteTeam user, TestSiteTeam opponent)
    {
        if (_isLeaving || IsClosing) return;
        _isLeaving = true;
        Transfer.SetupTestSiteData(new(mode, Stake, user, opponent));
        Forget(Load());
    }

    /// <summary>Opens the explanation of a card. Until it closes, the timer stands still.</summary>
    private async Task Read<T>(Action<T> initialize) where T : Screen
    {
        Timer.Enabled = false;
        await OpenSubScreen(initialize);
        if (IsAlive) Timer.Enabled = true;
    }

    /// <summary>Starts the battle. If there is none in the end, closes the screen: the player has lost nothing, and can choose again.</summary>
    private async Task Load()
    {
        await OpenSubScreen<LoadingBattleScreen>();
        if (IsAlive) Close();
    }
}
