using System.Collections;
using System.Collections.Frozen;
using System.Reflection;
using System.Text;

namespace Gildbrook.Tests;

/// <summary>
/// Finds changeable static fields. State must belong to an app, because several apps run side by side in one process.
/// </summary>
internal static class StaticState
{
    /// <summary>Fields that the engine needs to find the app of the current thread.</summary>
    private static readonly string[] _allowed = ["App._current", "AppStateSlots._count"];

    /// <summary>Returns the names of all static fields that can change.</summary>
    public static IEnumerable<string> Find(params Assembly[] assemblies) => assemblies
        .SelectMany(static assembly => assembly.GetTypes())
        // Skips types that the compiler generates, for example for closures.
        .Where(static type => !type.FullName!.Contains('<'))
        .SelectMany(
            static type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
        .Where(static field => !field.IsLiteral && (!field.IsInitOnly || IsChangeable(field.FieldType)))
        .Select(static field => $"{field.DeclaringType!.Name}.{field.Name}")
        .Except(_allowed);

    private static bool IsChangeable(Type type) =>
        type == typeof(StringBuilder)
        || (!type.IsArray && type.Namespace != typeof(FrozenDictionary).Namespace && type.IsAssignableTo(typeof(ICollection)));
}
