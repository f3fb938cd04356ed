using Corvane.Battle.End;
using Corvane.Battle.View.Emoji;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Meta.Collection.Popups;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.MatchFlow.Result;

/// <summary>The page after a battle with the statistics of both sides, including the damage of each tower.</summary>
public sealed class StatisticScreen(StatisticPage opponent, StatisticPage user, EmojiBot lastWord, SceneDataTransfer transfer) : Screen
{
    private const float PageHeight = 850;

    /// <summary>The seconds without a tap after which the player no longer means the buttons of the battle.</summary>
    private const float RestSeconds = 1.5f;

    /// <summary>The seconds after which the player means the page, even if he has never stopped tapping.</summary>
    private const float MostSeconds = 5;

    private readonly Animator _animator = new();
    private Action _onContinue = null!;
    private double _openedAt, _restsAt;

    private bool IsCoop => transfer.BattleMode == EBattleMode.Coop;

    /// <param name="onContinue">Shows the next page.</param>
    public void Initialize(BattleResult result, Action onContinue)
    {
        _onContinue = onContinue;
        var entrance = new Sequence();
        opponent.Show(result.GetBotResult(), IsCoop ? Palette.Green : Palette.Red, entrance);
        user.Show(result.GetUserResult(), Palette.Blue, entrance);
        _animator.Add(new("Enter", entrance));
        // A partner shares the player's result, a rival has the opposite one.
        if (!result.DisableUseBotEmoji) lastWord.Initialize(hasWon: IsCoop == (result.GetUserResult().Result == EBattleResultType.WON));
    }

    public override void Open()
    {
        base.Open();
        _animator.Play("Enter");
        _openedAt = Stage.Clock.RealTime;
        _restsAt = _openedAt + RestSeconds;
    }

    protected override Task OnOpeningAsync() => FadeIn();

    protected override IEnumerable<SceneObject> Compose()
    {
        opponent.TowerTapped += Explain;
        user.TowerTapped += Explain;
        Keep(Loop.Pointer.AnyPress.Listen(_ => WaitAnew()));
        return
        [
            // Catches all taps, so that they don't reach the battle behind the page.
            new("Ground", Rect.Fill()) { new StatisticGround(PageHeight, IsCoop), _animator, new PointerArea() },
            new("Opponent", Rect.At(0, 0, 1080, PageHeight)) { opponent },
            new("User", Rect.At(0, PageHeight + 20, 1080, PageHeight)) { user },
            // Over his face and name, since the player wants to read the rest.
            new("Opponent says", Rect.At(21, 2, 400, 180)) { lastWord },
            Parts.Button(Rect.At(230, 1750, 620, 124), new(Text("BUTTON_CONTINUE").ToUpper(Texts)) { TextSize = 66, Lip = 14 }, Continue),
        ];
    }

    /// <summary>Waits anew if the player is still tapping as in the battle, whatever he hits.</summary>
    private void WaitAnew()
    {
        if (Stage.Clock.RealTime < _restsAt) _restsAt = Math.Min(Stage.Clock.RealTime + RestSeconds, _openedAt + MostSeconds);
    }

    /// <summary>Explains a tower, but not while the player is still tapping as in the battle.</summary>
    private void Explain(TowerConfig tower, int level)
    {
        if (Stage.Clock.RealTime >= _restsAt) OpenAbove<CharacterScreen>(screen => screen.Initialize(tower, openAsPreview: true, level));
    }

    /// <summary>Continues to the next page. While the entrance animation is playing, only skips it.</summary>
    private void Continue()
    {
        if (_animator.IsPlaying("Enter"))
        {
            _animator.Play("Enter", 1);
            return;
        }
        Analytics.LogTapTab("statistics_screen", "StatisticsScreen", "continue", "");
        _onContinue();
    }
}
