using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.View.Hud;
using Corvane.Config;
using Corvane.Data.Records;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Worlds;
using Corvane.Services.Sound;
using Corvane.Ui.Guides;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Battle.View.Hints;

/// <summary>Shows hesitating players in their first battles what they could do, with a finger and a text.</summary>
public sealed class BattleHints(
    ScopeWorld battle, GameConfig config, TutorialData tutorial, LocalizationManager texts, SoundController sounds, Pointer pointer) : Behaviour, IUpdate
{
    private const float ThinkingSeconds = 0.4f, PatienceSeconds = 2.5f, FollowerSeconds = 1.5f, ShownSeconds = 6, RestSeconds = 5;
    private const float Rim = 170;
    private const int MostOften = 2;

    /// <summary>How often the player has ignored each hint in this wave.</summary>
    private readonly int[] _ignored = new int[Enum.GetValues<EHint>().Length];
    private readonly HintRules _rules = new(battle, config);
    private readonly Label _text = new("", Lettering.Loud(38));
    private WorldCamera _camera = null!;
    private PlayerHud _hud = null!;
    private HeroHud _hero = null!;
    private WikiHints _wiki = null!;
    private readonly UITutorFinger _finger = new(sounds) { Size = 130, IsSilent = true };
    /// <summary>The frames around the two towers that the player could merge.</summary>
    private readonly SceneObject[] _rims = [.. Enumerable.Range(0, 2).Select(static _ => Parts.Show(Rect.At(0, 0, Rim, Rim), new RimLook(Rim / 4)))];
    private SceneObject _panel = null!;
    private Hint _wanted;
    private float _toThinking, _since;
    private int _wave;

    /// <summary>Whether the player was told to wait for mana. He can do nothing about it, so once in a battle is enough.</summary>
    private bool _knowsToWait;

    /// <summary>Sets what the hints can point at.</summary>
    /// <param name="camera">The camera that shows the towers.</param>
    /// <param name="wiki">Other hints, which appear at the same place. They go first, since they are shown only once.</param>
    public void For(WorldCamera camera, PlayerHud hud, HeroHud hero, WikiHints wiki) => (_camera, _hud, _hero, _wiki) = (camera, hud, hero, wiki);

    public void Update(float deltaTime)
    {
        _since += deltaTime;
        if (_wiki.IsSpeaking)
        {
            Hide();
            _since = 0;
            return;
        }
        if ((_toThinking -= deltaTime) <= 0 || _wanted.IsOutdated)
        {
            _toThinking = ThinkingSeconds;
            var wave = battle.World.First<CommonWavesData>() is { } state ? state.Get<CommonWavesData>().WaveNumber : 0;
            if (wave != _wave) Array.Clear(_ignored);
            _wave = wave;
            Hint[] hints = tutorial.ShowGameHelp.Value ? [.. _rules.Choose().Where(IsWorthShowing)] : [];
            // What the player is reading stays as long as it is right.
            if (!_finger.IsShown || !hints.Contains(_wanted))
            {
                var hint = hints.FirstOrDefault();
                if (hint != _wanted) Hide();
                (_wanted, _since) = (hint, Math.Min(_since, _wanted.Kind == EHint.None ? 0 : PatienceSeconds));
            }
        }
        if (_wanted.Kind == EHint.None || _since < PatienceSeconds) return;
        if (!_finger.IsShown) Show();
        else if (_since > PatienceSeconds + ShownSeconds)
        {
            _ignored[(int)_wanted.Kind]++;
            Hide();
            _panel.Active = IsUrgent(_wanted);
            _since = PatienceSeconds - RestSeconds;
        }
    }

    protected override void OnAwake()
    {
        Object.Add(_rims);
        Object.Add(_panel = new("Hint", Rect.At(190, 1412, 700, 72)) { new Visual(new PanelLook(Palette.DarkPanel) { Radius = 36, Outline = 5 }), _text });
        Object.Add(new SceneObject("Finger", Rect.Fill()) { _finger });
        Hide();
        Keep(pointer.AnyPress.Listen(WaitAnew));
    }

    /// <summary>Whether the player is lost without this: the text stays, and the finger comes back until he has done it.</summary>
    private static bool IsUrgent(Hint hint) => hint.Kind == EHint.BuyFirst;

    /// <summary>Whether a hint is new to the player. One that he has often ignored makes room for the next.</summary>
    private bool IsWorthShowing(Hint hint) =>
        hint.Kind == EHint.SaveMana ? !_knowsToWait : IsUrgent(hint) || _ignored[(int)hint.Kind] < MostOften;

    /// <summary>Hides the hint and waits anew, as the player has just done something himself.</summary>
    private void WaitAnew(Vector2 place)
    {
        var follows = _finger.IsShown && IsFollowed(place);
        if (_finger.IsShown && !follows) _ignored[(int)_wanted.Kind]++;
        Hide();
        // Who follows advice would like to hear more.
        _since = follows ? PatienceSeconds - FollowerSeconds : 0;
    }

    private bool IsFollowed(Vector2 place) => _wanted.First is null
        ? GetTarget().Rect!.Contains(place)
        : _rims.Any(rim => rim.Rect!.Contains(place));

    private void Hide()
    {
        _knowsToWait |= _finger.IsShown && _wanted.Kind == EHint.SaveMana;
        _panel.Active = _rims[0].Active = _rims[1].Active = false;
        _finger.Hide();
    }

    private void Show()
    {
        _text.Text = texts.GetLocalization(GetKey(_wanted.Kind));
        _panel.Active = true;
        if (_wanted is { First: { } first, Second: { } second })
        {
            Surround(_rims[0], PlaceOf(first));
            Surround(_rims[1], PlaceOf(second));
            _finger.Swipe(PlaceOf(first), PlaceOf(second));
        }
        else if (GetTarget() is { Rect: { } rect })
        {
            // The finger leaves the word and the price on the button readable.
            var (share, side) = _wanted.Kind == EHint.Upgrade
                ? (new Vector2(0.55f, 0.4f), EFingerSide.Right)
                : (new Vector2(0.6f, 0.9f), EFingerSide.BelowRight);
            _finger.Press(Rect.PlaceOf(rect, rect.Size * share), side);
        }
    }

    private static void Surround(SceneObject rim, Vector2 tower)
    {
        rim.Active = true;
        rim.Rect!.Put(tower - new Vector2(Rim / 2), new(Rim));
    }

    private Vector2 PlaceOf(Ecs.Entity tower) => Rect.FromRoot(_camera.ToStage(tower.Get<TransformComponent>().Position));

    private SceneObject GetTarget() => _wanted.Kind switch
    {
        EHint.FireSkill => _hero.Button,
        EHint.Upgrade => _hud.GetButton(_wanted.Tower),
        EHint.SaveMana => _hud.ManaPlace,
        _ => _hud.Buy,
    };

    private static string GetKey(EHint hint) => hint switch
    {
        EHint.FireSkill => "GAME_HELPER_COMMON_HERO_SKILL",
        EHint.MergeForced => "GAME_HELPER_MERGE_1",
        EHint.MergeSpare => "GAME_HELPER_MERGE_2",
        EHint.MergeHigher => "GAME_HELPER_MERGE_3",
        EHint.MergeAny => "GAME_HELPER_MERGE_ALL",
        EHint.Upgrade => "GAME_HELPER_UPGRADE_1",
        EHint.SaveMana => "GAME_HELPER_HODL",
        _ => "GAME_HELPER_BUY_TOWER",
    };
}
