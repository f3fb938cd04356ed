using Autofac;
using Corvane.Config.Cards;
using Corvane.Dev.Methods;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Dev.Panel;

/// <summary>Tells beside the battle how much damage the towers of both sides have done.</summary>
public sealed class DebugBattlePanel(SceneLoader scenes, Footage footage, TowersConfig towers, LocalizationManager texts) : Behaviour, IUpdate
{
    private const float SecondsBetweenLooks = 0.5f;

    private readonly Label _result = new("", Lettering.Loud(24)) { Align = TextAlign.Left, Wraps = true };
    private float _next;

    public bool IsShown { get; set; }

    public void Update(float deltaTime)
    {
        _result.Object.Active = IsShown && !footage.HidesControls && scenes.Current == EScene.Game;
        if (!_result.Object.Active || (_next -= Stage.Clock.RealDeltaTime) > 0) return;
        _next = SecondsBetweenLooks;
        var game = scenes.Services!.Resolve<DebugMethodsGame>();
        _result.Text = string.Join('\n', new[] { EDevTeam.Bot, EDevTeam.Player }.SelectMany(team =>
            game.GetDamages(team).Select(one => $"{TextDischargeFormatter.GetCounterText((long)one.Damage)} {texts.GetLocalization(towers.GetConfigByTowerId(one.Tower).NameKey)}").Prepend($"{team}, ×{game.GetHandicap(team):0.##}")));
    }

    protected override void OnAwake() => Object.Add(new SceneObject("Damages", Rect.At(8, 190, 300, 300)) { _result });
}
