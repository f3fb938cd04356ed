using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Config.Waves;
using Corvane.Data;
using Corvane.Ecs;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Engine.Worlds;
using Corvane.Ui.Kit.Figures;
using Corvane.Ui.Texts;
using Presets = Corvane.Ui.Kit.Figures.Effects;

namespace Corvane.Battle.View.Board;

/// <summary>Draws an enemy. It hops along its road, swells when it casts, flinches when it is hit, and tips over when it dies.</summary>
public sealed class UnitView(BattleLooks looks, UnitConfig config, Animator animator) : Behaviour, IWorldDraw, IUpdate, ILateUpdate
{
    public const float CastSeconds = 0.4f, ShockSeconds = 0.3f;
    private const float FlashSeconds = 0.05f, FlashPause = 0.4f, BossFlashPause = 1, DieSeconds = 0.22f, BurstSeconds = 0.12f,
        ComeSeconds = 0.25f, PortalSeconds = 0.15f, HaltSeconds = 0.1f, BossBarHeight = 56, CarriedPerSecond = 16;

    private readonly UnitFigure _figure = new(looks.Atlas, config.Icon, Size(config.UnitType), config.UnitType == EUnitType.BOSS)
    {
        Pace = config.UnitType switch { EUnitType.FAST => 6, EUnitType.STRONG => 1.5f, _ => 3 },
    };

    private Entity? _unit;
    private float _time, _age, _health, _sinceHit, _sinceDeath, _x;

    /// <summary>
    /// What is left of the way on which the unit is drawn when it was blown or pushed back. The unit itself is at its new place at once.
    /// </summary>
    private Vector3 _carried, _last;
    private float _passed;

    /// <summary>How far the unit has vanished into a portal, from 0 to 1.</summary>
    private float _inPortal;
    private bool _wasCasting, _hasBurst;

    public bool IsBoss => config.UnitType == EUnitType.BOSS;

    /// <summary>Whether the unit's health is shown: while it lives and isn't in a portal, but not before it has come out of the ground.</summary>
    public bool ShowsHealth => _sinceDeath < 0 && _age > 0 && _inPortal <= 0 && _unit.IsValid() && !_unit.Has<WaitSpawn>();

    public void Show(Entity unit)
    {
        (_unit, _time, _age, _health, _sinceHit, _sinceDeath, _inPortal, _wasCasting, _hasBurst) = (unit, unit.Id * 0.2f, 0, -1, 9, -1, 0, false, false);
        (_carried, _passed) = (default, 0);
        looks.HealthLabels.Add(this);
        if (IsBoss) looks.Quake.Begin(8);
    }

    public void Update(float deltaTime)
    {
        if (!animator.Enabled) return;
        _time += deltaTime;
        _age += deltaTime;
        _sinceHit += deltaTime;
        var bursts = animator.IsCurrent(UnitAnimator.Burst);
        if (bursts || animator.IsCurrent("Die") || !_unit.IsValid())
        {
            if (_sinceDeath < 0 && IsBoss) looks.Quake.Begin(12);
            _sinceDeath = Math.Max(_sinceDeath, 0) + deltaTime;
        }
        else ShowHealth(_unit.Get<HealthValue>());
        if (bursts && !_hasBurst && _sinceDeath > BurstSeconds) Burst();
        _figure.Stride = Math.Clamp(_figure.Stride + (animator.GetBool(UnitAnimator.Run) ? deltaTime : -deltaTime) / HaltSeconds, 0, 1);
        _figure.Fall = bursts ? 0 : Math.Clamp(_sinceDeath / DieSeconds, 0, 1);
        var step = deltaTime / PortalSeconds;
        _inPortal = Math.Clamp(_inPortal + (_unit.IsValid() && _unit.Has<NcPortalProcess>() ? step : -step), 0, 1);
        _figure.Scale =
            Transform.Scale * (1 - _inPortal) * (1 - 0.7f * _figure.Fall * _figure.Fall) * (0.3f + 0.7f * Ease.Back(Math.Min(1, _age / ComeSeconds)));

        var x = Transform.Position.X;
        if (Math.Abs(x - _x) > 0.001f) _figure.LooksBack = x > _x;
        _x = x;
        _figure.IsFlashing = _sinceHit < FlashSeconds || bursts;
        var isCasting = animator.IsCurrent("Cast");
        if (isCasting && !_wasCasting && IsBoss) looks.Quake.Begin(5);
        _wasCasting = isCasting;
        _figure.Breadth = bursts ? 1 + 0.25f * Math.Min(_sinceDeath / BurstSeconds, 1) : isCasting ? 1.2f : _sinceHit < 2 * FlashSeconds ? 1.06f : 1;
        _figure.Look = (animator.GetBool(UnitAnimator.Frozen) ? UnitLook.Frozen : 0) | (animator.GetBool(UnitAnimator.Poisoned) ? UnitLook.Poisoned : 0)
            | (animator.GetBool(UnitAnimator.Sport) ? UnitLook.Sport : 0) | (animator.GetBool(UnitAnimator.Sluggish) ? UnitLook.Sluggish : 0)
            | (animator.GetBool(UnitAnimator.BrokenShield) ? UnitLook.ArmourBroken : 0) | (animator.IsCurrent("Electrified") ? UnitLook.Electrified : 0)
            | (_unit.IsValid() && (_unit.Has<StunEffect>() || _unit.Has<NcStunFlag>()) ? UnitLook.Stunned : 0)
            | (_unit.IsValid() && _unit.Has<MutactusExplosionCurseEffect>() ? UnitLook.Thorny : 0);
    }

