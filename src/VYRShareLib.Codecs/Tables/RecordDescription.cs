/*
 * Turns the symbol of one record into a RecordModel that holds no symbols, so that the source
 * writers need only plain values. The static Read creates a fresh instance for each type, and the
 * instance gathers members, references, formatters and mistakes in its lists while it walks the
 * class from its base classes down. Mistakes do not stop the walk: they end up in the model, and
 * the generator writes no reader for a model that has any. The formatters are a side effect of
 * MemberTypes.Register and AddEnum, so the model is built only after the members and the union are
 * read.
 */
using Microsoft.CodeAnalysis;

namespace VYRShareLib.Codecs.Tables;

/// <summary>Reads the attributes and members of one table record class, and finds mistakes in them.</summary>
sealed class RecordDescription
{
    /// <summary>Limits the size of offset tables, which have an entry for each index up to the highest.</summary>
    const int MaxIndex = 999;

    readonly INamedTypeSymbol type;
    readonly bool isStruct;
    readonly MemberTypes types = new();
    readonly List<Mistake> mistakes = [];
    readonly List<MemberModel> members = [];
    readonly List<PlainMemberModel> plainMembers = [];
    readonly List<ReferenceModel> references = [];
    /// <summary>
    /// Maps an index to the name of the member that took it first. Only accepted members enter it,
    /// so the index of a refused member stays free for a later one.
    /// </summary>
    readonly Dictionary<int, string> owners = [];

    RecordDescription(INamedTypeSymbol type)
    {
        this.type = type;
        isStruct = type.TypeKind == TypeKind.Struct;
    }

    public static RecordModel Read(INamedTypeSymbol type) => new RecordDescription(type).Read();

    RecordModel Read()
    {
        CheckClass();
        // Base members come first, so if a derived class uses an index of its base again, the
        // derived member gets the mistake. Methods and nested types match neither branch and are
        // skipped.
        foreach (var member in MembersOf(type))
        {
            if (member is IFieldSymbol field)
                ReadMember(member, field.Type);
            else if (member is IPropertySymbol property)
                ReadMember(member, property.Type);
        }
        // Must run before types.Formatters is read below, because it adds the formatter of the key
        // enumeration.
        var union = UnionOf(type, types, mistakes);
        // The JSON of a record in a union also has the union's key, even if the record has no such member.
        string? ignoredKey = null;
        // Starts at the base class, since the record's own union is already in union. The nearest
        // base class with the attribute wins.
        for (var parent = type.BaseType; parent != null && ignoredKey == null; parent = parent.BaseType)
            ignoredKey = UnionAttribute(parent)?.ConstructorArguments[0].Value as string;

        // The members are sorted by index here, while the plain members keep their declaration
        // order. The "internal" fallback only fills the model: CheckClass has already recorded a
        // mistake when AccessibilityOf returns null.
        return new RecordModel(
            type.ContainingNamespace.IsGlobalNamespace ? "" : type.ContainingNamespace.ToDisplayString(),
            MemberTypes.NameOf(type),
            MemberTypes.FlatName(type),
            AccessibilityOf(type) ?? "internal",
            isStruct,
            type.IsAbstract,
            union,
            ignoredKey,
            new(members.OrderBy(m => m.Index)),
            new(plainMembers),
            new(references),
            new(types.Formatters),
            new(mistakes));
    }

    void CheckClass()
    {
        // Structs always count as sealed, so they are exempt.
        if (type.IsSealed && !isStruct)
            mistakes.Add(Mistake.At(type, "TAB001", $"{type.Name} must not be sealed: the file reader derives from it"));
        // InstanceConstructors includes the implicit constructor, so a class that declares none
        // passes. A protected constructor passes too, because a derived class can call it.
        if (!isStruct && !type.IsAbstract && !type.InstanceConstructors.Any(c => c.Parameters.Length == 0 && c.DeclaredAccessibility != Accessibility.Private))
            mistakes.Add(Mistake.At(type, "TAB001", $"{type.Name} needs a constructor without parameters"));
        if (AccessibilityOf(type) == null)
            mistakes.Add(Mistake.At(type, "TAB001", $"{type.Name} must be public or internal, and so must the classes around it"));
    }

