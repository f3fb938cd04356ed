using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine.Drawing;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Equipment.Popups;

/// <summary>Writes what gear does: a row for all towers, and one for each faction that it helps once more.</summary>
public sealed class EquipmentAttributes(GameConfig config, DeckStateData decks, AttributeTexts formats, LocalizationManager texts)
{
    /// <summary>Of a value in percent.</summary>
    private const int Decimals = 1;

    /// <summary>What the item does, with its number.</summary>
    public string Describe(EquipmentState item) =>
        texts.GetLocalization(ConfigOf(item).DescriptionKey).With(Format(ConfigOf(item).GetValue(item.Level)));

    /// <param name="from">The item's level as it is, or was.</param>
    /// <param name="to">The level to compare with.</param>
    public IReadOnlyList<EquipmentAttributeLook> RowsOf(EquipmentState item, int from, int to) => [.. item.EffectsOnFactions.Order().Select(faction =>
    {
        var (now, then) = (ConfigOf(item).GetValue(from), ConfigOf(item).GetValue(to));
        var data = config.Get<FactionsConfig>().GetFactionData(faction);
        return new EquipmentAttributeLook(
            data.Icon ?? "ui/deck",
            texts.GetLocalization(faction == EFactionType.None ? "EquipAttrs/AFFECTING_FIGHTERS_NONE_FACTION_KEY" : data.NameKey),
            string.Join(' ', TowersOf(faction)),
            "+" + Format(now),
            now == then ? "" : "+" + Format(Round(then) - Round(now)));
    })];

    /// <summary>Some values are losses of the rival. The texts say so, the numbers don't.</summary>
    private string Format(float value) => formats.Format(EAttributeUnit.Share, Decimals, Math.Abs(value));

    /// <summary>As it is seen: a gain is what lies between two numbers that can be read.</summary>
    private static float Round(float value) => MathF.Round(100 * Math.Abs(value), Decimals) / 100;

    private EquipmentConfig ConfigOf(EquipmentState item) => config.EquipmentsConfig.FindConfigByType(item.EquipmentType)!;

    /// <summary>Towers of the current deck.</summary>
    private IEnumerable<string> TowersOf(EFactionType faction) => decks.CurrentDeck.TowerIds.Select(config.TowersConfig.GetConfigByTowerId)
        .Where(tower => faction == EFactionType.None || tower.FactionType == faction)
        .Select(static tower => tower.TowerUpgradeSprite);
}

/// <summary>Whom an item helps, and by how much.</summary>
/// <param name="Towers">Pictures of those in the deck that profit, with blanks between them.</param>
/// <param name="Gain">What another level adds.</param>
public sealed record EquipmentAttributeLook(string Picture, string Name, string Towers, string Value, string Gain) : Look
{
    protected override (float Sides, float Below) Overhang => (0, 0);

    public override void Paint(Painter painter)
    {
        painter.Draw(new RowLook { Width = Width, Height = Height });
        painter.Picture(Picture, 60, Height / 2, 84);
        painter.Write(Name, 122, 40, Lettering.Plain(30, Palette.SecondaryText), TextAlign.Left, 400);
        var x = 148f;
        foreach (var tower in Towers.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            painter.Picture(tower, x, 76, 58);
            x += 62;
        }
        painter.Write(Value, Width - 172, Height / 2 + 18, Lettering.Value(50), TextAlign.Right);
        painter.Write(Gain, Width - 24, Height / 2 + 13, Lettering.Value(34, Palette.Gain), TextAlign.Right);
    }
}
