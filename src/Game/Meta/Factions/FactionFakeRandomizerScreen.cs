/*
 * Presents the week's faction and rule, which the controller has already settled, as two strips
 * that seem to draw them. Compose builds the strips, texts and buttons from the configs, and
 * OnStart then decides whether they are animated. In a draw, the texts and the button are hidden,
 * and the end of each strip triggers the next step: faction strip, faction text, rule strip, rule
 * text and button. Initialize has to run before OnStart, which reads the flag it sets. Nothing is
 * chosen here, so changing the animation can't change the week's result.
 */
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Services.Sound;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;
using SkiaSharp;

namespace Corvane.Meta.Factions;

/// <summary>The screen with this week's faction and rule. On the first visit, it plays an animation as if they were drawn just now.</summary>
public sealed class FactionFakeRandomizerScreen(
    FactionController factions,
    FactionsConfig config,
    TowersConfig towers,
    CharactersStateData characters,
    Countdown next,
    SoundController sounds,
    Random random) : Screen
{
    /// <summary>
    /// Five pictures, 114 wide at a pitch of 124, end at 76 + 4 * 124 + 114 = 686, just before the
    /// button at 724. A sixth would run under it.
    /// </summary>
    private const int ShownTowers = 5;

    /// <summary>
    /// Compose fills these fields, so they are null until then. OnStart and Skip rely on them.
    /// </summary>
    private DrawStrip _faction = null!, _rule = null!;
    private SceneObject _factionText = null!, _ruleText = null!, _go = null!;
    private bool _isDraw;

    /// <param name="playAnimations">Whether to play the animation of the draw.</param>
    public void Initialize(bool playAnimations) => _isDraw = playAnimations;

    protected override IEnumerable<SceneObject> Compose()
    {
        (next.Until, next.Sentence, next.Align) = (() => factions.End, Texts.GetLocalization("NEXT_DRAW", "Factions"), TextAlign.Left);
        // The countdown above and the screen itself use the same end of the week.
        Ends = factions.End;
        // Called while composing, so it depends neither on the strips running to their end nor on
        // how the screen is closed.
        factions.MarkSeen();
        var (faction, rule) = (config.GetFactionData(factions.CurrentFactionType), config.GetModificationTypeData(factions.CurrentFactionModificatorType));
        // The week's icon is passed apart from the others and is left out of their list. Factions
        // without an icon can't appear on the strip and are filtered out.
        _faction = new(
            faction.Icon!,
            [.. config.FactionConfigs.Where(other => other.Icon is not null && other != faction).Select(static other => other.Icon!)],
            210,
            sounds,
            random);
        _rule = new(rule.Icon, [.. config.FactionModificationConfigs.Where(other => other != rule).Select(static other => other.Icon)], 160, sounds, random);
        // Towers still in development are left out. Those the player has found come first, and
        // within both groups the higher rarity leads, so the five pictures favour owned, rare
        // towers. The whole array is kept because the button shows its full length.
        var own = towers.Towers.Where(tower => !tower.InDevelop && tower.FactionType == faction.Type)
            .OrderByDescending(tower => characters.FindById(tower.Id).Found).ThenByDescending(static tower => tower.RarityType).ToArray();
        // Positions inside are relative to this object, which lets OnStart hide and Reveal show
        // the whole group at once. The area over the pictures opens the same list as the button.
        _factionText = new("Faction", Rect.At(0, 660, 1080, 360))
        {
            Parts.Text(Rect.At(60, 0, 960, 130), Texts.GetLocalization(faction.NameKey).ToUpper(Texts), Lettering.Loud(104, Palette.Gold)),
            Parts.Panel(Rect.At(50, 150, 980, 190)),
            new SceneObject("Some towers", Rect.At(50, 150, 660, 190)) { new PointerArea(ShowTowers) },
            own.Take(ShownTowers).Select(static (tower, i) => new SceneObject(tower.Key, Rect.At(76 + i * 124, 186, 114, 114))
            {
                new Visual(new PanelLook(Palette.Of(tower.RarityType).Face) { Radius = 26, Outline = 5, HasShadow = false }),
                Parts.Picture(Rect.At(7, 7, 100, 100), tower.TowerUpgradeSprite),
            }),
            Parts.Button(
                Rect.At(724, 186, 280, 114),
                new(Texts.GetLocalization("ALL_TOWERS", "Factions").ToUpper(Texts).Replace("{0}", $"{own.Length}", StringComparison.Ordinal))
                {
                    Tones = Palette.Blue,
                    TextSize = 52,
                },
                ShowTowers),
        };
        var rules = Texts.GetLocalization(rule.DescriptionKey);
        // The player may have fallen back to the first rank.
        if (factions.ForBattle(EBattleMode.Pvp) is null) rules += $"\n{Texts.OpensAtRank(2)}";
        // Kept apart from the faction's text because it is revealed later, when the rule strip
        // stops.
        _ruleText = new("Rule", Rect.At(0, 1330, 1080, 240))
        {
            Parts.Text(Rect.At(60, 0, 960, 90), Texts.GetLocalization(rule.NameKey).ToUpper(Texts), Lettering.Loud(74)),
            Parts.Sentence(Rect.At(110, 96, 860, 150), rules, Lettering.Loud(42)),
        };
        _go = new("Go", Rect.At(250, 1590, 580, 150))
        {
            new Button(new(Texts.GetLocalization("GO", "Factions").ToUpper(Texts)) { Tones = Palette.Green, TextSize = 72 }, Close) { Breathes = true },
        };
        // The ground fills the screen and passes taps to Skip, while the buttons have actions of
        // their own.
        return
        [
            new("Ground", Rect.Fill()) { new PointerArea(Skip), new Visual(new FlatLook(new(Palette.Rgb(0xA45BE8), Palette.Rgb(0x3A1470)))) },
            new("Light", Rect.At(-360, -200, 1800, 1800)) { new Rays(SKColors.White.Fade(0.14f)) },
            Parts.Show(
                Rect.At(180, 110, 720, 104), new RibbonLook(Texts.GetLocalization("TITLE", "Factions").ToUpper(Texts), Palette.Purple) { Room = (30, 30) }),
            new("Faction strip", Rect.At(0, 320, 1080, 300)) { _faction },
            new("Rule strip", Rect.At(0, 1070, 1080, 230)) { _rule },
            _factionText,
            _ruleText,
            _go,
            Parts.Picture(Rect.At(330, 1776, 52, 52), "ui/time"),
            new("Next draw", Rect.At(394, 1776, 420, 52)) { next },
            Parts.Button(Rect.At(960, 40, 92, 86), ButtonLook.Close, Close),
        ];
    }

    protected override void OnEscape() => Close();

    /// <summary>
    /// Without a draw, everything stays visible and neither strip is run.
    /// </summary>
    protected override void OnStart()
    {
        base.OnStart();
        if (!_isDraw) return;
        foreach (var hidden in new[] { _factionText, _ruleText, _go }) hidden.Active = false;
        // Both handlers are attached before the first Run, so no stop can be missed.
        _faction.Stopped += () =>
        {
            Reveal(_factionText);
            _rule.Run();
        };
        _rule.Stopped += () =>
        {
            Reveal(_ruleText);
            Reveal(_go);
        };
        // The rule strip is only rewound here. It starts to run in the handler above, once the
        // faction strip has stopped.
        _rule.Rewind();
        _faction.Run();
    }

    private static void Reveal(SceneObject item)
    {
        item.Active = true;
        item.Pop();
    }

    /// <summary>Skips the strip that is running.</summary>
    private void Skip()
    {
        // One tap cuts short one strip at most. The rule strip also gets the call when neither
        // strip is running.
        if (_faction.IsRunning) _faction.Skip();
        else _rule.Skip();
    }

    private void Close() => Close(ClosingResult.Close);

    /// <summary>
    /// The type is read at the tap, and the list opens above this screen, which stays open beneath
    /// it.
    /// </summary>
    private void ShowTowers() => OpenAbove<InfoFactionPawnsScreen>(screen => screen.Initialize(factions.CurrentFactionType));
}
