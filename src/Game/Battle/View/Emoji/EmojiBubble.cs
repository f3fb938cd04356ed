/*
 * Pops up a phrase or sticker, wiggles it and removes it after the configured time. Show builds a
 * new scene object for each emoji and hands it to a sequence that ends by destroying it. The side
 * is read while building, so IsOnRight must be set before Show.
 */
using Corvane.Config;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Battle.View.Emoji;

/// <summary>Shows what one side says, as a phrase or a sticker. What is said next replaces it.</summary>
public sealed class EmojiBubble(GameConfig config, LocalizationManager texts) : Behaviour
{
    private const float Size = 170;

    private SceneObject? _said;

    /// <summary>Whether the speaker is at the right edge of the screen, to which the tip of the bubble then points.</summary>
    public bool IsOnRight { get; set; }

    /// <summary>
    /// The field keeps its object after the sequence has destroyed it, so a null check alone
    /// wouldn't do.
    /// </summary>
    public bool IsShowing => _said is { IsAlive: true };

    public void Show(EmojiItem emoji)
    {
        _said?.Destroy();
        _said = emoji.Text is { } key ? CreatePhrase(texts.GetLocalization(key)) : CreateSticker(emoji.EmojiId);
        // An emoji id without a config gives no sticker; the previous bubble is gone by then all
        // the same.
        if (_said is null) return;
        Object.Add(_said);
        _said.Transform.Scale = 0;
        _said.Play(new Sequence()
            .Then(_said.ScaleTo(1, 0.25f, Ease.Back))
            .Then(_said.TurnTo(-8, 0.12f), _said.ScaleTo(1.12f, 0.12f))
            .Then(_said.TurnTo(8, 0.2f))
            .Then(_said.TurnTo(0, 0.12f), _said.ScaleTo(1, 0.12f))
            .At(config.Get<EmojiConfig>().EmojiShowTime - 0.2f, _said.ScaleTo(0, 0.2f, Ease.In))
            .Then(_said.Destroy));
    }

    private SceneObject CreatePhrase(string text) => new("Phrase", Rect.At(0, 12, 400, 100)) { new Visual(new SpeechLook(text, IsOnRight)) };

    private SceneObject? CreateSticker(int id) =>
        config.Get<EmojisConfig>().GetConfigById(id) is { } emoji
            ? Parts.Picture(Rect.At(IsOnRight ? 400 - Size : 0, 0, Size, Size), emoji.PreviewSprite)
            : null;

    private sealed record SpeechLook(string Text, bool IsOnRight) : Look, IText
    {
        protected override (float Sides, float Below) Overhang => (24, 24);

        public override void Paint(Painter painter)
        {
            var canvas = painter.Canvas;
            var box = new Box(0, 0, Width, Height, 44);
            // The order matters: the box covers the base of the outlined tip, then a smaller tip
            // without outline hides the box's edge between them, so both look like one shape.
            canvas.Fill([Tip(40, 14), Tip(56, -18), Tip(96, 14)], Palette.LightPanel.Top, 6, Palette.Ink);
            canvas.Fill(box, Palette.LightPanel, 6, Palette.Ink);
            canvas.Fill([Tip(46, 12), Tip(58, -8), Tip(88, 12)], Palette.LightPanel.Top);
            painter.Write(Text, Width / 2, Height / 2 + 16, Lettering.Value(44), TextAlign.Centre, Width - 50);
        }

        /// <summary>
        /// Mirrors x for a speaker on the right: at width 400, 40 becomes 360.
        /// </summary>
        private SKPoint Tip(float x, float y) => new(IsOnRight ? Width - x : x, y);
    }
}
