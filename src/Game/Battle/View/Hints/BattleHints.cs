using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Setup;
using Corvane.Battle.View.Hud;
using Corvane.Config;
using Corvane.Data.Records;
using Corvane.Engine.Animation;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Worlds;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Battle.View.Hints;

/// <summary>In the first battles a finger shows a hesitating player what he could do.</summary>
public sealed class BattleHints(ScopeWorld battle, GameConfig config, TutorialData tutorial, LocalizationManager texts, Pointer pointer) : Behaviour, IUpdate
{
    private const float ThinkingSeconds = 0.4f, PatienceSeconds = 2.5f, ShownSeconds = 4, RestSeconds = 5, Finger = 130;
    private const int MostOften = 3;

    /// <summary>How often in this battle.</summary>
    private readonly int[] _shown = new int[Enum.GetValues<EHint>().Length];
    private readonly HintRules _rules = new(battle, config);
    private readonly Label _text = new("", Lettering.Loud(38));
    private WorldCamera _camera = null!;
    private PlayerHud _hud = null!;
    private HeroHud _hero = null!;
    private SceneObject _finger = null!, _panel = null!;
    private Hint _wanted;
    private Tween? _gesture;
    private float _toThinking, _since;

    /// <param name="camera">Through which the towers are seen.</param>
    public void For(WorldCamera camera, PlayerHud hud, HeroHud hero) => (_camera, _hud, _hero) = (camera, hud, hero);

    public void Update(float deltaTime)
    {
        _since += deltaTime;
        if ((_toThinking -= deltaTime) <= 0 || _wanted.IsOutdated)
        {
            _toThinking = ThinkingSeconds;
            var hint = tutorial.ShowGameHelp.Value ? _rules.Choose() : default;
            if (hint != _wanted) Hide();
            if (hint != _wanted) (_wanted, _since) = (hint, 0);
        }
        if (_wanted.Kind == EHint.None || _since < PatienceSeconds) return;
        if (_gesture is null)
        {
            if (_shown[(int)_wanted.Kind] < MostOften) Show();
        }
        else if (_since > PatienceSeconds + ShownSeconds)
        {
            Hide();
            _since = PatienceSeconds - RestSeconds;
        }
    }

    protected override void OnAwake()
    {
        Object.Add(_panel = new("Hint", Rect.At(190, 1412, 700, 72)) { new Visual(new PanelLook(Palette.DarkPanel) { Radius = 36, Outline = 5 }), _text });
        Object.Add(_finger = Parts.Picture(Rect.At(0, 0, Finger, Finger), "ui/finger"));
        _panel.Active = _finger.Active = false;
        pointer.AnyPress += WaitAnew;
    }

    protected override void OnDestroyed() => pointer.AnyPress -= WaitAnew;

    /// <summary>Whoever does something needs no help.</summary>
    private void WaitAnew(Vector2 place)
    {
        Hide();
        _since = 0;
    }

    private void Hide()
    {
        _gesture?.Stop();
        _gesture = null;
        _panel.Active = _finger.Active = false;
    }

    private void Show()
    {
        _shown[(int)_wanted.Kind]++;
        _text.Text = texts.GetLocalization(GetKey(_wanted.Kind));
        _panel.Active = true;
        // There is nothing to press.
        _finger.Active = _wanted.Kind != EHint.SaveMana;
        _finger.Alpha = 1;
        _gesture = _finger.Play(_wanted is { First: { } first, Second: { } second } ? Swipe(PlaceOf(first), PlaceOf(second)) : Press(GetButton()));
    }

    private Tween Press(SceneObject button)
    {
        var middle = Vector2.Transform(button.Rect!.Size / 2, button.Rect.ToRoot);
        Put(middle);
        return new Sequence().Then(_finger.ScaleTo(0.8f, 0.35f, Ease.OutQuad)).Then(_finger.ScaleTo(1, 0.35f, Ease.OutQuad)).Repeat();
    }

    private Tween Swipe(Vector2 from, Vector2 to) => new Sequence()
        .Then(() => Put(from))
        .Then(_finger.FadeTo(1, 0.15f), _finger.ScaleTo(0.85f, 0.2f))
        .Then(_finger.MoveBy(to - from, 0.8f, Ease.InOutSine))
        .Then(_finger.FadeTo(0, 0.2f), _finger.ScaleTo(1, 0.2f))
        .Wait(0.3f)
        .Repeat();

    /// <summary>With its tip on a place of the stage.</summary>
    private void Put(Vector2 place) => _finger.Rect!.Put(new(place.X - Finger * 0.4f, Stage.CanvasSize.Y - place.Y - Finger * 0.1f), new(Finger));

    private Vector2 PlaceOf(Ecs.Entity tower) => _camera.ToStage(tower.Get<TransformComponent>().Position);

    private SceneObject GetButton() => _wanted.Kind switch
    {
        EHint.FireSkill => _hero.Button,
        EHint.Upgrade => _hud.GetButton(_wanted.Tower),
        _ => _hud.Buy,
    };

    private static string GetKey(EHint hint) => hint switch
    {
        EHint.FireSkill => "GAME_HELPER_COMMON_HERO_SKILL",
        EHint.MergeForced => "GAME_HELPER_MERGE_1",
        EHint.MergeSpare => "GAME_HELPER_MERGE_2",
        EHint.MergeAny => "GAME_HELPER_MERGE_ALL",
        EHint.Upgrade => "GAME_HELPER_UPGRADE_1",
        EHint.SaveMana => "GAME_HELPER_HODL",
        _ => "GAME_HELPER_BUY_TOWER",
    };
}
