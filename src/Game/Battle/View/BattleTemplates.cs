using Corvane.Battle.Components;
using Corvane.Battle.View.Board;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Config.Waves;
using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Engine.Worlds;

namespace Corvane.Battle.View;

/// <summary>
/// Creates the templates of everything that is seen on the boards, for the battle's pool. When nobody watches the battle, only the
/// components that draw are missing.
/// </summary>
/// <param name="looks">What is drawn with; null for a battle that nobody watches.</param>
public sealed class BattleTemplates(BattleLooks? looks = null)
{
    /// <summary>The name of lightning as a shot or effect. Its whole way is drawn at once.</summary>
    public const string Lightning = "lightning";

    /// <summary>How high something thrown flies, over the share of its way. The highest point is 1.</summary>
    public static readonly Curve Arc = new(new CurveKey(0, 0, OutTangent: 4), new CurveKey(0.5f, 1), new CurveKey(1, 0, InTangent: -4));

    private const int Effects = 1;

    private readonly Dictionary<object, Template> _templates = [];

    public Template Get(TowerConfig tower) => Get(tower, $"Tower {tower.Id}", 0, item =>
    {
        var animator = new Animator
        {
            new AnimatorState("Idle"),
            new AnimatorState("Spawn", new Sequence().Wait(TowerView.SpawnSeconds)) { Trigger = "Spawn", Next = "Idle" },
            new AnimatorState("MergeSpawn", new Sequence().Wait(TowerView.MergeSeconds)) { Trigger = "MergeSpawn", Next = "Idle" },
            new AnimatorState("Attack", new Sequence().Wait(TowerView.RecoilSeconds))
            {
                Trigger = "Attack",
                When = static tower => !tower.IsCurrent("Downgrade") && !tower.IsCurrent("Die"),
                Next = "Idle",
            },
            new AnimatorState("Refuse", new Sequence().Wait(TowerView.RefuseSeconds)) { Trigger = "Refuse", Next = "Idle" },
            new AnimatorState("Upgrade", new Sequence().Wait(TowerView.JumpSeconds)) { Trigger = "Upgrade", Next = "Idle" },
            new AnimatorState("Downgrade", new Sequence().Wait(TowerView.ShrinkSeconds)) { Trigger = "Downgrade", Next = "Idle" },
            new AnimatorState("Die", new Sequence().Wait(2 * TowerView.ShrinkSeconds)) { Trigger = "Die", Next = "Idle" },
        };
        item.Add(animator);
        item.Add(new TowerAnimator(animator));
        if (looks is not null) item.Add(new TowerView(looks, tower, animator));
    });

    public Template Get(UnitConfig unit) => Get(unit, unit.NameID, 0, item =>
    {
        var animator = new Animator
        {
            new AnimatorState("Walk"),
            new AnimatorState("Cast", new Sequence().Wait(UnitView.CastSeconds)) { Trigger = "Cast", Next = "Walk" },
            new AnimatorState("Electrified", new Sequence().Wait(UnitView.ShockSeconds))
            {
                Trigger = UnitAnimator.Electrified,
                When = static unit => !unit.IsCurrent("Cast") && !unit.IsCurrent("Die") && !unit.IsCurrent(UnitAnimator.Burst),
                Next = "Walk",
            },
            new AnimatorState("Die") { Trigger = "Die" },
            new AnimatorState(UnitAnimator.Burst) { Trigger = UnitAnimator.Burst },
        };
        item.Add(animator);
        item.Add(new UnitAnimator(animator));
        if (looks is not null) item.Add(new UnitView(looks, unit, animator));
    });

    public Template Get(VfxConfig vfx) => _templates.GetValueOrDefault(vfx) ?? Make(vfx);

    private Template Make(VfxConfig vfx) => Get(vfx, vfx.Id, vfx.IsOnGround ? 0 : Effects, item =>
    {
        if (looks is not null) item.Add(vfx.Look == Lightning ? new LightningView(looks) : new VfxView(looks, vfx));
    });

