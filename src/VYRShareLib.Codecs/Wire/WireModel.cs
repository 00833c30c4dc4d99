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
/// A type that can travel. <see cref="Codec"/> names the reader's and writer's method for a number or text, and the
/// class with the writer and reader for all else; <see cref="Root"/> is the record that a derived one travels through.
/// </summary>
public sealed record WireType(
    WireKind Kind, string Name, string Codec = "", string? Root = null, WireType? Item = null, WireType? Key = null, int EntryKey = 0);

public sealed record WireMember(int Number, string Name, WireType Type);

public sealed record WireDerived(int Number, string Name, string Codec);

/// <summary>A message or record. A message has an id, and a key of -1 is given by the registry.</summary>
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
    string? Copy = null);

/// <summary>An enumeration with the numbers that may travel and the ones that are only read.</summary>
public sealed record WireEnum(
    int Key, string Name, string ShownName, string Codec, bool AcceptsAll, EquatableArray<int> Numbers, EquatableArray<WireAlias> Aliases);

public sealed record WireAlias(int Number, int Member);

/// <summary>What takes a key or a message id, kept apart from the code so that moving a line rewrites nothing.</summary>
public sealed record WireClaim(int Key, int? Id, string Name, Mistake Place);

public sealed record Described<T>(T? Model, WireClaim? Claim, EquatableArray<Mistake> Mistakes) where T : class;
