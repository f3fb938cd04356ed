using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Ecs;
using Corvane.Engine.Scene;

namespace Corvane.Battle.Constructor;

/// <summary>A number in a tree. It is worked out for the current entity each time a step asks for it.</summary>
public interface IFloatValueProvider : ISource
{
    float GetValue(Entity entity);
}

/// <summary>A whole number in a tree. It is worked out for the current entity each time a step asks for it.</summary>
public interface IIntValueProvider : ISource
{
    int GetValue(Entity entity);
}

/// <summary>
/// A position, a direction or a rotation (angles in degrees) in a tree. It is worked out for the current entity each time a step asks for it.
/// </summary>
public interface IVector3Provider : ISource
{
    Vector3 GetValue(Entity entity);
}

/// <summary>A text in a tree, for the log or for an animator.</summary>
public interface IStringProvider : ISource
{
    string GetString(Entity entity);
}

/// <summary>Chooses the template of the scene object that an entity will show, such as a shot, a puddle or a visual effect.</summary>
public interface ITemplateProvider : ISource
{
    Template GetTemplate(Entity entity);
}

/// <summary>Finds another entity from the current one, such as its target. Null if there is none.</summary>
public interface IEntityProvider : ISource
{
    Entity? GetEntity(Entity entity);
}

/// <summary>Chooses one of several entities, such as the enemy nearest to the current entity. Null if there is none to choose.</summary>
public interface ISelector : IEntityProvider;

/// <summary>Finds any number of entities, such as all enemies on the road.</summary>
public interface IManySelector : ISource
{
    Selection Select(Entity entity);
}

/// <summary>
/// A condition in a tree. It is asked about the current entity and sometimes a second one, such as the candidate that a selector tests.
/// </summary>
public interface IPredictorEntity : ISource
{
    /// <summary>Whether the condition holds.</summary>
    /// <param name="otherEntity">The second entity. Null if the caller has none.</param>
    bool Apply(Entity entity, Entity? otherEntity);
}

/// <summary>Makes the buff that an entity gives to others, or null if it gives none.</summary>
public interface IBuffProvider : ISource
{
    IBuff? GetBuff(Entity entity);
}

/// <summary>
/// A rule for giving a buff: who gets it, and whether it replaces the buffs that are already there, is merged with them or added to them.
/// </summary>
public interface ITransferBuff : ISource
{
    /// <summary>Gives the buff.</summary>
    /// <param name="source">The entity that gives it.</param>
    /// <returns>Whether the children of the step run.</returns>
    bool TryTransfer(Entity source);
}
