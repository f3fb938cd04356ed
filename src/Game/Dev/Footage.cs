using Corvane.Battle.View.Board;
using Corvane.Battle.View.Hud;
using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Dev;

/// <summary>
/// Changes what a battle looks like, to film it: another location, a ground of one colour to cut out, larger figures, or nothing but the field.
/// </summary>
public sealed class Footage : Behaviour, IUpdate
{
    private GroundLook? _own;
    private bool _isDressed;

    /// <summary>The location that is shown. If null, that of the battle.</summary>
    public ELocationType? Location { get; set; }

    /// <summary>The colour in place of the ground. If null, the ground is shown.</summary>
    public SKColor? Backdrop { get; set; }

    public bool HidesControls { get; set; }

    public float TowersScale { get; set; } = 1;

    public float MobsScale { get; set; } = 1;

    void IUpdate.Update(float deltaTime)
    {
        var wants = HidesControls || Backdrop is not null || Location is not null || TowersScale != 1 || MobsScale != 1;
        if (!wants && !_isDressed) return;
        _isDressed = wants;
        if (Stage.Root.GetInChildren<BattleScreen>().FirstOrDefault()?.Object is not { } battle
            || battle.Find("Field") is not { } field
            || field.Find(nameof(GroundLook))?.Get<Visual>() is not { } ground)
        {
            _own = null;
            return;
        }
        _own ??= ground.Look as GroundLook;
        ground.Look = Backdrop is { } colour
            ? new FlatLook(colour)
            : Location is { } location && _own is not null ? _own with { Location = location } : _own ?? ground.Look;
        foreach (var part in battle.Children)
            if (part != field) part.Alpha = HidesControls ? 0 : 1;
        Scale<TowerView>(TowersScale);
        Scale<UnitView>(MobsScale);
    }

    private void Scale<T>(float scale)
        where T : Behaviour
    {
        foreach (var view in Stage.Root.GetInChildren<T>()) view.Transform.Scale = scale;
    }
}
