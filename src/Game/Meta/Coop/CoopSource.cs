/*
 * Offers the co-op screen as a place to get random gear pieces, but only while co-op is unlocked
 * and at least one stage's chest can still be won or claimed.
 */
using Corvane.Data;
using Corvane.Meta.Rewards.Sources;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Coop;

/// <summary>Tells players who need pieces of gear that they can get some out of the stages' chests.</summary>
public sealed class CoopSource(CoopProgress progress, LocalizationManager texts) : IItemSource
{
    public int Order => 40;

    public IEnumerable<ItemPlace> FindPlaces()
    {
        if (progress.IsOpen && progress.Chapters.SelectMany(progress.GetStages).Any(IsLeft))
            yield return new(
                texts.GetLocalization("BUTTON_COOP", "Ui"),
                "ui/coop",
                Palette.Blue,
                [new(EInventoryType.EquipmentPiece, 1, (int)EPieceEquipmentType.Random)],
                static screens => screens.ShowOnce<CoopScreen>());

        // Done doesn't count, as a stage's chest is paid once. Locked stages don't count either,
        // since the player can't play them yet.
        bool IsLeft(Config.Coop.CoopStageRewardData stage) => progress.GetState(stage) is ECoopStageState.Open or ECoopStageState.ChestWaits;
    }
}
