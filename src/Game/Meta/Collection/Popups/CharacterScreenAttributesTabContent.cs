using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Engine.Scene;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Collection.Popups;

/// <summary>The tab of a tower's popup with its values. The player can compare other levels, tiers and powers.</summary>
public sealed class CharacterScreenAttributesTabContent(CardStats stats, TowerNotes notes, LocalizationManager texts) : Behaviour
{
    private const float Width = 924, StatsStart = 128, SwitchesHeight = 106, SwitchPitch = 316;

    private readonly Label _description = new("", Lettering.Plain(36)) { Wraps = true };
    private readonly StatRows _stats = new();
    private readonly SceneObject _switches = new("Switches", new());
    private StatSwitch _level = null!, _tier = null!, _power = null!;
    private TowerConfig _tower = null!;
    private int _from, _fromTier;
    private bool _isPreview;

    /// <summary>Returns the height that the values of a tower need, in canvas units.</summary>
    public static float HeightOf(TowerConfig tower) =>
        StatsStart + 12 + StatRows.HeightOf(RowsOf(tower)) + (tower.HaveSkill ? TowerNotes.Pitch : 0) + SwitchesHeight;

    /// <summary>Creates the page. Its texts can be set before it is awake.</summary>
    public SceneObject Compose(TowerConfig tower, bool isPreview)
    {
        (_tower, _isPreview) = (tower, isPreview);
        _description.Text = texts.GetLocalization(tower.DescriptionKey);
        var page = new SceneObject("Attributes", new())
        {
            this,
            new SceneObject("Description", Rect.At(12, 0, Width - 24, 112)) { _description },
            new SceneObject("Stats", Rect.At(0, StatsStart, Width, 424)) { _stats },
            _switches,
        };
        var switches = StatsStart + 12 + StatRows.HeightOf(RowsOf(tower));
        if (tower.HaveSkill)
        {
            page.Add(notes.CreateSkill(tower, switches - 12));
            switches += TowerNotes.Pitch;
        }
        var most = texts.GetLocalization("MAX_KEY").ToUpper(texts);
        _level = AddSwitch(0, "LEVEL", GameConstants.MaxCharacterLevel, most);
        _tier = AddSwitch(1, "TIER", GameConstants.MaxTierTower);
        _power = AddSwitch(2, "POWER", GameConstants.MaxTowerUpgradeLevel, most);
        // Towers with an active skill can't be upgraded in battle, so they have no power.
        _power.Object.Active = !tower.HaveSkill;
        _switches.Rect!.Put(new(tower.HaveSkill ? SwitchPitch / 2 : 0, switches), new(Width, SwitchesHeight));
        return page;
    }

    /// <summary>Shows the values at the card's level.</summary>
    /// <param name="level">The card's present level.</param>
    public void UpdateView(int level)
    {
        // The page is only reset when the level has changed, to keep what the player has chosen to compare.
        if (level == _from) return;
        _from = level;
        _fromTier = _isPreview ? GameConstants.MinTierTower : stats.GetTierThatGrows(_tower, level, Math.Min(level + 1, GameConstants.MaxCharacterLevel));
        _level.Reset(level, level);
        _tier.Reset(_fromTier, GameConstants.MinTierTower);
        _power.Reset(1, 1);
        ShowStats();
    }

    /// <summary>Returns how many values the tower has.</summary>
    private static int RowsOf(TowerConfig tower) => tower.GetAttributesForInfo().Count + CardStats.FixedRows;

    /// <summary>
    /// Shows how the values change to the chosen level, tier and power. If the player has chosen nothing, compares with the next level.
    /// </summary>
    private void ShowStats()
    {
        var from = (_from, Math.Min(_fromTier, _tier.Value), 1);
        var to = (_level.Value, _tier.Value, _power.Value);
        if (to == from && !_isPreview && _from < GameConstants.MaxCharacterLevel) to.Item1++;
        _stats.Show(stats.OfTower(_tower, from, to));
    }

    /// <summary>Adds a button that goes through all values that the player can compare.</summary>
    private StatSwitch AddSwitch(int column, string text, int last, string? most = null)
    {
        var added = new StatSwitch(texts.GetLocalization(text, "Collection").ToUpper(texts), last, most);
        added.OnChanged += ShowStats;
        _switches.Add(new SceneObject(text, Rect.At(column * SwitchPitch, 0, SwitchPitch - 24, 74)) { added });
        return added;
    }
}