    void ReadMember(ISymbol member, ITypeSymbol memberType)
    {
        // Independent of the index: a member can have both attributes, and a reference is recorded
        // even if the member is refused later.
        var refersTo = FindAttribute(member, "RefersToAttribute");
        if (refersTo?.ConstructorArguments[0].Value is string target)
            // ReferenceSource reports this mistake only if the reference turns out to be wrong.
            references.Add(new ReferenceModel(member.Name, target, Mistake.At(member, "TAB011", $"{target} is not an integer member of a table record")));
        var indexAttribute = FindAttribute(member, "IndexAttribute");
        if (indexAttribute is not null)
        {
            var argument = indexAttribute.ConstructorArguments.FirstOrDefault();
            var index = argument.Value as int? ?? -1; // ReadStored reports -1 as out of range
            ReadStored(member, memberType, index);
        }
        else if (!isStruct && IsPlain(member, memberType) && types.Register(memberType) != null)
        {
            // Register has already run in the condition, so the formatter of this type is
            // collected too. It stands last there so that members that are not plain add no
            // formatter.
            plainMembers.Add(new PlainMemberModel(member.Name, MemberTypes.NameOf(memberType)));
        }
    }

    static AttributeData? FindAttribute(ISymbol member, string name) => member.GetAttributes().FirstOrDefault(a => a.AttributeClass?.Name == name);

    /// <summary>
    /// Checks one member with an index and either adds it or records at most one mistake, since the
    /// first failing check ends the chain. The index check comes before the lookup in owners, and
    /// Register must succeed before its storage can be judged.
    /// </summary>
    void ReadStored(ISymbol member, ITypeSymbol memberType, int index)
    {
        // False for a member inherited from a base class, which this record reads again as part of
        // its own layout.
        var isOwn = SymbolEqualityComparer.Default.Equals(member.ContainingType, type);
        if (index is < 0 or > MaxIndex)
        {
            Refuse("TAB002", $"The index of {member.Name} must lie between 0 and {MaxIndex}");
        }
        else if (owners.TryGetValue(index, out var owner))
        {
            // Does not use Refuse, so a clash among inherited members is recorded as well, placed
            // on the record itself. An override that repeats [Index(3)] also lands here, because
            // the walk has already met the base property with index 3.
            mistakes.Add(Mistake.At(isOwn ? member : type, "TAB003", $"{member.Name} has index {index}, which belongs to {owner}"));
        }
        else if (types.Register(memberType) is not { } storage)
        {
            Refuse("TAB004", $"A table file cannot carry {memberType.ToDisplayString()} {member.Name}: use bool, byte, short, int, long, float, double, string, DateTime, "
                + "an enumeration over byte, short or int, a vector, a colour, a [TableRecord], or an array, List, HashSet or Dictionary of these");
        }
        else if (isStruct && storage.Storage != Storage.Fixed)
        {
            // The width of a struct is the sum of its members' widths, so a member such as a
            // string, which is Cached and has no width, cannot be part of it.
            Refuse("TAB005", $"{member.Name} has no fixed size: only a class can hold it");
        }
        else if (!isStruct && !CanOverride(member))
        {
            Refuse("TAB006", $"{member.Name} must be a virtual property with a getter and a setter as accessible as itself: the file reader overrides it");
        }
        else
        {
            // From here on the index is taken. Add throws on a duplicate key, which the lookup
            // above rules out.
            owners.Add(index, member.Name);
            members.Add(new MemberModel(index, member.Name, MemberTypes.NameOf(memberType), storage.Storage, storage.Width));
        }

        // Leaves the member out of the model in either case; only the mistake depends on isOwn.
        void Refuse(string id, string text)
        {
            // A mistake in a base class is reported once, for the base class itself.
            if (isOwn)
                mistakes.Add(Mistake.At(member, id, text));
        }
    }

    /// <summary>Returns a mistake if the member has an index but its class is not a table record, so that the index has no effect.</summary>
    public static Mistake? ReadStray(ISymbol member) =>
        MemberTypes.Has(member.ContainingType, "TableRecordAttribute")
            ? null
            : Mistake.At(member, "TAB007", $"{member.Name} has an index, but {member.ContainingType.Name} is no [TableRecord]");

    /// <summary>Returns the members of the base classes first, each class in source order.</summary>
    static IEnumerable<ISymbol> MembersOf(INamedTypeSymbol type) =>
        type.BaseType is { SpecialType: SpecialType.None } b ? MembersOf(b).Concat(type.GetMembers()) : type.GetMembers();

