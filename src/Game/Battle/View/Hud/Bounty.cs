using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.End;
using Corvane.Battle.Teams;
using Corvane.Ecs;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Engine.Worlds;
using Corvane.Services.Sound;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Battle.View.Hud;

/// <summary>
/// Shows how much mana a beaten boss or carrier has paid, and lets it fly to the player's mana. His towers cheer until the next wave is announced.
/// </summary>
public sealed class Bounty(ScopeWorld battle, CanvasVfx vfx, SoundController sounds, LocalizationManager texts) : Behaviour, IUpdate
{
    private const int Drops = 12;
    private const float FirstJump = 0.7f, BetweenJumps = 0.1f;

    private WorldCamera _camera = null!;
    private PlayerHud _player = null!;
    private Filter _bounties = null!;
    private float _untilJump;
    private int _jumps;

    /// <summary>Sets where the mana flies from and where it flies to.</summary>
    /// <param name="camera">The camera that shows the board.</param>
    public Bounty For(WorldCamera camera, PlayerHud player)
    {
        (_camera, _player) = (camera, player);
        return this;
    }

    public void Update(float deltaTime)
    {
        foreach (var bounty in _bounties)
            if (bounty.GetTeam().Has<Player>()) Pay(bounty);
        if (battle.World.First<Player>() is not { } team || !IsRoadCleared(team)) _untilJump = FirstJump;
        else if ((_untilJump -= deltaTime) <= 0) JumpInTurn(team);
    }

    /// <summary>Whether the player has beaten the boss and nobody else is on his road. The rival may still be fighting.</summary>
    private bool IsRoadCleared(Entity team) => battle.World.First<EndBattleState>() is null && !battle.World.IsPaused()
        && (battle.World.First<RandomizeBoss>() is { } wave
            ? wave.Get<CommonWavesData>().WaveNumber > 1 && wave.Get<RandomizeBoss>().LastTimeAnimation > BossRoulette.MostSeconds
            : battle.World.First<FightBossPhase>() is { } fight && !fight.Has<PreFightBossPhase>() && team.Get<TeamUnits>().Units.Length == 0);

    /// <summary>Makes one tower after the other jump, along the rows.</summary>
    private void JumpInTurn(Entity team)
    {
        _untilJump = BetweenJumps;
        Entity[] towers = [.. team.Get<Team>().Towers.Where(static tower => tower.IsValid())];
        if (towers.Length == 0) return;
        if (_jumps % towers.Length == 0) sounds.PlaySound(ESound.Battle_TowersCheer, volume: 0.4f);
        towers[_jumps++ % towers.Length].Jump();
    }

    protected override void OnAwake() =>
        _bounties = battle.World.Filter.With<BountyEvent>().With<PositionComponent>().With<InTeam>().Build();

    private void Pay(Entity bounty)
    {
        var start = Rect.FromRoot(_camera.ToStage(bounty.Get<PositionComponent>().Position));
        ShowNumber(bounty.Get<BountyEvent>(), start);
        sounds.PlaySound(ESound.Battle_TowersCheer, delay: 0.3f);
        bounty.GetTeam().Cheer();
        // The mana is counted already, so the player can spend it during the flight.
        _ = vfx.Emit("items/mana", start, _player.ManaPlace, Drops);
    }

    /// <summary>Shows the number beside a picture of the enemy, who is gone already.</summary>
    private void ShowNumber(in BountyEvent bounty, Vector2 place)
    {
        var field = Rect.At(Math.Clamp(place.X - 100, 150, 560), Math.Max(place.Y - 190, 240), 500, 150);
        var number = Parts.Text(field, $"+{texts.Amount((long)bounty.Value)}", Lettering.Loud(130, Palette.Rgb(0xF0B8FF)), TextAlign.Left);
        number.Add(Parts.Picture(Rect.At(-138, 10, 130, 130), bounty.Unit.Icon));
        (number.TakesInput, number.Transform.Scale) = (false, 0.3f);
        Object.Add(number);
        number.Play(new Sequence()
            .Then(number.ScaleTo(1, 0.25f, Ease.Back))
            .Wait(0.7f)
            .Then(number.FadeTo(0, 0.3f), number.MoveBy(new(0, 80), 0.3f))
            .Then(number.Destroy));
    }
}
