/*
 * Runs the lesson as a small state machine over the battle. The controller holds the id of the
 * current step, and Update compares it with the step entered last, so a change from any source
 * takes effect through Enter in the next frame. Prepare runs once, as soon as the battle has
 * begun, and builds the steps; their callbacks then start waves, move the guide's holes and test
 * the battle for the goal. Taps reach GoOn, which only records them for Update. The callbacks
 * share _time and _seen, which Enter resets for each step.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Lessons;
using Corvane.Battle.View.Hud;
using Corvane.Config;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Ui;
using Corvane.Ui.Guides;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Tutorial.Lesson;

/// <summary>
/// Guides the player through his first battle, step by step. A step ends as soon as the battle has reached its goal, no matter how. If the player
/// loses, the battle starts again and doesn't count.
/// </summary>
public sealed class GameTutorialUI(
    GuideUI guide, LessonBattle battle, TutorialController steps, TutorialConfig config, GameConfig game, SceneLoader scenes) : Screen, IUpdate
{
    private const float TowerPadding = 0, TowerRadius = 44, MergeSeconds = 1, RivalSeconds = 0.3f;

    /// <summary>The height at which the coach speaks without covering the player's board, in canvas units.</summary>
    private const float AboveBoard = 740;

    /// <summary>
    /// Empty until Prepare has run, which Update uses as the sign that the preparation is still
    /// due.
    /// </summary>
    private LessonStep[] _steps = [];
    private LessonStep? _step;
    private LessonMarks _marks = null!;
    private BattleScreen _screen = null!;
    private SceneObject _transfer = null!;
    private SceneObject? _expense;
    /// <summary>
    /// Kept as one value because the merge steps look for it among the guide's holes, to add or
    /// remove it.
    /// </summary>
    private Hole _board = null!;
    /// <summary>
    /// Seconds since the step began. The merge steps hold it at zero until the merge is made, and
    /// then measure their closing pause with it.
    /// </summary>
    private float _time;
    /// <summary>
    /// What _seen counts depends on the step: towers already lit, the hearts at the start of the
    /// wave, or the rival's towers built so far. _bought counts the purchases already logged, and
    /// runs through the whole battle.
    /// </summary>
    private int _seen, _bought;
    private bool _isLost, _wasTapped;

    public override bool RunsBehindPopups => true;

    public void Update(float deltaTime)
    {
        // After a defeat nothing may advance any more; only the tap handled in GoOn leads on.
        if (_isLost || !battle.HasBegun) return;
        if (_steps.Length == 0) Prepare();
        // PlayerWon is null while the battle is undecided, so only a real defeat gets in here. The
        // steps stand still from then on, but the message waits until the battle has calmed down.
        if (battle.PlayerWon == false)
        {
            if (battle.HasCalmedDown) Lose();
            return;
        }
        // The battle can also be won with the developer panel.
        if (battle.PlayerWon == true && steps.Step < ETutorialStep.S2Step11BossFight) steps.GoTo(ETutorialStep.S2Step12Finish);
        // Comparing ids instead of entering the next step directly also catches jumps made through
        // GoTo, such as the one above.
        if (_step is null || _step.Id != steps.Step) Enter(steps.Step);
        _time += deltaTime;
        while (_bought < battle.Bought) Analytics.LogTutorial($"CallTower_{++_bought}");
        // Runs before the goal is tested, so that IsDone sees what Update has changed in the same
        // frame.
        _step!.Update?.Invoke();
        // A step without guidance counts as one that needs no tap. An early tap isn't lost: it
        // stays recorded until IsDone is true as well, so the step that shows the rival's board
        // can be tapped while his towers are still being built.
        if ((_wasTapped || _step.Guidance is not { WaitsForTap: true }) && _step.IsDone()) steps.FinishStep();
    }

    protected override IEnumerable<SceneObject> Compose()
    {
        guide.OnTapToContinueClicked += GoOn;
        // The layer for the transfer starts empty and inactive, because the marks it connects need
        // the battle's screen and are created in Prepare.
        return [new("Guide", Rect.Fill()) { guide }, _transfer = new("Transfer", Rect.Fill()) { Active = false }];
    }

    /// <summary>
    /// The order matters: the marks need the screen, and the board, the transfer and the steps need
    /// the marks. Mana is cleared before the first Enter, which then raises it from 0 to that
    /// step's 30.
    /// </summary>
    private void Prepare()
    {
        _screen = Screens.Screen<BattleScreen>()!;
        _marks = new(_screen, Object);
        _board = new(_marks.OwnBoard, 8, 40);
        _transfer.Add(new UnitTransfer(_marks.OwnRoad, _marks.RivalPortal));
        _steps = [.. ComposeSteps()];
        battle.HoldEnd();
        battle.Mana = 0;
    }

    private void Enter(ETutorialStep id)
    {
        // An id that isn't part of the battle leads to the last step, which ends the battle.
        _step = Array.Find(_steps, step => step.Id == id) ?? _steps[^1];
        (_time, _seen, _wasTapped) = (0, battle.Bought, false);
        if (_step.StopsBattle) battle.Stop();
        else battle.GoOn();
        // Mana that the player has saved isn't taken from him.
        battle.Mana = Math.Max(battle.Mana, _step.Mana);
        // Set on each change of step, so the animation also disappears when its step is left.
        _transfer.Active = id == ETutorialStep.S2Step7ShowUnitTransfer;
        // Comes after the reset above, because some steps put their own start value into _seen,
        // and before the guidance is shown.
        _step.Begin?.Invoke();
        if (_step.Guidance is { } guidance) guide.Show(guidance);
        else guide.Hide();
    }

    /// <summary>Called for a tap while the coach waits for one. After a defeat, starts the battle again.</summary>
    private void GoOn()
    {
        // Lose has set the flag, so this tap answers its message and belongs to no step.
        if (_isLost) Forget(scenes.BeginAnew());
        // The second tap of a double tap was meant for the step before.
        else _wasTapped |= _time > 0.5f;
    }

    private void Lose()
    {
        // Keeps Update from coming here again in the next frame.
        _isLost = true;
        steps.CheckStep();
        guide.Show(new() { Text = Text("TUTORIAL_AGAIN"), Speech = new(300), IsDark = false, WaitsForTap = true });
    }

    /// <summary>Creates all steps of the battle in their order.</summary>
    private IEnumerable<LessonStep> ComposeSteps()
    {
        // The steps are all created at once in Prepare, so holes and arrows are fixed there,
        // whereas the lambdas read the battle when they are called.
        var player = _screen.Player;
        Hole buy = new(player.Buy, 18, 66);
        yield return new(
            ETutorialStep.S1Step2CallTower, Tell(ETutorialStep.S1Step2CallTower, new(AboveBoard)) with { Holes = [buy], Finger = new(0.51f, 1.01f) })
        {
            StopsBattle = true,
            Mana = 30,
            Update = ShowBoughtTowers,
            IsDone = () => battle.Bought >= 2,
        };
        // Has no goal of its own: IsDone is true by default, so the tap alone ends the step.
        yield return new(ETutorialStep.S1Step3ShowTowers, Tell(ETutorialStep.S1Step3ShowTowers, new(610)) with
        {
            Holes = [_board],
            WaitsForTap = true,
            Arrows = [_marks.Tower(LessonPlan.PlaceOf(0)), _marks.Tower(LessonPlan.PlaceOf(1))],
        }) { StopsBattle = true };
        yield return new(ETutorialStep.S1Step4FirstBattle, Tell(ETutorialStep.S1Step4FirstBattle, new(300)) with { IsDark = false })
        {
            Begin = () => StartWave(0),
            IsDone = () => IsWaveOver(0),
        };
        yield return new(ETutorialStep.S1Step5Mana, Tell(ETutorialStep.S1Step5Mana, new(1140, IsRight: true)) with
        {
            Holes = [new(player.ManaPlace, 10, 46)],
            Arrows = [player.ManaPlace],
            Pictures = ["items/mana"],
            WaitsForTap = true,
        }) { StopsBattle = true, Mana = 60 };
        yield return new(ETutorialStep.S1Step6SpeedWave)
        {
            Begin = () =>
            {
                // Overwrites the number of towers set by Enter. If the player starts with 3
                // hearts, the step can't end before he has 2, even if the wave's time is over; the
                // next step then has a loss to explain.
                _seen = battle.Hearts;
                battle.ShowRewards(true);
                StartWave(1);
            },
            Update = () =>
            {
                // Once a heart is lost, the enemies are driven away in each remaining frame of the
                // step, while it waits for the wave's time to run out.
                if (battle.Hearts < _seen) battle.DriveAway();
            },
            IsDone = () => IsWaveOver(1) && battle.Hearts < _seen,
        };
        yield return new(ETutorialStep.S1Step7Health, Tell(ETutorialStep.S1Step7Health, new(1100, IsRight: true)) with
        {
            Holes = [new(player.HeartsPlace, 12, 50)],
            Arrows = [player.HeartsPlace],
            Pictures = ["ui/heart"],
            WaitsForTap = true,
        }) { StopsBattle = true, Begin = () => battle.ShowRewards(false) };
        yield return new(ETutorialStep.S2Step1ShowEnemy, Tell(ETutorialStep.S2Step1ShowEnemy, new(740, Tip: 620, PointsUp: true)) with
        {
            Holes = [new(_marks.RivalBoard, 8, 40)],
            WaitsForTap = true,
        })
        {
            // Enter has set _seen to the player's purchases, so it must go back to 0 before it can
            // count the rival's towers. With 3 of them, the step lasts at least 3 × 0.3 + 1 = 1.9
            // seconds.
            StopsBattle = true,
            Begin = () => _seen = 0,
            Update = BuildForRival,
            IsDone = () => _time > config.RivalTowers.Length * RivalSeconds + 1,
        };
        yield return new(ETutorialStep.S2Step2CallTowers, Tell(ETutorialStep.S2Step2CallTowers, new(AboveBoard)) with
        {
            Holes = [buy],
            Finger = new(0.51f, 1.01f),
            Pictures = ["items/mana"],
        })
        {
            // Two towers stand already, so reaching 6 takes four more purchases, numbers 2 to 5 of
            // the plan.
            StopsBattle = true,
            Mana = 210,
            Update = () =>
            {
                // Must come before ShowBoughtTowers, which moves _seen up to the number bought and
                // would leave no prices to show.
                for (var i = _seen; i < battle.Bought; i++) ShowExpense(GameConstants.GetNextTowerPrice(i));
                ShowBoughtTowers();
            },
            IsDone = () => battle.Bought >= 6,
        };
        yield return new(ETutorialStep.S2Step3SecondBattle)
        {
            Begin = () =>
            {
                battle.LetRivalPlay();
                StartWave(2);
            },
            IsDone = () => IsWaveOver(2),
        };
        yield return new(ETutorialStep.S2Step4ShowDeck, Tell(ETutorialStep.S2Step4ShowDeck, new(1410, Tip: 540)) with
        {
            Holes = [new(player.DeckPlace, 10, 44)],
            WaitsForTap = true,
        }) { StopsBattle = true, Begin = NodDeck };
        // Besides the upgrade button, places 4 and 5 are lit, where the plan has put the two
        // towers of the kind being upgraded.
        yield return new(ETutorialStep.S2Step5ShowUpgrade, Tell(ETutorialStep.S2Step5ShowUpgrade, new(1410, IsRight: true, Tip: 332)) with
        {
            Holes = [new(player.GetButton(LessonPlan.Upgraded), 10, 42), Tower(LessonPlan.PlaceOf(4)), Tower(LessonPlan.PlaceOf(5))],
            Finger = new(0.96f, 0.4f),
            FingerSide = EFingerSide.Right,
        })
        {
            StopsBattle = true,
            Mana = 100,
            IsDone = () => battle.GetUpgrade(LessonPlan.Upgraded) > 1,
        };
        yield return new(ETutorialStep.S2Step6ThirdBattle) { Begin = () => StartWave(3), IsDone = () => IsWaveOver(3) };
        yield return new(ETutorialStep.S2Step7ShowUnitTransfer, Tell(ETutorialStep.S2Step7ShowUnitTransfer, new(1140)) with
        {
            Holes = [new(_marks.OwnRoad, 0, 44), new(_marks.RivalPortal, 0, 44)],
            WaitsForTap = true,
        }) { StopsBattle = true };
        // The goal counts merges over the whole battle, so the three steps expect totals of 1, 2
        // and 3.
        foreach (var (index, step) in new[] { ETutorialStep.S2Step8ShowMerge1, ETutorialStep.S2Step9ShowMerge2, ETutorialStep.S2Step10ShowMerge3 }.Index())
            yield return ComposeMerge(step, index + 1);
        yield return new(ETutorialStep.S2Step11BossFight, Tell(ETutorialStep.S2Step11BossFight, new(300)) with { IsDark = false })
        {
            // Starts the fifth wave as a fight with bosses. It ends by victory, not by time as the
            // waves before it.
            Begin = () => battle.StartBosses(Wave(4)),
            IsDone = () => battle is { PlayerWon: true, HasCalmedDown: true },
        };
        yield return new(ETutorialStep.S2Step12Finish, Tell(ETutorialStep.S2Step12Finish, new(300)) with { IsDark = false, WaitsForTap = true });
        // The battle also ends here if the rest of the tutorial was skipped.
        yield return new(ETutorialStep.MetaStep2OpenRating) { Begin = battle.End, IsDone = static () => false };
    }

    /// <summary>Creates a step in which the player merges two towers.</summary>
    /// <param name="merges">How many merges he will have made after the step.</param>
    private LessonStep ComposeMerge(ETutorialStep step, int merges)
    {
        // Only the three merge steps have a merge in the plan; any other id would throw here.
        var (dragged, target, kind) = LessonPlan.GetMerge(step)!.Value;
        var picture = game.TowersConfig.GetConfigByTowerId(kind).TowerUpgradeSprite;
        return new(step, Tell(step, new(640)) with { Holes = [Tower(dragged), Tower(target)], ShowsDrag = true, Pictures = [picture, picture] })
        {
            StopsBattle = true,
            Update = () =>
            {
                // Until the merge is made, the clock is held at 0. Afterwards only the place that
                // still has a tower stays lit, since the player may have dragged either one onto
                // the other. That guidance has no drag, so the replacement happens once, and the
                // step ends after a second.
                if (battle.Merged < merges)
                {
                    _time = 0;
                    // The whole board is lit while he drags a tower, so that the tower stays visible.
                    var isLit = guide.Shown!.Holes.Contains(_board);
                    if (battle.IsDragging && !isLit) guide.Add(_board);
                    else if (!battle.IsDragging && isLit) guide.Remove(_board);
                }
                else if (guide.Shown!.ShowsDrag) guide.Show(new() { Holes = [Tower(battle.HasTower(target) ? target : dragged)] });
            },
            IsDone = () => _time > MergeSeconds,
        };
    }

    /// <summary>
    /// The name of the enum member is the key of the text, so renaming a step also needs a renamed
    /// key.
    /// </summary>
    private Guidance Tell(ETutorialStep step, SpeechPlace place) => new() { Text = Texts.GetLocalization(step.ToString()), Speech = place };

    private Hole Tower(BoardCell cell) => new(_marks.Tower(cell), TowerPadding, TowerRadius);

    /// <summary>Lights up each tower that was just bought.</summary>
    private void ShowBoughtTowers()
    {
        // Continues where the last call stopped, so several purchases in one frame are all lit.
        // PlaceOf throws for purchases without a fixed place, from number 7 on; the steps that
        // call this end at 2 and 6.
        for (; _seen < battle.Bought; _seen++) guide.Add(Tower(LessonPlan.PlaceOf(_seen)));
    }

    /// <summary>
    /// Shows the price of a bought tower flying out of the player's mana, so that he notices that prices rise. It replaces the last one.
    /// </summary>
    private void ShowExpense(int price)
    {
        _expense?.Destroy();
        var purse = Rect.CentreOf(_screen.Player.ManaPlace.Rect!);
        var number = _expense = Parts.Text(Rect.At(purse.X - 150, purse.Y - 104, 300, 90), $"−{price}", Lettering.Loud(76, Palette.Rgb(0xF0B8FF)));
        // The number flies over the interface and mustn't catch taps meant for what lies below.
        number.TakesInput = false;
        Object.Add(number);
        number.Play(new Sequence().Then(number.MoveBy(new(0, 80), 0.6f, Ease.OutQuad)).Then(number.FadeTo(0, 0.2f)).Then(number.Destroy));
    }

    /// <summary>Builds the rival's towers one after the other.</summary>
    private void BuildForRival()
    {
        // Gives the rival the exact sum of the prices for all his planned towers. The first one is
        // due at time 0 and raises _seen at once, so this isn't repeated in later frames.
        if (_seen == 0) battle.SetRivalMana(config.RivalTowers.Select(static (_, i) => GameConstants.GetNextTowerPrice(i)).Sum());
        // A loop, so that a long frame catches up: at 0.65 seconds, the towers due at 0, 0.3 and
        // 0.6 have all been bought.
        for (; _seen < config.RivalTowers.Length && _time >= _seen * RivalSeconds; _seen++) battle.BuyForRival(config.RivalTowers[_seen]);
    }

    /// <summary>Lets the cards of the player's deck nod, one after the other.</summary>
    private void NodDeck()
    {
        // Each card starts 0.08 seconds after the one before; the third waits 0.3 + 0.16 = 0.46
        // seconds.
        foreach (var (i, card) in _screen.Player.Towers.Index())
            card.Play(new Sequence().Wait(0.3f + 0.08f * i).Then(card.ScaleTo(1.06f, 0.12f, Ease.OutQuad)).Then(card.ScaleTo(1, 0.2f, Ease.Back)));
    }

    private void StartWave(int index) => battle.StartWave(Wave(index));

    private Corvane.Config.Waves.WaveConfig[] Wave(int index) => [.. config.Waves[index].Select(side => side.Build(game.ResourcesConfig.UnitsConfigs))];

    /// <summary>
    /// Goes by time alone, whether or not enemies are left, and takes the length from the first
    /// side's entry.
    /// </summary>
    private bool IsWaveOver(int index) => battle.WaveTime >= config.Waves[index][0].Seconds;
}
