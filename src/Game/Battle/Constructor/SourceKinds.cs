using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Ecs;
using Corvane.Engine.Scene;

namespace Corvane.Battle.Constructor;

public interface IFloatValueProvider : ISource
{
    float GetValue(Entity entity);
}

public interface IIntValueProvider : ISource
{
    int GetValue(Entity entity);
}

public interface IVector3Provider : ISource
{
    Vector3 GetValue(Entity entity);
}

public interface IStringProvider : ISource
{
    string GetString(Entity entity);
}

/// <summary>Chooses what a node copies onto the board: a projectile, a puddle, a visual effect.</summary>
public interface ITemplateProvider : ISource
{
    Template GetTemplate(Entity entity);
}

public interface IEntityProvider : ISource
{
    Entity? GetEntity(Entity entity);
}

/// <summary>An entity provider that chooses among several.</summary>
public interface ISelector : IEntityProvider;

public interface IManySelector : ISource
{
    Selection Select(Entity entity);
}

/// <summary>A condition on the entity that a tree works on and, where the caller has one, a second entity under test.</summary>
public interface IPredictorEntity : ISource
{
    bool Apply(Entity entity, Entity? otherEntity);
}

/// <summary>Makes a buff out of the entity that gives it, or none.</summary>
public interface IBuffProvider : ISource
{
    IBuff? GetBuff(Entity entity);
}

/// <summary>Puts a buff of one entity on another and decides how it meets what is there.</summary>
public interface ITransferBuff : ISource
{
    /// <returns>Whether the branch goes on.</returns>
    bool TryTransfer(Entity source);
}
