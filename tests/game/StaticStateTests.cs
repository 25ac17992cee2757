using System.Collections;
using System.Collections.Frozen;
using System.Reflection;
using System.Text;
using Gildbrook.Engine;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Tests;

public sealed class StaticStateTests
{
    /// <summary>What the engine needs to find the app that a thread runs.</summary>
    private static readonly string[] _allowed = ["App._current", "AppStateSlots._count"];

    [Fact]
    public void Whatever_changes_belongs_to_an_app()
    {
        IEnumerable<FieldInfo> fields = new[] { typeof(App).Assembly, typeof(SceneController).Assembly }
            .SelectMany(static assembly => assembly.GetTypes())
            // Closures and other makings of the compiler.
            .Where(static type => !type.FullName!.Contains('<'))
            .SelectMany(static type => type.GetFields(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly));

        Assert.Empty(fields
            .Where(static field => !field.IsLiteral && (!field.IsInitOnly || IsChangeable(field.FieldType)))
            .Select(static field => $"{field.DeclaringType!.Name}.{field.Name}")
            .Except(_allowed));
    }

    private static bool IsChangeable(Type type) =>
        type == typeof(StringBuilder)
        || (!type.IsArray && type.Namespace != typeof(FrozenDictionary).Namespace && type.IsAssignableTo(typeof(ICollection)));
}
