using Corvane.Battle.Components;
using Corvane.Battle.End;
using Corvane.Battle.Teams;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Battle.View.Hud;

/// <summary>
/// Darkens the other side's board while nobody plays there, and says why. Its towers fight on. When the player has decided to go on without
/// his partner, only the darkness stays.
/// </summary>
public sealed class AbandonedBoard(ScopeWorld battle, BattleSetup setup, LocalizationManager texts) : Behaviour, IUpdate
{
    private readonly Label _text = new("", Lettering.Loud(46));
    private SceneObject _fog = null!, _sign = null!;

    public void Update(float deltaTime)
    {
        if (battle.World.FindOpponent() is not { } team) return;
        var isDisconnected = team.Has<AfkFlag>() && team.Get<AfkFlag>().IsDisconnected;
        // In a lesson, GiveUp only means that the rival doesn't play yet.
        var hasLeft = setup.IsCoop ? team.Has<FieldBlackFog>() : team.Has<GiveUp>() && !setup.IsLesson;
        _sign.Active = isDisconnected || !setup.IsCoop || battle.World.IsPaused();
        var reason = hasLeft ? setup.IsCoop ? "PARTNER_LEFT_TITLE" : "RIVAL_LEFT" : isDisconnected ? "RECONNECTING" : null;
        // A disconnected rival may not come back. Then only the text changes.
        if (reason is not null) _text.Text = texts.GetLocalization(reason, "Battle");
        if (_fog.Active == (reason is not null)) return;
        _fog.Active = !_fog.Active;
        if (!_fog.Active) return;
        _fog.Alpha = 0;
        _fog.Play(_fog.FadeTo(1, 0.5f));
    }

    protected override void OnAwake()
    {
        Object.Add(_fog = new("Fog", Rect.Fill())
        {
            Parts.Show(Rect.Fill(), new FlatLook(Palette.Ink.Fade(0.5f))),
            (_sign = Parts.Panel(
                Rect.At(250, 176, 580, 110),
                Parts.Picture(Rect.At(22, 11, 88, 88), "ui/no-connection"),
                new SceneObject("Why", Rect.At(124, 12, 430, 84)) { _text })),
        });
        _fog.Active = false;
    }
}
