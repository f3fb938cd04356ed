/*
 * Builds the whole battle view and links its parts. Compose runs first: it puts the board's signs
 * and effects under the generated world parent, connects the events of touches, heroes, panels and
 * connection, and returns the interface objects. Update then tells the overlay whether another
 * page covers the battle, and shuts all talk down once an EndBattleState exists. Player actions go
 * the other way: Request turns them into entities that the battle world picks up, while giving up
 * goes straight to the world, from the surrender dialog or from a lost connection.
 */
using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.End;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Teams;
using Corvane.Battle.View.Board;
using Corvane.Battle.View.Powerups;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Ecs;
using Corvane.Engine.Scene;
using Corvane.Engine.Worlds;
using Corvane.Ui;
using Corvane.Ui.Kit;

namespace Corvane.Battle.View.Hud;

/// <summary>
/// The screen of a battle, with the other side's board at the top, the player's own board below it, and his controls at the bottom.
/// </summary>
public sealed class BattleScreen(
    BattleLooks looks,
    GeneratedObjects generated,
    BoardTouch touch,
    ScopeWorld battle,
    StolenMana stolen,
    OpponentHud opponent,
    WaveHud wave,
    PlayerHud player,
    HeroHud hero,
    HeroHud opponentHero,
    BattleOverlay overlay,
    BossBand band,
    FactionAnnouncer faction,
    Bounty bounty,
    Finale finale,
    CoopModificationRoulette surprises,
    BattleConnection connection,
    BattleSetup setup,
    SceneDataTransfer transfer,
    TutorialData tutorial,
    BattleResultsData results) : Screen, IUpdate
{
    /// <summary>The lower edges of the bars above the two boards, in board units.</summary>
    private const float BelowOpponent = 4.87f, BelowWave = 0.78f;

    /// <summary>
    /// Set when Update first sees an EndBattleState and not reset afterwards. It also stops the
    /// escape key from asking about surrender.
    /// </summary>
    private bool _isOver;
    /// <summary>
    /// Set in Compose, so PlaceOf can't be used before the screen has been composed.
    /// </summary>
    private WorldCamera _camera = null!;

    public World World => battle.World;

    public PlayerHud Player => player;

    public override bool RunsBehindPopups => true;

    /// <summary>Whether the player may give up. He can't in his first battles after the tutorial, where he might do it by mistake.</summary>
    private bool CanSurrender => !tutorial.FinishedTutorial.Value || results.CommonCompletedBattles.Value > 1;

    /// <summary>
    /// The end is handled in one frame only. The order matters there: IsCovered may switch the
    /// hints on, and EndTalk, coming later, has the last word.
    /// </summary>
    public void Update(float deltaTime)
    {
        // Without this return, IsCovered would switch the hints on again in the frame after
        // EndTalk has switched them off.
        if (_isOver) return;
        // The last child of the parent lies on top, so the battle is covered as soon as another
        // object follows this one.
        overlay.IsCovered = Object.Parent!.Children[^1] != Object;
        if (World.First<EndBattleState>() is null) return;
        _isOver = true;
        CloseSubScreens();
        overlay.EndTalk();
    }

    protected override IEnumerable<SceneObject> Compose()
    {
        var camera = _camera = new WorldCamera(generated.Parent, looks.Atlas, BattleLooks.WorldUnit);
        // Sorting layers separate what is drawn in the world: places and houses use -1, dusk and
        // safe signs 1, effects and boss signs 2. These objects belong to the generated parent, on
        // which the camera is built, and not to the returned list.
        var effects = new SceneObject("Effects") { new SortingGroup { Layer = 2 }, new BattleEffects(looks) };
        generated.Parent.Add(effects);
        generated.Parent.Add(new SceneObject("Threats") { new SortingGroup { Layer = 2 }, new BossSigns(looks, World) });
        generated.Parent.Add(new SceneObject("Dusk") { new SortingGroup { Layer = 1, Order = -1 }, new BossDusk(World) });
        generated.Parent.Add(new SceneObject("Places") { new SortingGroup { Layer = -1 }, new PlaceSigns(looks, World) });
        generated.Parent.Add(new SceneObject("Safes") { new SortingGroup { Layer = 1 }, new SafeSigns(looks, World) });
        generated.Parent.Add(new SceneObject("Houses") { new SortingGroup { Layer = -1 }, new HouseView(looks, World, isOpponent: false, setup.IsCoop) });
        // In co-op there is no second house. The house view above is told about co-op instead.
        if (!setup.IsCoop)
            generated.Parent.Add(new SceneObject("Rival's house") { new SortingGroup { Layer = -1 }, new HouseView(looks, World, isOpponent: true) });
        // In co-op the wave panel sits at the top of the screen, at y = 20 instead of 746, so
        // there is no bar between the boards and one ceiling is enough.
        looks.Numbers.Ceilings = setup.IsCoop ? [BelowOpponent] : [BelowOpponent, BelowWave];
        // Both heroes use the same class, so this flag is what tells the rival's one apart.
        opponentHero.IsOpponent = true;
        // Leaving because of the connection counts as giving up, without a further question.
        // BattleConnection ends its pause before it raises this event.
        connection.OnLeave += GiveUp;
        touch.Touched += player.OnTouched;
        hero.Refused += player.Refuse;
        player.Held += tower => Explain(tower, World.First<Player>()!);
        // A second handler beside the one that opens the page: once the player has found it
        // himself, the hint that leads there has to end.
        player.Held += _ => overlay.OnExplained(isBoss: false);
        foreach (var side in (HeroHud[])[hero, opponentHero]) side.Held += shown => OpenAbove<WikiScreen>(wiki => wiki.Initialize(shown));
        // The opposite team is passed because Explain reads level, upgrade and talents from the
        // team, and the rival's differ from the player's.
        opponent.Tapped += tower => Explain(tower, World.First<Player>()!.GetTeam(opposite: true));
        wave.Tapped += boss => OpenAbove<WikiScreen>(wiki => wiki.Initialize(boss));
        wave.Tapped += _ => overlay.OnExplained(isBoss: true);
        // Kept in variables because the finale needs the same two objects that go into the list
        // below.
        SceneObject ownButtons = new("Player", Rect.Bottom(480)) { player }, ownHero = new("Hero", Rect.Bottom(480)) { hero };
        return
        [
            new("Field", Rect.Fill())
            {
                looks.Quake,
                Parts.Show(Rect.Fill(), new GroundLook(setup.IsCoop ? transfer.CoopLocation : setup.Location, setup.IsCoop)),
                new SceneObject("Board", Rect.Fill()) { camera, touch.Watch(camera) },
            },
            new("Other side", Rect.At(0, OpponentHud.Height, 1080, (setup.IsCoop ? 646 : 736) - OpponentHud.Height))
            {
                // The area starts below the opponent's panel, whose height is therefore taken off
                // again: it ends at y = 646 in co-op and at 736 otherwise.
                new AbandonedBoard(battle, setup, Texts),
            },
            new("Rival's line", Rect.At(984, setup.IsCoop ? 628 : 320, 76, 76)) { new WeakLineSign(battle, static world => world.FindOpponent()) },
            new("Own line", Rect.At(984, setup.IsCoop ? 1210 : 850, 76, 76)) { new WeakLineSign(battle, static world => world.First<Player>()) },
            new("Opponent", Rect.Top(OpponentHud.Height)) { opponent },
            new("Opponent hero", Rect.Top(OpponentHud.Height)) { opponentHero },
            Parts.Show(Rect.Bottom(480), new PlayerGroundLook()),
            ownButtons,
            ownHero,
            new("Stolen mana", Rect.Fill()) { stolen },
            .. setup.IsLesson ? Array.Empty<SceneObject>() : [new("Wave", setup.IsCoop ? Rect.At(640, 20, 420, 84) : Rect.At(330, 746, 420, 84)) { wave }],
            .. setup.IsCoop ? Array.Empty<SceneObject>() : [new("Units", Rect.At(790, 762, 146, 52))
            {
                new UnitCount(battle, static world => world.First<Player>(), Texts.GetLocalization("ENEMIES", "Battle")),
            }],
            .. setup.IsCoop ? [new("Surprises", Rect.Fill()) { surprises }] : Array.Empty<SceneObject>(),
            new("Bounty", Rect.Fill()) { bounty.For(camera, player) },
            new("Week", Rect.Fill()) { faction.For(player, opponent) },
            new("Overlay", Rect.Fill()) { overlay.For(camera, player, hero, opponent, opponentHero, wave), connection },
            .. CanSurrender ? [new("Give up", setup.IsCoop ? Rect.At(972, 1306, 84, 84) : Rect.At(976, 746, 84, 84))
            {
                // CanSurrender is read once for this button, while the screen is composed, but
                // again at each press of escape.
                new Button(new() { Picture = "ui/surrender", Tones = Palette.Grey, Lip = 8 }, AskToSurrender),
            }] : Array.Empty<SceneObject>(),
            .. setup.IsLesson ? Array.Empty<SceneObject>() : [new("Boss band", Rect.Fill()) { band }],
            new("Finale", Rect.Fill()) { finale.For(camera, ownButtons, ownHero) },
        ];
    }

    /// <summary>The position of a place of the player's board, on the stage.</summary>
    public Vector2 PlaceOf(BoardCell cell) =>
        _camera.ToStage(World.First<Player>()!.Get<TeamTowerPlaces>().TowerPlaces[cell.X, cell.Y].Get<PositionComponent>().Position);

    /// <summary>
    /// Escape closes the panel with the phrases first, so a second press is needed to get to the
    /// surrender question. In battles where the player can't surrender, or after the end, it does
    /// nothing more.
    /// </summary>
    protected override void OnEscape()
    {
        if (overlay.Talk.IsChoosing) overlay.Talk.StopChoosing();
        else if (CanSurrender && !_isOver) AskToSurrender();
    }

    /// <summary>
    /// Asks the battle for something in the player's name, such as a tower. It is done in one of the next frames, unless the battle is decided.
    /// </summary>
    public static void Request<T>(World world, in T request) where T : struct, IComponent
    {
        // Without a player or after the end the request is dropped silently, and the caller isn't
        // told. This also goes for the pause requests of BattleConnection.
        if (world.First<Player>() is not { } team || world.First<EndBattleState>() is not null) return;
        var entity = world.CreateEntity();
        entity.Set(request);
        entity.Set<ClearEntity>();
        // The request carries the same InTeam as the player's entity, which marks it as his.
        entity.Set(team.Get<InTeam>());
    }

    /// <summary>
    /// The team must have a tower type with this id, because the result of GetTowerType is used
    /// without a check for null.
    /// </summary>
    private void Explain(TowerConfig tower, Entity team) => OpenAbove<WikiScreen>(wiki => wiki.Initialize(
        tower, team.GetTowerLevelByID(tower.Id), team.GetTowerUpgrade(tower.Id), team.GetTowerType(tower.Id)!.Get<TalentConfigsLinks>().Configs));

    private void AskToSurrender()
    {
        // The lesson goes first: its text is shown even if the battle costs a ticket.
        var text = setup.IsLesson ? "TUTORIAL_GIVE_UP" : transfer.CostsTicket ? "SURRENDER_TICKET" : "SURRENDER_TEXT";
        OpenAbove<DialogScreen>(dialog => dialog.Initialize(Text("SURRENDER"), Text(text), GiveUp, isLoss: true));
    }

    /// <summary>
    /// Doesn't touch _isOver. Update sets that when the world has its EndBattleState.
    /// </summary>
    private void GiveUp() => World.GiveUp();
}
