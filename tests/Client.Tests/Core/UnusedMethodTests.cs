using System.Reflection;
using System.Reflection.Emit;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;
using System.Runtime.CompilerServices;
using JetBrains.Annotations;

namespace ClientTests;

/// <summary>Searches the compiled programs for public methods that the game never runs. Intended ones have [PublicAPI].</summary>
public sealed class UnusedMethodTests
{
    const BindingFlags Declared = BindingFlags.DeclaredOnly | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.Instance | BindingFlags.Static;

    /// <summary>First byte of the two-byte IL opcodes.</summary>
    const byte TwoByteCode = 0xFE;

    static readonly string[] AgreedPrograms = ["VYRShareLib", "VYRClient", "VYRClient.Tools"];
    static readonly string[] CallingPrograms = [.. AgreedPrograms, "Engine", "Engine.Desktop", "LocalServer", "Game", "Builder", "GraphBuilder"];

    static readonly Dictionary<short, OpCode> Operations =
        typeof(OpCodes).GetFields().Select(static field => (OpCode)field.GetValue(null)!).ToDictionary(static operation => operation.Value);

    [Fact]
    public void Public_methods_without_a_caller_are_marked_PublicAPI()
    {
        var bodies = CallingPrograms.SelectMany(static program => Assembly.Load(program).GetTypes())
            .SelectMany(static type => type.GetMembers(Declared)).OfType<MethodBase>();
        // A call from a method with [PublicAPI] does not count, because the game never runs that method.
        var called = bodies.Where(static body => !IsMarked(body)).SelectMany(CallsOf).ToHashSet();
        var uncalled = AgreedPrograms.SelectMany(static program => Assembly.Load(program).GetExportedTypes())
            .SelectMany(static type => type.GetMethods(Declared))
            .Where(method => NeedsCaller(method) && !called.Contains((method.Module, method.MetadataToken)));
        var places = uncalled.GroupBy(static method => method.Module).SelectMany(PlacesOf).Where(static place => !place.Contains(".g.cs:")).Order().ToList();
        Assert.True(places.Count == 0, string.Join('\n', places));
    }

    /// <summary>Whether a body belongs to a method with [PublicAPI]. Console commands have the attribute too, but developers run them by name.</summary>
    static bool IsMarked(MethodBase body)
    {
        // The compiler moves iterators, lambdas and local functions into members of their own, such as "<Show>b__0", or "<Show>d__1.MoveNext".
        var type = body.DeclaringType!;
        var name = body.Name;
        while (type.Name.StartsWith('<') && type.DeclaringType is { } outer)
        {
            name = name.StartsWith('<') ? name : type.Name;
            type = outer;
        }
        if (type == typeof(VYRClient.DevCommands))
            return false;
        if (!name.StartsWith('<'))
            return body.IsDefined(typeof(PublicAPIAttribute));
        var overloads = type.GetMember(name[1..name.IndexOf('>')], MemberTypes.Method, Declared);
        return overloads.Length > 0 && Array.TrueForAll(overloads, static method => method.IsDefined(typeof(PublicAPIAttribute)));
    }

    /// <summary>
    /// Whether a public method needs a caller. Overrides and interface methods are called through what they implement, and [PublicAPI] or another
    /// attribute of the project marks exceptions.
    /// </summary>
    static bool NeedsCaller(MethodInfo method)
    {
        if (!method.IsPublic || method.IsSpecialName || method.GetBaseDefinition() != method || method.IsDefined(typeof(CompilerGeneratedAttribute)))
            return false;
        var attributes = method.GetCustomAttributesData().Select(static attribute => attribute.AttributeType.Namespace ?? "");
        return attributes.All(static name => name.StartsWith("System", StringComparison.Ordinal)) && !ImplementsInterface(method);
    }

    static bool ImplementsInterface(MethodInfo method)
    {
        var type = method.DeclaringType!;
        return method.IsVirtual && !type.IsInterface && type.GetInterfaces().Any(face => type.GetInterfaceMap(face).TargetMethods.Contains(method));
    }

    /// <summary>Returns the methods that the IL of a method refers to, except itself.</summary>
    static IEnumerable<(Module, int)> CallsOf(MethodBase method)
    {
        var code = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        var at = 0;
        while (at < code.Length)
        {
            var value = code[at] == TwoByteCode ? (short)(TwoByteCode << 8 | code[at + 1]) : code[at];
            var operation = Operations[value];
            at += operation.Size;
            if (operation.OperandType is OperandType.InlineMethod or OperandType.InlineTok)
            {
                var called = Resolve(method, token: BitConverter.ToInt32(code, at));
                if (called is MethodBase && called != method)
                    yield return (called.Module, called.MetadataToken);
            }
            at += OperandSize(operation, code, at);
        }
    }

    static MemberInfo? Resolve(MethodBase method, int token)
    {
        var typeArguments = method.DeclaringType!.GetGenericArguments();
        var methodArguments = method.IsGenericMethod ? method.GetGenericArguments() : null;
        return method.Module.ResolveMember(token, typeArguments, methodArguments);
    }

    static int OperandSize(OpCode operation, byte[] code, int at) => operation.OperandType switch
    {
        OperandType.InlineNone => 0,
        OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
        OperandType.InlineVar => 2,
        OperandType.InlineI8 or OperandType.InlineR => 8,
        // The operand of a switch is a count, then a target for each case.
        OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(code, at),
        _ => 4,
    };

    /// <summary>Returns the file, line and name of each method of a program.</summary>
    static IEnumerable<string> PlacesOf(IGrouping<Module, MethodInfo> methods)
    {
        using var file = MetadataReaderProvider.FromPortablePdbStream(File.OpenRead(Path.ChangeExtension(methods.Key.FullyQualifiedName, ".pdb")));
        var symbols = file.GetMetadataReader();
        foreach (var method in methods)
        {
            // The compiler moves the lines of iterators and async methods into a class.
            var body = method.GetCustomAttribute<StateMachineAttribute>()?.StateMachineType.GetMethod("MoveNext", Declared) ?? method;
            var handle = MetadataTokens.MethodDefinitionHandle(body.MetadataToken & 0xFFFFFF);
            foreach (var line in symbols.GetMethodDebugInformation(handle).GetSequencePoints().Where(static point => !point.IsHidden).Take(1))
                yield return $"{symbols.GetString(symbols.GetDocument(line.Document).Name)}:{line.StartLine} {method.Name}";
        }
    }
}
