using System.Numerics;
using System.Runtime.CompilerServices;
using Autofac;
using Corvane.App;
using Corvane.Battle;
using Corvane.Battle.Components;
using Corvane.Battle.End;
using Corvane.Battle.Heroes;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Setup;
using Corvane.Battle.Teams;
using Corvane.Battle.Towers;
using Corvane.Config;
using Corvane.Config.Bots;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Ecs;
using Corvane.Tests.Playing;

namespace Corvane.Tests.Battle;

/// <summary>A whole battle without its screen. The test acts for the player, and also for the rival unless his bot is on.</summary>
public sealed class HeadlessBattle : IDisposable, IBattleEnd, IBoardInput
{
    /// <summary>The length of a frame in seconds. In the real game, it is never more than 0.1.</summary>
    public float Frame { get; set; } = 1 / 60f;

    private readonly GameApplication _game;
    private readonly ILifetimeScope _services;
    private readonly string _folder = TestFolder.Create();

    /// <summary>Starts the battle and plays its first frame.</summary>
    /// <param name="deck">The ids of the player's five towers. If null, a usual deck.</param>
    /// <param name="opponentDeck">The same for the rival or partner.</param>
    /// <param name="talents">The ids of the player's talents.</param>
    /// <param name="bots">Turns on the rival's bot, and changes the settings of bots. If null, only the test acts.</param>
    /// <param name="hero">The id of the hero that both sides have.</param>
    /// <param name="players">Both players with all that they bring. If null, the parameters for decks, heroes and talents describe them.</param>
    /// <param name="stage">The stage of a co-op battle. If null, the players are rivals.</param>
    /// <param name="disturbance">How the bot's play is disturbed, as if a person sat on the other side.</param>
    /// <param name="isOnline">Whether the battle looks as if it were played online. Then the rival may also give up.</param>
    /// <param name="rival">The kind of bot. If null, the usual one of the rank.</param>
    /// <param name="config">Changed tables. If null, those of the game.</param>
    public HeadlessBattle(
        int seed = 1,
        int[]? deck = null,
        int[]? opponentDeck = null,
        int rank = 1,
        string[]? talents = null,
        Action<DevSettings>? bots = null,
        int hero = 1,
        int heroLevel = 1,
        (PlayerData User, PlayerData Opponent)? players = null,
        BattleData? stage = null,
        WeekFaction? faction = null,
        EFakeOnlineType disturbance = EFakeOnlineType.None,
        bool isOnline = false,
        BotConfig? rival = null,
        GameConfig? config = null)
    {
        _game = new(new(_folder) { Seed = seed }, Log, throwOnError: true, builder => builder.RegisterInstance(config ?? Content.Config));
        var settings = _game.Services.Resolve<DevSettings>();
        settings.TurnOffBots = bots is null;
        bots?.Invoke(settings);
        var bot = rival ?? Content.Config.ResourcesConfig.BotsConfigurationConfig.GetPvpBot(rank);
        var (user, opponent) = players
            ?? (CreatePlayer("Player", deck, talents) with { HeroId = hero, HeroLvl = heroLevel }, CreatePlayer("Rival", opponentDeck) with
            {
                HeroId = hero,
                HeroLvl = heroLevel,
            });
        Setup = new(stage is null ? EBattleMode.Pvp : EBattleMode.Coop, rank, user, opponent, bot, seed, stage)
        {
            Faction = faction, BotDisturbance = disturbance, IsOnline = isOnline,
        };
        if (stage is not null) _game.Services.Resolve<SceneDataTransfer>().SetupCoopData(stage.CoopChapter, stage.CoopStage, default, default);
        _game.Services.Resolve<TutorialData>().FinishedTutorial.Value = true;
        _services = _game.Services.BeginLifetimeScope(builder =>
        {
            builder.RegisterModule(new BattleModule(Setup));
            builder.RegisterInstance<IBattleEnd>(this);
            builder.RegisterInstance<IBoardInput>(this);
        });
        World = _services.Resolve<ScopeWorld>().World;
        BattleSystems.AddTo(World, _services, BattleSchedule.For(Setup.Mode));
        Step(Frame);
    }

    public TestLog Log { get; } = new();

    public BattleSetup Setup { get; }

    public World World { get; }

    /// <summary>How the battle has ended. Null until then.</summary>
    public BattleResult? Result { get; private set; }

    /// <summary>How many results the battle has reported. More than one is a fault.</summary>
    public int Results { get; private set; }

    /// <summary>The entity of the player's side.</summary>
    public Entity User => World.First<Corvane.Battle.Components.Player>()!;

    /// <summary>The entity of the other side: the rival's, or the partner's in co-op.</summary>
    public Entity Opponent => User.Get<InTeam>().OppositeTeamEntity;

    /// <summary>Returns a service of the battle or the game.</summary>
    public T Get<T>() where T : notnull => _services.Resolve<T>();

    public void Step(float seconds)
    {
        for (var left = seconds; left > 0.001f; left -= Frame) _game.Loop.Step(Frame);
    }

