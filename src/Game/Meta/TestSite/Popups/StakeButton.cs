/*
 * Draws one stake as a panel that can be clicked, with all that it shows held in a look. Setting
 * IsChosen replaces that look with a new one, and Draw fits it to the button's current size before
 * it is painted. The button does not choose itself: its owner listens for the click and sets
 * IsChosen.
 */
using Corvane.Data;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;

namespace Corvane.Meta.TestSite.Popups;

/// <summary>Shows one of the stakes for a battle: its tickets, and the points for a victory and for a defeat.</summary>
internal sealed class StakeButton(TestSiteStake stake) : PointerArea, IDraw
{
    private Look _look = new StakeLook(stake, IsChosen: false);

    public TestSiteStake Stake => stake;

    public bool IsChosen
    {
        set => _look = new StakeLook(stake, value);
    }

    public void Draw(Painter painter) => painter.Draw(_look = _look.Fit(Rect.Width, Rect.Height));

    private sealed record StakeLook(TestSiteStake Stake, bool IsChosen) : Look
    {
        protected override (float Sides, float Below) Overhang => (44, 56);

        public override void Paint(Painter painter)
        {
            var canvas = painter.Canvas;
            if (IsChosen) canvas.Shadow(new Box(0, 0, Width, Height, 40).Inflate(10), Palette.YellowText, 14);
            painter.Draw(new PanelLook(IsChosen ? Palette.Yellow.Face : Palette.Panel) { Width = Width, Height = Height, Radius = 40 });
            // The tickets are spread evenly around the middle, each 8 lower than the one before.
            // Two tickets lie 37 to the left and 37 to the right, at heights 80 and 88. Dividing
            // by 2f keeps the half; whole numbers would push the pair 37 to the right.
            for (var i = 0; i < Stake.Tickets; i++)
                painter.Picture("items/test-site-ticket", Width / 2 + (i - (Stake.Tickets - 1) / 2f) * 74, 80 + i * 8, 168);
            painter.Write($"×{Stake.Tickets}", Width / 2, 204, Lettering.Loud(70));
            canvas.Fill(new Box(28, 228, Width - 56, 52, 26), IsChosen ? Palette.Yellow.Lip.Fade(0.75f) : Palette.Ink.Fade(0.4f));
            Write("ui/trophy", Stake.WinPoints, Width * 0.2f);
            Write("ui/skull", Stake.LosePoints, Width * 0.62f);
            if (IsChosen) painter.Picture("ui/check", Width - 22, 18, 84);

            void Write(string picture, int points, float x)
            {
                painter.Picture(picture, x, 254, 56);
                painter.Write($"{points}", x + 34, 269, Lettering.Loud(40), TextAlign.Left);
            }
        }
    }
}
