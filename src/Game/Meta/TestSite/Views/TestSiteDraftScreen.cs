using Corvane.Config;
using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Meta.Collection.Popups;
using Corvane.Meta.MatchFlow.Search;
using Corvane.Ui;
using Corvane.Ui.Kit;

namespace Corvane.Meta.TestSite.Views;

/// <summary>A choice before a battle. It leads into the battle once, however often it is confirmed.</summary>
public abstract class TestSiteDraftScreen : Screen
{
    private bool _isLeaving;

    public required SceneDataTransfer Transfer { private get; init; }

    public required GameConfig Config { protected get; init; }

    public required ExpiringTimer Timer { protected get; init; }

    protected TestSiteStake Stake { get; set; } = null!;

    protected override Task OnOpeningAsync() => FadeIn();

    /// <summary>Tickets are spent when the battle begins. Until then the player may go back.</summary>
    protected SceneObject CreateClose(float top) => new("Close", Rect.At(968, top, 88, 80)) { new Button(ButtonLook.ClosePage, OnEscape) };

    protected override void OnEscape()
    {
        if (!_isLeaving) Close();
    }

    protected void ExplainTower(int id) => Forget(Read<CharacterScreen>(screen =>
        screen.Initialize(Config.TowersConfig.GetConfigByTowerId(id), openAsPreview: true, TestSiteActivityRules.GetTowerLevel(Stake.Tickets))));

    protected void ExplainHero(int id) => Forget(Read<HeroScreen>(screen =>
        screen.Initialize(Config.HeroesConfig.GetConfigByHeroId(id), openAsPreview: true)));

    protected void GoToBattle(ETestSiteMode mode, TestSiteTeam user, TestSiteTeam opponent)
    {
        if (_isLeaving || IsClosing) return;
        _isLeaving = true;
        Transfer.SetupTestSiteData(new(mode, Stake, user, opponent));
        Forget(Load());
    }

    /// <summary>Behind a card, the choice looks as if it stood still, and so it does.</summary>
    private async Task Read<T>(Action<T> initialize) where T : Screen
    {
        Timer.Enabled = false;
        await OpenSubScreen(initialize);
        if (IsAlive) Timer.Enabled = true;
    }

    /// <summary>Should there be no battle, the player has lost nothing and can choose again.</summary>
    private async Task Load()
    {
        await OpenSubScreen<LoadingBattleScreen>();
        if (IsAlive) Close();
    }
}
