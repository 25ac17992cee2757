using System.Reflection;
using System.Reflection.Emit;
using Gildbrook.Game.Framework;

namespace Gildbrook.Game.Tests;

/// <summary>Checks the folder order of <c>game/README.md</c> against the types that the compiled code uses.</summary>
public sealed class FolderOrderTests
{
    private const string Root = "Gildbrook.Game";
    private const BindingFlags Declared =
        BindingFlags.Static | BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    /// <summary>Folders from the lowest to the highest. The empty name stands for the files directly in <c>game</c>.</summary>
    private static readonly string[] _order =
        ["Content", "Framework", "Data", "Services", "Puzzle", "Lobby", "Home", "Ingame", "Login", "", "Unused", "Previews"];

    private static readonly Dictionary<short, OpCode> _opCodes = typeof(OpCodes).GetFields()
        .Select(static field => (OpCode)field.GetValue(null)!)
        .ToDictionary(static code => code.Value);

    [Fact]
    public void Each_folder_knows_only_those_below_it()
    {
        Type[] types = [.. typeof(SceneController).Assembly.GetTypes()
            .Where(static type => type.Namespace is not null && type.Namespace.StartsWith(Root, StringComparison.Ordinal))];

        Assert.Empty(types.Select(FolderOf).Distinct().Except(_order));
        Assert.Empty(types
            .SelectMany(static type => TypesUsedBy(type).SelectMany(Parts).Select(used => (User: type, Used: used)))
            .Where(
                static use => use.Used.Assembly == use.User.Assembly && use.Used.Namespace is not null && Rank(use.Used) > Rank(use.User))
            .Select(static use => $"{FolderOf(use.User)}/{Outermost(use.User).Name} uses {FolderOf(use.Used)}/{Outermost(use.Used).Name}")
            .Distinct()
            .Order());
    }

    private static string FolderOf(Type type) => type.Namespace == Root ? "" : type.Namespace![(Root.Length + 1)..].Split('.')[0];

    private static int Rank(Type type) => Array.IndexOf(_order, FolderOf(type));

    private static Type Outermost(Type type) => type.DeclaringType is { } outer ? Outermost(outer) : type;

    /// <summary>Returns the type and the types inside it: a list of levels also uses the level type.</summary>
    private static IEnumerable<Type> Parts(Type type) =>
        type.HasElementType ? Parts(type.GetElementType()!) : type.GetGenericArguments().SelectMany(Parts).Prepend(type);

    private static IEnumerable<Type> TypesUsedBy(Type type)
    {
        IEnumerable<Type?> ofFields = type.GetFields(Declared).Select(static field => field.FieldType);
        IEnumerable<MethodBase> methods = [.. type.GetMethods(Declared), .. type.GetConstructors(Declared)];
        return type.GetInterfaces().Append(type.BaseType).Concat(ofFields).Concat(methods.SelectMany(TypesUsedBy)).OfType<Type>();
    }

    private static IEnumerable<Type?> TypesUsedBy(MethodBase method)
    {
        IEnumerable<Type?> signature = method
            .GetParameters()
            .Select(static parameter => parameter.ParameterType)
            .Append((method as MethodInfo)?.ReturnType);
        return method.GetMethodBody() is not { } body
            ? signature
            : signature
                .Concat(body.LocalVariables.Select(static local => local.LocalType))
                .Concat(MembersNamedIn(method, body).SelectMany(TypesOf));
    }

    private static IEnumerable<Type?> TypesOf(MemberInfo member) => member switch
    {
        Type type => [type],
        FieldInfo field => [field.DeclaringType, field.FieldType],
        MethodInfo method => [method.DeclaringType, method.ReturnType, .. method.GetGenericArguments()],
        _ => [member.DeclaringType],
    };

    private static IEnumerable<MemberInfo> MembersNamedIn(MethodBase method, MethodBody body)
    {
        byte[] code = body.GetILAsByteArray()!;
        Type[]? typeArguments = method.DeclaringType!.IsGenericType ? method.DeclaringType.GetGenericArguments() : null;
        Type[]? methodArguments = method.IsGenericMethod ? method.GetGenericArguments() : null;
        for (int at = 0; at < code.Length;)
        {
            bool isLong = code[at] == 0xFE;
            OpCode operation = _opCodes[isLong ? (short)((code[at] << 8) | code[at + 1]) : code[at]];
            at += isLong ? 2 : 1;
            if (operation.OperandType
                is OperandType.InlineField or OperandType.InlineMethod or OperandType.InlineTok or OperandType.InlineType)
                yield return method.Module.ResolveMember(BitConverter.ToInt32(code, at), typeArguments, methodArguments)!;
            at += operation.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + (4 * BitConverter.ToInt32(code, at)),
                _ => 4,
            };
        }
    }
}
