using System.Numerics;
using Corvane.Engine.Animation;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Menu;

/// <summary>A banner that lies over the battle tab for a few seconds. The player can tap it to see more, or close it with its cross.</summary>
public abstract class BattleTabBanner : BattleTabWidget
{
    private const float SlideSeconds = 0.25f;

    /// <summary>Shows the banner, and returns when it is gone.</summary>
    /// <returns>Whether the player has tapped the banner.</returns>
    protected async Task<bool> Present(string name, float seconds, params SceneObject[] content)
    {
        var isTapped = false;
        Tween? stay = null;
        var banner = new SceneObject(name, Rect.At(0, 0, Rect.Width, Rect.Height))
        {
            new PointerArea(() =>
            {
                isTapped = true;
                stay?.Finish();
            }),
            new Visual(new PanelLook { Radius = 34 }),
            content,
            Parts.Button(Rect.At(Rect.Width - 60, -26, 76, 70), new("×") { Tones = Palette.Red, Lip = 7, TextSize = 70 }, () => stay?.Finish()),
        };
        Object.Add(banner);
        Object.MoveToFront();
        var place = banner.Rect!.Position;
        (banner.Alpha, banner.Rect.Position) = (0, place + new Vector2(0, 60));
        stay = banner.Play(new Sequence().Then(banner.FadeTo(1, SlideSeconds), banner.MoveTo(place, SlideSeconds, Ease.Back)).Wait(seconds));
        await stay.WhenDone();
        banner.Destroy();
        return isTapped;
    }
}
