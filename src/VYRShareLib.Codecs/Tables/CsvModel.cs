using Microsoft.CodeAnalysis;

namespace VYRShareLib.Codecs.Tables;

public sealed record CsvFieldModel(string Name, string Type, bool IsStatic, bool IsLiteral, bool IsNotSerialized);

/// <summary>The CSV columns of a class: the data members that it declares itself, in source order.</summary>
public sealed record CsvModel(string Type, bool IsStruct, EquatableArray<CsvFieldModel> Fields, EquatableArray<Mistake> Mistakes)
{
    static readonly string[] builtIn = ["global::System.Numerics.Vector2", "global::System.Numerics.Vector3", "global::VYRShareLib.TableColor"];

    /// <summary>Reads the class and the records that its columns contain.</summary>
    public static EquatableArray<CsvModel> Read(INamedTypeSymbol type)
    {
        var mistakes = new List<Mistake>();
        var parts = new Dictionary<string, CsvModel>();
        var self = ReadClass(type, ReadPart, mistakes);
        // A column of the class's own type adds the class again, which self already describes.
        parts.Remove(self.Type);
        return new(parts.Values.Prepend(self with { Mistakes = new(mistakes) }));

        void ReadPart(ISymbol column, ITypeSymbol columnType)
        {
            if (IsSimple(columnType))
                return;
            if (columnType is not INamedTypeSymbol { IsGenericType: false, TypeKind: TypeKind.Class or TypeKind.Struct } part)
                mistakes.Add(Mistake.At(column, "TAB010", $"A CSV file cannot carry {column.Name}: mark it [JsonIgnore], or use simple values, records of simple values, or arrays of these"));
            else if (!builtIn.Contains(MemberTypes.NameOf(part)))
                parts[MemberTypes.NameOf(part)] = ReadClass(part, readPart: null, mistakes: null);
        }
    }

    /// <param name="readPart">Runs for each column, with the type of its values.</param>
    static CsvModel ReadClass(INamedTypeSymbol type, System.Action<ISymbol, ITypeSymbol>? readPart, List<Mistake>? mistakes)
    {
        var fields = new List<CsvFieldModel>();
        foreach (var field in type.GetMembers().OfType<IFieldSymbol>())
        {
            // The backing field of a property takes the name and the attributes of the property.
            var member = field.AssociatedSymbol ?? field;
            var isReadOnly = field.IsConst || field.IsReadOnly || member is IPropertySymbol { SetMethod: null or { IsInitOnly: true } };
            var isNotSerialized = MemberTypes.Has(field, "NonSerializedAttribute") || MemberTypes.Has(member, "JsonIgnoreAttribute");
            if (!isReadOnly && !isNotSerialized)
            {
                if (member.DeclaredAccessibility is not (Accessibility.Public or Accessibility.Internal))
                    mistakes?.Add(Mistake.At(member, "TAB010", $"{member.Name} is a column of the CSV file: make it public, or mark it [JsonIgnore]"));
                readPart?.Invoke(member, field.Type is IArrayTypeSymbol { Rank: 1 } array ? array.ElementType : field.Type);
            }
            // Lists all fields. Readers and writers skip those that are no columns.
            fields.Add(new CsvFieldModel(member.Name, MemberTypes.NameOf(field.Type), field.IsStatic, IsLiteral: isReadOnly, isNotSerialized));
        }
        return new CsvModel(MemberTypes.NameOf(type), type.IsValueType, new(fields), Mistakes: default);
    }

    static bool IsSimple(ITypeSymbol type) =>
        type.TypeKind == TypeKind.Enum || type.SpecialType is (SpecialType.System_Boolean or SpecialType.System_Char or SpecialType.System_String
            or (>= SpecialType.System_SByte and <= SpecialType.System_Double and not SpecialType.System_Decimal));
}
