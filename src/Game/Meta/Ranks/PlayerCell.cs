/*
 * Builds a sign with the avatar, the rating icon and the points once in OnAwake, while Fill writes
 * the present rating into it. Nothing here listens to the rating, so a change shows only after the
 * next call of Fill.
 */
using Corvane.Config;
using Corvane.Data.Records;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Ranks;

/// <summary>The row on the rating screen that shows where the player is between the steps.</summary>
public sealed class PlayerCell(PlayerRatingData rating, PlayerAccountData account, AvatarsConfig avatars, LocalizationManager texts) : TrackCell
{
    public const float Height = 150;

    private readonly Label _points = new("", Lettering.Loud(54));

    public void Fill()
    {
        var (now, best) = (rating.RatingPoints.Value, rating.MaxRatingPoints.Value);
        // With 1,200 points now and a best of 1,500, the second value is 1; at the best rating
        // both are 0.5.
        ShowLine(0.5f, best > now ? 1 : 0.5f);
        _points.Text = now.ToString("N0", texts);
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        Object.Name = "You";
        Object.Add(new SceneObject("Sign", Rect.At(350, (Height - 92) / 2, 380, 92))
        {
            new Visual(new PanelLook(Palette.Red.Face) { Radius = 46 }),
            Parts.Picture(Rect.At(6, -20, 112, 112), avatars.GetAvatarConfig(account.AvatarID.Value).MainSprite),
            Parts.Picture(Rect.At(116, 11, 70, 70), "items/rating-points"),
            new SceneObject("Points", Rect.At(186, 8, 176, 76)) { _points },
        });
    }

    /// <summary>
    /// The row takes its values from the player's data in Fill, so a track step changes nothing
    /// here.
    /// </summary>
    protected override void Show(TrackStep step) { }
}
