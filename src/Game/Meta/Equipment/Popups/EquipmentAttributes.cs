using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine.Drawing;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Equipment.Popups;

/// <summary>Writes the effects of gear, with a row for each faction that an item affects. A row without a faction stands for all towers.</summary>
public sealed class EquipmentAttributes(GameConfig config, DeckStateData decks, AttributeTexts formats, LocalizationManager texts)
{
    /// <summary>The number of decimals of a percentage.</summary>
    private const int Decimals = 1;

    /// <summary>Returns a sentence about the item's effect, including its value and the number of places that it marks on the board.</summary>
    public string Describe(EquipmentState item) => texts.GetLocalization(ConfigOf(item).DescriptionKey)
        .Replace("{[places]}", $"{EquipmentHelper.CountMarkedPlaces(item.Level)}", StringComparison.Ordinal)
        .With(Format(ConfigOf(item).GetValue(item.Level)));

    /// <summary>Returns a sentence about gear that does something else in co-op, where there is no rival. Otherwise empty.</summary>
    public string DescribeInCoop(EquipmentState item) =>
        EquipmentHelper.HindersRival(item.EquipmentType) ? texts.GetLocalization("IN_COOP", "Equip") : "";

    /// <summary>Returns by how much the item's effect grows from one level to another. Empty if they are the same.</summary>
    /// <param name="share">How much of the gain is returned, from 0 to 1, while it counts up.</param>
    public string GainOf(EquipmentState item, int from, int to, float share = 1)
    {
        var (now, then) = (ConfigOf(item).GetValue(from), ConfigOf(item).GetValue(to));
        return now == then ? "" : SignOf(item) + Format(share * (Round(then) - Round(now)));
    }

    /// <summary>Returns the rows with the item's effects, each with its value and the gain up to another level.</summary>
    /// <param name="from">The level whose values are shown.</param>
    /// <param name="to">The level to compare with. If it is the same, no gain is shown.</param>
    public IReadOnlyList<EquipmentAttributeLook> RowsOf(EquipmentState item, int from, int to) => [.. item.EffectsOnFactions.Order().Select(faction =>
    {
        var data = config.Get<FactionsConfig>().GetFactionData(faction);
        var isRivals = EquipmentHelper.HindersRival(item.EquipmentType);
        return new EquipmentAttributeLook(
            data.Icon ?? (isRivals ? "ui/target" : "ui/deck"),
            NameOf(data, isRivals),
            isRivals ? "" : string.Join(' ', TowersOf(faction)),
            SignOf(item) + Format(ConfigOf(item).GetValue(from)),
            GainOf(item, from, to))
        {
            NoTowers = isRivals ? "" : texts.GetLocalization("TOWERS_NONE", "Equip"),
        };
    })];

    private static string SignOf(EquipmentState item) => EquipmentHelper.HindersRival(item.EquipmentType) ? "−" : "+";

    private string NameOf(FactionConfig faction, bool isRivals)
    {
        var name = texts.GetLocalization(faction.Type == EFactionType.None ? "EquipAttrs/AFFECTING_FIGHTERS_NONE_FACTION_KEY" : faction.NameKey);
        if (!isRivals) return name;
        var rivals = texts.GetLocalization("RIVALS_TOWERS", "Equip");
        return faction.Type == EFactionType.None ? rivals : $"{rivals} · {name}";
    }

    /// <summary>
    /// Formats a value without its sign, because in the tables only some of the reductions are negative. The texts and <see cref="RowsOf"/> add the
    /// sign.
    /// </summary>
    private string Format(float value) => formats.Format(EAttributeUnit.Share, Decimals, Math.Abs(value));

    /// <summary>Rounds a value as it is shown, so that the gain is exactly the difference of the shown values.</summary>
    private static float Round(float value) => MathF.Round(100 * Math.Abs(value), Decimals) / 100;

    private EquipmentConfig ConfigOf(EquipmentState item) => config.EquipmentsConfig.FindConfigByType(item.EquipmentType)!;

    /// <summary>Returns the pictures of the current deck's towers that belong to the faction. All of them for no faction.</summary>
    private IEnumerable<string> TowersOf(EFactionType faction) => decks.CurrentDeck.TowerIds.Select(config.TowersConfig.GetConfigByTowerId)
        .Where(tower => faction == EFactionType.None || tower.FactionType == faction)
        .Select(static tower => tower.TowerUpgradeSprite);
}

/// <summary>Draws a row with one effect of gear: the affected towers, the value and its gain.</summary>
/// <param name="Towers">The pictures of the affected towers in the deck, separated by blanks.</param>
/// <param name="Gain">How much the value grows with the level that it is compared with.</param>
public sealed record EquipmentAttributeLook(string Picture, string Name, string Towers, string Value, string Gain) : Look
{
    /// <summary>What stands in place of the towers if there are none. Empty if only the name is shown then.</summary>
    public string NoTowers { get; init; } = "";

    protected override (float Sides, float Below) Overhang => (0, 0);

    public override void Paint(Painter painter)
    {
        painter.Draw(new RowLook { Width = Width, Height = Height });
        painter.Picture(Picture, 60, Height / 2, 84);
        if (Towers.Length + NoTowers.Length == 0) painter.Write(Name, 122, Height / 2 + 12, Lettering.Plain(36, Palette.SecondaryText), TextAlign.Left, 420);
        else painter.Write(Name, 122, 40, Lettering.Plain(30, Palette.SecondaryText), TextAlign.Left, 400);
        if (Towers.Length == 0) painter.Write(NoTowers, 122, 88, Lettering.Plain(34), TextAlign.Left, 420);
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