    /// <summary>
    /// Accessors must be exactly as accessible as the property: { get; protected set; } fails on a
    /// public property, and so does an init setter. Fields fail because they cannot be overridden.
    /// </summary>
    static bool CanOverride(ISymbol member) =>
        member is IPropertySymbol { GetMethod: { } getter, SetMethod: { IsInitOnly: false } setter } property
        && (property.IsVirtual || property.IsOverride || property.IsAbstract)
        && getter.DeclaredAccessibility == property.DeclaredAccessibility
        && setter.DeclaredAccessibility == property.DeclaredAccessibility
        && property.DeclaredAccessibility is (Accessibility.Public or Accessibility.Internal);

    /// <summary>Whether JSON sources can set the member: a simple value, or a list of them. Members without an [Index] exist in JSON sources only, not in table files.</summary>
    static bool IsPlain(ISymbol member, ITypeSymbol type)
    {
        // An override is skipped because the walk already yields the property that it overrides,
        // which would otherwise be listed twice or count as plain despite its index.
        if (member.IsStatic || member.DeclaredAccessibility != Accessibility.Public || member.IsOverride || MemberTypes.Has(member, "JsonIgnoreAttribute"))
            return false;
        if (member is IFieldSymbol { IsReadOnly: true } or IFieldSymbol { IsConst: true } or IPropertySymbol { SetMethod: null } or IPropertySymbol { IsIndexer: true })
            return false;
        if (member is IPropertySymbol { SetMethod: { } setter } && (setter.IsInitOnly || setter.DeclaredAccessibility != Accessibility.Public))
            return false;
        // Unwraps one level only: int[] and List<int> lead to int and pass, while int[][] leads to
        // int[] and fails below.
        var value = type switch
        {
            IArrayTypeSymbol { Rank: 1 } array => array.ElementType,
            INamedTypeSymbol { Name: "List", TypeArguments.Length: 1 } list => list.TypeArguments[0],
            _ => type,
        };
        // An enumeration over long passes here, but ReadMember still drops it because Register
        // returns null for it.
        return value.TypeKind == TypeKind.Enum
            || value.SpecialType is SpecialType.System_Boolean or SpecialType.System_Byte or SpecialType.System_Int16 or SpecialType.System_Int32
            or SpecialType.System_Int64 or SpecialType.System_Single or SpecialType.System_Double or SpecialType.System_String;
    }

    static UnionModel? UnionOf(INamedTypeSymbol type, MemberTypes types, List<Mistake> mistakes)
    {
        if (UnionAttribute(type) is not { } attribute)
            return null;
        var keyName = attribute.ConstructorArguments[0].Value as string ?? "";
        // GetMembers sees only what the type itself declares, so a key property inherited from a
        // base class does not count.
        if (!type.IsAbstract || type.GetMembers(keyName).FirstOrDefault() is not IPropertySymbol { Type: INamedTypeSymbol { TypeKind: TypeKind.Enum } key })
        {
            mistakes.Add(Mistake.At(type, "TAB008", $"The union {type.Name} must be abstract and have a property {keyName} that tells its classes apart by an enumeration"));
            return null;
        }
        // As a key it also gets an equality comparer. AddEnum keeps that flag even if a member
        // registered the same enumeration before.
        types.AddEnum(key, isKey: true);
        var members = new List<string>();
        foreach (var member in attribute.ConstructorArguments[1].Values.Select(v => v.Value).OfType<INamedTypeSymbol>())
        {
            // A wrong class does not end the loop, so one pass reports all wrong classes of the
            // union.
            if (!MemberTypes.Has(member, "TableRecordAttribute") || member.IsAbstract)
                mistakes.Add(Mistake.At(type, "TAB008", $"{member.Name} cannot stand in the union {type.Name}: it is no [TableRecord] that can be created"));
            else
                members.Add(MemberTypes.NameOf(member));
        }
        return new UnionModel(keyName, MemberTypes.NameOf(key), new(members));
    }

    static AttributeData? UnionAttribute(INamedTypeSymbol type) => type.GetAttributes().FirstOrDefault(a => a.AttributeClass?.Name == "TableUnionAttribute");

    /// <summary>
    /// Returns the narrowest accessibility along the chain of containing types: a public class
    /// inside an internal one gives "internal". Null means that a level is neither public nor
    /// internal, for example private or protected internal.
    /// </summary>
    static string? AccessibilityOf(INamedTypeSymbol type)
    {
        var result = "public";
        for (var outer = type; outer != null; outer = outer.ContainingType)
        {
            if (outer.DeclaredAccessibility == Accessibility.Internal)
                result = "internal";
            else if (outer.DeclaredAccessibility != Accessibility.Public)
                return null;
        }
        return result;
    }
}
