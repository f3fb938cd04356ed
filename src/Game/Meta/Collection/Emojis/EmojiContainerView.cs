using Corvane.Config;
using Corvane.Data;
using Corvane.Engine.Drawing;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Collection.Emojis;

/// <summary>The state of an emoji in the collection.</summary>
/// <param name="IsFound">Whether the player has the emoji.</param>
/// <param name="IsNew">Whether he hasn't looked at it yet.</param>
/// <param name="IsChosen">Whether it is selected, because he has tapped it.</param>
/// <param name="IsSent">Whether it is shown in the row of emoji that he can send in battle.</param>
public sealed record EmojiViewModel(EmojiViewConfig Config, bool IsFound, bool IsNew = false, bool IsChosen = false, bool IsSent = false) : IItemModel
{
    public override string ToString() => IsSent ? $"Sent emoji {Config.Id}" : $"Emoji {Config.Id}";
}

/// <summary>A widget that draws an emoji in a speech bubble.</summary>
public sealed class EmojiContainerView(LocalizationManager texts) : AnimatedItemView
{
    private readonly Visual _bubble = new(new FlatLook(default));

    public EmojiViewModel EmojiModel => (EmojiViewModel)Model!;

    public override void UpdateView() => _bubble.Look = new EmojiLook(EmojiModel, texts.GetLocalization("NEW", "Ui").ToUpper(texts));

    protected override void OnAwake() => Object.Add(_bubble);

    private sealed record EmojiLook(EmojiViewModel Emoji, string New) : Look
    {
        private static readonly Shade Closed = new(Palette.Rgb(0x3A4A92), Palette.Rgb(0x2A3672));

        protected override (float Sides, float Below) Overhang => (24, 30);

        public override void Paint(Painter painter)
        {
            var (canvas, box) = (painter.Canvas, new Box(0, 0, Width, Height, 34));
            if (Emoji.IsChosen) canvas.Fill(box.Inflate(14), Palette.Yellow.Face);
            canvas.Fill(box.Inflate(6), Palette.Ink);
            if (Emoji.IsSent) canvas.Fill([new(34, Height - 12), new(30, Height + 22), new(78, Height - 12)], Palette.LightPanel.Bottom, 6, Palette.Ink);
            canvas.Fill(box, Emoji.IsFound ? Palette.LightPanel : Closed);
            if (Emoji.IsSent) canvas.Fill([new(40, Height - 14), new(36, Height + 12), new(70, Height - 14)], Palette.LightPanel.Bottom);
            painter.Picture(
                Emoji.Config.PreviewSprite, Width / 2, Height / 2, Height * 0.8f, Emoji.IsFound ? 1 : 0.5f, Emoji.IsFound ? null : Filters.NotFound);
            if (!Emoji.IsFound) painter.Picture("ui/lock", Width - 34, Height - 34, 58);
            if (Emoji is { IsFound: true, IsNew: true }) CornerSign.Paint(painter, New, Width + 7, 20, side: 1, most: Width);
        }
    }
}
