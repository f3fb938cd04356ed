using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Config.Waves;
using Corvane.Engine.Scene;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Battle.View.Hud;

/// <summary>A page about a tower, a hero or a boss of this battle. The battle goes on while the player reads.</summary>
public sealed class WikiScreen(CardStats stats, TowerNotes notes, FactionsConfig factions, FactionSign sign, BattleSetup setup) : FramedPopup(980, 1000)
{
    private const float StatsStart = 590;

    /// <summary>How many talents have room on the page.</summary>
    private const int MostTalents = 5;

    private readonly Visual _stage = new(new StageLook(Palette.Purple));
    private readonly Picture _picture = new("");
    /// <summary>What the page is about: the rarity and level of a tower, or the word for a boss.</summary>
    private readonly Visual _kind = new(new PillLook("", Palette.Purple.Face));
    private readonly Label _description = new("", Lettering.Plain(38)) { Wraps = true };
    private readonly StatRows _stats = new();
    /// <summary>How many hearts a boss takes when it reaches the house.</summary>
    private readonly Visual _hearts = new(new CurrencyLook("ui/heart", ""));

    private readonly SceneObject _notes = new("Notes", new());

    /// <summary>Shows a tower.</summary>
    /// <param name="level">The level of its card.</param>
    /// <param name="upgrades">Its upgrade level in this battle, from 1.</param>
    /// <param name="talents">Its talents on the side to which it belongs.</param>
    public void Initialize(TowerConfig tower, int level, int upgrades, IReadOnlyList<TalentConfig> talents)
    {
        var rows = stats.OfTower(tower, (level, 1, upgrades), (level, 1, upgrades));
        var rarity = Texts.GetLocalization(GameConstantsWord.GetRarityKey(tower.RarityType));
        Show(tower.NameKey, $"{rarity} · {Texts.Level(level)}", tower.DescriptionKey, tower.TowerUpgradeSprite, Palette.Of(tower.RarityType));
        var faction = factions.GetFactionData(tower.FactionType);
        sign.Show(faction);
        _stats.Show(rows);
        var start = StatsStart + StatRows.HeightOf(rows.Count);
        var shown = talents.OrderByDescending(static talent => talent.Level).Take(MostTalents).Reverse().ToArray();
        var height = 0f;
        if (setup.Faction is { } week && week.Faction == tower.FactionType)
            Add(notes.CreateRule(faction, factions.GetModificationTypeData(week.Modificator), height));
        if (tower.HaveSkill) Add(notes.CreateSkill(tower, height));
        foreach (var talent in shown) Add(notes.CreateTalent(tower, talent, height));
        _notes.Rect!.Put(new(28, start), new(924, height));
        Height = start + height + 30;

        void Add(SceneObject note)
        {
            _notes.Add(note);
            height += TowerNotes.Pitch;
        }
    }

    public void Initialize(HeroConfig hero)
    {
        var description = hero.GetAbilityDescriptionKeyByLevel(HeroConfig.AbilityLevels[0]);
        Show(hero.NameKey, Texts.GetLocalization(hero.AbilityNameKey), description, hero.PreviewSprite, Palette.Of(hero.RarityType));
        Height = StatsStart;
    }

    public void Initialize(UnitConfig boss)
    {
        Show(boss.NameKey, Texts.GetLocalization("BOSS_KEY"), boss.DescriptionKey, boss.Icon, Palette.Purple);
        (_hearts.Object.Active, _hearts.Look) = (true, new CurrencyLook("ui/heart", $"−{setup.GetHeartsTakenBy(boss)}"));
        Height = StatsStart;
    }

    protected override IEnumerable<SceneObject> ComposeContent() =>
    [
        new("Stage", Rect.At(18, 18, 944, 412)) { _stage },
        new("Picture", Rect.At(338, 114, 304, 304)) { _picture },
        new("Faction", FactionSign.Place) { sign },
        new("Kind", Rect.At(399, 66, 182, 50)) { _kind },
        new("Hearts", Rect.At(750, 352, 146, 58)) { _hearts },
        new("Description", Rect.At(60, 444, 860, 130)) { _description },
        new("Stats", Rect.At(28, StatsStart, 924, 424)) { _stats },
        _notes,
    ];

    private void Show(string name, string kind, string description, string picture, Tones tones)
    {
        (Title, Mood) = (Texts.GetLocalization(name), tones);
        _kind.Look = new PillLook(kind.ToUpper(Texts), tones.Face) { Room = (120, 120) };
        _hearts.Object.Active = false;
        (_stage.Look, _picture.Name, _description.Text) = (new StageLook(tones), picture, Texts.GetLocalization(description));
    }
}
