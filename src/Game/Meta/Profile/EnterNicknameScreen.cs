/*
 * Asks for the player's name and writes it to the account. The OK button and the field's Submitted
 * event both lead to Confirm, which saves and closes, or shakes the field and leaves the popup
 * open if there is nothing but spaces.
 */
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Animation;
using Corvane.Engine.Frame;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Meta.Players;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using R3;

namespace Corvane.Meta.Profile;

/// <summary>A popup in which the player enters his name, and can choose his avatar.</summary>
public sealed class EnterNicknameScreen(PlayerAccountData account, PlayerAvatarController avatars, LocalStorage storage, GameLoop loop) : FramedPopup(860, 700)
{
    private const int MostLetters = 14;

    private readonly TextField _name = new(loop, MostLetters);
    private readonly Visual _avatar = new(new AvatarLook(""));
    /// <summary>
    /// The last shake. Confirm starts no new one while it plays, so shakes don't add up. Its moves
    /// of 18, -36 and 18 sum to 0, which brings the field back to its place.
    /// </summary>
    private Tween? _refusal;

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        Title = Text("PROFILE_NAME");
        _name.Text = account.NameAccount.Value ?? "";
        _name.SelectAll();
        _name.Submitted += Confirm;
        // The avatar popup opens above this one, so the picture has to follow a choice made there.
        Keep(avatars.Looks.Subscribe(look => _avatar.Look = look));
        return
        [
            new("Change picture", Rect.At(320, 90, 220, 220))
            {
                _avatar,
                new PointerArea(() => OpenAbove<AvatarSettingsScreen>()),
                Parts.Picture(Rect.At(160, 160, 78, 78), "ui/edit"),
            },
            new("Form", Rect.At(80, 350, 700, 294))
            {
                new SceneObject("Name", Rect.At(0, 0, 700, 120)) { _name },
                Parts.Button(Rect.At(145, 170, 410, 124), new(Text("BUTTON_OK").ToUpper(Texts)), Confirm),
            },
        ];
    }

    /// <summary>Saves the name and closes the popup. If the name is empty, the field shakes instead.</summary>
    private void Confirm()
    {
        // Spaces at both ends are dropped before the check, so " Ann " is saved as "Ann".
        if (_name.Text.Trim() is { Length: > 0 } name)
        {
            account.NameAccount.Value = name;
            storage.Save(account);
            Close();
        }
        else if (_refusal is not { IsPlaying: true })
            _refusal = _name.Object.Play(new Sequence()
                .Then(_name.Object.MoveBy(new(18, 0), 0.05f))
                .Then(_name.Object.MoveBy(new(-36, 0), 0.1f))
                .Then(_name.Object.MoveBy(new(18, 0), 0.05f)));
    }
}
