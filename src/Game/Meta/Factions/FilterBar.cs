/*
 * Keeps one chosen faction and lets a list ask, tower by tower, whether to show it. Add creates
 * each button and registers its ground, and Choose stores the type and repaints all registered
 * grounds. A tap chooses first and then raises Clicked, so listeners can simply call Shows again.
 */
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Factions;

/// <summary>A row of buttons that limits the list of towers to one faction. A star marks this week's faction.</summary>
public sealed class FilterBar(FactionController factions, FactionsConfig config, LocalizationManager texts) : Behaviour
{
    public const float Height = 108;

    /// <summary>
    /// The first faction button starts 26 after the wider one for all towers, which ends at 224. A
    /// pitch of 152 leaves gaps of 28, so the third button is at 250 + 2 * 152 = 554.
    /// </summary>
    private const float Start = 250, Pitch = 152;

    /// <summary>
    /// The ground of each button by its type, with None for the button that shows all.
    /// </summary>
    private readonly Dictionary<EFactionType, Visual> _grounds = [];

    /// <summary>
    /// Raised by taps only, also by one on the button already chosen. The initial choice in OnAwake
    /// doesn't raise it.
    /// </summary>
    public event Action? Clicked;

    /// <summary>The chosen faction. None to show all towers.</summary>
    public EFactionType Type { get; private set; }

    public bool Shows(TowerConfig tower) => Type == EFactionType.None || tower.FactionType == Type;

    protected override void OnAwake()
    {
        Object.Active = factions.IsAccessible;
        Object.Add(Parts.Show(Rect.Fill(), new PanelLook(Palette.DarkPanel) { Outline = 5 }));
        var all = Add(EFactionType.None, Rect.At(14, 12, 210, 84));
        all.Add(Parts.Text(Rect.Fill(), texts.GetLocalization("ALL", "Factions").ToUpper(texts), Lettering.Loud(44)));
        foreach (var (i, faction) in config.FactionConfigs.Where(static faction => faction.Type != EFactionType.None).Index())
        {
            var button = Add(faction.Type, Rect.At(Start + i * Pitch, 12, 124, 84));
            button.Add(Parts.Picture(Rect.At(21, 1, 82, 82), faction.Icon!));
            var star = Parts.Picture(Rect.At(80, -14, 50, 50), "ui/star");
            button.Add(star);
            // The star is checked against the current week, so it moves to another button when the
            // faction changes.
            KeepTrue(() => star.Active = faction.Type == factions.CurrentFactionType, () => factions.Now);
        }
        // Comes after all buttons are added, since Choose paints only the grounds registered so
        // far.
        Choose(EFactionType.None);
    }

    private SceneObject Add(EFactionType type, Rect place)
    {
        var ground = new Visual(new FlatLook(default));
        var button = new SceneObject($"{type}", place)
        {
            ground,
            new PointerArea(() =>
            {
                Choose(type);
                Clicked?.Invoke();
            }),
        };
        // Each type can be added once. A second button for the same type would make the dictionary
        // throw.
        _grounds.Add(type, ground);
        Object.Add(button);
        return button;
    }

    private void Choose(EFactionType type)
    {
        Type = type;
        foreach (var (each, ground) in _grounds)
            ground.Look = each == type ? new PanelLook(Palette.Yellow.Face) { Radius = 26, Outline = 5, HasShadow = false } : new FlatLook(default);
    }
}
