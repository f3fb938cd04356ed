using Corvane.Engine.Scene;

namespace Corvane.Meta.Activities.Hub;

/// <summary>What an activity's card tells of it below its name. The card finds it by its type.</summary>
public abstract class ActivityCardFoot : Behaviour
{
    public abstract IMetaGameActivityController? Activity { get; }

    public abstract float Height { get; }
}
