using Corvane.Config.Cards;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Ui.Items;

/// <summary>Creates rows that explain a tower's skill and its talents, with the numbers from their tables.</summary>
public sealed class TowerNotes(AttributeTexts formats, LocalizationManager texts)
{
    /// <summary>The distance from one row to the next, in canvas units.</summary>
    public const float Pitch = 118;

    public SceneObject CreateSkill(TowerConfig tower, float y)
    {
        var skill = tower.Skill!.Value;
        return CreateRow("Skill", "ui/star",
            texts.GetLocalization("TOWER_SKILL", "Collection").With(skill.Cooldown),
            tower.Fixed.WriteInto(texts.GetLocalization(tower.SkillDescriptionKey!).With(skill.ActiveTime), texts), y);
    }

    public SceneObject CreateTalent(TowerConfig tower, TalentConfig talent, float y) =>
        CreateRow(talent.TalentId, talent.Icon, texts.GetLocalization(talent.NameKey), Describe(tower, talent), y);

    /// <summary>Creates the row that explains this week's rule for the towers of a faction.</summary>
    public SceneObject CreateRule(FactionConfig faction, FactionModificationConfig rule, float y) =>
        CreateRow("Rule", faction.Icon!, texts.GetLocalization(rule.NameKey), texts.GetLocalization(rule.DescriptionKey), y);

    /// <summary>The text that explains a talent, with its numbers.</summary>
    public string Describe(TowerConfig tower, TalentConfig talent)
    {
        var text = texts.GetLocalization(talent.DescriptionKey);
        foreach (var (i, attribute) in talent.Attributes.Index())
            text = text.Replace($"{{[v{i + 1}]}}", formats.Format(attribute.Unit, 1, attribute.Value), StringComparison.Ordinal);
        return tower.Fixed.WriteInto(text, texts);
    }

    private static SceneObject CreateRow(string name, string picture, string title, string text, float y) => new(name, Rect.At(0, y, 924, Pitch - 12))
    {
        new Visual(new RowLook()),
        Parts.Picture(Rect.At(14, 12, 82, 82), picture),
        Parts.Text(Rect.At(114, 4, 790, 36), title, Lettering.Value(30), TextAlign.Left),
        Parts.Sentence(Rect.At(114, 38, 790, 64), text, Lettering.Plain(26, Palette.SecondaryText), TextAlign.Left),
    };
}
