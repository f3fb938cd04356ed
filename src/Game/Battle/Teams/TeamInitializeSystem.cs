/*
 * Sets up both teams once, when the battle world awakes. Awake creates the two team entities and
 * runs Initialize for the user, then for the opponent. Initialize puts the player's data on the
 * team, then builds the tower types, the places and the road, and only then performs the skills'
 * opening nodes. Tower types and places carry the same InTeam as their team, which is how other
 * code finds the side they belong to.
 */
using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Units;
using Corvane.Battle.View;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Teams;

/// <summary>Creates both sides of the battle from the data of their players: the teams, their tower types, their places and their roads.</summary>
public sealed class TeamInitializeSystem(
    BattleSetup setup, IReadOnlyList<TeamView> views, GameConfig config, DevSettings settings, IBuildContext context) : EcsInitializer
{
    /// <summary>
    /// Takes the place of the difficulty in the player data when SpecialLimitBot is set.
    /// </summary>
    private const int SpecialBotDifficulty = 11;
    private const float StartMana = 100;

    /// <summary>
    /// Both entities must exist before either is filled, because each InTeam points to both. The
    /// user has id 0 and the opponent id 1, so 1 - id is the other side.
    /// </summary>
    public override void Awake()
    {
        Entity[] teams = [World.CreateEntity(), World.CreateEntity()];
        foreach (var (id, player) in new[] { setup.User, setup.Opponent }.Index())
            Initialize(teams[id], new() { TeamEntity = teams[id], OppositeTeamEntity = teams[1 - id] }, id, player);
    }

    private void Initialize(Entity team, InTeam inTeam, int id, PlayerData player)
    {
        // The team is a member of itself, so GetTeam and InSameTeam also work on the team entity.
        team.Set(inTeam);
        // The crit is divided by 100 here, so 200 becomes 2, while the Bot component below keeps
        // the undivided number.
        team.Set(new Team { PlayerData = player, Id = id, Towers = new(), GlobalCrit = player.GlobalCrit / 100 });
        // In a lesson, the rival's bot doesn't play until the tutorial lets it.
        if (id == 1 && setup.IsLesson) team.Set<GiveUp>();
        if (id == 0) team.Set<Player>();
        else team.Set(new Bot
        {
            BotDifficulty = player.SpecialLimitBot ? SpecialBotDifficulty : player.Difficulty,
            GlobalCrit = player.GlobalCrit,
            RatingPoints = player.RatingPoints,
        });

        // Ids, levels and configs share one index, the deck slot. The cache is a copy of the ids,
        // so replacing an entry in TowersIDs leaves it unchanged. Without saved places, the slots
        // keep the order 0 to 4.
        team.Set(new TowersDeck
        {
            TowersIDs = player.Deck,
            TowersLevels = player.DeckLevels,
            TowerPlaces = player.DeckPlaces is { Length: > 0 } places ? places : [0, 1, 2, 3, 4],
            TowersIdsCache = [.. player.Deck],
            TowerConfigs = [.. player.Deck.Select(config.TowersConfig.GetConfigByTowerId)],
        });
        team.Set(new CheatMultiplyDamage
        {
            BaseMultiply = player.CheatMultiplyDamage,
            CurrentMultiply = 1,
            MaxMultiply = player.MaxCheatMultiplyDamage,
            CheatRoadSpan = new Vector2(setup.BotConfig.CheatRoadSpan.Min, setup.BotConfig.CheatRoadSpan.Max),
        });
        team.Set(new HeroLevel { Level = player.HeroLvl });
        team.Set(new Mana { Value = StartMana });
        team.Set(new PlayerHealthValue { Value = setup.Hearts });
        team.Set(new TowerDamageStatistics { DamagesByTowerId = [] });
        team.Set(new TeamUnits { Units = new(50) });
        team.Set<MaxUnitPassedDistance>();
        if (!setup.IsCoop)
            team.Set(new PVPUnitSpawn { SpecialSpawnedUnits = [], NeedToSpawnUnits = [], NeedToSpawnUnitsFromOpponent = [] });
        if (!(id == 0 ? settings.UserDnaBlocked : settings.OpponentDnaBlocked)) InitializeDna(team, player);

        // The types keep the order of the deck, because GetTowerType finds a type by its slot
        // there.
        var types = player.Deck.Select(tower => CreateTowerType(tower, inTeam, player)).ToArray();
        team.Set(new TowerTypesEntities { Towers = types });
        CreatePlaces(team, inTeam, views[id]);
        // Runs last, so that a skill finds its own team's types and places. While the user's
        // skills run, the opponent's team is still without components.
        foreach (var type in types) context.Storage.Trees.Of(type.Get<TowerCommonData>().Config).InitializeSkillNodeConfig?.Build(context).Perform(type);
    }

    /// <summary>Creates the entity that holds what all towers of one type share on this side.</summary>
    private Entity CreateTowerType(int towerId, InTeam inTeam, PlayerData player)
    {
        var tower = config.TowersConfig.GetConfigByTowerId(towerId);
        var type = World.CreateEntity();
        type.Set(new TowerCommonData { Config = tower });
        type.Set(inTeam);
        type.Set(new TowerTypeId { Id = towerId });
        type.Set<TowerTypeCounter>();
        // Towers with a skill get no UpgradeLevel, and GetTowerUpgrade then reports 1 for them.
        if (tower.HaveSkill) type.Set<TowerSkillTag>();
        else type.Set(new UpgradeLevel { Level = 1 });
        foreach (var component in context.Storage.Trees.Of(tower).KindComponents) type.Set(component.Build(context));

        // A talent id without a config gives null, which never equals the tower id, so the array
        // holds no nulls.
        var talents = player.Talents.Select(config.TalentsConfig.GetConfig).Where(talent => talent?.TowerId == towerId).ToArray();
        type.Set(new TalentConfigsLinks { Configs = talents! });
        foreach (var component in talents.SelectMany(talent => context.Storage.Trees.Of(talent!))) type.Set(component.Build(context));
        return type;
    }

    /// <summary>
    /// Measures the side's road and creates one entity for each place of the view. The view must
    /// have as many places as the grid has cells: further ones would overrun the array, and cells
    /// without one would stay null.
    /// </summary>
    private void CreatePlaces(Entity team, InTeam inTeam, TeamView view)
    {
        team.Set(new TeamPivots { FieldCenter = view.FieldCenter, HeroShots = view.HeroShots });
        var path = UnitPathExtensions.Measure(view.Path, view.DamagePlayerHPPathIndex);
        team.Set(path);
        var places = new Entity[GameConstants.TowerPlacesCols, GameConstants.TowerPlacesRows];
        for (var i = 0; i < view.Places.Length; i++)
        {
            // The view lists its places row by row: with five columns, index 7 is column 2, row 1.
            var cell = new BoardCell(i % GameConstants.TowerPlacesCols, i / GameConstants.TowerPlacesCols);
            var place = places[cell.X, cell.Y] = World.CreateEntity();
            place.Set(new TowerPlace { IndexPosition = cell });
            place.Set(new PositionComponent { Position = view.Places[i].Position });
            place.Set(new TransformComponent { Transform = view.Places[i] });
            place.Set(inTeam);
            // In co-op, places get no distance along the road.
            if (setup.IsCoop) continue;
            // How far along the road the place lies, as a share of its length. A place doesn't
            // move, so the current and the previous value start equal.
            var progress = path.GetNormalizedDistance(path.GetDistanceByPoint(view.PlacesOnPath[i], 0.01f));
            place.Set(new NormalizedPassedDistance
            {
                NormalizedValue = progress,
                NormalizedValuePrevious = progress,
                FullDistanceLength = path.MoveTargetDistance,
            });
        }
        team.Set(new TeamTowerPlaces { TowerPlaces = places });
    }

    /// <summary>
    /// Turns each DNA level of the player into a bonus component on the team. Level 0 and ids
    /// without a config entry are skipped.
    /// </summary>
    private void InitializeDna(Entity team, PlayerData player)
    {
        foreach (var (id, level) in player.Dna)
        {
            if (level == 0 || config.Get<DnaConfig>().GetDnaById(id, level) is not { Value: var value } item) continue;
            // Each attribute has its own component type, so different bonuses can stand side by
            // side. A new attribute needs a case here, or the battle's setup throws.
            IComponent bonus = item.Attribute switch
            {
                EDnaAttribute.AddDamage => new DnaAddDamage { Value = value },
                EDnaAttribute.AddAttackSpeed => new DnaAddAttackSpeed { Value = value },
                EDnaAttribute.AddCritDamage => new DnaAddCritDamage { Value = value },
                EDnaAttribute.MoreMutagenForZombie => new DnaMoreMutagenForZombie { Value = value },
                EDnaAttribute.MoreMutagenFromTower => new DnaMoreMutagenFromTower { Value = value },
                EDnaAttribute.MoreSlow => new DnaMoreSlow { Value = value },
                EDnaAttribute.LessArmor => new DnaLessArmor { Value = value },
                EDnaAttribute.MoreStun => new DnaMoreStun { Value = value },
                EDnaAttribute.RemoveNegativeEffectChance => new DnaRemoveNegativeEffectChance { Value = value, Log = context.Storage.Log },
                EDnaAttribute.LessHeroCD => new DnaLessHeroCD { Value = value },
                EDnaAttribute.LessBossHealth => new DnaLessBossHealth { Value = value },
                EDnaAttribute.MoreDamageAfterKill => new DnaMoreDamageAfterKill { Value = value },
                _ => throw new InvalidOperationException($"Nobody knows the bonus {item.Attribute}."),
            };
            team.Set(bonus);
        }
    }
}
