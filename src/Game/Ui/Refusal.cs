using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Ui;

/// <summary>A short message that tells why a disabled button does nothing. It fades out by itself.</summary>
/// <param name="group">The group of the texts that <see cref="Show"/> finds by their keys.</param>
public sealed class Refusal(LocalizationManager texts, string group) : Behaviour
{
    private SceneObject? _shown;

    public TextStyle Style { get; init; } = Lettering.Loud(52, Palette.Red.Light);

    public void Show(string key)
    {
        _shown?.Destroy();
        Object.Add(_shown = new("Refusal", Rect.Fill()) { new Label(texts.GetLocalization(key, group), Style) });
        _shown.Transform.Scale = 0.6f;
        _shown.Play(new Sequence()
            .Then(_shown.ScaleTo(1, 0.2f, Ease.Back))
            .Wait(0.8f)
            .Then(_shown.FadeTo(0, 0.25f), _shown.MoveBy(new(0, 40), 0.25f))
            .Then(_shown.Destroy));
    }
}
