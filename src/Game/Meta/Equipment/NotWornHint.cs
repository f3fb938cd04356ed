using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Scene;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Equipment;

/// <summary>
/// A warning sign on the collection page, shown until it was tapped once, if the hero has an empty slot for which the player owns gear.
/// </summary>
public sealed class NotWornHint(Wardrobe wardrobe, UIData ui, LocalStorage storage, Screens screens, LocalizationManager texts) : Behaviour
{
    /// <summary>Raised when the player wants to go to his hero's gear.</summary>
    public event Action? OnGo;

    public void UpdateView() => Object.Active = !ui.ShowedInfoEquippedScreen.Value && wardrobe.HasEmptySlot();

    protected override void OnAwake() =>
        Object.Add(new SceneObject("Not worn", Rect.Fill())
        {
            new Button(new("") { Picture = "ui/warning", Tones = Palette.Orange, Lip = 9 }, () => Forget(Tell()))
            {
                Breathes = true,
            },
        });

    private async Task Tell()
    {
        var goes = false;
        await screens.ShowScreenOnMainLayer<DialogScreen>(dialog => dialog.InitializeAnswer(
            texts.GetLocalization("ITEM_NOTEQUIPPED_INFO_TITLE"), texts.GetLocalization("ITEM_NOTEQUIPPED_INFO_TEXT"), answer => goes = answer));
        ui.ShowedInfoEquippedScreen.Value = true;
        storage.Save(ui);
        if (!IsAlive) return;
        UpdateView();
        if (goes) OnGo?.Invoke();
    }
}
