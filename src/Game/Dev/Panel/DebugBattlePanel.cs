/*
 * Draws three labels over a battle, from figures that it asks of DebugMethodsGame. OnAwake hangs
 * them on a child object, and Update shows or hides that child, then refreshes the wave time in
 * every frame and the two damage lists at a slower pace. DebugMethodsGame is resolved only after
 * the check for the battle scene, because it comes from that scene's services.
 */
using Autofac;
using Corvane.Config.Cards;
using Corvane.Dev.Methods;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Dev.Panel;

/// <summary>Shows beside each board how much damage its towers have done, and between the boards the time of the wave.</summary>
public sealed class DebugBattlePanel(SceneLoader scenes, Footage footage, TowersConfig towers, LocalizationManager texts) : Behaviour, IUpdate
{
    private const float SecondsBetweenLooks = 0.5f;

    private readonly SceneObject _panel = new("Damage", Rect.Fill());
    private readonly Label _bot = Write(), _player = Write(), _wave = Write();
    private float _next;

    public bool IsShown { get; set; }

    public void Update(float deltaTime)
    {
        // Switches the child and not the behaviour's own object, so that Update can go on deciding
        // when to show it.
        _panel.Active = IsShown && !footage.HidesControls && scenes.Current == EScene.Game;
        if (!_panel.Active) return;
        var game = scenes.Services!.Resolve<DebugMethodsGame>();
        // A wave time of 65.25 seconds reads 01:05:250.
        _wave.Text = $"{game.WaveTime:mm\\:ss\\:fff}";
        // Starts at zero, so the first shown frame fills the lists at once. It counts down only
        // while the labels are shown.
        if ((_next -= Stage.Clock.RealDeltaTime) > 0) return;
        _next = SecondsBetweenLooks;
        (_bot.Text, _player.Text) = (Describe(game, EDevTeam.Bot), Describe(game, EDevTeam.Player));
    }

    protected override void OnAwake()
    {
        _panel.Add(new SceneObject("Bot", Rect.At(8, 200, 300, 270)) { _bot });
        _panel.Add(new SceneObject("Wave", Rect.At(8, 940, 300, 50)) { _wave });
        _panel.Add(new SceneObject("Player", Rect.At(8, 1000, 300, 270)) { _player });
        Object.Add(_panel);
    }

    private static Label Write() => new("", Lettering.Loud(32)) { Align = TextAlign.Left, Wraps = true };

    /// <summary>Lists the damage of a side's towers, below the factor by which all of it is multiplied.</summary>
    private string Describe(DebugMethodsGame game, EDevTeam team) => string.Join('\n', game.GetDamages(team)
        .Select(one => $"{texts.Amount((long)one.Damage)} {texts.GetLocalization(towers.GetConfigByTowerId(one.Tower).NameKey)}")
        .Prepend($"×{game.GetHandicap(team):0.##}"));
}
