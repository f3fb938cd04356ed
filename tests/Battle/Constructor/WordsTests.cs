using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Ecs;
using Corvane.Engine.Animation;
using Corvane.Engine.Scene;
using Xunit;

namespace Corvane.Tests.Battle.Constructor;

/// <summary>
/// Runs every word of the language in which abilities are written, that is every step and every source, including those that no card uses.
/// Each gets the simplest settings that it accepts, and runs in a battle on a tower that has all components it needs.
/// </summary>
public sealed partial class WordsTests
{
    private static readonly Type[] Types =
    [
        .. typeof(NodeConfig).Assembly.GetTypes().Where(static type => type is { IsAbstract: false, IsGenericTypeDefinition: false }),
    ];

    /// <summary>Words that are left out, since they need towers side by side or a whole road. The tests of their cards run them.</summary>
    private static readonly Type[] NeedBoard =
    [
        typeof(UpdatePriestStateANodeConfig), typeof(UpdateWiresANodeConfig), typeof(UpdateSingerTowerStateANodeConfig),
        typeof(InitializeSingerAbilityANodeConfig),
        typeof(SetRandomPositionOnPathANodeConfig),
    ];

    /// <summary>The types of all words.</summary>
    private static readonly Type[] Language =
    [
        .. Types.Where(static type => type.IsPublic
            && type.Namespace!.StartsWith(typeof(NodeConfig).Namespace!, StringComparison.Ordinal)
            && (type.IsSubclassOf(typeof(NodeConfig)) || type.IsAssignableTo(typeof(ISource)))),
    ];

    private Entity _enemy = null!;

    [Fact]
    public void Every_word_can_be_spoken()
    {
        var faults = new List<string>();
        using var battle = new HeadlessBattle();
        var context = battle.Get<IBuildContext>();
        _enemy = battle.Send("rhino");
        foreach (var word in Language.Except(NeedBoard))
        {
            try
            {
                var tower = battle.World.CreateEntity();
                tower.Set(battle.User.Get<InTeam>());
                Speak(word, context, tower);
            }
            catch (Exception exception)
            {
                faults.Add($"{word.Name}: {exception.GetBaseException().Message}{exception.GetBaseException().StackTrace?.Split('\n')[0]}");
            }
        }

        Faults.MustBeNone(faults);
    }

    /// <summary>Runs a word. If it fails because a component is missing, adds that and tries again.</summary>
    private void Speak(Type word, IBuildContext context, Entity tower)
    {
        var last = "";
        for (var lacking = 0; lacking < 30; lacking++)
        {
            try
            {
                Perform(Make(word)!, context, tower);
                return;
            }
            catch (Exception exception) when (MissingPattern().Match(exception.GetBaseException().Message) is { Success: true } missing)
            {
                last = missing.Value;
                var component = Types.First(type => type.Name == missing.Groups[1].Value && type.IsAssignableTo(typeof(IComponent)));
                // The word may also have followed a link, so the component can be missing on the enemy.
                foreach (var one in new[] { tower, _enemy })
                    if (!one.Has(component)) one.Set((IComponent)Make(component)!);
            }
        }
        throw new InvalidOperationException($"It is never content: {last}");
    }

    private static void Perform(object word, IBuildContext context, Entity tower)
    {
        if (word is NodeConfig tree)
        {
            tree.Build(context).Perform(tower);
            return;
        }
        switch (((ISource)word).Build(context))
        {
            case IFloatValueProvider value: value.GetValue(tower); break;
            case IIntValueProvider value: value.GetValue(tower); break;
            case IVector3Provider value: value.GetValue(tower); break;
            case IStringProvider value: value.GetString(tower); break;
            case ITemplateProvider value: value.GetTemplate(tower); break;
            case IEntityProvider value: value.GetEntity(tower); break;
            case IManySelector value: value.Select(tower); break;
            case IPredictorEntity value: value.Apply(tower, tower); break;
            case IBuffProvider value: value.GetBuff(tower); break;
            case ITransferBuff value: value.TryTransfer(tower); break;
            case IInstantiateSettings value: value.GetTemplate(tower); break;
            case IAnimatorPerformer value: value.Apply(new Animator(), tower); break;
        }
    }

