/*
 * Turns Roslyn symbols that carry the wire attributes into the models from which source is
 * generated. ReadMessage, ReadRecord and ReadEnum each handle one attributed type; the first two
 * share ReadClass, which gathers derived records and members. They pass one list of mistakes down
 * through all checks, and Result withholds the model if the list is not empty. The numbers a type
 * uses are returned in either case, so duplicates between types can still be found.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace VYRShareLib.Codecs.Wire;

/// <summary>Reads the attributes and members of messages, records and enumerations, and finds mistakes in them.</summary>
static class WireDescription
{
    /// <summary>First field number for derived records. Members have lower ones.</summary>
    const int FirstDerived = 1000;

    /// <summary>Stands for a codec key that the attribute leaves out. The registry then assigns one.</summary>
    const int NoKey = -1;

    public static Described<WireClass> ReadMessage(GeneratorAttributeSyntaxContext context, CancellationToken _)
    {
        var type = (INamedTypeSymbol)context.TargetSymbol;
        var attribute = context.Attributes[0];
        var mistakes = new List<Mistake>();
        // Arguments are taken by position: the id first, then the codec key.
        int id = attribute.ConstructorArguments[0].Value as ushort? ?? 0;
        var codecKey = attribute.ConstructorArguments[1].Value as int? ?? NoKey;

        // C# wants the modifier on every declaration of a partial class, so looking at this one is
        // enough.
        if (!((TypeDeclarationSyntax)context.TargetNode).Modifiers.Any(SyntaxKind.PartialKeyword))
            mistakes.Add(Mistake.At(type, "WIRE005", $"{type.Name} must be partial: its id and its Build method are generated"));
        // Walks base classes only, since the generated members are overrides. An interface of that
        // name would not count.
        if (!Bases(type).Any(b => b.Name == "IPacket"))
            mistakes.Add(Mistake.At(type, "WIRE006", $"{type.Name} must derive from IPacket"));
        // The generated partial class is opened by its short name, with no outer class around it.
        if (type.ContainingType != null)
            mistakes.Add(Mistake.At(type, "WIRE006", $"{type.Name} must not be nested in another class"));

        // Holds only the arguments written in the source, so those left out fall back to false and
        // 0 below.
        var named = attribute.NamedArguments.ToDictionary(a => a.Key, a => a.Value.Value);
        var model = ReadClass(type, codecKey, context.SemanticModel.Compilation, mistakes) with
        {
            Id = id,
            Locks = named.TryGetValue("Locks", out var locks) && locks is true,
            Releases = named.TryGetValue("Releases", out var releases) && releases is ushort released ? released : 0,
        };
        return Result(model, UsedNumbersOf(type, codecKey, id), mistakes);
    }

    public static Described<WireClass> ReadRecord(GeneratorAttributeSyntaxContext context, CancellationToken _)
    {
        var type = (INamedTypeSymbol)context.TargetSymbol;
        var mistakes = new List<Mistake>();
        // A record's attribute has no id, so the codec key comes first here.
        var codecKey = context.Attributes[0].ConstructorArguments[0].Value as int? ?? NoKey;
        var model = ReadClass(type, codecKey, context.SemanticModel.Compilation, mistakes);
        return Result(model, UsedNumbersOf(type, codecKey), mistakes);
    }

    public static Described<WireEnum> ReadEnum(GeneratorAttributeSyntaxContext context, CancellationToken _)
    {
        var type = (INamedTypeSymbol)context.TargetSymbol;
        var codecKey = context.Attributes[0].ConstructorArguments[0].Value as int? ?? NoKey;
        var mistakes = new List<Mistake>();
        // Sorted and without duplicates, as the ranges in EnumSource need it. Two names for one
        // number count once.
        var numbers = new SortedSet<int>();
        var aliases = new List<WireAlias>();
        foreach (var member in type.GetMembers().OfType<IFieldSymbol>().Where(f => f.HasConstantValue))
        {
            // The constant has the enumeration's underlying type, so it is widened before the
            // range check. A member of a long enumeration with value 4294967296 is reported and
            // left out.
            var number = System.Convert.ToInt64(member.ConstantValue);
            if (number is < int.MinValue or > int.MaxValue)
            {
                mistakes.Add(Mistake.At(member, "WIRE002", $"{member.Name} has more than 32 bits: a message cannot carry it"));
                continue;
            }
            numbers.Add((int)number);
            // The alias is kept apart from the declared numbers: the generated Read maps it to
            // this member, but the range test does not include it.
            if (WireTypes.Attribute(member, "WireAliasAttribute")?.ConstructorArguments[0].Value is int alias)
                aliases.Add(new WireAlias(alias, (int)number));
        }
        // The shown name appears in error texts, for example N.Outer+Color for a nested
        // enumeration.
        var outerName = type.ContainingType is { } outer ? outer.Name + "+" : "";
        var shownName = $"{type.ContainingNamespace.ToDisplayString()}.{outerName}{type.Name}";
        // Combined flags such as 1 | 2 = 3 need not be declared, so a [Flags] enumeration accepts
        // all numbers.
        var model = new WireEnum(codecKey, WireTypes.FullName(type), shownName, WireTypes.CodecOf(type),
            WireTypes.Attribute(type, "FlagsAttribute") != null, new(numbers), new(aliases));
        return Result(model, UsedNumbersOf(type, codecKey), mistakes);
    }

    /// <param name="id">Message id; null for records and enumerations.</param>
    static UsedNumbers UsedNumbersOf(INamedTypeSymbol type, int key, int? id = null)
    {
        // WireGenerator compares the numbers of all types, and adds the text when it reports a duplicate.
        var place = Mistake.At(type, "WIRE007", text: "");
        return new UsedNumbers(key, id, type.Name, place);
    }

    /// <summary>
    /// A single mistake is enough to drop the model, so generators only see types that passed all
    /// the checks here.
    /// </summary>
    static Described<T> Result<T>(T model, UsedNumbers used, List<Mistake> mistakes) where T : class =>
        new(mistakes.Count == 0 ? model : null, used, new(mistakes));

    /// <summary>
    /// Yields the nearest base class first and leaves out the type itself.
    /// </summary>
    static IEnumerable<INamedTypeSymbol> Bases(INamedTypeSymbol type)
    {
        for (var parent = type.BaseType; parent != null; parent = parent.BaseType)
            yield return parent;
    }

    static WireClass ReadClass(INamedTypeSymbol type, int key, Compilation compilation, List<Mistake> mistakes)
    {
        var root = WireTypes.RootOf(type);
        var derived = ReadDerived(type, mistakes);
        // Finds the nearest base class with wire members of its own. Without a root, no codec
        // would write those members, since ReadMembers looks only at the type itself.
        var parent = Bases(type).FirstOrDefault(b => b.GetMembers().Any(m => WireTypes.Attribute(m, "WireAttribute") != null));
        if (root == null && parent != null)
            mistakes.Add(Mistake.At(type, "WIRE004", $"{parent.Name} must name {type.Name} in a [WireDerived], or the members of {parent.Name} are not sent"));
        // Generated readers call new on the type, which rules out abstract classes. A struct can
        // be created without a declared constructor, and a class that declares none has an
        // implicit one in this list.
        var canBeCreated = type.IsValueType || (!type.IsAbstract && type.InstanceConstructors.Any(c => c.Parameters.Length == 0 && IsReachable(c)));
        if (!canBeCreated)
            mistakes.Add(Mistake.At(type, "WIRE008", $"{type.Name} needs a constructor without parameters: readers create the object with it"));
        // Sees only a hook declared in this type, not an inherited one.
        var hasHook = type.GetMembers("OnDeserializing").OfType<IMethodSymbol>().Any(m => m.Parameters.Length == 0 && IsReachable(m));
        return new WireClass(key, WireTypes.FullName(type), type.Name, WireTypes.CodecOf(type), type.IsValueType, hasHook,
            root == null ? null : WireTypes.FullName(root), new(derived), new(ReadMembers(type, compilation, mistakes)), CopySignature: CopySignatureOf(type));
    }

    /// <summary>Returns the signature of the class's declared "partial void Copy"; null if there is none.</summary>
    static string? CopySignatureOf(INamedTypeSymbol type)
    {
        // Accepts only a declaration whose single parameter is of the class itself, because the
        // generated body copies member by member.
        var copy = type.GetMembers("Copy").OfType<IMethodSymbol>().FirstOrDefault(m => m is { IsPartialDefinition: true, Parameters.Length: 1 });
        if (copy == null || !SymbolEqualityComparer.Default.Equals(copy.Parameters[0].Type, type))
            return null;
        // Both parts of a partial method must have the same modifiers, so virtual is repeated.
        var modifier = copy.IsVirtual ? "virtual " : "";
        return $"public {modifier}partial void Copy({WireTypes.FullName(type)} {copy.Parameters[0].Name})";
    }

    static List<WireDerived> ReadDerived(INamedTypeSymbol type, List<Mistake> mistakes)
    {
        var derived = new List<WireDerived>();
        foreach (var (number, child) in WireTypes.DerivedOf(type))
        {
            // The child is null if the attribute names no usable type. The tests below are ordered
            // so that a null child stops at the first one.
            var isRecord = child != null && WireTypes.Attribute(child, "WireRecordAttribute") != null;
            // Only direct children are allowed. A grandchild has to be listed by its own base,
            // which gives one nested part per level.
            if (!isRecord || !SymbolEqualityComparer.Default.Equals(child!.BaseType, type))
                mistakes.Add(Mistake.At(type, "WIRE004", $"{child?.Name ?? "The derived type"} needs a [WireRecord] with a key of its own, and {type.Name} as its base"));
            else if (number < FirstDerived || derived.Any(d => d.Number == number))
                mistakes.Add(Mistake.At(type, "WIRE001", $"{child.Name} needs a number of its own from {FirstDerived} on"));
            else
                derived.Add(new WireDerived(number, WireTypes.FullName(child), WireTypes.CodecOf(child)));
        }
        return derived;
    }

    static IEnumerable<WireMember> ReadMembers(INamedTypeSymbol type, Compilation compilation, List<Mistake> mistakes)
    {
        // Sorting by number fixes the order of the generated statements, whatever the order of
        // declaration.
        var members = new SortedDictionary<int, WireMember>();
        foreach (var member in type.GetMembers())
        {
            if (WireTypes.Attribute(member, "WireAttribute") is not { } attribute)
                continue;
            // A number that is missing becomes 0 and fails the range check below.
            var number = attribute.ConstructorArguments[0].Value as int? ?? 0;
            var memberType = member is IFieldSymbol field ? field.Type : ((IPropertySymbol)member).Type;
            var wireType = WireTypes.Find(memberType, compilation);

            // The allowed range is 1 to 999. In generated readers 0 means the end of the message,
            // and numbers from 1000 on belong to derived records. The chain reports at most one
            // mistake per member.
            if (number is < 1 or >= FirstDerived)
                mistakes.Add(Mistake.At(member, "WIRE001", $"The number of {member.Name} must lie between 1 and {FirstDerived - 1}"));
            else if (members.TryGetValue(number, out var owner))
                mistakes.Add(Mistake.At(member, "WIRE001", $"{member.Name} has number {number}, which belongs to {owner.Name}"));
            else if (wireType == null)
                mistakes.Add(Mistake.At(member, "WIRE002", $"{member.Name}: a message cannot carry {memberType.ToDisplayString()}"));
            else if (wireType.EntryKey < 0)
                mistakes.Add(Mistake.At(member, "WIRE009", $"{member.Name}: name the key of this dictionary's entries in a [WireEntry] on VYRShareLibSerializer"));
            else if (!CanReadAndWrite(member))
                mistakes.Add(Mistake.At(member, "WIRE003", $"{member.Name} must be a public field or a public property that can be read and set"));
            else
                members.Add(number, new WireMember(number, WireTypes.Escaped(member.Name), wireType));
        }
        // The loop has finished by now, unlike with yield, so the list of mistakes is complete
        // when Result counts it.
        return members.Values;
    }

    /// <summary>
    /// Readers assign members after the object is created, which excludes readonly fields and
    /// init-only properties. Both accessors are checked, as either can be less accessible than the
    /// property.
    /// </summary>
    static bool CanReadAndWrite(ISymbol member) => !member.IsStatic && IsReachable(member) && member switch
    {
        IFieldSymbol field => !field.IsReadOnly && !field.IsConst,
        IPropertySymbol property => property is { GetMethod: { } get, SetMethod: { IsInitOnly: false } set } && IsReachable(get) && IsReachable(set),
        _ => false,
    };

    /// <summary>
    /// Generated code is compiled into the same assembly, so internal access is enough.
    /// </summary>
    static bool IsReachable(ISymbol symbol) =>
        symbol.DeclaredAccessibility is Accessibility.Public or Accessibility.Internal or Accessibility.ProtectedOrInternal;
}
