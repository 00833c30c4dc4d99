using Microsoft.CodeAnalysis;

namespace VYRShareLib.Codecs.Tables;

/// <summary>Decides which member types a table file supports, and collects the formatters that they need.</summary>
sealed class MemberTypes
{
    /// <summary>Placeholder for the width of types that are not <see cref="Storage.Fixed"/>.</summary>
    const int NoWidth = 0;

    readonly Dictionary<string, FormatterModel> formatters = [];

    public IEnumerable<FormatterModel> Formatters => formatters.Values;

    public static string NameOf(ITypeSymbol type) => type.ToDisplayString(SymbolDisplayFormat.FullyQualifiedFormat);

    /// <summary>Returns the type's name. A nested type is prefixed by its outer types, joined by underscores.</summary>
    public static string FlatName(ITypeSymbol type) => type.ContainingType == null ? type.Name : FlatName(type.ContainingType) + "_" + type.Name;

    public static bool Has(ISymbol symbol, string attribute) => symbol.GetAttributes().Any(a => a.AttributeClass?.Name == attribute);

    /// <summary>Adds the formatter that a type needs. Returns its storage, and its width in bytes for fixed storage; null if table files do not support it.</summary>
    public (Storage Storage, int Width)? Register(ITypeSymbol type)
    {
        if (type.TypeKind == TypeKind.Enum)
            return AddEnum((INamedTypeSymbol)type, isKey: false);
        switch (type.SpecialType)
        {
            case SpecialType.System_Boolean or SpecialType.System_Byte: return (Storage.Fixed, 1);
            case SpecialType.System_Int16: return (Storage.Fixed, 2);
            case SpecialType.System_Int32 or SpecialType.System_Single: return (Storage.Fixed, 4);
            case SpecialType.System_Int64 or SpecialType.System_Double: return (Storage.Fixed, 8);
            case SpecialType.System_DateTime: return (Storage.Fixed, 12); // 8 bytes of seconds, 4 of nanoseconds
            case SpecialType.System_String: return (Storage.Cached, NoWidth);
        }
        if (type is IArrayTypeSymbol { Rank: 1 } array)
            return AddFormatter(type, $"new global::VYRShareLib.ArrayFormatter<{NameOf(array.ElementType)}>()", array.ElementType);
        if (type is not INamedTypeSymbol named)
            return null;
        switch (NameOf(named.OriginalDefinition))
        {
            case "global::VYRShareLib.TableColor":
                return (Storage.Fixed, 16);
            case "global::System.Numerics.Vector2" or "global::System.Numerics.Vector3":
                return (Storage.Cached, NoWidth);
            case "global::System.Collections.Generic.List<T>" or "global::System.Collections.Generic.HashSet<T>":
                return AddFormatter(type, $"new global::VYRShareLib.ListFormatter<{NameOf(type)}, {NameOf(named.TypeArguments[0])}>()", named.TypeArguments[0]);
            case "global::System.Collections.Generic.Dictionary<TKey, TValue>":
                return AddDictionary(named);
            case "T?":
                return AddFormatter(type, $"new global::VYRShareLib.OptionalFormatter<{NameOf(named.TypeArguments[0])}>()", named.TypeArguments[0]);
        }
        if (!Has(type, "TableRecordAttribute"))
            return null;
        if (type.TypeKind == TypeKind.Struct)
            return MeasureStruct(named);
        if (type.IsAbstract)
            return Has(type, "TableUnionAttribute") ? (Storage.Cached, NoWidth) : null;
        return (Storage.Nested, NoWidth);
    }

    /// <summary>Adds the formatter of an enumeration, and returns how it is stored. Null if it is not based on byte, short or int.</summary>
    /// <param name="isKey">Whether it is a dictionary key, which also needs a comparer.</param>
    public (Storage Storage, int Width)? AddEnum(INamedTypeSymbol type, bool isKey)
    {
        var width = type.EnumUnderlyingType!.SpecialType switch
        {
            SpecialType.System_Byte => 1,
            SpecialType.System_Int16 => 2,
            SpecialType.System_Int32 => 4,
            _ => 0,
        };
        if (width == 0)
            return null;
        var name = NameOf(type);
        var enumName = FlatName(type);
        // An enumeration that was once a key keeps its comparer.
        var isKnownKey = formatters.TryGetValue(name, out var known) && known.IsKey;
        formatters[name] = new FormatterModel(name, $"new {enumName}Formatter()", enumName, isKey || isKnownKey);
        return (Storage.Fixed, width);
    }

    (Storage Storage, int Width)? AddDictionary(INamedTypeSymbol type)
    {
        var key = type.TypeArguments[0];
        var comparer = "";
        if (key.TypeKind == TypeKind.Enum)
        {
            if (AddEnum((INamedTypeSymbol)key, isKey: true) == null)
                return null;
            comparer = $"new {FlatName(key)}EqualityComparer()";
        }
        else if (key.SpecialType is not (SpecialType.System_Int32 or SpecialType.System_Int16 or SpecialType.System_Byte or SpecialType.System_String))
        {
            return null;
        }
        var value = type.TypeArguments[1];
        return AddFormatter(type, $"new global::VYRShareLib.DictionaryFormatter<{NameOf(key)}, {NameOf(value)}>({comparer})", entry: value);
    }

    /// <summary>Returns the sum of the members' widths. The struct's own <see cref="RecordDescription"/> reports members without a fixed width.</summary>
    (Storage Storage, int Width)? MeasureStruct(INamedTypeSymbol type)
    {
        var width = 0;
        foreach (var member in type.GetMembers().Where(m => Has(m, "IndexAttribute")))
        {
            var memberType = member is IFieldSymbol field ? field.Type : ((IPropertySymbol)member).Type;
            if (Register(memberType) is { } found)
                width += found.Width;
        }
        return (Storage.Fixed, width);
    }

    /// <param name="creation">Expression that creates the formatter.</param>
    /// <param name="entry">Type of the entries. If it is not supported, nothing is added and the result is null.</param>
    (Storage Storage, int Width)? AddFormatter(ITypeSymbol type, string creation, ITypeSymbol entry)
    {
        if (Register(entry) == null)
            return null;
        var name = NameOf(type);
        formatters[name] = new FormatterModel(name, creation, EnumName: "", IsKey: false);
        return (Storage.Cached, NoWidth);
    }
}
