using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Config.Cards;
using Corvane.Ecs;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Engine.Worlds;
using Corvane.Ui.Kit.Figures;

namespace Corvane.Battle.View.Board;

/// <summary>A tower that breathes and recoils when it shoots. A new one falls from the sky, a merged one pops out of its parents.</summary>
public sealed class TowerView(BattleLooks looks, TowerConfig config, Animator animator) : Behaviour, IWorldDraw, IUpdate
{
    public const float RecoilSeconds = 0.24f, JumpSeconds = 0.3f, SpawnSeconds = 0.36f;
    private const float PopSeconds = 0.28f, FlashSeconds = 0.08f;

    private readonly TowerFigure _figure = new(looks.Atlas, config.TowerUpgradeSprite, config.TowerClassesType);
    private readonly BuffSigns _signs = new();
    private Entity? _tower;
    private float _time, _age, _sinceShot, _sinceUpgrade;
    private bool _wasShooting, _wasUpgrading, _falls, _isProtected;

    /// <summary>Shows another tower of the kind from now on.</summary>
    public void Show(Entity tower) => (_tower, _time, _age, _sinceShot, _sinceUpgrade, _falls) = (tower, tower.Id * 0.37f, 0, 9, 9, false);

    public void Update(float deltaTime)
    {
        if (!_tower.IsValid()) return;
        _time += deltaTime;
        _age += deltaTime;
        _sinceShot = Restart(animator.IsCurrent("Attack"), ref _wasShooting) ? 0 : _sinceShot + deltaTime;
        _sinceUpgrade = Restart(animator.IsCurrent("Upgrade"), ref _wasUpgrading) ? 0 : _sinceUpgrade + deltaTime;

        var isHeld = _tower.Has<IsDragged>();
        _figure.Tier = _tower.Get<TowerTier>().Tier;
        var phase = _tower.Has<TowerPhase>() ? _tower.Get<TowerPhase>().Phase : 1;
        _figure.Phase = phase <= config.PhaseLooks.Length ? config.PhaseLooks[phase - 1] : phase;
        _figure.Look = _tower.Has<FrozenTowerState>() && !_tower.Has<UnfreezeWithTime>() ? TowerLook.Frozen
            : _tower.World!.First<IsDragged>() is not { } dragged || dragged == _tower ? _figure.Phase == 0 ? TowerLook.Asleep : TowerLook.Normal
            : dragged.Get<TowerDrop>().Drop.CanDrop(dragged, _tower) ? TowerLook.Partner : TowerLook.CannotMerge;
        ShowBuffs(_tower, deltaTime);
        _falls |= animator.IsCurrent("Spawn");
        _figure.Scale = (isHeld ? 1.15f : 1) * (_falls ? 1 : Grow(_age / PopSeconds));
        _figure.IsFlashing = !_falls && _age < FlashSeconds;
        _figure.Lift = Jump(_sinceUpgrade / JumpSeconds) * 26 + (isHeld ? 10 : 0) + (_falls ? Fall(_age / SpawnSeconds) * 90 : 0);
        var recoil = Recoil(_sinceShot / RecoilSeconds);
        (_figure.Breadth, _figure.Lean) = (1 + recoil * 0.1f + (_falls ? Land(_age / SpawnSeconds) * 0.2f : 0), recoil * -0.09f);
    }

    private void ShowBuffs(Entity tower, float deltaTime)
    {
        var abilities = tower.Get<AbilityList>().AbilitiesEntities;
        if (abilities.Length == 0 || abilities[0] is not { } ability || !ability.IsValid()) return;
        var isProtected = tower.Has<AbilityProtectionAvailableTag>();
        if (ability.Has<ChangedBuffsFlag>() || isProtected != _isProtected) _signs.Read(ability.GetBuffs(), isProtected);
        _isProtected = isProtected;
        _signs.Advance(deltaTime);
        _figure.Chips = _signs.Shown;
    }

    public void DrawGround(WorldPainter painter)
    {
        if (_age == 0) return;
        var place = painter.ToCanvas(Transform.Position);
        _figure.DrawGround(painter.Sprites, place.X, place.Y, _time);
    }

    public void Draw(WorldPainter painter)
    {
        if (_age == 0) return;
        var place = painter.ToCanvas(Transform.Position);
        _figure.DrawBody(painter.Sprites, place.X, place.Y, _time);
    }

    public void DrawSigns(WorldPainter painter)
    {
        if (_age == 0) return;
        var place = painter.ToCanvas(Transform.Position);
        _figure.DrawSigns(painter.Sprites, place.X, place.Y, _time);
    }

    private static bool Restart(bool isPlaying, ref bool wasPlaying)
    {
        var begins = isPlaying && !wasPlaying;
        wasPlaying = isPlaying;
        return begins;
    }

    /// <summary>0.5 → 1.25 → 1</summary>
    private static float Grow(float time) => time switch
    {
        < 0.5f => 0.5f + 1.5f * time,
        < 1 => 1.5f - 0.5f * time,
        _ => 1,
    };

    /// <summary>The height of a fall that ends before half of the time.</summary>
    private static float Fall(float time) => time < 0.44f ? 1 - MathF.Pow(time / 0.44f, 3) : 0;

    /// <summary>How squashed it is from there on.</summary>
    private static float Land(float time) => time is >= 0.44f and < 1 ? 1 - Ease.Back((time - 0.44f) / 0.56f) : 0;

    private static float Jump(float time) => time < 1 ? 4 * time * (1 - time) : 0;

    /// <summary>Squashed, then stretched, then at rest.</summary>
    private static float Recoil(float time) => time < 1 ? MathF.Cos(time * MathF.Tau * 0.75f) * (1 - time) : 0;
}
