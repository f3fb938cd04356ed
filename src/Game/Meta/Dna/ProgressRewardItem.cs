/*
 * Draws one reward of the track as taken, claimable or still out of reach. UpdateState stores the
 * state in a new look and shows the claim button only while the reward can be claimed. The button
 * reports through OnClaimed and the tile itself through Clicked, so the owner, DnaTrack, decides
 * what each does. The widget claims nothing on its own.
 */
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Dna;

/// <summary>A widget that shows a reward on the track of the DNA lab.</summary>
public sealed class ProgressRewardItem(string picture, string count, int needed, bool isLast) : PointerArea, IDraw
{
    /// <summary>
    /// The box takes the upper 160 units. The pill with the needed count lies below it, from 183 to
    /// 225.
    /// </summary>
    public const float Width = 178, Height = 226;

    private readonly Button _claim = new(new()) { Breathes = true };

    private RewardLook _look = new(picture, count, needed, isLast) { Width = Width, Height = Height };

    public event Action? OnClaimed;

    public void UpdateState(bool isTaken, bool canTake, string claim)
    {
        // DnaTrack passes canTake only for rewards that aren't taken, so the two flags are not
        // both true.
        _look = _look with { IsTaken = isTaken, CanTake = canTake };
        _claim.Object.Active = canTake;
        _claim.Look = new(claim) { Lip = 7, TextSize = 32 };
    }

    public void Draw(Painter painter) => painter.Draw(_look);

    protected override void OnAwake()
    {
        _claim.Clicked += () => OnClaimed?.Invoke();
        // Spans y = 102 to 154, in the lower part of the box, where Paint makes room for it.
        Object.Add(new SceneObject("Claim", Rect.At(8, 102, Width - 16, 52)) { _claim });
    }

    private sealed record RewardLook(string Picture, string Count, int Needed, bool IsLast) : Look
    {
        public bool IsTaken { get; init; }

        public bool CanTake { get; init; }

        protected override (float Sides, float Below) Overhang => (20, 10);

        public override void Paint(Painter painter)
        {
            var (canvas, box) = (painter.Canvas, new Box(0, 0, Width, 160, 28));
            if (CanTake) canvas.Shadow(box.Inflate(8), Palette.YellowText, 9);
            // The order of the cases matters: taken wins over claimable, and the special colour of
            // the last reward appears only when neither applies.
            canvas.Fill(
                box,
                IsTaken ? new(Palette.Green.Light, Palette.Green.Lip) : CanTake
                    ? new(Palette.Rgb(0xFFF3B0), Palette.Rgb(0xFFD84A))
                    : (IsLast ? Palette.Yellow : Palette.Navy).Face,
                5,
                Palette.Ink);
            // A claimable reward's picture is smaller and higher. It ends at 52 + 46 = 98, just
            // above the button at 102.
            painter.Picture(Picture, Width / 2, CanTake ? 52 : 70, CanTake ? 92 : 110, IsTaken ? 0.7f : 1);
            // The count would lie under the claim button, so it is left out while that is shown.
            if (!CanTake) painter.Write(Count, Width - 14, 146, Lettering.Loud(36), TextAlign.Right, Width - 20);
            // On the last reward the check mark takes the place of the premium badge, as both use
            // the same corner.
            if (IsTaken) painter.Picture("ui/check", Width - 14, 14, 54);
            else if (IsLast) painter.Picture("ui/premium", Width - 10, 6, 64);
            var pill = Box.Centred(Width / 2, Height - 22, 88, 42, 21);
            // Yellow means that the needed count has been reached, whether or not the reward is
            // already claimed.
            canvas.Fill(pill, (IsTaken || CanTake ? Palette.Yellow : Palette.Navy).Face, 4, Palette.Ink);
            painter.Write($"{Needed}", pill.CentreX, pill.CentreY + 11, Lettering.Loud(32));
        }
    }
}
