using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Powerups;
using Corvane.Config.Cards;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Services.Sound;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Battle.View.Hud;

/// <summary>Announces the rule that the week has changed, and marks the towers of the week's faction on the cards of both sides.</summary>
public sealed class FactionAnnouncer(
    BattleSetup setup,
    ScopeWorld battle,
    FactionsConfig factions,
    TowersConfig towers,
    CanvasVfx vfx,
    SoundController sounds,
    LocalizationManager texts) : Behaviour
{
    private const float Introduction = 2.7f, WaveCall = 1.5f, ReadingSeconds = 1.2f, Width = 780, Height = 150;

    private static readonly Vector2 Middle = new(540, 909);

    private PlayerHud _player = null!;
    private OpponentHud _opponent = null!;

    /// <summary>Whether a roulette still turns that shows the bosses of the first wave, or the powerups of a co-op round.</summary>
    private bool IsDrawing => battle.World.First<RandomizeBoss>() is not null || battle.World.IsDrawingPowerups();

    /// <summary>Sets the controls of both sides, on whose cards the towers of the faction are marked.</summary>
    public FactionAnnouncer For(PlayerHud player, OpponentHud opponent)
    {
        (_player, _opponent) = (player, opponent);
        return this;
    }

    protected override void OnStart()
    {
        if (setup.Faction is { } week) Forget(Announce(week));
    }

    private async Task Announce(WeekFaction week)
    {
        if (await Stage.Waits.Seconds(Introduction, this)) return;
        // The player can only read one thing at a time: first which boss comes, then the call of the wave, and then this.
        if (IsDrawing && (await Stage.Waits.Until(() => !IsDrawing, this) || await Stage.Waits.Seconds(WaveCall, this))) return;
        if (battle.World.First<EndBattleState>() is not null) return;
        var faction = factions.GetFactionData(week.Faction);
        var sign = Compose(faction, factions.GetModificationTypeData(week.Modificator));
        Object.Add(sign);
        sign.Pop();
        sounds.PlaySound(ESound.UX_FactionBuff);
        if (await Stage.Waits.Seconds(ReadingSeconds, this)) return;

        // If the battle has ended meanwhile, the marks would fly over its result.
        if (battle.World.First<EndBattleState>() is null)
            await Task.WhenAll([.. Favoured(setup.User).Select(tower => Mark(_player.GetButton(tower))), .. Favoured(setup.Opponent)
                .Select(tower => Mark(_opponent.GetCard(tower)))]);
        if (IsAlive) Object.Play(new Sequence().Then(sign.FadeTo(0, 0.3f)).Then(sign.Destroy));

        IEnumerable<int> Favoured(PlayerData side) => side.Deck.Where(tower => towers.GetConfigByTowerId(tower).FactionType == week.Faction).Distinct();

        async Task Mark(SceneObject card)
        {
            await vfx.Emit(faction.Icon!, Middle, card, 1);
            if (!card.IsAlive) return;
            var size = card.Rect!.Width * 0.33f;
            var mark = Parts.Picture(Rect.At(card.Rect.Width - 0.82f * size, -0.27f * size, size, size), faction.Icon!);
            card.Add(mark);
            mark.Pop();
        }
    }

    private SceneObject Compose(FactionConfig faction, FactionModificationConfig rule) => new(
        "Faction", Rect.At(Middle.X - Width / 2, Middle.Y - Height / 2, Width, Height))
    {
        new Visual(new PanelLook(Palette.Purple.Face) { Radius = 44 }),
        Parts.Picture(Rect.At(14, 4, 142, 142), faction.Icon!),
        Parts.Text(Rect.At(170, 18, 450, 66), texts.GetLocalization(rule.NameKey).ToUpper(texts), Lettering.Loud(56), TextAlign.Left),
        Parts.Text(Rect.At(170, 84, 450, 46), texts.GetLocalization(faction.NameKey), Lettering.Loud(36, Palette.YellowText), TextAlign.Left),
        Parts.Picture(Rect.At(636, 14, 122, 122), rule.Icon),
    };
}
