using Corvane.Battle.Components;
using Corvane.Battle.End;
using Corvane.Battle.Heroes;
using Corvane.Battle.Teams;
using Corvane.Battle.View.Board;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Ecs;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Battle.View.Hud;

/// <summary>Shows the hero of a side. The player's own hero is the button of his skill, too.</summary>
public sealed class HeroHud(BattleSetup setup, ScopeWorld battle, GameConfig config, LocalizationManager texts) : Behaviour, IUpdate
{
    private RoundButton _button = null!;
    private SKColor? _thrown;

    /// <summary>Whether this is the hero of the other side.</summary>
    public bool IsOpponent { get; set; }

    /// <summary>Raised when the player holds his hero, or taps the rival's, to read about him. A hero who is held doesn't use his skill.</summary>
    public event Action<HeroConfig>? Held;

    /// <summary>Raised when the player taps his hero, but can't use the skill now. Passes the text key of the reason.</summary>
    public event Action<string>? Refused;

    public SceneObject Button => _button.Object;

    private Entity? Skill
    {
        get
        {
            var team = IsOpponent ? battle.World.FindOpponent() : battle.World.First<Player>();
            return team is not null && team.Has<HeroSkillLink>() ? team.Get<HeroSkillLink>().HeroSkillEntity : null;
        }
    }

    private PlayerData Owner => IsOpponent ? setup.Opponent : setup.User;

    public void Update(float deltaTime)
    {
        if (_thrown is { } colour && battle.World.First<BattleTime>() is { } state && state.Get<BattleTime>().Time >= PlaceSigns.ThrowTime)
        {
            _thrown = null;
            _button.Flash(colour);
        }
        if (Skill is not { } skill) return;
        var shown = skill.Get<HeroSkillUi>();
        _button.Progress = shown.Progress;
        _button.Interactable = shown.Interactable && !IsOpponent;
        _button.IsActive = skill.Has<IsHeroSkillActive>();
        _button.IsForbidden = skill.Has<IsHeroSkillForbidden>();
    }

    protected override void OnAwake()
    {
        var hero = config.HeroesConfig.GetConfigByHeroId(Owner.HeroId);
        _button = IsOpponent
            ? new(hero.PreviewSprite) { Face = (setup.IsCoop ? Palette.Green : Palette.Red).Face }
            : new(hero.PreviewSprite) { Sign = texts.GetLocalization("READY", "Ui").ToUpper(texts) };
        (_button.Progress, _button.Interactable) = (0, false);
        _thrown = Owner.Equipments.Select(static item => ColourOf(item.EquipmentType)).FirstOrDefault(static colour => colour is not null);
        _button.Clicked += () => Skill?.RequestSkill();
        Object.Add(new SceneObject("Skill", IsOpponent ? setup.IsCoop ? Rect.At(22, 34, 104, 104) : Rect.At(28, 26, 120, 120) : Rect.At(836, 36, 172, 172))
        {
            _button,
        });
        // The lesson doesn't explain heroes.
        Action? held = setup.IsLesson ? null : Hold;
        Behaviour area = IsOpponent && held is not null ? new ExplanationArea(held) : new DisabledButtonArea(_button, Refuse, held);
        _button.Object.Add(new SceneObject("No skill", Rect.Fill()) { area });

        void Hold()
        {
            // While the battle waits for the skill, a slow tap uses it, too.
            if (_button.Interactable && battle.World.IsPaused()) Skill?.RequestSkill();
            else Held?.Invoke(hero);
        }
    }

    /// <summary>
    /// The colour of gear that the hero throws onto a place before the first wave. The place lights up in the same colour. Null for all other gear.
    /// </summary>
    private static SKColor? ColourOf(EEquipmentType equipment) => equipment switch
    {
        EEquipmentType.BodyArmor => PlaceSigns.Armour,
        EEquipmentType.ChemicalProtector => PlaceSigns.Chemicals,
        EEquipmentType.Camouflage => PlaceSigns.Camouflage,
        _ => null,
    };

    private void Refuse()
    {
        _button.Object.Pop(0.9f);
        if (!IsOpponent) Refused?.Invoke(_button is { IsForbidden: true, Progress: >= 1 } ? "NO_TOWER" : "NOT_NOW");
    }
}
