/*
 * Looks up an avatar and its frame by separate ids in the config and joins their main sprites into
 * one look.
 */
using Corvane.Config;
using Corvane.Ui.Kit;

namespace Corvane.Ui.Items;

/// <summary>Creates the look of a player's avatar.</summary>
public static class AvatarLooks
{
    public static AvatarLook GetLook(this AvatarsConfig config, int avatarId, int frameId, bool isPremium = false) =>
        new(config.GetAvatarConfig(avatarId).MainSprite) { Frame = config.GetFrameConfig(frameId).MainSprite, IsPremium = isPremium };
}
