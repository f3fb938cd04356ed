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

/// <summary>Tells what one kind of thing is good for.</summary>
public sealed class InfoCurrencyScreen(ItemCards cards, ItemPictures pictures, ItemSources sources, PlayerRank rank) : FramedPopup(860, 740)
{
    private readonly Picture _picture = new("") { Floats = true };
    private readonly Label _description = new("", Lettering.Plain(42)) { Wraps = true };

    public void Initialize(InventoryItem item)
    {
        (Title, _picture.Name) = (cards.NameOf(item), pictures.Of(item));
        // Faces, frames and emoji are good for nothing: the question is how to get them.
        var key = GameConstantsWord.GetCurrencyDescriptionKey(item.InventoryType, item.SubType);
        _description.Text = key.Length > 0 ? Texts.GetLocalization(key) : sources.Describe(item);
        // Some come before there is a use for them.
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
