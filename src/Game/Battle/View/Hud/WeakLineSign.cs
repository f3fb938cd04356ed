/*
 * Compares the team's BadInternet component with the sign's Active flag on each update, and starts
 * or hides the blinking only when the two differ, so that flag doubles as the remembered state.
 */
using Corvane.Battle.Components;
using Corvane.Ecs;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;

namespace Corvane.Battle.View.Hud;

/// <summary>A sign that blinks beside a board while the connection of its player is weak.</summary>
public sealed class WeakLineSign(ScopeWorld battle, Func<World, Entity?> findTeam) : Behaviour, IUpdate
{
    private SceneObject _sign = null!;

    public void Update(float deltaTime)
    {
        var isWeak = IsWeak(findTeam(battle.World));
        if (_sign.Active == isWeak) return;
        _sign.Active = isWeak;
        // The blink may have left the sign half faded, so the next one starts from full opacity.
        _sign.Alpha = 1;
        if (isWeak) _sign.Play(_sign.FadeTo(0.35f, 0.5f).Repeat(returning: true));
    }

    public static bool IsWeak(Entity? team) => team is not null && team.Has<BadInternet>() && team.Get<BadInternet>().IsActive;

    protected override void OnAwake()
    {
        Object.Add(_sign = Parts.Show(Rect.Fill(), new GlyphLook("signal", Palette.Red.Face) { Outline = 6 }));
        _sign.Active = false;
    }
}
