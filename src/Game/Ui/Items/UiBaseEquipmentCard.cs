using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Ui.Items;

/// <summary>
/// The card of a piece of gear in a list. Its bar shows the pieces for the next level, or tells that only a merge makes the gear better.
/// </summary>
public sealed class UiBaseEquipmentCard(GameConfig config, LocalizationManager texts) : UiBaseCard(texts)
{
    public EquipmentModel? EquipmentModel => (EquipmentModel?)Model;

    /// <summary>Whether the card has a progress bar. Not if the piece can't be chosen now.</summary>
    protected override bool HasProgress => base.HasProgress && EquipmentModel is { ViewState.Locked: false };

    protected override CardLook Describe()
    {
        var (item, state, view) = EquipmentModel!;
        var rarity = EquipmentHelper.GetRarityType(state.Level);
        var shields = state.EffectsOnFactions.Where(static faction => faction != EFactionType.None).Order()
            .Select(faction => config.Get<FactionsConfig>().GetFactionData(faction).Icon).ToArray();
        return new(item.Art, rarity, Texts.Level(state.Level))
        {
            Shield = shields.ElementAtOrDefault(0),
            MoreShields = (shields.ElementAtOrDefault(1), shields.ElementAtOrDefault(2)),
            Sign = Sign(view is { CheckNewElement: true, Applied: EAppliedType.None } && state.New),
            IsOnTable = view.Selected,
            Applied = view.Applied,
            IsLocked = view.Locked,
        };
    }

    protected override CardProgress GetProgress(int level, int cards) => (GetNeededCards(level), EquipmentModel!.ViewState.CanMerge) switch
    {
        (0, true) => new(1, Text("BUTTON_MERGE", "Ui").ToUpper(Texts), false) { IsGreen = true },
        (0, false) => new(0, Text("MAX_KEY").ToUpper(Texts), false),
        (var needed, _) when cards >= needed && config.EquipmentsConfig.GetUpgrade(level)?.Soft > EquipmentModel!.ViewState.SoftCurrency =>
            base.GetProgress(level, cards) with { IsReady = false, IsGreen = true },
        _ => base.GetProgress(level, cards),
    };

    protected override int GetNeededCards(int level) => config.EquipmentsConfig.GetUpgrade(level)?.Pieces ?? 0;
}
