using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Battle.Waves;
using Corvane.Ecs;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;
using Corvane.Ui.Widgets;

namespace Corvane.Battle.View.Hud;

/// <summary>
/// Shows how many enemies are on a side's road, and how many more will come over from the other road. In co-op, the enemies of both
/// partners are counted together.
/// </summary>
/// <param name="explanation">What the numbers mean, shown when the player taps them. Null if there is nothing to explain.</param>
public sealed class UnitCount(ScopeWorld battle, Func<World, Entity?> findTeam, string? explanation) : Behaviour, IUpdate
{
    private readonly InfoPanel _note = new();
    private readonly Label _text = new("", Lettering.Loud(34));
    private Filter _units = null!, _coming = null!;
    private (int Coming, int Here) _shown = (-1, 0);

    public void Update(float deltaTime)
    {
        if (findTeam(battle.World) is not { } team) return;
        var isShared = !team.Has<PVPUnitSpawn>();
        var (coming, here) = (isShared ? 0 : team.Get<PVPUnitSpawn>().NeedToSpawnUnitsFromOpponent.Count, 0);
        foreach (var unit in _units)
            if (isShared || unit.InSameTeam(team)) here++;
        foreach (var unit in _coming)
            if (!unit.InSameTeam(team)) coming++;
        if (!isShared) coming = team.CountGuests(coming);
        if ((coming, here) == _shown) return;
        _shown = (coming, here);
        _text.Text = coming == 0 ? $"{here}" : $"{here} +{coming}";
    }

    protected override void OnAwake()
    {
        _units = battle.World.Filter.With<Unit>().With<InTeam>().Without<ClearEntity>().Build();
        _coming = battle.World.Filter.With<PVPSpawnOpponentUnitOnUnitDie>().With<InTeam>().Without<ClearEntity>().Build();
        Object.Add(Parts.Show(Rect.Fill(), new PanelLook(Palette.DarkPanel) { Outline = 5, HasShadow = false }));
        Object.Add(Parts.Picture(Rect.At(-6, -4, 60, 60), "units/0-usual"));
        Object.Add(new SceneObject("Count", Rect.At(50, 2, 92, 48)) { _text });
        if (explanation is null) return;
        Object.Add(new SceneObject("About enemies", Rect.Fill()) { new PointerArea(() => _note.Show(explanation)) });
        Object.Add(new SceneObject("Explanation", Rect.At(-474, 76, 620, 110)) { _note });
    }
}
