using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine.Scene;
using Corvane.Services.Ads;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Menu;

/// <summary>A short break before the battle, a gift after it. Offered to those who have played a little.</summary>
public sealed class IncreaseRewardWithAdsButton(
    IAds ads, NoAdsService noAds, SceneDataTransfer transfer, TutorialData tutorial, GameSessionData session, BattleResultsData battles, AdsBattleRewardConfig config, LocalizationManager texts) : Behaviour
{
    private readonly Button _button = new(new());
    private SceneObject _check = null!;

    private bool CanShow => tutorial.FinishedTutorial.Value
        && session.NumberSession > config.ShowAfterSessionCount
        && battles.PVPCompletedBattlesInSession >= config.ShowAfterBattleInSessionCount;

    protected override void OnAwake()
    {
        if (!CanShow) return;
        _check = Parts.Picture(Rect.At(Rect.Width - 62, -18, 76, 76), "ui/check");
        _button.Clicked += () => Stage.Errors.Forget(nameof(IncreaseRewardWithAdsButton), Watch());
        Object.Add(new SceneObject("More reward", Rect.Fill()) { _button, _check });
        transfer.IsPvpRewardIncreasedByAds |= noAds.IsActive;
        UpdateState();
    }

    private async Task Watch()
    {
        if (transfer.IsPvpRewardIncreasedByAds || !await ads.ShowRewarded(AdPlacement.IncreasePvpReward)) return;
        transfer.IsPvpRewardIncreasedByAds = true;
        if (IsAlive) UpdateState();
    }

    private void UpdateState()
    {
        var isIncreased = transfer.IsPvpRewardIncreasedByAds;
        _check.Active = isIncreased;
        _button.Look = new(texts.GetLocalization("ADS_REWARD_KEY").ToUpperInvariant()) { Picture = isIncreased ? "ui/gift" : "ui/watch-ad", Tones = isIncreased ? Palette.Green : Palette.Blue };
    }
}
