using Corvane.Engine.Scene;

namespace Corvane.Meta.Activities.Hub;

/// <summary>Additional content at the foot of an activity's card. The cards find each class that derives from this one.</summary>
public abstract class ActivityCardFoot : Behaviour
{
    /// <summary>The activity on whose card the content is shown. Null for none.</summary>
    public abstract IMetaGameActivityController? Activity { get; }

    /// <summary>The height that the content needs, in canvas units.</summary>
    public abstract float Height { get; }
}
