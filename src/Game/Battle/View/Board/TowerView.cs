using Corvane.Battle.Abilities;
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Ecs;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Engine.Worlds;
using Corvane.Ui.Kit.Figures;

namespace Corvane.Battle.View.Board;

/// <summary>Draws a tower. It breathes, recoils when it shoots, falls from the sky when it is new, and pops up as the result of a merge.</summary>
public sealed class TowerView(BattleLooks looks, TowerConfig config, Animator animator) : Behaviour, IWorldDraw, IUpdate, ILateUpdate, IProgressLine
{
    public const float RecoilSeconds = 0.24f, JumpSeconds = 0.3f, SpawnSeconds = 0.36f, MergeSeconds = 0.1f, ShrinkSeconds = 0.5f, RefuseSeconds = 0.3f;
    private const float PopSeconds = 0.28f, FlashSeconds = 0.08f, GripSeconds = 0.07f, AweSeconds = 0.4f, GriefSeconds = 0.6f,
        DropTargetScale = 1.05f, MeetingScale = 1.15f;

    /// <summary>
    /// How many seconds the merged towers are still on their way when the result of the merge is created. The result stays hidden until then.
    /// </summary>
    private const float ParentsSeconds = 0.05f;

    private readonly TowerFigure _figure = new(looks.Atlas, config.TowerUpgradeSprite, config.TowerClassesType);
    private readonly BuffSigns _signs = new() { IsPhysical = config.Stats.ContainsKey("PhysicalDamageValue") };
    private readonly Glide _glide = new();
    private Entity? _tower;
    private float _time, _age, _grip, _sinceShot, _sinceUpgrade, _shrinking, _refusing, _awe, _grief;
    private bool _wasShooting, _wasUpgrading, _falls, _isMerged, _isMerging, _isTaken, _isProtected;

    /// <summary>Whether the tower isn't drawn yet: until its look is known, and until the merged towers have met.</summary>
    private bool IsHidden => _age <= 0 && !_isMerging && !_isTaken;

    /// <summary>Shows another tower of the same type from now on.</summary>
    public void Show(Entity tower)
    {
        (_tower, _time, _age, _grip, _sinceShot, _sinceUpgrade) = (tower, tower.Id * 0.37f, 0, 0, 9, 9);
        (_falls, _isMerged, _isMerging, _isTaken) = (false, false, false, false);
        _figure.Progress = null;
        _glide.Start(Transform.Position);
    }

    public void SetValue(float value) => _figure.Progress = value;

    /// <summary>Shows how a tower that was merged moves into the result.</summary>
    public void ShowMerging(Entity tower)
    {
        ShowLast(tower);
        _isMerging = true;
        _glide.Go(tower.Get<TransformComponent>().Position, Transform.Position, MergeSeconds);
    }

    /// <summary>Shows how a tower that was taken from the board shrinks.</summary>
    public void ShowTaken(Entity tower)
    {
        ShowLast(tower);
        _isTaken = true;
    }

    public void Update(float deltaTime)
    {
        // In a pause the tower doesn't breathe, but it can still be bought, dragged and merged.
        if (animator.Enabled) _time += deltaTime;
        _age += deltaTime;
        if (_isMerging) Shrink(_age / MergeSeconds);
        else if (_isTaken) _figure.Scale = Transform.Scale * Dwindle(_age / ShrinkSeconds, isDying: true);
        else if (_tower.IsValid()) Read(_tower, deltaTime);
    }

    public void LateUpdate(float deltaTime)
    {
        if (_isMerging || _tower.IsValid()) _glide.Follow(Transform.Position, !_isMerging && _tower!.Has<IsDragged>(), deltaTime);
    }

    private void ShowLast(Entity tower)
    {
        Show(tower);
        _figure.Tier = tower.Get<TowerTier>().Tier;
        (_figure.Look, _figure.IsDropTarget, _figure.Phase, _figure.Chips) = (TowerLook.Normal, false, 1, default);
        (_figure.Lift, _figure.Breadth, _figure.Lean) = (0, 1, 0);
    }

    private void Shrink(float time) => (_figure.Scale, _figure.IsFlashing) = (1 - 0.3f * Math.Min(time, 1), time > 0.5f);

