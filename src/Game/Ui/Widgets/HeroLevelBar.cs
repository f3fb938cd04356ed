using System.Globalization;
using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Ui.Widgets;

/// <summary>A widget with a hero's name and level, in the colours of his rarity. A tap tells more about him.</summary>
public sealed class HeroLevelBar(LocalizationManager texts) : Behaviour
{
    private readonly Button _back = new(new());
    private readonly Marker _level = new(new(Palette.Blue));
    private readonly Label _name = new("", Lettering.Loud(42)) { Align = TextAlign.Left };
    private Action? _infoClick;

    /// <param name="onClick">Called at a tap. If null, the callback of the last call stays.</param>
    public void Initialize(ERarityType rarity, string nameKey, int level, Action? onClick = null)
    {
        var tones = Palette.Of(rarity);
        _back.Look = new() { Tones = tones, Lip = 8, Radius = 34 };
        _level.Look = new(tones, level.ToString(CultureInfo.InvariantCulture), 36);
        _name.Text = texts.GetLocalization(nameKey).ToUpper(texts);
        _infoClick = onClick ?? _infoClick;
    }

    protected override void OnAwake()
    {
        Object.Add(_back);
        Object.Add(new SceneObject("Level", Rect.At(44, Rect.Height / 2, 1, 1)) { _level });
        Object.Add(new SceneObject("Name", Rect.Fill(left: 96, right: 90)) { _name });
        Object.Add(Parts.Picture(Rect.At(Rect.Width - 80, (Rect.Height - 60) / 2, 60, 60), "ui/info"));
    }

    protected override void OnStart() => _back.Clicked += () => _infoClick?.Invoke();
}
