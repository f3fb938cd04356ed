/*
 * Builds the row once, in OnAwake, from the state of the quest at that moment: picture, name and
 * description, then either a claim button or the numbered steps. Nothing here updates it later, so
 * QuestListPage creates a new cell to show new progress. That page also passes Claimed and Asked
 * on with the quest and its first reward.
 */
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Meta.Quests.View;

/// <summary>The row of the daily quest that pays a chest. It shows a numbered step for each battle that the quest asks for.</summary>
public sealed class QuestChestCell(Quest quest, QuestTextConverter converter, ItemCards cards, ItemPictures pictures, LocalizationManager texts) : Behaviour
{
    public const float Height = 236;

    private const float Steps = 312, StepsEnd = 940;

    public event Action? Claimed, Asked;

    protected override void OnAwake()
    {
        var (chest, isReady) = (quest.Config.Rewards[0], quest.IsReady);
        // The tap area covers the row, so a ready quest can be claimed beside the button too.
        // Before that, a tap asks what the chest is.
        Object.Add(new PointerArea(() => (isReady ? Claimed : Asked)?.Invoke()));
        Object.Add(Parts.Show(Rect.Fill(), new ChestRowLook()));
        Object.Add(new SceneObject("Rays", Rect.At(26, -2, 260, 236)) { new Rays(SKColors.White.Fade(0.25f), 12) });
        Object.Add(new SceneObject("Chest", Rect.At(46, 14, 210, 206)) { new Picture(pictures.Of(chest)) { Floats = isReady } });
        Object.Add(Parts.Text(Rect.At(Steps, 24, 640, 66), cards.NameOf(chest).ToUpper(texts), Lettering.Loud(52), TextAlign.Left));
        Object.Add(Parts.Text(Rect.At(Steps, 88, 640, 48), converter.GetDescription(quest), Lettering.Plain(36, SKColors.White), TextAlign.Left));
        if (isReady)
        {
            Object.Add(new SceneObject("Claim chest", Rect.At(Steps, 144, 330, 70))
            {
                new Button(new(texts.GetLocalization("CLAIM_KEY").ToUpper(texts)) { Lip = 9, TextSize = 46 }, () => Claimed?.Invoke()) { Breathes = true },
            });
            return;
        }
        // Shares the width among the steps and leaves 16 units after each. With a target of 4, a
        // step takes (940 - 312) / 4 = 157 units, so its pill is 141 wide and the last one ends at
        // 924.
        var step = (StepsEnd - Steps) / quest.Target;
        // With a count of 2, the steps at index 0 and 1, numbered 1 and 2, get a tick.
        for (var i = 0; i < quest.Target; i++)
            Object.Add(Parts.Show(Rect.At(Steps + i * step, 150, step - 16, 50), new StepLook(i + 1, i < quest.Count, IsNow: false)));
    }

    private sealed record ChestRowLook : Look
    {
        public override void Paint(Painter painter)
        {
            var (canvas, box) = (painter.Canvas, new Box(0, 0, Width, Height, 38));
            canvas.Fill(box, new(Palette.Rgb(0x5FE3CB), Palette.Rgb(0x17897F)), 6, Palette.Ink);
            canvas.Line(box, 5, new(SKColors.White.Fade(0.8f), SKColors.White.WithAlpha(0)), 120);
        }
    }
}
