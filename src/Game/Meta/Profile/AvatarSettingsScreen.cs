/*
 * Lets the player look through avatars and frames, try one on and put it into use. Show is the
 * centre: it stores the tab, rebuilds the cells from the config, refreshes the counters and
 * previews the pair that the account uses. A tap on a cell changes just the preview; the account
 * changes when Use writes the previewed pair to it. New, Choices, Owns and Preview read _tab to
 * tell avatars from frames, so it has to be set before they run. Leaving a tab or closing the
 * popup clears that tab's new ids.
 */
using System.Collections.ObjectModel;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Rewards.Sources;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Profile;

/// <summary>A popup with all avatars and frames. The player chooses among his own, and sees how to get the others.</summary>
public sealed class AvatarSettingsScreen(
    PlayerAccountData account, InventoryItemsData inventory, AvatarsConfig avatars, TowersConfig towers, ItemSources sources, LocalStorage storage)
    : FramedPopup(1000, 1560)
{
    /// <summary>
    /// Avatars comes first, so it is the default of _tab and the tab that opens. The member names
    /// also serve as names of the scene objects around the buttons.
    /// </summary>
    private enum ETab { Avatars, Frames }

    /// <summary>An avatar or a frame in the list.</summary>
    /// <param name="Group">The text key of the heading above it.</param>
    /// <param name="Tower">The text key of the tower that the avatar shows. Null if it shows none.</param>
    private sealed record Choice(int Id, AvatarLook Look, string Group, string? Tower);

    private readonly Dictionary<ETab, Button> _tabs = [];
    private readonly Dictionary<ETab, Marker> _news = Enum.GetValues<ETab>().ToDictionary(static tab => tab, static _ => new Marker(new(Palette.Red)));
    /// <summary>
    /// The cells of the shown tab by id. Fill empties it before it adds a tab's cells, so an avatar
    /// and a frame with the same id don't collide.
    /// </summary>
    private readonly Dictionary<int, AvatarCell> _cells = [];
    private readonly SceneObject _list = new("Choices", Rect.Top(0)) { new Column { FitsContent = true, Spacing = 22, Padding = new(0, 24, 0, 40) } };
    private readonly ScrollView _scroll = new();
    private readonly Visual _preview = new(new AvatarLook(""));
    private readonly Label _source = new("", Lettering.Plain(38, Palette.DarkText)) { Wraps = true };
    private readonly Button _use = new(new());
    private ETab _tab;
    private int _avatar, _frame;

    /// <summary>The ids of the avatars or frames that the player hasn't looked at yet, for the chosen tab.</summary>
    private ObservableCollection<int> New => NewOf(_tab);

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        Title = Text("PROFILE_TITLE");
        _use.Clicked += Use;
        foreach (var tab in Enum.GetValues<ETab>())
        {
            _tabs[tab] = new(new());
            // A tap on the open tab drops the preview and goes back to the pair in use, without
            // rebuilding the list or clearing the new ids.
            _tabs[tab].Clicked += () =>
            {
                if (tab != _tab) Show(tab);
                else PreviewUsed();
            };
        }
        return
        [
            new("Preview", Rect.At(70, 90, 230, 230)) { _preview },
            new("Source", Rect.At(330, 90, 610, 100)) { _source },
            new("Use", Rect.At(430, 210, 400, 104)) { _use },
            new(nameof(ETab.Avatars), Rect.At(60, 360, 430, 88))
            {
                _tabs[ETab.Avatars],
                new SceneObject("News", Rect.At(394, 8, 1, 1)) { _news[ETab.Avatars] },
            },
            new(nameof(ETab.Frames), Rect.At(510, 360, 430, 88)) { _tabs[ETab.Frames], new SceneObject("News", Rect.At(394, 8, 1, 1)) { _news[ETab.Frames] } },
            new("List", Rect.At(50, 476, 900, 1050)) { _scroll, _list },
        ];
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        // Avatars and frames of the premium status are removed when it ends.
        KeepTrue(() => Show(_tab), () => (inventory.AvatarsIds.Count, inventory.AvatarFramesIds.Count));
    }

    public override void Close(ClosingResult result = ClosingResult.Close)
    {
        MarkSeen();
        base.Close(result);
    }

    private void Show(ETab tab)
    {
        // This must come before _tab changes, because New follows _tab and would otherwise clear
        // the ids of the tab being opened. A refresh of the same tab keeps its marks.
        if (tab != _tab) MarkSeen();
        _tab = tab;
        foreach (var (one, button) in _tabs)
            button.Look = new(Texts.GetLocalization(one == ETab.Avatars ? "AVATAR_KEY" : "AVATAR_FRAME_KEY").ToUpper(Texts))
            {
                Tones = one == tab ? Palette.Yellow : Palette.Blue, Lip = 10, TextSize = 40,
            };
        Fill();
        ShowNews();
        PreviewUsed();
        // Not awaited, so the tab is usable while the scroll waits. If nothing is new,
        // FirstOrDefault returns an empty pair whose Value is null, and the list stays at the top,
        // where Fill put it.
        Forget(GoToNew());
    }

    private void PreviewUsed() => Preview(account.AvatarID.Value, account.AvatarFrameId.Value);

    /// <summary>Scrolls to what is new, because it may be far below.</summary>
    private async Task GoToNew()
    {
        // The cells get their positions within two frames.
        if (!await Stage.Waits.Frames(2, this) && _cells.FirstOrDefault(cell => New.Contains(cell.Key)).Value is { } first)
            _scroll.Centre(first.Object, seconds: 0.4f);
    }

    private ObservableCollection<int> NewOf(ETab tab) => tab == ETab.Avatars ? inventory.NewAvatarsIds : inventory.NewAvatarFramesIds;

    /// <summary>Removes the "new" marks of the chosen tab.</summary>
    private void MarkSeen()
    {
        if (New.Count == 0) return;
        // New returns the collection held by inventory, so this empties the record that is saved
        // next.
        New.Clear();
        storage.Save(inventory);
    }

    private void ShowNews()
    {
        foreach (var (tab, marker) in _news)
        {
            marker.Object.Active = NewOf(tab).Count > 0;
            marker.Look = marker.Look with { Text = $"{NewOf(tab).Count}" };
        }
    }

    private void Fill()
    {
        _list.Clear();
        _cells.Clear();
        // GroupBy keeps the order in which the groups first appear, so the headings follow the
        // order of the config.
        foreach (var group in Choices().GroupBy(static choice => choice.Group))
        {
            var cells = new SceneObject(group.Key, Rect.At(0, 0, 860, 0))
            {
                new Grid { Columns = 5, Cell = new(146, 146), Spacing = new(30, 34), Padding = new(4, 10, 4, 10), FitsContent = true },
            };
            foreach (var choice in group) cells.Add(CellOf(choice));
            _list.Add(Parts.Text(Rect.At(0, 0, 860, 54), Texts.GetLocalization(group.Key), Lettering.Value(40), TextAlign.Left));
            _list.Add(cells);
        }
        _scroll.JumpTo(0);
    }

    /// <summary>
    /// An avatar tied to a character has the same id as its tower, so the tower's name is looked up
    /// with it. Frames are drawn around the avatar in use.
    /// </summary>
    private IEnumerable<Choice> Choices() => _tab == ETab.Avatars
        ? avatars.Avatars.Values.Select(one => new Choice(
            one.Id, new(one.MainSprite), one.Class, one.IsAssociatedByCharacter ? towers.GetConfigByTowerId(one.Id).NameKey : null))
        : avatars.Frames.Values.Select(one => new Choice(one.Id, avatars.GetLook(account.AvatarID.Value, one.Id), one.Class, null));

    private SceneObject CellOf(Choice choice)
    {
        var cell = _cells[choice.Id] = new(choice.Look, Owns(choice.Id));
        var item = new SceneObject($"{_tab} {choice.Id}", Rect.At(0, 0, 146, 146)) { cell };
        if (New.Contains(choice.Id)) item.Add(Parts.Marker(Palette.Green));
        cell.Clicked += () =>
        {
            // Remove returns true if the id was still new, so later taps on the same cell neither
            // save nor refresh the counters.
            if (New.Remove(choice.Id))
            {
                storage.Save(inventory);
                item.Find("Marker")?.Destroy();
                ShowNews();
            }
            // The other half of the pair comes from the account, not from an earlier preview. With
            // avatar 1 and frame 2 in use, a tap on avatar 5 shows 5 with 2; a later tap on frame
            // 3 shows 1 with 3, unless avatar 5 was put into use before.
            if (_tab == ETab.Avatars) Preview(choice.Id, account.AvatarFrameId.Value);
            else Preview(account.AvatarID.Value, choice.Id);
        };
        return item;
    }

    private bool Owns(int id) => _tab == ETab.Avatars ? inventory.HasAvatar(id) : inventory.HasAvatarFrame(id);

    /// <summary>Shows avatar and frame together, without using them yet.</summary>
    private void Preview(int avatar, int frame)
    {
        (_avatar, _frame) = (avatar, frame);
        var chosen = _tab == ETab.Avatars ? avatar : frame;
        foreach (var (id, cell) in _cells) cell.IsChosen = id == chosen;
        _preview.Look = avatars.GetLook(avatar, frame);
        _source.Text = Choices().FirstOrDefault(choice => choice.Id == chosen) is { } shown ? Describe(shown) : "";
        var isUsed = avatar == account.AvatarID.Value && frame == account.AvatarFrameId.Value;
        // It is enough to check the item of the shown tab, since the other half of the pair is
        // already in use. The button is hidden for an item that isn't owned, but stays visible and
        // disabled for the pair in use.
        _use.Object.Active = Owns(chosen);
        _use.Interactable = !isUsed;
        _use.Look = new(Texts.GetLocalization(isUsed ? "USED_KEY" : "CHOOSE").ToUpper(Texts)) { Lip = 10, TextSize = 44 };
    }

    /// <summary>Returns how to get the avatar or frame. For the avatar of a tower that the player has, returns the tower's name.</summary>
    private string Describe(Choice choice) => choice.Tower is { } tower && Owns(choice.Id)
        ? Texts.GetLocalization(tower)
        : sources.Describe(new(_tab == ETab.Avatars ? EInventoryType.Avatar : EInventoryType.AvatarFrame, 1, choice.Id));

    private void Use()
    {
        (account.AvatarID.Value, account.AvatarFrameId.Value) = (_avatar, _frame);
        storage.Save(account);
        // Previewing the same pair again turns the button to its used state, because the account
        // now matches.
        Preview(_avatar, _frame);
    }
}