    /// <summary>Runs after the battle's step, so that a unit that was pushed back is never drawn at the end of its way first.</summary>
    public void LateUpdate(float deltaTime)
    {
        if (!_unit.IsValid() || !_unit.Has<PassedDistance>()) return;
        var (place, passed) = (Transform.Position, _unit.Get<PassedDistance>().Distance);
        _carried *= MathF.Exp(-CarriedPerSecond * deltaTime);
        if (passed < _passed && _inPortal <= 0) _carried += _last - place;
        (_last, _passed) = (place, passed);
    }

    public void DrawGround(WorldPainter painter)
    {
        var place = painter.ToCanvas(Place);
        if (_sinceDeath < 0 && _age > 0 && _inPortal < 1) _figure.DrawGround(painter.Sprites, place.X, place.Y);
    }

    public void Draw(WorldPainter painter)
    {
        var bursts = animator.IsCurrent(UnitAnimator.Burst);
        if (_sinceDeath > (bursts ? BurstSeconds : DieSeconds) || _age == 0) return;
        var place = painter.ToCanvas(Place);
        _figure.DrawBody(painter.Sprites, place.X, place.Y, _time);
    }

    public void DrawSigns(WorldPainter painter)
    {
        if (!ShowsHealth) return;
        var (place, before) = (painter.ToCanvas(Place), looks.HealthLabels.CountBefore(this));
        _figure.HealthLift = IsBoss ? before * BossBarHeight : 0;
        _figure.HidesNumber = !IsBoss && before > 0;
        _figure.DrawSigns(painter.Sprites, place.X, place.Y, _time, looks.Letters, looks.CeilingOver(place.Y));
    }

    /// <summary>Makes a beaten boss explode.</summary>
    private void Burst()
    {
        var place = Place;
        _hasBurst = true;
        looks.Particles.Play(Presets.Blast, place.X, place.Y, 2);
        looks.Particles.Play(Presets.Coins, place.X, place.Y, 2.2f);
        looks.Quake.Begin(16);
    }

    /// <summary>The position at which the unit is drawn. It stays away from the edges of the screen, where a boss would be cut off.</summary>
    private Vector3 Place
    {
        get
        {
            var (place, most) = (Transform.Position + _carried, (Stage.CanvasSize.X / 2 - Size(config.UnitType) * 0.56f) / BattleLooks.WorldUnit);
            return place with { X = Math.Clamp(place.X, -most, most) };
        }
    }

    private void ShowHealth(in HealthValue health)
    {
        if (health.Value == _health) return;
        // A unit under constant fire must not stay white.
        if (health.Value < _health && _sinceHit > (IsBoss ? BossFlashPause : FlashPause)) _sinceHit = 0;
        _health = health.Value;
        _figure.Health = health.StartValue > 0 ? health.Value / health.StartValue : 1;
        _figure.Number = health.StartValue > 0 ? TextDischargeFormatter.GetFormattedText(Math.Ceiling(health.Value)) : "";
    }

    private static float Size(EUnitType type) => type switch
    {
        EUnitType.BOSS => 190,
        EUnitType.STRONG => 118,
        EUnitType.FAST => 86,
        EUnitType.DEFAULT => 96,
        _ => 104,
    };
}
