using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Meta.Economy;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Rewards;

/// <summary>Arranges many rewards in rows by rarity, the rarest at the top and the largest. Rewards without a rarity are at the bottom.</summary>
public sealed class RewardRows(ItemCards cards, ItemPictures pictures, CardUpgrades upgrades, LocalizationManager texts)
{
    private const float Width = 1000, RowGap = 34, Gap = 20, NameHeight = 76, NameWidth = 240, PillWidth = 300, PillHeight = 96;
    private const float MostGrowth = 2.5f, MostPillGrowth = 1.25f, WidestCard = 420;

    /// <summary>Up to this many cards are shown in short rows, with their names below.</summary>
    private const int Few = 8, FewInRow = 4;

    /// <summary>With more rewards than this, such as newly built gear, the rows may get longer even if there are few cards.</summary>
    private const int Many = 20;

    /// <summary>The factors on the length of the rows that are tried if there are many cards.</summary>
    private static readonly float[] Stretches = [1, 1.5f, 2, 2.5f];

    /// <summary>When the rows land, in seconds, the lowest row first. Fits the beats of <see cref="Services.Sound.ESound.UX_ChestList"/>.</summary>
    private static readonly float[] Landings = [0.05f, 0.21f, 0.37f, 0.53f];

    /// <summary>
    /// The size of a reward and the most of them in a row, from legendary to common. The last entry is for rewards without a rarity.
    /// </summary>
    private static readonly (float Width, float Height, int Most)[] Sizes =
    [
        (290, 380, 3),
        (182, 222, 5),
        (150, 182, 6),
        (100, 128, 9),
        (PillWidth, PillHeight, 3),
    ];

    private readonly record struct Row(int Kind, InventoryItem[] Items, bool HasNames)
    {
        /// <summary>Whether the row holds rewards without a rarity, which are drawn as pills with a picture and an amount.</summary>
        public bool IsPills => Kind == Sizes.Length - 1;

        /// <summary>The largest scale at which the row fits the width and its cards don't get too large.</summary>
        public float MostScale => MathF.Min(Width / FullWidth(1), IsPills ? MostPillGrowth : MathF.Min(MostGrowth, WidestCard / Sizes[Kind].Width));

        public float ScaleOf(float scale) => IsPills ? MathF.Min(scale, MostScale) : scale;

        public float Height(float scale) => Sizes[Kind].Height * ScaleOf(scale) + (HasNames ? Steady(NameHeight, scale) : 0);

        public float FullWidth(float scale) => (Items.Length * Sizes[Kind].Width + (Items.Length - 1) * Gap) * scale;
    }

    /// <summary>Creates the rows of all rewards and adds their animations to <paramref name="entrance"/>.</summary>
    /// <param name="room">The area that the rows may fill. They are centred vertically.</param>
    public SceneObject Compose(IReadOnlyList<InventoryItem> rewards, Rect room, Sequence entrance)
    {
        var (rows, scale) = Arrange(rewards, room.Height);
        var all = new SceneObject("Rewards", room);
        var top = (room.Height - HeightOf(rows, scale)) / 2;
        foreach (var (i, row) in rows.Index())
        {
            var shown = Compose(row, Rect.At(0, top, room.Width, row.Height(scale)), row.ScaleOf(scale));
            all.Add(shown);
            Enter(shown, entrance, Landings[Math.Min(rows.Length - 1 - i, Landings.Length - 1)]);
            top += row.Height(scale) + Steady(RowGap, scale);
        }
        return all;
    }

    /// <summary>
    /// Splits the rewards into rows and finds the largest scale at which these fit the height. Several row lengths are tried for many rewards.
    /// </summary>
    private (Row[] Rows, float Scale) Arrange(IReadOnlyList<InventoryItem> rewards, float height)
    {
        var areFew = rewards.Count(item => cards.CardOf(item) is not null) <= Few;
        float[] stretches = areFew && rewards.Count <= Many ? [1] : Stretches;
        return stretches.Select(InRows).MaxBy(static way => way.Scale);

        (Row[] Rows, float Scale) InRows(float stretch)
        {
            Row[] rows =
            [
                .. from reward in rewards
                   group reward by KindOf(reward) into kind
                   orderby kind.Key
                   from items in Split([.. kind], (int)((areFew ? Math.Min(FewInRow, Sizes[kind.Key].Most) : Sizes[kind.Key].Most) * stretch))
                   select new Row(kind.Key, items, HasNames: kind.Key == 0 || areFew && kind.Key < Sizes.Length - 1),
            ];
            // Names and pills don't scale like the cards, so the scale is found by trying.
            var scale = rows.Where(static row => !row.IsPills).Select(static row => row.MostScale).DefaultIfEmpty(MostPillGrowth).Min();
            while (HeightOf(rows, scale) > height) scale *= 0.98f;
            return (rows, scale);
        }
    }

    private static float HeightOf(Row[] rows, float scale) => rows.Sum(row => row.Height(scale)) + (rows.Length - 1) * Steady(RowGap, scale);

