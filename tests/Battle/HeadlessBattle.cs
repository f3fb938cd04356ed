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

/// <summary>A battle for two that nobody watches. Each side has the deck that the test gives it.</summary>
public sealed class HeadlessBattle : IDisposable, IBattleEnd, IBoardInput
{
    /// <summary>How long each frame is. The game's clock never lets one be longer than 0.1.</summary>
    public float Frame { get; set; } = 1 / 60f;

    private readonly GameApplication _game;
    private readonly ILifetimeScope _services;
    private readonly string _folder = TestFolder.Create();

    /// <param name="bots">Wakes the rival's bot, with these settings. Else both sides wait for the test.</param>
    /// <param name="hero">Of both sides.</param>
    /// <param name="players">Instead of all that the other parameters say of them.</param>
    /// <param name="stage">For a battle side by side.</param>
    /// <param name="isOnline">The rival may give up.</param>
    /// <param name="rival">The kind of bot, if not the usual one of the rank.</param>
    /// <param name="config">Other tables than those of the game.</param>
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
        EFakeOnlineType mood = EFakeOnlineType.None,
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
            Faction = faction, Mood = mood, IsOnline = isOnline,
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
        BattleSystems.AddTo(World, _services, Setup.Mode);
        Step(Frame);
    }

    public TestLog Log { get; } = new();

    public BattleSetup Setup { get; }

    public World World { get; }

    /// <summary>Null until the battle is over.</summary>
    public BattleResult? Result { get; private set; }

    public int Results { get; private set; }

    public Entity User => World.First<Corvane.Battle.Components.Player>()!;

    public Entity Opponent => User.Get<InTeam>().OppositeTeamEntity;

    public T Get<T>() where T : notnull => _services.Resolve<T>();

    public void Step(float seconds)
    {
        for (var left = seconds; left > 0.001f; left -= Frame) _game.Loop.Step(Frame);
    }

    /// <summary>Plays on until something has happened, and tells how many seconds it took.</summary>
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

    public IEnumerable<Entity> All<T>() where T : struct, IComponent
    {
        var found = new List<Entity>();
        foreach (var entity in World.Filter.With<T>().Build()) found.Add(entity);
        return found;
    }

    /// <summary>Where the player's finger is on the board.</summary>
    public Vector2? Touch { get; set; }

    public IReadOnlyList<Entity> Towers(Entity? team = null) =>
        [.. All<Tower>().Where(tower => tower.GetTeam() == (team ?? User) && !tower.Has<ClearEntity>())];

    public void RequestTower(Entity? team = null)
    {
        var request = World.CreateEntity();
        request.Set<BuyTowerRequest>();
        request.Set((team ?? User).Get<InTeam>());
    }

    public void Buy(Entity? team = null)
    {
        RequestTower(team);
        Step(0.1f);
    }

    /// <summary>Puts a tower on a free place of a board, for nothing.</summary>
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

    /// <summary>Lets a unit or a boss begin its walk, and answers with it once it has its health.</summary>
    public Entity Send(string name, Entity? team = null)
    {
        var known = All<Unit>().ToHashSet();
        Call(name, team);
        Step(0.1f);
        return All<Unit>().First(unit => !known.Contains(unit) && unit.Get<UnitConfigLink>().Config.NameID == name);
    }

    /// <returns>The request for a unit or a boss. He comes in the next frame.</returns>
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

    /// <summary>Uses the hero's skill as if it had loaded.</summary>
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
