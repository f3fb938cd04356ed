/*
 * Checks that NsToLookAtSystem turns a scene object towards its direction of movement by the
 * shorter way, and by no more than its AngularRotationSpeed in one update.
 */
using System.Numerics;
using Corvane.Battle;
using Corvane.Battle.Components;
using Corvane.Battle.Movement;
using Corvane.Ecs;
using Corvane.Engine.Scene;
using Xunit;

namespace Corvane.Tests.Battle.Movement;

public sealed class LookAtTests
{
    /// <summary>
    /// Angles are degrees around Z. From 350 to 20 the short way is 30 forwards through 0, so a
    /// limit of 10 ends at 0. From 20 to 350 it is 30 backwards, so a limit of 25 ends at 355.
    /// </summary>
    [Theory]
    [InlineData(350, 20, 10, 0)]
    [InlineData(350, 20, 180, 20)]
    [InlineData(20, 350, 25, 355)]
    public void Flights_turn_the_short_way_and_only_so_far_in_a_frame(float from, float to, float most, float expected)
    {
        using var world = new World();
        world.Systems.Add(new NsToLookAtSystem());
        var flight = world.CreateEntity();
        var transform = new SceneObject("bee").Transform;
        transform.Rotation = new Vector3(0, 0, from).ToRotation();
        flight.Set(new TransformComponent { Transform = transform });
        flight.Set<MoveDirectionEffect>();
        flight.Set(new NcMoveDirection { MoveDirection = Vector3.Transform(Vector3.UnitY, new Vector3(0, 0, to).ToRotation()) });
        flight.Set(new AngularRotationSpeed { Speed = most });
        world.Update(0.1f);
        // The remainder brings the difference into the range from -180 to 180, so that 359.999 and
        // 0 count as neighbours.
        Assert.Equal(0, MathF.IEEERemainder(transform.Rotation.ToEulerAngles().Z - expected, 360), 0.01);
    }
}
