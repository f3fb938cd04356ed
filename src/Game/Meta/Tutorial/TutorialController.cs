using Corvane.Config;
using Corvane.Data.Records;
using Corvane.Data.Records.Shop;
using Corvane.Data.Saves;
using Corvane.Services.Analytics;

namespace Corvane.Meta.Tutorial;

/// <summary>
/// Knows which step of the tutorial the player has reached. Only finished parts are saved: if he leaves in the middle of one, it begins again.
/// </summary>
public sealed class TutorialController(TutorialData data, ShopTutorialData shop, AnalyticsHelper analytics, LocalStorage storage)
{
    /// <summary>The id of the tower that the player receives, upgrades and puts into his deck during the tutorial.</summary>
    public const int TutorialCardId = TowerIds.Cop;

    /// <summary>All steps in their order, which differs from that of their numbers at the end.</summary>
    private static readonly ETutorialStep[] Order =
    [
        .. Enum.GetValues<ETutorialStep>().Where(static step => step is > ETutorialStep.None and < ETutorialStep.MetaStep12FinishMeta),
        ETutorialStep.MetaStep11RunBattle, ETutorialStep.MetaStep12FinishMeta,
    ];

    public ETutorialStep Step { get; private set; }

    public bool IsActive => data.IsActive;

    /// <summary>Whether the next battle is the one that teaches the game.</summary>
    public bool IsGameTutorial => data.IsGameTutorial;

    /// <summary>Sets the step to the first one of the part that isn't finished yet.</summary>
    public void CheckStep() => Step = !IsActive ? ETutorialStep.None
        : data.FinishedGameTutorial.Value ? ETutorialStep.MetaStep2OpenRating
        : ETutorialStep.S1Step2CallTower;

    /// <summary>Goes on to the next step.</summary>
    public void FinishStep()
    {
        analytics.LogTutorial(Step.ToString());
        Step = Order[Math.Min(Array.IndexOf(Order, Step) + 1, Order.Length - 1)];
    }

    /// <summary>Jumps to a step, because the present one can't be completed or has nothing left to do.</summary>
    public void GoTo(ETutorialStep step) => Step = step;

    /// <summary>Ends the tutorial and saves that.</summary>
    public void Finish()
    {
        Step = ETutorialStep.MetaStep12FinishMeta;
        data.FinishedTutorial.Value = data.FinishedGameTutorial.Value = true;
        storage.Save(data);
        // On his first visit to the shop, the player is shown the trader's gift.
        shop.CanShowGiftCharacterCardProductTutorial = true;
        storage.Save(shop);
    }
}
