using System.Collections;
using System.Collections.Frozen;
using System.Reflection;
using System.Text;

namespace Gildbrook.Tests;

/// <summary>Whatever changes while a game runs belongs to its app: several run side by side.</summary>
internal static class StaticState
{
    /// <summary>What the engine needs to find the app that a thread runs.</summary>
    private static readonly string[] _allowed = ["App._current", "AppStateSlots._count"];

    /// <summary>The static fields that can change.</summary>
    public static IEnumerable<string> Find(params Assembly[] assemblies) => assemblies
        .SelectMany(static assembly => assembly.GetTypes())
        // Closures and other makings of the compiler.
        .Where(static type => !type.FullName!.Contains('<'))
        .SelectMany(static type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
        .Where(static field => !field.IsLiteral && (!field.IsInitOnly || IsChangeable(field.FieldType)))
        .Select(static field => $"{field.DeclaringType!.Name}.{field.Name}")
        .Except(_allowed);

    private static bool IsChangeable(Type type) =>
        type == typeof(StringBuilder)
        || (!type.IsArray && type.Namespace != typeof(FrozenDictionary).Namespace && type.IsAssignableTo(typeof(ICollection)));
}
