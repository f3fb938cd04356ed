using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Meta.Coop.Popups;
using Corvane.Meta.Menu.Flow;
using Corvane.Ui;

namespace Corvane.Meta.Coop;

/// <summary>Opens the co-op screen again after a co-op battle, because the player has started it there.</summary>
public sealed class ToCoopScreenRedirector(SceneDataTransfer transfer, Screens screens) : IMenuNews
{
    public int Order => 30;

    public bool IsDue => transfer.HasCoopScreenRedirection;

    public Task Show() => screens.ShowScreenOnMainLayer<CoopScreen>();

    public void Miss() => transfer.HasCoopScreenRedirection = false;
}

/// <summary>Tells the player once that he can now play co-op, and leads him there if he wants.</summary>
public sealed class CoopInvitePopupRedirector(CoopProgress progress, CoopPlayerData data, LocalStorage storage, Screens screens) : IMenuNews
{
    public int Order => 60;

    public bool IsInvitation => true;

    public bool IsDue => !data.ShowedCoopInvite && progress is { CanPlay: true, HasPlayed: false };

    public async Task Show()
    {
        var answer = await screens.ShowScreenOnMainLayer<CoopInvitePopup>();
        data.ShowedCoopInvite = true;
        storage.Save(data);
        if (answer == ClosingResult.Apply) await screens.ShowScreenOnMainLayer<CoopScreen>();
    }
}
