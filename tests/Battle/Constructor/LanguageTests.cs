/*
 * Checks that a tree written in the short content language builds and runs like one made of
 * configs. One statement joins a condition, a change of entity, a component and a repeated effect.
 * It is performed on the tower, and the frames that follow let the repeated part run.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Effects;
using Xunit;
using static Corvane.Content.Language.Conditions;
using static Corvane.Content.Language.Entities;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Values;

namespace Corvane.Tests.Battle.Constructor;

public sealed class LanguageTests
{
    [Fact]
    public void A_tree_does_what_it_says()
    {
        using var world = new TreeWorld();
        world.World.Systems.Add(new NsDelayEffectsTimeSystem());
        var (unit, poisoned) = (world.Entity(), 0);
        var tower = world.Entity(new TargetEntity { Target = unit }, new TowerTier { Tier = 3 });

        // All three parts hold for the tower: it is not stunned, (2 + 3) * 0.5 = 2.5 is above 2,
        // and 4 is below 5. On then moves the steps to the target, so the stun lands on the unit.
        var tree = If(!Has<StunEffect>() & (Value(2) + Value(3)) * 0.5f > 2 & Count(4) < 5,
            On(Target,
                Set(new StunEffect { Duration = 1 }),
                Every(Value(1), times: 3, new GreenSnakePoison(), new Step(_ => { poisoned++; }))))
            .Else(new Step(_ => Assert.Fail("not here")));
        world.Perform(tree, tower);

        Assert.True(unit.Has<StunEffect>() && !tower.Has<StunEffect>());
        for (var i = 0; i < 10; i++) world.World.Update(0.5f);
        Assert.Equal(3, poisoned);
    }
}