    /// <summary>The template of something that a hero or a tower puts on the board, such as a mine.</summary>
    /// <param name="size">Its size in canvas units.</param>
    /// <param name="flies">Whether it hovers over its place instead of standing there.</param>
    /// <param name="shines">Whether it glows, as a sign that it can do more than at first.</param>
    public Template GetSummon(string picture, float size, bool flies = false, bool shines = false) => Get((picture, size, flies, shines), picture, 0, item =>
    {
        var animator = new Animator
        {
            new AnimatorState("Stand"),
            new AnimatorState("TakeDamage", new Sequence().Wait(SummonView.FlinchSeconds)) { Trigger = "TakeDamage", Next = "Stand" },
            new AnimatorState("Die") { Trigger = "Die" },
        };
        item.Add(animator);
        if (looks is not null) item.Add(new SummonView(looks, picture, size, flies, shines, animator));
    });

    /// <summary>The template of a projectile.</summary>
    /// <param name="shot">The picture of the projectile, or <see cref="Lightning"/>.</param>
    /// <param name="colour">The tower class whose colour the projectile's light has. With None, it has its own.</param>
    public Template GetShot(string shot, ETowerClassType colour = ETowerClassType.None) => Get((typeof(ShotView), shot, colour), shot, Effects, item =>
    {
        if (looks is not null) item.Add(shot == Lightning ? new LightningView(looks) : new ShotView(looks, shot, colour));
    });

    /// <summary>The template of a projectile that flies straight, but is drawn in an arc: the farther it flies, the higher.</summary>
    /// <param name="shot">The picture of the projectile.</param>
    public Template GetLob(string shot) => Get((typeof(ComponentsArray), shot), shot, Effects, item =>
    {
        var raised = new SceneObject("Raised");
        item.Add(raised);
        if (looks is not null) raised.Add(new ShotView(looks, shot, ETowerClassType.None) { IsRaised = true });
        item.Add(new ComponentsArray(
            new ProjectileParabolaHeights
            {
                MinHeight = 0.2f,
                MaxHeight = 2,
                MinDistance = 0.8f,
                MaxDistance = 8,
                Curve = new(new CurveKey(0, 0, OutTangent: 1), new CurveKey(1, 1, InTangent: 1)),
            },
            new ProjectileYMovement { YMoveTransform = raised.Transform, Curve = Arc },
            new ViewTransform { Transform = raised.Transform }));
    });

    public Template Laser => Get(typeof(Laser), "Laser", Effects, item =>
    {
        var laser = new Laser();
        item.Add(laser);
        if (looks is not null) item.Add(new LaserView(looks, laser));
    });

    /// <summary>The template of the wires that join a tower to its neighbours.</summary>
    public Template Wires => Get(typeof(Wires), "Wires", 0, item =>
    {
        var wires = new Wires();
        item.Add(wires);
        if (looks is not null) item.Add(new WiresView(looks, wires));
    });

    public Template Plane => Get(typeof(PlaneView), "Plane", Effects, item =>
    {
        if (looks is not null) item.Add(new PlaneView(looks));
    });

    /// <summary>The template of the arrows that show in which direction a boss will push the towers.</summary>
    public Template GetPushArrow(BoardCell direction) => Get(direction, "Push", Effects, item =>
    {
        if (looks is not null) item.Add(new PushArrowView(looks, direction));
    });

    public Template GetBossHealth(UnitConfig boss) => Get((typeof(ComingBossView), boss), "Boss's health", Effects, item =>
    {
        if (looks is not null) item.Add(new ComingBossView(looks, boss.Icon));
    });

    private Template Get(object kind, string name, int layer, Action<SceneObject> furnish)
    {
        if (_templates.TryGetValue(kind, out var known)) return known;
        return _templates[kind] = new(name, () =>
        {
            var item = new SceneObject(name) { new SortingGroup { Layer = layer } };
            furnish(item);
            return item;
        });
    }
}
