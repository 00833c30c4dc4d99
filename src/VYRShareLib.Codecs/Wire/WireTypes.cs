/*
 * Decides whether messages can carry a C# type and describes it as a WireType, or returns null.
 * Find handles arrays, generic collections and nullable structs, and passes their elements and all
 * other types to FindSingle, which knows numbers, text, times, enumerations and records. Since
 * FindSingle never accepts a collection, nesting is limited: only a dictionary value may be a
 * list. The names built here end up in generated code, so types are compared and named by their
 * display text.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;

namespace VYRShareLib.Codecs.Wire;

/// <summary>Maps the types of members to their encoding in messages.</summary>
static class WireTypes
{
    /// <summary>
    /// Writes type names without namespaces and with C# keywords, so the arguments of
    /// Dictionary&lt;int, List&lt;string&gt;&gt; become "int, List&lt;string&gt;". The [WireEntry]
    /// text has to be spelled the same way.
    /// </summary>
    static readonly SymbolDisplayFormat entryFormat = new(
        genericsOptions: SymbolDisplayGenericsOptions.IncludeTypeParameters, miscellaneousOptions: SymbolDisplayMiscellaneousOptions.UseSpecialTypes);

    /// <summary>
    /// Drops the nullable annotation, so that string and string? get the same name. Types with a
    /// keyword keep it, such as int; others start with global::.
    /// </summary>
    public static string FullName(ITypeSymbol type) =>
        type.WithNullableAnnotation(NullableAnnotation.None).ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat);

    /// <summary>
    /// Compares only the simple class name, without its namespace. Null if the symbol lacks the
    /// attribute.
    /// </summary>
    public static AttributeData? Attribute(ISymbol symbol, string name) =>
        symbol.GetAttributes().FirstOrDefault(a => a.AttributeClass?.Name == name);

    /// <summary>Returns the derived records that a root record declares, with their field numbers.</summary>
    public static IEnumerable<(int Number, INamedTypeSymbol? Type)> DerivedOf(INamedTypeSymbol root) =>
        from attribute in root.GetAttributes()
        where attribute.AttributeClass?.Name == "WireDerivedAttribute" && attribute.ConstructorArguments.Length == 2
        select (attribute.ConstructorArguments[0].Value as int? ?? 0, attribute.ConstructorArguments[1].Value as INamedTypeSymbol);

    /// <summary>
    /// Looks only at the direct base class, and only counts it as root if it lists this type in a
    /// WireDerived attribute. Inheritance alone gives null.
    /// </summary>
    public static INamedTypeSymbol? RootOf(INamedTypeSymbol type) =>
        type.BaseType is { } root && DerivedOf(root).Any(d => SymbolEqualityComparer.Default.Equals(d.Type, type)) ? root : null;

    /// <summary>Returns null if messages cannot carry the type.</summary>
    public static WireType? Find(ITypeSymbol type, Compilation compilation)
    {
        // Arrays with more dimensions, such as int[,], are no named types either and so end in
        // null below.
        if (type is IArrayTypeSymbol { Rank: 1 } array)
            return Collection(WireKind.Array, type, array.ElementType);
        if (type is not INamedTypeSymbol named)
            return null;
        // An open type such as List<T> skips the switch and is then rejected by FindSingle because
        // it is generic.
        if (named.IsGenericType && named.TypeArguments.All(a => a.TypeKind != TypeKind.TypeParameter))
        {
            switch (named.ConstructedFrom.ToDisplayString())
            {
                case "System.Collections.Generic.List<T>": return Collection(WireKind.List, type, named.TypeArguments[0]);
                case "System.Collections.Generic.HashSet<T>": return Collection(WireKind.Set, type, named.TypeArguments[0]);
                case "System.Collections.Generic.Dictionary<TKey, TValue>": return Map(named, compilation);
                case "System.Nullable<T>" or "T?":
                    // Only the kind changes, so the name stays that of the struct itself, without
                    // a question mark. For int? the inner kind is Number and the result is null.
                    var inner = FindSingle(named.TypeArguments[0]);
                    // Of the nullable types, messages carry only records that are structs, not numbers.
                    return inner?.Kind == WireKind.Value ? inner with { Kind = WireKind.OptionalValue } : null;
                default: return null;
            }
        }
        return FindSingle(type);
    }

    /// <summary>
    /// The element goes through FindSingle, so List&lt;List&lt;int&gt;&gt; gives null.
    /// </summary>
    static WireType? Collection(WireKind kind, ITypeSymbol type, ITypeSymbol element) =>
        FindSingle(element) is { } item ? new WireType(kind, FullName(type), Item: item) : null;

    static WireType? Map(INamedTypeSymbol type, Compilation compilation)
    {
        var keyType = FindSingle(type.TypeArguments[0]);
        // Uses Find rather than FindSingle so that a list can be a value: Dictionary<int,
        // List<string>> is accepted, Dictionary<int, int[]> is not.
        var valueType = Find(type.TypeArguments[1], compilation);
        var canBeKey = keyType?.Kind is WireKind.Number or WireKind.Text or WireKind.Enum;
        // The parentheses matter: without them, "not" would apply to null alone. A value type that
        // Find rejects counts as null here.
        var canBeValue = valueType?.Kind is not (null or WireKind.Map or WireKind.Array or WireKind.Set or WireKind.OptionalValue);
        if (!canBeKey || !canBeValue)
            return null;
        var entry = string.Join(", ", type.TypeArguments.Select(a => a.WithNullableAnnotation(NullableAnnotation.None).ToDisplayString(entryFormat)));
        var entryCodecKey = EntryKey(entry, compilation);
        // The entry key becomes part of the class name: key 12 gives Entry12Wire. WireGenerator
        // groups dictionary types by this key and names their files after it.
        return new WireType(WireKind.Map, FullName(type), $"Entry{entryCodecKey}Wire", Item: valueType, Key: keyType, EntryKey: entryCodecKey);
    }

    /// <summary>Returns the key from the [WireEntry] of a dictionary type on the codec class; -1 if there is none.</summary>
    static int EntryKey(string entry, Compilation compilation)
    {
        // If the compilation has no such class, the loop runs over an empty list and the result is
        // -1.
        var codec = compilation.GetTypeByMetadataName("VYRShareLib.VYRShareLibSerializer");
        foreach (var attribute in codec?.GetAttributes() ?? [])
        {
            if (attribute.AttributeClass?.Name != "WireEntryAttribute" || attribute.ConstructorArguments.Length != 2)
                continue;
            // The text must match exactly, including the space after the comma. The first match
            // decides.
            if (attribute.ConstructorArguments[1].Value as string == entry)
                return attribute.ConstructorArguments[0].Value as int? ?? -1;
        }
        return -1;
    }

    /// <summary>Returns the description of a type that is not a collection; null if messages cannot carry it.</summary>
    static WireType? FindSingle(ITypeSymbol type)
    {
        var name = FullName(type);
        var number = type.SpecialType switch
        {
            SpecialType.System_Int32 => "Int32",
            SpecialType.System_Int64 => "Int64",
            SpecialType.System_Int16 => "Int16",
            SpecialType.System_SByte => "SByte",
            SpecialType.System_Byte => "Byte",
            SpecialType.System_UInt16 => "UInt16",
            SpecialType.System_UInt32 => "UInt32",
            SpecialType.System_UInt64 => "UInt64",
            SpecialType.System_Boolean => "Bool",
            SpecialType.System_Single => "Single",
            SpecialType.System_Double => "Double",
            _ => null,
        };
        // For simple types the codec is a method name such as Int32, not a class.
        if (number != null)
            return new WireType(WireKind.Number, name, number);
        if (type.SpecialType == SpecialType.System_String)
            return new WireType(WireKind.Text, name, "String");
        if (type.SpecialType == SpecialType.System_DateTime)
            return new WireType(WireKind.Time, name, "DateTime");
        // TimeSpan has no SpecialType, unlike DateTime, so it is recognised by its full name.
        if (name == "global::System.TimeSpan")
            return new WireType(WireKind.TimeSpan, name, "TimeSpan");
        // Ends the search for arrays, type parameters and generic types, including generic
        // records.
        if (type is not INamedTypeSymbol { IsGenericType: false } named)
            return null;
        if (type.TypeKind == TypeKind.Enum)
            return Attribute(type, "WireEnumAttribute") != null ? new WireType(WireKind.Enum, name, CodecOf(type)) : null;
        // A derived record needs this attribute too; being listed by its root does not replace it.
        if (Attribute(type, "WireRecordAttribute") == null)
            return null;
        // A derived record is written and read by the codec of its base record.
        var root = RootOf(named);
        // If Animal lists Cat as derived, Cat keeps its own name but gets the codec AnimalWire and
        // Animal as root. A record without a root gets its own codec and null.
        return new WireType(type.IsValueType ? WireKind.Value : WireKind.Record, name, CodecOf(root ?? named), root == null ? null : FullName(root));
    }

    /// <summary>Returns the name of the generated class with the writer and reader of a type.</summary>
    public static string CodecOf(ITypeSymbol type)
    {
        // Adds only the directly enclosing type: C inside B inside A gives B_CWire. The namespace
        // is not part of the name.
        var outerName = type.ContainingType is { } outer ? outer.Name + "_" : "";
        return $"{outerName}{type.Name}Wire";
    }

    public static string Escaped(string name) =>
        SyntaxFacts.GetKeywordKind(name) == SyntaxKind.None ? name : "@" + name;
}
