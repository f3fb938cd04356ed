/*
 * Draws one row of a tournament's table. OnAwake sets up the parts that stay, such as name, avatar
 * and panel, and Show fills in what changes with the standing: badge, colour, points and rewards.
 * The rank comes from the caller, as the row knows only its own entry. The player's row is taller
 * and has its own colours, and the sizes in OnAwake and Show follow from that height.
 */
using System.Globalization;
using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Activities;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Activities.Looks;
using Corvane.Meta.Players;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using R3;

namespace Corvane.Meta.Activities.Tournaments;

/// <summary>The row of the player or of a rival in the table of a tournament, with the points and what the place pays.</summary>
/// <param name="counted">The name of the picture for what brings points, such as a heart.</param>
public sealed class PlaceRow(
    PlaceSaveData place, string counted, ItemPictures pictures, AvatarsConfig avatars, PlayerAccountData account,
    PlayerAvatarController own, LocalizationManager texts) : Behaviour
{
    private static readonly Shade Own = new(Palette.Rgb(0xFFF08A), Palette.Rgb(0xFFB01E)), Ahead = new(Palette.Rgb(0x5F74CC), Palette.Rgb(0x35448E));

    private readonly Visual _panel = new(new PanelLook()), _badge = new(new PlaceBadgeLook(null)), _avatar = new(new AvatarLook(""));
    private readonly Label _name = new("", Lettering.Loud(38)) { Align = TextAlign.Left },
        _points = new("", Lettering.Loud(38, Palette.YellowText)) { Align = TextAlign.Left };
    private readonly SceneObject _rewards = new("Rewards", Rect.At(598, 18, 400, 114));

    public event Action? RewardsTapped;

    /// <summary>
    /// This depends only on the entry, so the screen can read it before the row is placed, and uses
    /// it to stack rows of different heights.
    /// </summary>
    public float Height => place.IsUser ? 176 : 150;

    private float Size => place.IsUser ? 120 : 108;

    /// <summary>Shows the current place and points in this row, and what the place pays.</summary>
    /// <param name="index">The place, counted from 0. Null if nobody has a point yet.</param>
    public void Show(int? index, IReadOnlyList<InventoryItem> rewards)
    {
        _badge.Look = new PlaceBadgeLook(index);
        // The player's colour goes before the one for the first three places. A comparison with
        // null is false, so before the first point the rivals have the plain panel.
        _panel.Look = new PanelLook(place.IsUser ? Own : index < 3 ? Ahead : Palette.Panel);
        _points.Text = place.Points.ToString("N0", texts);
        _rewards.Clear();
        // There is room for two rewards, so further ones are left out.
        foreach (var (i, item) in rewards.Take(2).Index())
        {
            // A picture and its number take 180 units together. A single reward starts at 115,
            // near the middle of the 400, and two start at 14 and 216.
            var x = rewards.Count == 1 ? 115 : 14 + i * 202;
            // The top is taken from the height of the area, so the picture is centred in both
            // kinds of row: at 15 in a height of 114, and at 28 in one of 140.
            _rewards.Add(Parts.Picture(Rect.At(x, _rewards.Rect!.Height / 2 - 42, 84, 84), pictures.Of(item)));
            _rewards.Add(Parts.Text(
                Rect.At(x + 90, _rewards.Rect.Height / 2 - 30, 90, 60),
                item.Count.ToString(CultureInfo.InvariantCulture),
                Lettering.Loud(42),
                TextAlign.Left));
        }
    }

    protected override void OnAwake()
    {
        var middle = Height / 2;
        // The player's name comes from his account and is read once here. It is left blank if he
        // has none.
        _name.Text = place.IsUser ? account.NameAccount.Value ?? "" : place.Nickname;
        // The player's avatar changes along with his choice while the row exists. A rival's is
        // looked up once.
        if (place.IsUser) Keep(own.Looks.Subscribe(look => _avatar.Look = look));
        else _avatar.Look = avatars.GetLook(place.AvatarId, place.FrameId, place.PremiumStatus);
        // The field is created with the height for a rival, 150 - 36 = 114. The player's row needs
        // 176 - 36 = 140.
        _rewards.Rect!.Put(new(598, 18), new(400, Height - 36));
        _rewards.Add(new Visual(new WellLook(place.IsUser ? new(Palette.Rgb(0xB35A08).Fade(0.62f), Palette.Rgb(0x8A3E04).Fade(0.55f)) : Palette.Well)
        {
            Radius = 28,
        }));
        _rewards.Add(new PointerArea(() => RewardsTapped?.Invoke()));
        Object.Add(_panel);
        Object.Add(new SceneObject("Place", Rect.At(10, middle - 56, 120, 112)) { _badge });
        // Both sizes are centred on 204, so the avatars line up in a column, and the wider one
        // ends at 264, before the name at 286.
        Object.Add(new SceneObject("Avatar", Rect.At(204 - Size / 2, middle - Size / 2, Size, Size)) { _avatar });
        Object.Add(new SceneObject("Name", Rect.At(286, middle - 54, 300, 56)) { _name });
        Object.Add(Parts.Picture(Rect.At(282, middle + 4, 56, 56), counted));
        Object.Add(new SceneObject("Points", Rect.At(348, middle + 6, 240, 54)) { _points });
        Object.Add(_rewards);
    }
}