    /// <summary>Creates the simplest object of a type: only its required properties are set, and the fields of a component.</summary>
    /// <param name="name">The name of the property or field for which it is. Some need a certain text.</param>
    private object? Make(Type type, string name = "")
    {
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(Entity)) return _enemy;
        if (type == typeof(IEntityProvider)) return new SelfEntityProvider();
        if (type == typeof(string)) return name.Contains("Vfx") ? VfxIds.UnitStun : name switch { "Attribute" => "Damage", "Unit" => "rhino", _ => "ui/star" };
        if (type == typeof(int)) return 1;
        if (type == typeof(float)) return 1f;
        if (type == typeof(TowerConfig)) return Content.Config.TowersConfig.Towers[0];
        if (type == typeof(HeroConfig)) return Content.Config.HeroesConfig.Heroes[0];
        if (type == typeof(FilterNodeSettings)) return new FilterNodeSettings { With = [typeof(Unit)] };
        if (type == typeof(Transform)) return new SceneObject("anything").Transform;
        if (type == typeof(SceneObject)) return new SceneObject("anything");
        if (type.IsAssignableTo(typeof(Delegate))) return null;
        if (type == typeof(Type)) return typeof(ChainVisited);
        if (type == typeof(Template)) return new Template("anything", static () => new("anything"));
        if (type.IsArray && type.GetArrayRank() == 2)
            return Array.CreateInstance(type.GetElementType()!, GameConstants.TowerPlacesCols, GameConstants.TowerPlacesRows);
        if (type.IsArray || type is { IsInterface: true, IsGenericType: true } && type.IsAssignableTo(typeof(IEnumerable)))
        {
            var item = type.GetElementType() ?? type.GenericTypeArguments[0];
            var list = Array.CreateInstance(item, 2);
            for (var i = 0; i < list.Length; i++) list.SetValue(Make(item, name), i);
            return list;
        }
        if (type.IsAbstract) type = Simplest(type);
        if (type.IsPrimitive || type.IsEnum || type.Namespace!.StartsWith("System", StringComparison.Ordinal)) return Activator.CreateInstance(type);

        var constructor = type.GetConstructors().MinBy(static constructor => constructor.GetParameters().Length);
        var made = constructor?.Invoke([.. constructor.GetParameters().Select(parameter => Make(parameter.ParameterType, parameter.Name!))])
            ?? Activator.CreateInstance(type)!;
        foreach (var property in type.GetProperties().Where(static property => property.IsDefined(typeof(RequiredMemberAttribute))))
            property.SetValue(made, Make(property.PropertyType, property.Name));
        if (made is Behaviour behaviour) _ = new SceneObject("anything") { behaviour };
        // The links of a component need a target, except for those to what is seen: nothing is shown here.
        if (type.IsAssignableTo(typeof(IComponent)))
            foreach (var field in type.GetFields().Where(field => field.GetValue(made) is null
                && !field.FieldType.IsAssignableTo(typeof(Node))
                && !IsView(field.FieldType)))
                field.SetValue(made, Make(field.FieldType, field.Name));
        return made;
    }

    /// <summary>Whether only behaviours of scene objects implement the interface.</summary>
    private static bool IsView(Type type) =>
        type is { IsInterface: true, IsGenericType: false } && Types.All(one => !one.IsAssignableTo(type) || one.IsSubclassOf(typeof(Behaviour)));

    private static Type Simplest(Type kind) => Types.Where(type => type.IsAssignableTo(kind))
        .OrderBy(static type => type.GetProperties().Count(static property => property.IsDefined(typeof(RequiredMemberAttribute))))
        .ThenBy(static type => type.GetConstructors().FirstOrDefault()?.GetParameters().Length).ThenBy(static type => type.Name.Length)
        .ThenBy(static type => type.IsNested).ThenBy(static type => type.Name, StringComparer.Ordinal).First();

    [GeneratedRegex(@"^The entity has no (\w+)\.$")]
    private static partial Regex MissingPattern();
}
