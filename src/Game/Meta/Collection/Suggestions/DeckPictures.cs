/*
 * Looks up the cards of a suggested deck in the config and draws each as a CardView, coloured by
 * rarity if the player has it, or grey with a lock if not. Ownership is asked from
 * DeckGenerationHelper once, when a picture is created, so a picture has to be composed anew after
 * a card is unlocked.
 */
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Collection.Suggestions;

/// <summary>Creates the pictures of a suggested deck. Cards that the player lacks are grey.</summary>
public sealed class DeckPictures(GameConfig config, DeckGenerationHelper decks)
{
    public SceneObject ComposeHero(InfoDeckGenerationConfig deck, Rect rect)
    {
        var hero = config.HeroesConfig.GetConfigByHeroId(deck.HeroId);
        return Parts.Show(rect, new CardView(hero.PreviewSprite, hero.RarityType, decks.HasHero(deck)));
    }

    /// <summary>Creates the five towers, side by side.</summary>
    public SceneObject ComposeTowers(InfoDeckGenerationConfig deck, float x, float y, float width, float height)
    {
        // Each tower takes its width plus a gap of 8: at a width of 112 they start at 0, 120, 240,
        // 360 and 480. The row is 600 wide, including a gap after the last.
        var row = new SceneObject("Towers", Rect.At(x, y, 5 * (width + 8), height));
        foreach (var (i, slot) in deck.SlotsData.Index())
        {
            var tower = config.TowersConfig.GetConfigByTowerId(slot.PreferTowerId);
            // Add nothing else to the row: ApplyDeckGenerationScreen matches its children with the
            // slots by position.
            row.Add(Parts.Show(Rect.At(i * (width + 8), 0, width, height), new CardView(tower.TowerUpgradeSprite, tower.RarityType, decks.HasTower(tower.Id))));
        }
        return row;
    }

    /// <summary>Draws a small card with nothing but its picture.</summary>
    private sealed record CardView(string Picture, ERarityType Rarity, bool IsFound) : Look
    {
        /// <summary>
        /// Room for what is painted outside the box, such as the lock, which reaches 2 past the
        /// right side and 6 below.
        /// </summary>
        protected override (float Sides, float Below) Overhang => (10, 14);

        public override void Paint(Painter painter)
        {
            var (canvas, box, tones) = (painter.Canvas, new Box(0, 0, Width, Height, 22), IsFound ? Palette.Of(Rarity) : Palette.Grey);
            canvas.Fill(box, new(tones.Shine, tones.Full), 4, Palette.Ink);
            canvas.Fill(box.Inflate(-5), tones.Face);
            canvas.Glow(Width / 2, Height / 2, Width * 0.55f, SKColors.White.Fade(0.6f), SKColors.White.WithAlpha(0));
            // The smaller limit wins: a tower of 112 by 148 gets about 116, slightly wider than
            // its card, and a hero of 200 by 212 about 182.
            painter.Picture(Picture, Width / 2, Height / 2, Math.Min(Width * 1.04f, Height * 0.86f), IsFound ? 1 : 0.7f, IsFound ? null : Filters.NotFound);
            if (!IsFound) painter.Picture("ui/lock", Width - 20, Height - 16, 44);
        }
    }
}
