using Corvane.Config;
using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Meta.Economy;
using Corvane.Meta.Rewards.Sources;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Rewards;

/// <summary>A popup that explains what an item is used for, or how to get it.</summary>
public sealed class InfoCurrencyScreen(ItemCards cards, ItemPictures pictures, ItemSources sources, PlayerRank rank) : FramedPopup(860, 740)
{
    private readonly Picture _picture = new("") { Floats = true };
    private readonly Label _description = new("", Lettering.Plain(42)) { Wraps = true };

    public void Initialize(InventoryItem item)
    {
        (Title, _picture.Name) = (cards.NameOf(item), pictures.Of(item));
        // Avatars, frames and emoji have no use that could be explained, so the text says how to get them.
        var key = GameConstantsWord.GetCurrencyDescriptionKey(item.InventoryType, item.SubType);
        _description.Text = key.Length > 0 ? Texts.GetLocalization(key) : sources.Describe(item);
        // The player can get these currencies before he can use them, so the text adds the rank that unlocks the summons.
        var isForSummon = item is { InventoryType: EInventoryType.CustomCurrency, SubType: (int)ECustomCurrency.Battery or (int)ECustomCurrency.Accumulator };
        if (isForSummon && rank.MaxRank < GameConstants.SummonOpenRankNumber)
            _description.Text += $"\n{Texts.GetLocalization("ACTIVITY_SUMMON", "Ranks")}: {Texts.OpensAtRank(GameConstants.SummonOpenRankNumber)}";
    }

    protected override IEnumerable<SceneObject> ComposeContent() =>
    [
        new("Picture", Rect.At(305, 90, 250, 250)) { _picture },
        new("Description", Rect.At(60, 360, 740, 180)) { _description },
        Parts.Button(Rect.At(225, 570, 410, 124), new(Text("BUTTON_OK").ToUpper(Texts)), () => Close()),
    ];
}
