using Corvane.Battle.Components;
using Corvane.Battle.End;
using Corvane.Battle.Setup;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Battle.View.Hud;

/// <summary>Darkens the partner's side once he has left, and says so while the battle waits. His towers fight on.</summary>
public sealed class AbandonedBoard(ScopeWorld battle, LocalizationManager texts) : Behaviour, IUpdate
{
    private SceneObject _fog = null!, _sign = null!;

    public void Update(float deltaTime)
    {
        _sign.Active = battle.World.IsPaused();
        if (_fog.Active || battle.World.First<FieldBlackFog>() is null) return;
        (_fog.Active, _fog.Alpha) = (true, 0);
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
                Parts.Text(Rect.At(124, 12, 430, 84), texts.GetLocalization("PARTNER_LEFT_TITLE", "Battle"), Lettering.Loud(52)))),
        });
        _fog.Active = false;
    }
}
