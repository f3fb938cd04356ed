using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Scene;
using Corvane.Meta.Collection;
using Corvane.Meta.Equipment.Popups;
using Corvane.Meta.Menu;
using Corvane.Meta.Menu.Fingers;
using Corvane.Ui;
using Corvane.Ui.Guides;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Step = Corvane.Data.Records.EEquipmentTutorialStep;

namespace Corvane.Meta.Equipment;

/// <summary>
/// Shows the player his way to his first gear with small fingers: to the workbench, then with the new item to his hero. A step is over when he has
/// done it, or has seen its finger for its full time.
/// </summary>
public sealed class GearFingers : IFingerGuide
{
    private static readonly Step[] Steps = Enum.GetValues<Step>();

    private readonly FingerTutorialProgressData _record;
    private readonly EquipmentsStateData _gear;
    private readonly Workshop _workshop;
    private readonly DeckStateData _decks;
    private readonly Screens _screens;
    private readonly LocalStorage _storage;
    private int? _owned;

    public GearFingers(
        FingerTutorialProgressData record, EquipmentsStateData gear, Workshop workshop, DeckStateData decks, Screens screens, LocalStorage storage)
    {
        (_record, _gear, _workshop, _decks, _screens, _storage) = (record, gear, workshop, decks, screens, storage);
        screens.OnOpenedScreen.Listen(ShowHero);
    }

    public int Order => 50;

    /// <summary>The next step that isn't done. Steps before the last completed main step are skipped. Null if all are done.</summary>
    private Step? Next
    {
        get
        {
            var known = Array.FindLastIndex(Steps, step => step is Step.Create or Step.SelectEquipment && Progress.IsDone(step));
            var next = Array.FindIndex(Steps, known + 1, step => !Progress.IsDone(step));
            return next < 0 ? null : Steps[next];
        }
    }

    private TutorialProgress<Step> Progress => _record.EquipmentTutorialProgress;

    public FingerHint? Choose()
    {
        while (Next is { } step && IsNeeded(step))
        {
            if (!IsPast(step)) return FindTarget(step) is { } target ? PointAt(target, step) : null;
            Complete(step);
        }
        return null;
    }

    /// <summary>Whether the player still has something to learn from the step.</summary>
    private bool IsNeeded(Step step) => step < Step.BackScreen ? _workshop.CanBuildAny() || step == Step.Create : _gear.States.Count > 0;

    /// <summary>Whether the player has done the step.</summary>
    private bool IsPast(Step step) => step switch
    {
        Step.FooterButton => _screens.Screen<CardsScreen>() is not null,
        Step.HeroTab => IsAtHeroes,
        Step.EquipmentCollection => _screens.Screen<EquipmentCollectionScreen>() is not null,
        Step.SelectPiece => IsBuilding,
        Step.Create => _gear.States.Count > (_owned ??= _gear.States.Count),
        Step.BackScreen => _screens.Screen<EquipmentCollectionScreen>() is null,
        // Whoever wears gear already knows how to put it on.
        Step.ClickEquipment => IsWearing || _screens.Screen<EquipmentScreen>() is not null,
        _ => IsWearing,
    };

    /// <summary>Returns the object that the finger points at. Null while it isn't visible.</summary>
    private SceneObject? FindTarget(Step step) => step switch
    {
        Step.FooterButton => _screens.Find<MainScreen>(nameof(CardsScreen)),
        // While the player chooses a place for a tower, the finger would disturb him.
        Step.HeroTab => _screens.Find<CardsScreen>("Choosing") is { ActiveInHierarchy: true } ? null : _screens.Find<CardsScreen>("Hero tab"),
        Step.EquipmentCollection => _screens.Find<CardsScreen>("Workbench"),
        Step.SelectPiece =>
            _screens.Screen<EquipmentCollectionScreen>()?.Object.GetInChildren<PieceItemUi>().FirstOrDefault(item => _workshop.CanBuild(item.Kind, 1))?.Object,
        Step.Create => IsBuilding ? _screens.Find<EquipmentCollectionScreen>("Go") : null,
        Step.BackScreen => _screens.Find<EquipmentCollectionScreen>("×"),
        Step.ClickEquipment => IsAtHeroes ? _screens.Screen<CardsScreen>()!.Object.GetInChildren<UiBaseEquipmentCard>().FirstOrDefault()?.Object : null,
        _ => _screens.Find<EquipmentScreen>("Select"),
    };

    private bool IsWearing => _decks.CurrentEquipments().Values.Any(static id => id is not null);

    private bool IsAtHeroes => Pages?.CurrentActiveTabType == EDeckTabType.Hero;

    /// <summary>Whether pieces are on the workbench and are enough to build an item.</summary>
    private bool IsBuilding =>
        _screens.Find<EquipmentCollectionScreen>("More") is { ActiveInHierarchy: true }
        && _screens.Find<EquipmentCollectionScreen>("Go")!.Get<Button>()!.Breathes;

    private DeckController? Pages => _screens.Screen<CardsScreen>()?.Object.GetInChildren<DeckController>().FirstOrDefault();

    private FingerHint PointAt(SceneObject target, Step step) => step == Step.FooterButton
        ? new(target, () => Complete(step)) { Tip = new(0.83f, 0.5f), Side = EFingerSide.Right }
        : new(target, () => Complete(step));

    /// <summary>Switches the collection to the heroes tab, because the new item is shown there.</summary>
    private void ShowHero(Type opened)
    {
        if (opened == typeof(CardsScreen) && Next == Step.ClickEquipment && IsNeeded(Step.ClickEquipment)) Pages!.Activate(EDeckTabType.Hero);
    }

    private void Complete(Step step)
    {
        Progress.Complete(step);
        _storage.Save(_record);
    }
}
