using System.Numerics;
using Corvane.Engine.Animation;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Menu;

/// <summary>Lies over the battle tab for a moment. A tap on it leads to more, and its cross sends it away.</summary>
public abstract class BattleTabBanner : BattleTabWidget
{
    private const float SlideSeconds = 0.25f;

    /// <summary>Returns when it has gone.</summary>
    /// <returns>Whether the player has tapped it.</returns>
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