    /// <summary>
    /// Returns the size of something that doesn't scale with the cards, such as a gap. It shrinks only if the cards are less than half their size.
    /// </summary>
    private static float Steady(float size, float scale) => size * MathF.Min(1, 2 * scale);

    /// <summary>Adds the row's animation to the entrance: it moves up to its place from below.</summary>
    /// <param name="lands">When the animation begins, in seconds.</param>
    private static void Enter(SceneObject row, Sequence entrance, float lands)
    {
        var place = row.Rect!.Position;
        (row.Alpha, row.Rect.Position) = (0, place - new System.Numerics.Vector2(0, 500));
        entrance.At(lands, row.FadeTo(1, 0.08f)).At(lands, row.MoveTo(place, 0.28f, Ease.Back));
    }

    /// <summary>Splits the items into as few rows as possible, all of about the same length.</summary>
    private static IEnumerable<InventoryItem[]> Split(InventoryItem[] items, int most)
    {
        var rows = (items.Length + most - 1) / most;
        return items.Chunk((items.Length + rows - 1) / rows);
    }

    /// <summary>Returns the index in <see cref="Sizes"/> for the item's rarity. Items that the player gets only once count as epic.</summary>
    private int KindOf(InventoryItem item) =>
        item.IsUnique() ? 1 : cards.CardOf(item) is { } card ? (int)ERarityType.Legendary - (int)card.RarityType : Sizes.Length - 1;

    private SceneObject Compose(Row row, Rect place, float scale)
    {
        var (width, height) = (Sizes[row.Kind].Width * scale, Sizes[row.Kind].Height * scale);
        var line = new SceneObject($"Row {row.Kind}", place);
        // Cards that are narrower than their names stand further apart.
        var pitch = MathF.Max(width + Gap * scale, row.HasNames ? NameWidth : 0);
        var left = (place.Width - row.Items.Length * pitch + pitch - width) / 2;
        foreach (var item in row.Items)
        {
            var rect = Rect.At(left, 0, width, height);
            var shown = row.Kind == 0 ? ComposeLegend(item, rect)
                : row.IsPills ? ComposePill(item, rect)
                : item.IsUnique() ? ComposeUnique(item, rect)
                : ComposeTile(item, rect);
            if (row.HasNames && !item.IsUnique())
            {
                var style = Lettering.Loud(36, cards.TonesOf(item).Shine) with { LineHeight = 0.95f };
                var name = Rect.At((width - pitch + Gap) / 2, height + 14, pitch - Gap, Steady(NameHeight, scale) - 8);
                shown.Add(Parts.Sentence(name, cards.NameOf(item).ToUpper(texts), style));
            }
            line.Add(shown);
            left += pitch;
        }
        return line;
    }

    private SceneObject ComposeLegend(InventoryItem item, Rect rect)
    {
        // On a small card, the count covers the level, so both shrink with the card.
        var size = MathF.Min(1, rect.Width / Sizes[0].Width);
        var state = upgrades.GetState(cards.CardOf(item)!);
        var look = cards.LookOf(item, state);
        return new(item.ToString(), rect)
        {
            new Card(state.Level > 0 ? look : look with { Level = "" }),
            Parts.Text(
                Rect.At(rect.Width * 0.5f, rect.Height - 62 * size, rect.Width * 0.65f, 100 * size),
                ItemCards.CountOf(item, texts),
                Lettering.Loud(96 * size, Palette.Gold)),
        };
    }

    private SceneObject ComposeTile(InventoryItem item, Rect rect) => new(item.ToString(), rect)
    {
        new Visual(new RewardTileLook(pictures.Of(item), ItemCards.CountOf(item, texts), cards.TonesOf(item)) { Sign = cards.SignOf(
            item, upgrades.GetState(cards.CardOf(item)!)) }),
    };

    /// <summary>Creates a card as high as the tiles beside it. Instead of a count, it shows the name.</summary>
    private SceneObject ComposeUnique(InventoryItem item, Rect rect)
    {
        var width = rect.Height * CardLook.Width / CardLook.Height;
        return new(item.ToString(), rect)
        {
            new SceneObject("Card", Rect.At((rect.Width - width) / 2, 0, width, rect.Height)) { new Card(cards.LookOf(item)) },
        };
    }

    private SceneObject ComposePill(InventoryItem item, Rect rect) => new(item.ToString(), rect)
    {
        new Visual(new PanelLook(Palette.DarkPanel) { Radius = rect.Height / 2, Outline = 5 }),
        Parts.Picture(Rect.At(-6, -8, rect.Height + 16, rect.Height + 16), pictures.Of(item)),
        Parts.Text(
            Rect.At(rect.Height + 18, 8, rect.Width - rect.Height - 38, rect.Height - 16),
            cards.AmountOf(item) is { Length: > 0 } amount ? amount : cards.NameOf(item),
            Lettering.Loud(rect.Height * 0.5f, Palette.Gold)),
    };
}
