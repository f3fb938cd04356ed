using System.Reflection;
using System.Runtime.CompilerServices;
using Corvane.Ecs;
using Corvane.Meta.MatchFlow;

namespace Corvane.Desktop;

/// <summary>Compiles the game's code while the player looks at the menu. Else his first battle would stand still for a second.</summary>
internal static class CodeWarmUp
{
    private const BindingFlags Declared = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    public static void Run()
    {
        Type[] types = [.. typeof(BattleScene).Assembly.GetTypes().Where(static type => !type.ContainsGenericParameters)];
        foreach (var method in types.SelectMany(static type => type.GetMethods(Declared).Concat<MethodBase>(type.GetConstructors(Declared))))
            if (!method.IsAbstract && !method.ContainsGenericParameters) RuntimeHelpers.PrepareMethod(method.MethodHandle);

        // These have code of their own for each component.
        MethodInfo[] methods = [.. new[] { typeof(Entity), typeof(World), typeof(FilterBuilder) }
            .SelectMany(static type => type.GetMethods(Declared)).Where(static method => method.IsGenericMethodDefinition)];
        using var world = new World();
        foreach (var component in types.Where(static type => type.IsValueType && type.IsAssignableTo(typeof(IComponent))))
        {
            world.Filter.With(component);
            foreach (var method in methods) RuntimeHelpers.PrepareMethod(method.MethodHandle, [component.TypeHandle]);
        }
    }
}
