using Corvane.Config.Cards;
using Corvane.Config.Waves;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Collection;
using Corvane.Meta.Collection.Popups;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Battle.View.Hud;

/// <summary>What a tower or a boss of this battle can do. The battle does not wait for the reader.</summary>
public sealed class WikiScreen(CardStats stats, AttributeTexts formats) : FramedPopup(980, 1000)
{
    private const float StatsStart = 590, TalentPitch = 118;

    /// <summary>More would not fit.</summary>
    private const int MostTalents = 5;

    private readonly Visual _stage = new(new StageLook(Palette.Purple));
    private readonly Picture _picture = new("");
    private readonly Label _description = new("", Lettering.Plain(38)) { Wraps = true };
    private readonly StatRows _stats = new();
    private readonly SceneObject _talents = new("Talents", new());

    /// <param name="level">Of the card.</param>
    /// <param name="upgrades">That were bought in this battle, from 1.</param>
    /// <param name="talents">Of the tower in the player's or the rival's deck.</param>
    public void Initialize(TowerConfig tower, int level, int upgrades, IReadOnlyList<TalentConfig> talents)
    {
        var rows = stats.OfTower(tower, (level, 1, upgrades), (level, 1, upgrades));
        Show(tower.NameKey, tower.DescriptionKey, tower.TowerUpgradeSprite, Palette.Of(tower.RarityType));
        _stats.Show(rows);
        var start = StatsStart + StatRows.HeightOf(rows.Count);
        var shown = talents.OrderByDescending(static talent => talent.Level).Take(MostTalents).Reverse().ToArray();
        _talents.Rect!.Put(new(28, start), new(924, shown.Length * TalentPitch));
        foreach (var (i, talent) in shown.Index()) _talents.Add(CreateRow(talent, i * TalentPitch));
        Height = start + shown.Length * TalentPitch + 30;
    }

    public void Initialize(UnitConfig boss)
    {
        Show(boss.NameKey, boss.DescriptionKey, boss.Icon, Palette.Purple);
        Height = StatsStart;
    }

    protected override IEnumerable<SceneObject> ComposeContent() =>
    [
        new("Stage", Rect.At(40, 80, 900, 350)) { _stage },
        new("Picture", Rect.At(330, 92, 320, 320)) { _picture },
        new("Description", Rect.At(60, 444, 860, 130)) { _description },
        new("Stats", Rect.At(28, StatsStart, 924, 424)) { _stats },
        _talents,
    ];

    private void Show(string name, string description, string picture, Tones tones)
    {
        (Title, Mood) = (Texts.GetLocalization(name), tones);
        (_stage.Look, _picture.Name, _description.Text) = (new StageLook(tones), picture, Texts.GetLocalization(description));
    }

    private SceneObject CreateRow(TalentConfig talent, float y)
    {
        var text = Texts.GetLocalization(talent.DescriptionKey);
        foreach (var (i, attribute) in talent.Attributes.Index())
            text = text.Replace($"{{[v{i + 1}]}}", formats.Format(attribute.Unit, 1, attribute.Value), StringComparison.Ordinal);
        return new(talent.TalentId, Rect.At(0, y, 924, TalentPitch - 12))
        {
            new Visual(new RowLook()),
            Parts.Picture(Rect.At(14, 12, 82, 82), talent.Icon),
            Parts.Text(Rect.At(114, 4, 790, 36), Texts.GetLocalization(talent.NameKey), Lettering.Value(30), TextAlign.Left),
            Parts.Sentence(Rect.At(114, 38, 790, 64), text, Lettering.Plain(26, Palette.SecondaryText), TextAlign.Left),
        };
    }
}
