using Corvane.Battle.Components;
using Corvane.Battle.End;
using Corvane.Battle.Lifetime;
using Corvane.Battle.View.Hud;
using Corvane.Data;
using Corvane.Ecs;
using Corvane.Engine;
using Corvane.Engine.Frame;
using Corvane.Services.Ads;
using Corvane.Ui;

namespace Corvane.Battle.Teams;

/// <summary>Pauses a co-op battle when the partner has left it, until the player has decided whether he goes on alone.</summary>
public sealed class CoopTeammateLeaveSystem(
    GeneratedObjects battle, Screens screens, RewardedBreaks breaks, SceneDataTransfer transfer, Waits waits, Errors errors) : EntitySystem
{
    private const float SecondsBeforePause = 1, SecondsBeforeQuestion = 2;

    /// <summary>Whether the battle has ended, which may happen while the player is still asked.</summary>
    private bool IsOver => !battle.Parent.IsAlive || World.First<EndBattleState>() is not null;

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<Bot>().With<GiveUp>().Without<CoopTeammateLeaveShowed>();

    protected override void Update(Entity entity, float deltaTime)
    {
        entity.Set<CoopTeammateLeaveShowed>();
        errors.Forget(nameof(CoopTeammateLeaveSystem), LetPlayerDecide(entity));
    }

    private async Task LetPlayerDecide(Entity partner)
    {
        if (await waits.Seconds(SecondsBeforePause, battle.Parent) || IsOver) return;
        var state = World.First<GameState>()!;
        state.Set(new PauseEnableRequest { Bot = true, Movable = true, Towers = true });
        partner.Set<FieldBlackFog>();
        if (await waits.Seconds(SecondsBeforeQuestion, battle.Parent)) return;
        while (!IsOver)
        {
            var answer = await screens.ShowScreenOnMainLayer<TeammateLeavePopup>(popup => popup.Initialize(transfer.CoopTicket));
            // A player who ends the short break early has to choose again.
            if (answer == ClosingResult.Ads && !await breaks.Take(AdPlacement.CoopTicketBackOnLeave)) continue;
            if (IsOver) return;
            transfer.ReturnCoopTicket = answer == ClosingResult.Ads;
            if (transfer.ReturnCoopTicket || answer == ClosingResult.Leave) World.GiveUp();
            else state.Set<PauseDisableRequest>();
            return;
        }
    }
}
