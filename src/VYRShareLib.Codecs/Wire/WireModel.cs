namespace VYRShareLib.Codecs.Wire;

public enum WireKind
{
    Number,
    Text,
    Time,
    TimeSpan,
    Enum,
    Record,
    Value,
    OptionalValue,
    List,
    Array,
    Set,
    Map,
}

/// <summary>
/// A type that messages can carry. For a number or text, <see cref="Codec"/> is the name of the method that reads and writes it;
/// for all other types it is the class with the writer and reader. <see cref="Root"/> is the root record of a derived one.
/// </summary>
public sealed record WireType(
    WireKind Kind, string Name, string Codec = "", string? Root = null, WireType? Item = null, WireType? Key = null, int EntryKey = 0);

public sealed record WireMember(int Number, string Name, WireType Type);

public sealed record WireDerived(int Number, string Name, string Codec);

/// <summary>A message or record. Only a message has an <see cref="Id"/>. If <see cref="Key"/> is -1, the registry assigns one.</summary>
public sealed record WireClass(
    int Key,
    string Name,
    string ShortName,
    string Codec,
    bool IsStruct,
    bool HasHook,
    string? Root,
    EquatableArray<WireDerived> Derived,
    EquatableArray<WireMember> Members,
    int? Id = null,
    bool Locks = false,
    int Releases = 0,
    string? CopySignature = null);

/// <summary>An enumeration with its declared numbers, and with aliases, which are only read.</summary>
public sealed record WireEnum(
    int Key, string Name, string ShownName, string Codec, bool AcceptsAll, EquatableArray<int> Numbers, EquatableArray<WireAlias> Aliases);

public sealed record WireAlias(int Number, int Member);

/// <summary>The key and message id that a type uses, for finding duplicates. Separate from the model, so that a moved line does not regenerate code.</summary>
public sealed record UsedNumbers(int Key, int? Id, string Name, Mistake Place);

public sealed record Described<T>(T? Model, UsedNumbers? Used, EquatableArray<Mistake> Mistakes) where T : class;
