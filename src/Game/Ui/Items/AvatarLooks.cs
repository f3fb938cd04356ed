using Corvane.Config;
using Corvane.Engine.Drawing;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Ui.Items;

/// <summary>How a player shows himself.</summary>
public static class AvatarLooks
{
    public static AvatarLook GetLook(this AvatarsConfig config, int avatarId, int frameId) =>
        new(config.GetAvatarConfig(avatarId).MainSprite, ShadeOf(config.GetFrameConfig(frameId)));

    public static Shade ShadeOf(FrameConfig frame) => new(SKColor.Parse(frame.Gradient[0]), SKColor.Parse(frame.Gradient[^1]));
}
