using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using static Corvane.Content.Language.Conditions;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Towers;

/// <summary>
/// Rose Queen: a tower that merges with any tower of its tier. The new tower keeps the kind of the other one and does more damage for a while, some
/// kinds even more. Two Rose Queens merge like any two towers of a kind.
/// </summary>
public sealed class Lady : TowerContent
{
    public override int TowerId => TowerIds.Lady;

    public override TowerTrees Build(TowerConfig tower)
    {
        var inspire = new ApplyBuffANodeConfig
        {
            TransferBuff = new DefaultTransferBuff
            {
                ToEntityProvider = new SelfEntityProvider(),
                BuffProvider = new CompositeBuffProvider
                {
                    EntityProvider = new DraggedMergeTowerProvider().Then(new FirstAbilityListEntityProvider()),
                    BuffProvider = new LadyBuffFactory(),
                },
            },
        };
        var isFavourite = tower.Fixed
            .As<int[]>("favourites")
            .Select(static id => (IPredictorEntity)new IsTowerTypeId { Id = id })
            .Aggregate(static (one, other) => one | other);
        var endOfInspiration = After(Value(tower.Fixed.Float("duration")), new DefaultDelayEffectData(),
            ForEach(new TowerAbilities(), new RemoveBuffANodeConfig<NcLadyDamageBuff>()));
        return new()
        {
            Abilities = [Attacks.Shooting(Targets.First, new("rose")).With(new NcLady())],
            Drop = new Merging { IsJoker = true }.Then(
                If(
                    Has<TowerTypeId>(),
                    inspire,
                    If(isFavourite, Repeat(Count(tower.Fixed.Int("favouriteFactor") - 1), inspire)),
                    Set(new PartEffectConfig(endOfInspiration)))),
        };
    }
}
