/*
 * Rebuilds a grid of one side's Priest abilities, then works out a buff and a tower phase for each
 * Priest from it. The grid is filled completely before any row or column is judged, because each
 * result depends on the other cells. It is kept between runs, so a run relies on overwriting the
 * cells of the side's places.
 */
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Battle.Towers;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>
/// Updates the buffs and phases of all Priests on a side. They are stronger in full rows and columns of Priests, and while their skill is
/// active.
/// </summary>
public sealed class UpdatePriestStateANodeConfig : ActionNodeConfig
{
    private const int Alone = 1, Row = 2, Column = 3, Cross = 4;

    private readonly Entity?[,] _priests = new Entity?[GameConstants.TowerPlacesCols, GameConstants.TowerPlacesRows];

    private Filter _skills = null!;

    protected override void OnBuild(IBuildContext context) =>
        _skills = context.Filter.With<PriestSkillTag>().With<NcActiveSkillTimer>().Without<ClearEntity>().Build();

    protected override void Act(Entity entity)
    {
        var isSkillActive = false;
        // The filter matches skills of both sides, so the team is compared here; one match is
        // enough.
        foreach (var skill in _skills) isSkillActive |= skill.InSameTeam(entity);

        foreach (var place in entity.Get<TeamTowerPlaces>().TowerPlaces)
        {
            var (x, y) = place.Get<TowerPlace>().IndexPosition;
            // A place without a Priest writes null, which clears what an earlier run left there.
            _priests[x, y] = place.TowerOnPlace()?.MainAbility<Priest>();
        }
        for (var x = 0; x < GameConstants.TowerPlacesCols; x++)
            for (var y = 0; y < GameConstants.TowerPlacesRows; y++)
                if (_priests[x, y] is { } priest) Reward(priest, IsRowFull(y), IsColumnFull(x), isSkillActive);
    }

    private static void Reward(Entity ability, bool isRowFull, bool isColumnFull, bool isSkillActive)
    {
        ref var priest = ref ability.Get<Priest>();
        var horizontal = isRowFull ? priest.HorizontalBuff : 0;
        var vertical = isColumnFull ? priest.VerticalBuff : 0;
        // Needs both bonuses to be nonzero, so a full row and column with a VerticalBuff of 0 give
        // no cross bonus.
        var cross = horizontal != 0 && vertical != 0 ? priest.CrossBuff : 0;
        var skill = isSkillActive ? priest.SkillBuff : 0;
        ability.ReplaceBuff<PriestBuff>(horizontal == 0 && vertical == 0 && skill == 0
            ? null
            : new() { HorizontalBuff = horizontal, VerticalBuff = vertical, CrossBuff = cross, SkillBuff = skill });
        // The highest phase wins, and the skill has no influence: a positive row bonus alone gives
        // 2, a skill alone gives 1.
        ability.Get<TowerEntityLink>().TowerEntity.SetTowerPhase(cross > 0 ? Cross : vertical > 0 ? Column : horizontal > 0 ? Row : Alone);
    }

    private bool IsRowFull(int row)
    {
        for (var x = 0; x < GameConstants.TowerPlacesCols; x++)
            if (_priests[x, row] is null) return false;
        return true;
    }

    private bool IsColumnFull(int column)
    {
        for (var y = 0; y < GameConstants.TowerPlacesRows; y++)
            if (_priests[column, y] is null) return false;
        return true;
    }
}
