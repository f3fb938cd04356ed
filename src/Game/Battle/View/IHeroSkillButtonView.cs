using System.Numerics;

namespace Corvane.Battle.View;

/// <summary>The hero's own part of the skill button, where its projectiles start.</summary>
public interface IHeroSkillButtonView
{
    /// <summary>The point on the button as a place in the battle's world.</summary>
    Vector3 GetShotPoint(int index);
}
