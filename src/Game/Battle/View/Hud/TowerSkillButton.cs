using System.Globalization;
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Battle.Towers;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Ecs;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Ui;
using Corvane.Ui.Guides;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Battle.View.Hud;

/// <summary>
/// The card of a tower type that has a skill. It pulses when the skill can be used, and glows as long as it works. While the skill recharges,
/// a shade covers a part of its picture.
/// </summary>
public sealed class TowerSkillButton(ScopeWorld battle, TowerConfig tower, LocalizationManager texts, Refusal refusal, Action? held) : Behaviour, IUpdate
{
    private const string NotNow = "–";

    private readonly Shade _shade = new();
    private readonly SceneObject _glow = Parts.Show(Rect.Fill(), new RimLook(28));
    private Pressable<TowerSkillLook> _button = null!;
    private string _ready = "";

    public TalentMark? Talents { get; init; }

    private Entity? Kind => battle.World.First<Player>()?.GetTowerType(tower.Id);

    public void Update(float deltaTime)
    {
        if (Kind is not { } kind) return;
        var time = kind.Has<SkillCountDown>() ? kind.Get<SkillCountDown>() : default;
        _shade.Part = time.FullTime > 0 ? Math.Clamp(time.RemainingTime / time.FullTime, 0, 1) : 0;
        _glow.Active = kind.Has<NcActiveSkillTimer>() && kind.Get<NcActiveSkillTimer>().Time > 0;
        var isReady = _button.Interactable = _button.Breathes = kind.IsSkillReady();
        var text = time.RemainingTime > 0 ? MathF.Ceiling(time.RemainingTime).ToString(CultureInfo.InvariantCulture) : isReady ? _ready : NotNow;
        var (count, isLocked) = (kind.Get<TowerTypeCounter>().Counter, kind.Has<TowerUpgradeUnavailable>());
        var look = _button.Look;
        if (look.Text != text || look.Count != count || look.IsLocked != isLocked)
            _button.Look = look with { Text = text, Count = count, IsLocked = isLocked };
    }

    protected override void OnAwake()
    {
        _ready = texts.GetLocalization("READY", "Ui").ToUpper(texts);
        _button =
            new(new(tower.TowerUpgradeSprite, tower.RarityType, NotNow) { Talents = Talents }, () => Kind?.Set<TowerSkillRequest>()) { Interactable = false };
        Object.Add(new SceneObject($"Skill {tower.Id}", Rect.Fill()) { _button });
        Object.Add(new SceneObject("Shade", Rect.Fill()) { _shade });
        Object.Add(_glow);
        _glow.Active = false;
        Object.Add(new SceneObject($"About {tower.Id}", Rect.Fill()) { new DisabledButtonArea(_button, Refuse, held) });
    }

    /// <summary>Tells the player why the skill can't be used now. While it recharges, the number on the card says enough.</summary>
    private void Refuse()
    {
        if (_button.Look.IsLocked) refusal.Show("NO_UPGRADES");
        else if (Kind is { } kind && !kind.Has<SkillCountDown>()) refusal.Show(GetObstacle(kind.GetTeam()));
    }

    private string GetObstacle(Entity team)
    {
        var towers = team.Get<Team>().Towers.Where(other => other.IsValid() && other.Get<TowerTypeId>().Id == tower.Id).ToArray();
        return tower.Id switch
        {
            TowerIds.Punk => "SKILL_NEEDS_CORNER",
            TowerIds.Object51 when towers.All(static saucer => saucer.Get<TowerTier>().Tier == 1) => "SKILL_NEEDS_TIER",
            TowerIds.Cosplayer when team.GetCosplayerForm() == TowerIds.Cosplayer => "SKILL_NEEDS_COPY",
            // All other skills only need a tower that isn't frozen.
            _ => towers.Length > 0 ? "SKILL_NEEDS_THAW" : "SKILL_NEEDS_TOWER",
        };
    }

    private sealed class Shade : Behaviour, IDraw
    {
        private const float Edge = 8, FieldHeight = 66;

        private readonly SKPaint _paint = new() { IsAntialias = true };

        /// <summary>The share of the picture that is covered, from the top.</summary>
        public float Part { get; set; }

        public void Draw(Painter painter)
        {
            if (Part <= 0) return;
            _paint.Color = Palette.Ink.Fade(0.5f * painter.Alpha);
            var height = (Rect.Height - Edge - FieldHeight) * Part;
            painter.Stroke(new(0, 0, Rect.Width, Rect.Height)).DrawRoundRect(Edge, Edge, Rect.Width - 2 * Edge, height, 20, 20, _paint);
        }
    }
}