    /// <summary>Lets the battle go on until something has happened. Returns how many seconds that took.</summary>
    /// <param name="most">The seconds after which a <see cref="TimeoutException"/> is thrown.</param>
    public float StepUntil(Func<bool> happened, float most = 600, [CallerArgumentExpression(nameof(happened))] string what = "")
    {
        var seconds = 0f;
        for (; !happened(); seconds += Frame)
        {
            if (seconds > most) throw new TimeoutException($"Not within {most} seconds: {what}");
            _game.Loop.Step(Frame);
        }
        return seconds;
    }

    /// <summary>Returns all entities that have the component at this moment.</summary>
    public IEnumerable<Entity> All<T>() where T : struct, IComponent
    {
        var found = new List<Entity>();
        foreach (var entity in World.Filter.With<T>().Build()) found.Add(entity);
        return found;
    }

    /// <summary>Where the player touches the board, in units of the battle's world. Null if he doesn't.</summary>
    public Vector2? Touch { get; set; }

    /// <summary>Returns all towers of a side. If null, of the player's.</summary>
    public IReadOnlyList<Entity> Towers(Entity? team = null) =>
        [.. All<Tower>().Where(tower => tower.GetTeam() == (team ?? User) && !tower.Has<ClearEntity>())];

    /// <summary>Asks for a new tower. If the side has enough mana and room, it buys one in the next frame.</summary>
    public void RequestTower(Entity? team = null)
    {
        var request = World.CreateEntity();
        request.Set<BuyTowerRequest>();
        request.Set((team ?? User).Get<InTeam>());
    }

    /// <summary>Buys a tower, and waits until it is on the board. Nothing happens if the side lacks mana or room.</summary>
    public void Buy(Entity? team = null)
    {
        RequestTower(team);
        Step(0.1f);
    }

    /// <summary>Puts a tower on a free place of a board. It costs no mana.</summary>
    public Entity Place(int towerId, int column, int row, int tier = 1, Entity? team = null)
    {
        var place = (team ?? User).Get<TeamTowerPlaces>().TowerPlaces[column, row];
        var request = World.RaiseEvent(new InstallTowerOnPlaceRequest());
        request.Set(place.Get<InTeam>());
        request.Set(new TowerTypeId { Id = towerId });
        request.Set(new TowerTier { Tier = tier });
        request.Set(new TargetEntity { Target = place });
        Step(0.1f);
        return place.TowerOnPlace()!;
    }

    /// <summary>Sends a unit or a boss along the road of a side. Returns it once it has its health.</summary>
    /// <param name="name">Its name in the table of units, such as <c>walker</c>.</param>
    public Entity Send(string name, Entity? team = null)
    {
        var known = All<Unit>().ToHashSet();
        Call(name, team);
        Step(0.1f);
        return All<Unit>().First(unit => !known.Contains(unit) && unit.Get<UnitConfigLink>().Config.NameID == name);
    }

    /// <summary>Asks for a unit or a boss, which comes in the next frame. Returns the entity of the request.</summary>
    public Entity Call(string name, Entity? team = null)
    {
        var request = World.RaiseEvent(new SpawnUnitRequest { SpawnOnSameTeam = true });
        request.Set(new UnitConfigLink { Config = Content.Config.ResourcesConfig.UnitsConfigs.FindByName(name) });
        request.Set((team ?? User).Get<InTeam>());
        return request;
    }

    public void Upgrade(int towerId, Entity? team = null)
    {
        World.RaiseEvent(new TowerUpgradeLevelRequest { TowerId = towerId }).Set((team ?? User).Get<InTeam>());
        Step(0.1f);
    }

    /// <summary>Uses the skill of a side's hero, even if it hasn't recharged. Returns the entity of the skill.</summary>
    public Entity UseHero(Entity? team = null)
    {
        var skill = (team ?? User).Get<HeroSkillLink>().HeroSkillEntity;
        if (skill.Has<HeroSkillCooldown>()) skill.Get<HeroSkillCooldown>().RemainingTime = 0;
        else skill.Get<HeroSkill>().LeftTime = 0;
        skill.RequestSkill();
        Step(0.1f);
        return skill;
    }

    public void DragTower(Entity tower, Vector2 to)
    {
        var from = tower.Get<TransformComponent>().Position;
        foreach (var touch in new Vector2?[] { new(from.X, from.Y), to, to, null })
        {
            Touch = touch;
            Step(Frame);
        }
        Step(0.1f);
    }

    Vector2? IBoardInput.ReadTouch() => Touch;

    void IBattleEnd.ProcessBattleEnd(BattleResult result) => (Result, Results) = (result, Results + 1);

    public void Dispose()
    {
        _services.Dispose();
        _game.Dispose();
    }

    private static PlayerData CreatePlayer(string name, int[]? deck, string[]? talents = null) => new()
    {
        Name = name,
        GlobalCrit = 178,
        Deck = deck ?? [21, 3, 5, 6, 1],
        DeckLevels = [1, 1, 1, 1, 1],
        HeroId = 1,
        HeroLvl = 1,
        Talents = talents ?? [],
    };
}
