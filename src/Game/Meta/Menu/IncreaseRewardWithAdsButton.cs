/*
 * Offers a rewarded break on the battle tab and records in the saved ads data that the reward is
 * increased. A click runs Watch, which takes the break, sets and saves the flag through Increase,
 * and redraws through UpdateState. When breaks are free, UpdateState sets the flag itself, without
 * a click. Nothing in this class clears the flag.
 */
using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Services.Ads;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Menu;

/// <summary>
/// A button on the battle tab that raises the reward of the next battle for a short break. Only players who have played a little see it.
/// </summary>
public sealed class IncreaseRewardWithAdsButton(
    RewardedBreaks breaks,
    InterstitialAdsData earned,
    TutorialData tutorial,
    GameSessionData session,
    BattleResultsData battles,
    AdsBattleRewardConfig config,
    LocalStorage storage,
    LocalizationManager texts) : BattleTabWidget
{
    private readonly Button _button = new(new());
    private SceneObject _check = null!, _gold = null!;

    /// <summary>
    /// Null if the configured rewards contain no soft currency; the button then has neither the
    /// gold picture nor an amount.
    /// </summary>
    private InventoryItem? Gold => config.PvpRewards.FirstOrDefault(static item => item.InventoryType == EInventoryType.SoftCurrency);

    public override Rect Place => Rect.At(356, 1400, 368, 94);

    /// <summary>
    /// The two limits count differently: with both set to 2, the session number must be at least 3,
    /// but two completed battles are enough.
    /// </summary>
    public override bool IsShown => tutorial.FinishedTutorial.Value
        && session.NumberSession > config.ShowAfterSessionCount
        && battles.PVPCompletedBattlesInSession >= config.ShowAfterBattleInSessionCount;

    protected override void OnAwake()
    {
        _check = Parts.Picture(Rect.At(Rect.Width - 14, -12, 60, 60), "ui/check");
        _gold = Parts.Picture(Rect.At(Rect.Width - 14, -12, 60, 60), "items/soft-currency");
        _button.Clicked += () => Forget(Watch());
        // Its lower edge is behind the battle button.
        Object.Add(new SceneObject("More reward", Rect.Fill()) { _button, _check, _gold });
        KeepTrue(UpdateState, () => breaks.AreFree);
    }

    private async Task Watch()
    {
        // Once the reward is increased, a click only makes the check mark pop, so no second break
        // is taken for it.
        if (earned.IsPvpRewardIncreased)
        {
            _check.Pop(1.2f);
            return;
        }
        if (!await breaks.Take(AdPlacement.IncreasePvpReward)) return;
        Increase();
        // The button may be destroyed during the break. The reward is saved regardless, and only
        // the redraw needs a living object.
        if (IsAlive) UpdateState();
    }

    private void Increase()
    {
        earned.IsPvpRewardIncreased = true;
        storage.Save(earned);
    }

    private void UpdateState()
    {
        // This comes before the flag is read, so that free breaks show the increased state in the
        // same pass.
        if (breaks.AreFree) Increase();
        // Both pictures lie in the same place, so at most one of them may be active.
        var isIncreased = earned.IsPvpRewardIncreased;
        (_check.Active, _gold.Active) = (isIncreased, !isIncreased && Gold is not null);
        var gain = Gold is { } gold ? $" +{gold.Count}" : "";
        _button.Look = new(texts.GetLocalization("ADS_REWARD_KEY").ToUpper(texts) + gain)
        {
            Picture = isIncreased ? "ui/gift" : "ui/time", Tones = isIncreased ? Palette.Green : Palette.Blue, TextSize = 44,
        };
    }
}