    private void Read(Entity tower, float deltaTime)
    {
        _sinceShot = Restart(animator.IsCurrent("Attack"), ref _wasShooting) ? 0 : _sinceShot + deltaTime;
        var place = tower.Get<TowerPlaceEntityLink>().TowerPlaceEntity;
        _sinceUpgrade = Restart(animator.IsCurrent("Upgrade"), ref _wasUpgrading) ? -GetTurn(place) : _sinceUpgrade + deltaTime;
        _falls |= animator.IsCurrent("Spawn");
        if (!_isMerged && animator.IsCurrent("MergeSpawn")) (_isMerged, _age) = (true, _age - ParentsSeconds);

        _grip = Math.Clamp(_grip + (tower.Has<IsDragged>() ? deltaTime : -deltaTime) / GripSeconds, 0, 1);
        _figure.Tier = tower.Get<TowerTier>().Tier;
        var phase = tower.Has<TowerPhase>() ? tower.Get<TowerPhase>().Phase : 1;
        _figure.Phase = phase <= config.PhaseLooks.Length ? config.PhaseLooks[phase - 1] : phase;
        var dragged = tower.World!.First<IsDragged>();
        _figure.IsDropTarget = dragged is not null && dragged.Get<TowerDrop>().Drop.CanDrop(dragged, tower);
        _figure.Look = GetLook(tower, dragged);
        ShowBuffs(tower, deltaTime);
        var isDying = animator.IsCurrent("Die");
        _shrinking = isDying || animator.IsCurrent("Downgrade") ? _shrinking + deltaTime : 0;
        _figure.Scale = Transform.Scale * (1 + 0.15f * _grip) * (_falls ? 1 : Grow(_age / PopSeconds)) * Dwindle(_shrinking / ShrinkSeconds, isDying);
        if (_figure.IsDropTarget) _figure.Scale *= Merging.IsOver(dragged!, place) ? MeetingScale : DropTargetScale;
        _refusing = animator.IsCurrent("Refuse") ? _refusing + deltaTime : 0;
        _figure.IsFlashing = !_falls && _age < FlashSeconds;
        _figure.Lift = Jump(_sinceUpgrade / JumpSeconds) * 26 + 10 * _grip + (_falls ? Fall(_age / SpawnSeconds) * 90 : 0) + _glide.Lift;
        _awe = Math.Clamp(_awe + (tower.World!.First<PreFightBossPhase>() is null ? -deltaTime : deltaTime) / AweSeconds, 0, 1);
        _grief = IsBeaten(tower) ? Math.Min(_grief + deltaTime / GriefSeconds, 1) : 0;
        var recoil = Recoil(_sinceShot / RecoilSeconds);
        (_figure.Breadth, _figure.Lean) = (
            1 + recoil * 0.1f + (_falls ? Land(_age / SpawnSeconds) * 0.2f : 0),
            recoil * -0.09f + Shake(_refusing / RefuseSeconds) - 0.13f * Ease.Out(_awe) + 0.2f * Ease.Out(_grief));
    }

    private TowerLook GetLook(Entity tower, Entity? dragged)
    {
        if (tower.Has<FrozenTowerState>() && !tower.Has<UnfreezeWithTime>()) return TowerLook.Frozen;
        var isUnfit = !_figure.IsDropTarget && dragged is not null && dragged != tower && dragged.InSameTeam(tower);
        if (isUnfit || _grief > 0 || tower.Has<DarkTower>()) return TowerLook.CannotMerge;
        return _figure.Phase == 0 ? TowerLook.Asleep : TowerLook.Normal;
    }

    /// <summary>Whether the tower's side has lost the battle, so that its towers hang their heads. In co-op, both sides lose together.</summary>
    private static bool IsBeaten(Entity tower)
    {
        if (tower.World!.First<EndBattleState>() is not { } state) return false;
        ref var end = ref state.Get<EndBattleState>();
        return state.Get<GameState>().Mode == EBattleMode.Coop ? !end.PlayerWon : tower.InSameTeam(end.PlayerWon ? end.OpponentTeam : end.PlayerTeam);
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
        if (IsHidden) return;
        var place = painter.ToCanvas(_glide.Shown);
        _figure.DrawGround(painter.Sprites, place.X, place.Y, _time);
    }

    public void Draw(WorldPainter painter)
    {
        if (IsHidden) return;
        var place = painter.ToCanvas(_glide.Shown);
        _figure.DrawBody(painter.Sprites, place.X, place.Y, _time);
    }

    public void DrawSigns(WorldPainter painter)
    {
        if (IsHidden) return;
        var place = painter.ToCanvas(_glide.Shown);
        _figure.DrawSigns(painter.Sprites, place.X, place.Y, _time);
    }

    private static bool Restart(bool isPlaying, ref bool wasPlaying)
    {
        var begins = isPlaying && !wasPlaying;
        wasPlaying = isPlaying;
        return begins;
    }

    /// <summary>The size of a tower that pops up, over the share of the time: from 0.5 to 1.25 and back to 1.</summary>
    private static float Grow(float time) => time switch
    {
        < 0.5f => 0.5f + 1.5f * time,
        < 1 => 1.5f - 0.5f * time,
        _ => 1,
    };

    /// <summary>The height of a falling tower, from 1 to 0. It lands before half of the time is over.</summary>
    private static float Fall(float time) => time < 0.44f ? 1 - MathF.Pow(time / 0.44f, 3) : 0;

    /// <summary>How squashed a tower is after it has landed.</summary>
    private static float Land(float time) => time is >= 0.44f and < 1 ? 1 - Ease.Back((time - 0.44f) / 0.56f) : 0;

    /// <summary>The seconds until a tower jumps after an upgrade, by its place, so that the jumps run over the board like a wave.</summary>
    private static float GetTurn(Entity place) => 0.04f * (place.Get<TowerPlace>().IndexPosition.X + place.Get<TowerPlace>().IndexPosition.Y);

    private static float Jump(float time) => time is > 0 and < 1 ? 4 * time * (1 - time) : 0;

    /// <summary>The size of a shrinking tower over the share of the time: down to 0 if it dies, otherwise to a smaller size and back.</summary>
    private static float Dwindle(float time, bool isDying) => isDying ? Math.Max(0, 1 - time * time) : 1 - 0.35f * Jump(time);

    private static float Shake(float time) => time < 1 ? 0.24f * MathF.Sin(time * MathF.Tau * 2.5f) * (1 - time) : 0;

    /// <summary>How a shot deforms a tower over the share of the time: it is squashed, then stretched, then at rest.</summary>
    private static float Recoil(float time) => time < 1 ? MathF.Cos(time * MathF.Tau * 0.75f) * (1 - time) : 0;
}
