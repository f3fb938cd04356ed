using Corvane.Battle.Components;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.View;

public static class VfxHelper
{
    /// <summary>The effect, or one that holds it back too, was shown on the entity a moment ago.</summary>
    public static bool HasVfxTimeout(this Entity? entity, VfxConfig config)
    {
        if (!entity.IsValid() || !entity.Has<VfxTimeout>()) return false;
        var running = entity.Get<VfxTimeout>().Values;
        return running.ContainsKey(config.Id) || config.AffectTimeoutVfxId.Any(running.ContainsKey);
    }
}
