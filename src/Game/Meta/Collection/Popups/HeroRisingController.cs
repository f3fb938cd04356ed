using Corvane.Config.Cards;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Collection.Popups;

/// <summary>A widget with the steps of a hero's skill, one on each tab. Steps that the hero hasn't reached yet can be read, too.</summary>
public sealed class HeroRisingController(CardStats stats, LocalizationManager texts) : Behaviour
{
    private const float TabWidth = 168, Gap = 21, PageStart = 100, StatsStart = 270;

    private readonly Button[] _tabs = [.. HeroConfig.AbilityLevels.Select(static _ => new Button(new()))];
    private readonly Label _name = new("", Lettering.Value(42)) { Align = TextAlign.Left };
    private readonly Label _text = new("", Lettering.Plain(36)) { Align = TextAlign.Left, Wraps = true };
    private readonly StatRows _stats = new();
    private HeroConfig _hero = null!;
    private int _level, _selected;

    /// <summary>Whether the hero learns a new step of his skill at this level.</summary>
    public static bool CanOpenRising(int heroLevel) => heroLevel > 1 && HeroConfig.AbilityLevels.Contains(heroLevel);

    /// <summary>Returns the height that the hero's longest page needs, in canvas units.</summary>
    public static float HeightOf(CardStats stats, HeroConfig hero) =>
        StatsStart + StatRows.HeightOf(HeroConfig.AbilityLevels.Max(step => stats.OfSkill(hero, step, step).Count));

    /// <summary>Creates the object of the widget. Its texts can be set before it is awake.</summary>
    public SceneObject Compose(Rect rect)
    {
        var skills = new SceneObject("Skills", rect)
        {
            this,
            new SceneObject("Skill name", Rect.At(12, PageStart, 900, 50)) { _name },
            new SceneObject("Skill text", Rect.At(12, PageStart + 54, 900, 104)) { _text },
            new SceneObject("Stats", Rect.At(0, StatsStart, 924, 320)) { _stats },
        };
        for (var i = 0; i < _tabs.Length; i++)
        {
            var tab = i;
            _tabs[i].Clicked += () => SelectTab(tab);
            skills.Add(new SceneObject($"Skill {i + 1}", Rect.At(i * (TabWidth + Gap), 0, TabWidth, 74)) { _tabs[i] });
        }
        return skills;
    }

    public void UpdateTabs(HeroConfig hero, int level)
    {
        (_hero, _level) = (hero, level);
        SelectTab(_selected);
    }

    public void SelectTab(int tab)
    {
        _selected = tab;
        for (var i = 0; i < _tabs.Length; i++)
        {
            var step = HeroConfig.AbilityLevels[i];
            _tabs[i].Look = new(texts.Level(step))
            {
                Tones = i == tab ? Palette.Yellow : IsOpen(step) ? Palette.Blue : Palette.Grey, Lip = 10, TextSize = 36,
            };
        }
        ShowPage(HeroConfig.AbilityLevels[tab]);
    }

    /// <summary>Whether the hero's level reaches the step.</summary>
    private bool IsOpen(int step) => Math.Max(1, _level) >= step;

    private void ShowPage(int step)
    {
        _name.Text = texts.GetLocalization(_hero.GetAbilityNameKeyByLevel(step));
        if (!IsOpen(step)) _name.Text += " · " + texts.GetLocalization("HERO_RISING_CLOSED_TITLE_TEXT_KEY", LocalizationManager.Attributes).With(step);
        _text.Text = texts.GetLocalization(_hero.GetAbilityDescriptionKeyByLevel(step));
        _stats.Show(stats.OfSkill(_hero, step, _level));
    }
}
