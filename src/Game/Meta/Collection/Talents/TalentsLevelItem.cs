using Corvane.Config.Cards;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Collection.Talents;

/// <summary>A row with one section of talents: the card level that it needs, its icons, and the name of the selected talent.</summary>
public sealed class TalentsLevelItem(TalentSection section, LocalizationManager texts) : Behaviour
{
    public const float Height = 158;

    private const float IconsMiddle = 276, IconPitch = 154, TextStart = 452, TextWidth = 452;

    private static readonly Shade Bright = new(Palette.Rgb(0xFFF3B0), Palette.Rgb(0xFFD84A));

    private readonly Marker _level = new(new(Palette.Navy));
    private readonly SceneObject _bright = Parts.Show(Rect.At(112, 0, 798, Height), new PanelLook(Bright) { Radius = 34, Outline = 5, HasShadow = false });
    private readonly Label _name = new("", Lettering.Loud(38)) { Align = TextAlign.Left, Wraps = true };
    private readonly Label _note = new("", Lettering.Plain(32)) { Align = TextAlign.Left, Wraps = true };

    public TalentSection Section => section;

    public IReadOnlyList<TabTalentIcon> Icons { get; } = [.. section.Talents.Select(static talent => new TabTalentIcon(talent))];

    /// <param name="applied">The talent that the current deck uses. Null if the section isn't open.</param>
    /// <param name="isReached">Whether the card's level is high enough.</param>
    /// <param name="isNext">Whether the section can be bought now.</param>
    /// <param name="picked">The talent that the player has selected, in any section.</param>
    public void UpdateItem(TalentConfig? applied, TalentConfig? picked, bool isOpen, bool isReached, bool isNext)
    {
        _bright.Active = isNext;
        _level.Look = new(isReached ? Palette.Yellow : Palette.Navy, $"{section.Level}", 36);
        foreach (var icon in Icons)
            icon.Show(
                icon.Talent == applied ? ETalentState.Applied : isOpen ? ETalentState.Open : isNext ? ETalentState.Ready : ETalentState.Closed,
                icon.Talent == picked);

        var named = section.Talents.Contains(picked!) ? picked : applied;
        _name.Style = isNext ? Lettering.Value(38, Palette.PaperText) : Lettering.Loud(38);
        _name.Text = named is null ? "" : texts.GetLocalization(named.NameKey);
        _note.Style = Lettering.Plain(32, isNext ? Palette.Rgb(0x8A5A00) : Palette.SoftText);
        _note.Text = (isOpen, isNext, isReached) switch
        {
            (true, _, _) => "",
            (_, true, _) => texts.GetLocalization("TALENTS_READY", "Collection"),
            (_, _, true) => texts.GetLocalization("TALENTS_IN_ORDER", "Collection"),
            _ => texts.GetLocalization("TALENT_WILL_OPEN_AT_TEXT").With(section.Level),
        };
        // If only the name or only the note is shown, it is centred vertically.
        Place(_name, _note.Text.Length == 0 ? 20 : 14, _note.Text.Length == 0 ? Height - 40 : 74);
        Place(_note, _name.Text.Length == 0 ? 20 : 88, _name.Text.Length == 0 ? Height - 40 : 52);
    }

    protected override void OnAwake()
    {
        Object.Add(_bright);
        if (Icons.Count > 1)
            Object.Add(Parts.Show(Rect.At(IconsMiddle - IconPitch / 2, Height / 2 - 9, (Icons.Count - 1) * IconPitch, 18), new FlatLook(Palette.Ink)));
        for (var i = 0; i < Icons.Count; i++)
        {
            var x = IconsMiddle + (i - (Icons.Count - 1) / 2f) * IconPitch - TabTalentIcon.Size / 2;
            Object.Add(new SceneObject(
                texts.GetLocalization(section.Talents[i].NameKey), Rect.At(x, (Height - TabTalentIcon.Size) / 2, TabTalentIcon.Size, TabTalentIcon.Size))
            {
                Icons[i],
            });
        }
        Object.Add(new SceneObject("Level", Rect.At(70, Height / 2, 1, 1)) { _level });
        Object.Add(new SceneObject("Name", Rect.At(TextStart, 0, TextWidth, 1)) { _name });
        Object.Add(new SceneObject("Note", Rect.At(TextStart, 0, TextWidth, 1)) { _note });
    }

    private static void Place(Behaviour text, float y, float height) => text.Rect.Put(new(TextStart, y), new(TextWidth, height));
}
