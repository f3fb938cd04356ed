using Corvane.Battle.End;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.MatchFlow.Result;

/// <summary>The part of the statistics about one side: the player, his result, and his towers in the order of their damage.</summary>
public sealed class StatisticPage(GameConfig config, LocalizationManager texts) : Behaviour
{
    private const float RowWidth = 976, RowHeight = 110, RowStep = 118, Edge = 16;

    /// <summary>Raised when the player taps a tower. Passes the tower and its level.</summary>
    public event Action<TowerConfig, int>? TowerTapped;

    /// <summary>Shows the side's statistics.</summary>
    /// <param name="side">The colours of the bars.</param>
    /// <param name="entrance">The animation to which the parts of this page are added.</param>
    public void Show(TeamBattleResult result, Tones side, Sequence entrance)
    {
        var (deck, damages) = (result.TowersDeck, result.TowerDamages);
        // The player can add up the numbers that he sees, which have no decimals.
        var total = damages.Values.Sum(Math.Floor);
        AddPlayer(result, total);

        var panel = new SceneObject("Towers", Rect.At(36, 192, RowWidth + 2 * Edge, 4 * RowStep + RowHeight + 2 * Edge))
        {
            new Visual(new PanelLook(Palette.LightPanel) { Radius = 44 }),
        };
        Object.Add(panel);
        var order = Enumerable.Range(0, deck.TowersIDs.Length).OrderByDescending(slot => damages.GetValueOrDefault(deck.TowersIDs[slot]));
        foreach (var (i, slot) in order.Index())
        {
            var damage = damages.GetValueOrDefault(deck.TowersIDs[slot]);
            var bar = new Bar(side);
            var row = CreateRow(i, deck.TowersIDs[slot], deck.TowersLevels[slot], TalentMark.Of(TalentHelper.GetMaxTier(result.Talents[slot])), damage, bar);
            panel.Add(row);
            var time = 0.2f + i * 0.09f;
            entrance
                .At(0, () => (row.Alpha, row.Transform.Scale) = (0, 0.8f))
                .At(time, row.FadeTo(1, 0.12f))
                .At(time, row.ScaleTo(1, 0.3f, Ease.Back))
                .At(time + 0.15f, () => bar.Value = total > 0 ? (float)(damage / total) : 0);
        }
    }

    private void AddPlayer(TeamBattleResult result, double damage)
    {
        var player = result.Team.PlayerData;
        var won = result.Result == EBattleResultType.WON;
        var end = texts.GetLocalization(won ? "VICTORY_KEY" : "DEFEAT_KEY").ToUpper(texts);
        Object.Add(Parts.Show(Rect.At(36, 30, 140, 140), config.Get<AvatarsConfig>().GetLook(player.AvatarId, player.AvatarFrameId, player.PremiumStatus)));
        Object.Add(Parts.Text(Rect.At(200, 26, 500, 64), player.Name, Lettering.Loud(48), TextAlign.Left));
        Object.Add(Parts.Show(Rect.At(760, 32, 284, 56), new PillLook(end, (won ? Palette.Yellow : Palette.Grey).Face)));
        AddValue(224, "items/rating-points", player.RatingPoints.ToString("N0", texts));
        AddValue(511, "ui/crit", texts.Percent((int)player.GlobalCrit));
        AddValue(798, "ui/damage", texts.Amount((long)damage));
    }

    private void AddValue(float x, string picture, string value) =>
        Object.Add(Parts.Show(Rect.At(x, 108, 246, 58), new CurrencyLook(picture, value)));

    private SceneObject CreateRow(int place, int towerId, int level, TalentMark? talents, double damage, Bar bar)
    {
        var tower = config.TowersConfig.GetConfigByTowerId(towerId);
        return new($"Row {place}", Rect.At(Edge, Edge + place * RowStep, RowWidth, RowHeight))
        {
            new PointerArea(() => TowerTapped?.Invoke(tower, level)) { RefusesEarlyClicks = true },
            new Visual(new RowLook()),
            Parts.Show(Rect.At(16, 9, 78, 90), new SmallCardLook(tower.TowerUpgradeSprite, tower.RarityType, level)
            {
                Talents = talents,
                LevelText = texts.GetLocalization("LVL_KEY"),
            }),
            Parts.Text(Rect.At(116, 6, 500, 52), texts.GetLocalization(tower.NameKey), Lettering.Plain(36), TextAlign.Left),
            Parts.Text(Rect.At(640, 6, 310, 52), DescribeShare(tower, damage), Lettering.Value(40), TextAlign.Right),
            new SceneObject("Share", Rect.At(120, 64, 830, 26)) { bar },
        };
    }

    /// <summary>Returns the tower's damage as a text. For a tower that never does damage itself, returns its class instead.</summary>
    private string DescribeShare(TowerConfig tower, double damage) =>
        damage <= 0 && tower.DamageTypeAttribute == "Attrs/DAMAGE_NONE"
            ? texts.GetLocalization($"CLASS_{tower.GetFirstClass()}", LocalizationManager.Attributes)
            : texts.Amount((long)damage);
}
