using Corvane.Config;
using Corvane.Ui.Kit;

namespace Corvane.Ui.Items;

/// <summary>How a player shows himself.</summary>
public static class AvatarLooks
{
    public static AvatarLook GetLook(this AvatarsConfig config, int avatarId, int frameId, bool isPremium = false) =>
        new(config.GetAvatarConfig(avatarId).MainSprite) { Frame = config.GetFrameConfig(frameId).MainSprite, IsPremium = isPremium };
}
