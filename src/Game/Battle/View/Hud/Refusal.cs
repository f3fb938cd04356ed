using Corvane.App.Languages;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;

namespace Corvane.Battle.View.Hud;

/// <summary>Says why a button that is not lit does nothing.</summary>
public sealed class Refusal(LocalizationManager texts) : Behaviour
{
    private SceneObject? _shown;

    /// <summary>Seen from the player's panel: above the hints.</summary>
    public static Rect Place => Rect.At(140, -114, 800, 80);

    public void Show(string key)
    {
        _shown?.Destroy();
        Object.Add(_shown = new("Refusal", Rect.Fill()) { new Label(texts.GetLocalization(key, "Battle"), Lettering.Loud(52, Palette.Red.Light)) });
        _shown.Transform.Scale = 0.6f;
        _shown.Play(new Sequence()
            .Then(_shown.ScaleTo(1, 0.2f, Ease.Back))
            .Wait(0.8f)
            .Then(_shown.FadeTo(0, 0.25f), _shown.MoveBy(new(0, 40), 0.25f))
            .Then(_shown.Destroy));
    }
}
