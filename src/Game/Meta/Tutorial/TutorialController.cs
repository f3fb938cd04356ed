using Corvane.Config;
using Corvane.Data.Records;
using Corvane.Data.Records.Shop;
using Corvane.Data.Saves;
using Corvane.Services.Analytics;

namespace Corvane.Meta.Tutorial;

/// <summary>
/// Knows where a newcomer stands. Only finished parts are saved: whoever leaves in the middle of one begins it anew.
/// </summary>
public sealed class TutorialController(TutorialData data, ShopTutorialData shop, AnalyticsHelper analytics, LocalStorage storage)
{
    /// <summary>The card that a newcomer gets, raises and puts into his deck.</summary>
    public const int TutorialCardId = TowerIds.Cop;

    private static readonly ETutorialStep[] Order =
    [
        .. Enum.GetValues<ETutorialStep>().Where(static step => step is > ETutorialStep.None and < ETutorialStep.MetaStep12FinishMeta),
        ETutorialStep.MetaStep11RunBattle, ETutorialStep.MetaStep12FinishMeta,
    ];

    public ETutorialStep Step { get; private set; }

    public bool IsActive => data.IsActive;

    /// <summary>Whether the next battle is the one that teaches the game.</summary>
    public bool IsGameTutorial => data.IsGameTutorial;

    /// <summary>Goes to the beginning of the part that is not finished yet.</summary>
    public void CheckStep() => Step = !IsActive ? ETutorialStep.None
        : data.FinishedGameTutorial.Value ? ETutorialStep.MetaStep2OpenRating
        : ETutorialStep.S1Step2CallTower;

    public void FinishStep()
    {
        analytics.LogTutorial(Step.ToString());
        Step = Order[Math.Min(Array.IndexOf(Order, Step) + 1, Order.Length - 1)];
    }

    /// <summary>What a step needs has gone, and the way there has to be shown once more, or there is nothing left to do in it.</summary>
    public void GoTo(ETutorialStep step) => Step = step;

    public void Finish()
    {
        Step = ETutorialStep.MetaStep12FinishMeta;
        data.FinishedTutorial.Value = data.FinishedGameTutorial.Value = true;
        storage.Save(data);
        // His first visit to the shop will be shown to him.
        shop.CanShowGiftCharacterCardProductTutorial = true;
        storage.Save(shop);
    }
}
