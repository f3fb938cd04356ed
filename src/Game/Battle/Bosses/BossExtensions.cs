using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Ecs;
using Corvane.Services.Sound;

namespace Corvane.Battle.Bosses;

internal static class BossExtensions
{
    /// <summary>The towers that the boss walks past.</summary>
    public static List<Entity> GetTowers(this Entity boss) =>
        [.. boss.Get<InTeam>().Team.towers.Where(static tower => tower.IsValid() && !tower.Has<ClearEntity>())];

    public static void ShowCast(this Entity boss) => boss.Set(new SetAnimationTrigger { Trigger = "Cast" });

    /// <summary>Only the player's own board is heard.</summary>
    public static void PlaySound(this Entity boss, ESound sound)
    {
        if (boss.GetTeam().Has<Player>()) boss.World!.CreateEntity().Set(new PlaySoundRequest { Sound = sound });
    }

    /// <summary>The tower goes in this frame, before new ones are placed.</summary>
    public static Entity RemoveFromBoard(this Entity tower)
    {
        var removal = tower.World!.CreateEntity();
        removal.Set<RemoveTowerEvent>();
        removal.Set(new TargetEntity { Target = tower });
        removal.Set<ClearEntity>();
        return removal;
    }
}
