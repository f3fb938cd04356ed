using Corvane.Config.Cards;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Ui.Items;

/// <summary>A widget with the shield and the name of a tower's faction, for the tower's page.</summary>
public sealed class FactionSign(LocalizationManager texts) : Behaviour
{
    private readonly Picture _shield = new("");
    private readonly Label _name = new("", Lettering.Loud(28)) { Wraps = true };

    /// <summary>Where the widget stands on the tower's page.</summary>
    public static Rect Place => Rect.At(36, 84, 230, 184);

    public void Show(FactionConfig faction) => (_shield.Name, _name.Text) = (faction.Icon!, texts.GetLocalization(faction.NameKey).ToUpper(texts));

    protected override void OnAwake()
    {
        Object.Add(new SceneObject("Shield", Rect.At(57, 0, 116, 116)) { _shield });
        Object.Add(new SceneObject("Faction name", Rect.At(0, 112, 230, 72)) { _name });
    }
}
